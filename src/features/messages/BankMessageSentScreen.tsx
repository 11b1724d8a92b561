import { goHome } from '../../core/navigation/navigation.ts';
import { usePage } from '../../core/navigation/page.ts';
import { translate } from '../../core/translate.ts';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { SuccessIcon } from '../../ui/marks/SuccessIcon.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import css from './BankMessageSentScreen.module.css';

/** The bank has the message; its answer will come into the same list. */
export function BankMessageSentScreen() {
  const page = usePage();
  return (
    <main className={css.page}>
      <SuccessIcon className={css.mark} />
      <div className={css.title}>
        <AppTextLabel
          as="h1"
          text={translate('view_bank_message_create_success_send_label')}
          size={18}
          align="center"
        />
      </div>
      <div className={css.card}>
        <AppTextLabel
          as="p"
          text={translate('view_bank_message_create_success_body_label')}
          weight={400}
          colour="text-on-colour"
          align="center"
        />
      </div>
      <div className={css.buttons}>
        <AppFilledButton label={translate('home_button_label')} onPress={() => goHome()} />
        <AppTextButton
          label={translate('view_bank_message_create_success_messages_button_label')}
          size={14}
          onPress={() => page?.close()}
        />
      </div>
    </main>
  );
}
