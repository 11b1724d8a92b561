import type { ReactNode } from 'react';
import { ModalProgress } from '../states/ModalProgress.tsx';
import { useAwaited } from './useAwaited.ts';

interface AwaitedViewProps<T> {
  /** Called once. */
  load: () => Promise<T>;
  children: (value: T) => ReactNode;
}

/** Shows the spinner until that is there of which the content is made. */
export function AwaitedView<T>({ load, children }: AwaitedViewProps<T>) {
  const answer = useAwaited(load);
  return answer ? children(answer.value) : <ModalProgress busy />;
}
