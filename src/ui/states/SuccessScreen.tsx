import type { ReactNode } from 'react';
import { useReadFirst } from '../../core/navigation/backKey.ts';
import { goHome } from '../../core/navigation/navigation.ts';
import { usePage } from '../../core/navigation/page.ts';
import { translate } from '../../core/translate.ts';
import { AppFilledButton } from '../buttons/AppFilledButton.tsx';
import { AppTextButton } from '../buttons/AppTextButton.tsx';
import { SuccessIcon } from '../marks/SuccessIcon.tsx';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import css from './SuccessScreen.module.css';

interface SuccessScreenProps {
  header: string;
  /** A sentence, or a list of what holds now. */
  body: ReactNode;
  /** Leads back to where the customer came from. */
  backLabel: string;
  /** Whether he can go home from here, too. */
  leadsHome?: boolean;
}

/** Takes the place of the screen on which the customer has done something. */
export function SuccessScreen({ header, body, backLabel, leadsHome = true }: SuccessScreenProps) {
  const page = usePage();
  const goBack = () => page?.close();
  useReadFirst();
  return (
    <main className={css.page}>
      <SuccessIcon className={css.mark} />
      <AppTextLabel as="h1" className={css.header} text={header} size={18} align="center" />
      <div className={css.body}>
        {typeof body === 'string' ? (
          <AppTextLabel as="p" text={body} weight={400} colour="text-on-colour" align="center" />
        ) : (
          body
        )}
      </div>
      <div className={css.buttons}>
        {leadsHome ? (
          <>
            <AppFilledButton label={translate('home_button_label')} decides onPress={() => goHome()} />
            <AppTextButton label={backLabel} size={14} decides onPress={goBack} />
          </>
        ) : (
          <AppFilledButton label={backLabel} decides onPress={goBack} />
        )}
      </div>
    </main>
  );
}
