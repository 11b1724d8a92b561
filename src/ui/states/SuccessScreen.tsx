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
  body: string;
  /** Leads back to where the customer came from. */
  backLabel: string;
}

/** Takes the place of the screen on which the customer has done something. */
export function SuccessScreen({ header, body, backLabel }: SuccessScreenProps) {
  const page = usePage();
  return (
    <main className={css.page}>
      <SuccessIcon className={css.mark} />
      <AppTextLabel as="h1" className={css.header} text={header} size={18} align="center" />
      <AppTextLabel
        as="p"
        className={css.body}
        text={body}
        weight={400}
        colour="text-on-colour"
        align="center"
      />
      <div className={css.buttons}>
        <AppFilledButton label={translate('home_button_label')} onPress={() => goHome()} />
        <AppTextButton label={backLabel} size={14} onPress={() => page?.close()} />
      </div>
    </main>
  );
}
