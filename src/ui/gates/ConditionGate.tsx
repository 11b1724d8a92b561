import type { ReactNode } from 'react';
import { useAwaited } from './useAwaited.ts';

interface ConditionGateProps {
  /** Asked once; a failure counts as no. */
  when: () => Promise<boolean>;
  /** Asked only after the first has said yes. */
  and?: () => boolean;
  children: ReactNode;
}

/** Shows its content only when what it takes a moment to find out is true. */
export function ConditionGate({ when, and = () => true, children }: ConditionGateProps) {
  const answer = useAwaited(async () => (await when()) && and());
  return answer?.value === true ? children : null;
}
