import type { ReactNode } from 'react';
import { AppTopBar } from '../../ui/bars/AppTopBar.tsx';
import { ModalProgress } from '../../ui/states/ModalProgress.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import css from './ActivationStep.module.css';

interface ActivationStepProps {
  step: 1 | 2;
  title: string;
  hint?: string;
  isBusy?: boolean;
  children: ReactNode;
}

/** The frame of the two screens on which the customer types. */
export function ActivationStep({ step, title, hint, isBusy = false, children }: ActivationStepProps) {
  return (
    <ModalProgress busy={isBusy}>
      <AppTopBar title="Aktywacja aplikacji" />
      <main className={css.step}>
        <AppTextLabel as="p" text={`Krok ${step} z 2`} size={12} weight={400} colour="text-2" />
        <AppTextLabel as="h2" text={title} size={18} align="center" />
        {hint && <AppTextLabel as="p" text={hint} weight={400} colour="text-2" align="center" />}
        {children}
      </main>
    </ModalProgress>
  );
}
