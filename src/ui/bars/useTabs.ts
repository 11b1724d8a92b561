import { useId, useState } from 'react';

/** Which of several tabs shows what it holds. */
export interface TabChoice {
  readonly chosen: string;
  choose(id: string): void;
  /** The present tab stays, also when another one would be the initial one by now. */
  keep(): void;
  /** Tie a title to what it shows, for those who cannot see both at once. */
  tabId(id: string): string;
  readonly panelId: string;
}

export function useTabs(initial: string, onChoose?: (id: string) => void): TabChoice {
  const [kept, setKept] = useState<string | null>(null);
  const chosen = kept ?? initial;
  const name = useId();
  return {
    chosen,
    choose(id) {
      if (id === chosen) return;
      setKept(id);
      onChoose?.(id);
    },
    keep: () => setKept(chosen),
    tabId: (id) => `${name}-${id}`,
    panelId: `${name}-panel`,
  };
}
