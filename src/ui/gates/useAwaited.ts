import { useLayoutEffect, useReducer, useState } from 'react';
import { appLogger } from '../../core/log.ts';
import { useAskAgain } from './useAskAgain.ts';

/**
 * What `load` answers, boxed, or `null` as long as there is nothing. Loads anew when `of` changes, and again after a
 * failure.
 */
export function useAwaited<T>(load: () => Promise<T>, of: readonly unknown[] = []): { value: T } | null {
  const [answer, setAnswer] = useState<{ value: T } | null>(null);
  const [hasFailed, setFailed] = useState(false);
  const [tries, tryAgain] = useReducer((count: number) => count + 1, 0);
  const reasons = [...of, tries];
  // Before the frame is drawn: what is known already then comes with it.
  useLayoutEffect(() => {
    let isWanted = true;
    setAnswer(null);
    setFailed(false);
    load().then(
      (value) => isWanted && setAnswer({ value }),
      (error) => {
        appLogger().warning('Unable to load what a view waits for.', error);
        if (isWanted) setFailed(true);
      },
    );
    return () => {
      isWanted = false;
    };
    // biome-ignore lint/correctness/useExhaustiveDependencies: `of` names all that `load` depends on
  }, reasons);
  useAskAgain(hasFailed, tryAgain);
  return answer;
}
