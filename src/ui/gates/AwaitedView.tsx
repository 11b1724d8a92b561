import type { ReactNode } from 'react';
import { ModalProgress } from '../states/ModalProgress.tsx';
import { useAwaited } from './useAwaited.ts';

interface AwaitedViewProps<T> {
  /** Called once, and again after a failure. */
  load: () => Promise<T>;
  children: (value: T) => ReactNode;
}

/** Shows a spinner until `load` has answered, and then what `children` make of the answer. */
export function AwaitedView<T>({ load, children }: AwaitedViewProps<T>) {
  const answer = useAwaited(load);
  return answer ? children(answer.value) : <ModalProgress busy />;
}
