import { useId, useState } from 'react';

/** Which of several tabs shows what it holds. */
export interface TabChoice {
  readonly chosen: string;
  choose(id: string): void;
  /** Tie a title to what it shows, for those who cannot see both at once. */
  tabId(id: string): string;
  readonly panelId: string;
}

export function useTabs(initial: string, onChoose?: (id: string) => void): TabChoice {
  const [chosen, setChosen] = useState(initial);
  const name = useId();
  return {
    chosen,
    choose(id) {
      if (id === chosen) return;
      setChosen(id);
      onChoose?.(id);
    },
    tabId: (id) => `${name}-${id}`,
    panelId: `${name}-panel`,
  };
}
