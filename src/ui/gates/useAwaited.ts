import { useEffect, useState } from 'react';
import { appLogger } from '../../core/log.ts';

/** What `load` answers, boxed, or `null` as long as there is nothing. Loads anew when `of` changes. */
export function useAwaited<T>(load: () => Promise<T>, of: readonly unknown[] = []): { value: T } | null {
  const [answer, setAnswer] = useState<{ value: T } | null>(null);
  useEffect(() => {
    let isWanted = true;
    setAnswer(null);
    load().then(
      (value) => isWanted && setAnswer({ value }),
      (error) => appLogger().warning('Unable to load what a view waits for.', error),
    );
    return () => {
      isWanted = false;
    };
    // biome-ignore lint/correctness/useExhaustiveDependencies: `of` names all that `load` depends on
  }, of);
  return answer;
}
