import type { ReactNode } from 'react';
import { PinPage } from '../../ui/pin/PinPage.tsx';

interface ActivationStepProps {
  step: 1 | 2;
  title: string;
  hint: string;
  isBusy?: boolean;
  /** Under the keypad. */
  action: ReactNode;
  children: ReactNode;
}

/** The frame of the two screens on which the customer types. */
export function ActivationStep({ step, title, ...page }: ActivationStepProps) {
  return <PinPage title="Aktywacja aplikacji" step={`Krok ${step} z 2`} heading={title} {...page} />;
}
