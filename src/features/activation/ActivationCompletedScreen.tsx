import { goToLogin } from '../../core/navigation/navigation.ts';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { SuccessIcon } from '../../ui/marks/SuccessIcon.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import completed from './ActivationCompletedScreen.module.css';
import css from './IllustratedPage.module.css';

export function ActivationCompletedScreen() {
  return (
    <main className={css.page}>
      <div className={completed.mark}>
        <SuccessIcon />
      </div>
      <div className={completed.words}>
        <AppTextLabel as="h1" text="Twoja aplikacja jest już aktywna." size={18} align="center" />
        <AppTextLabel
          as="p"
          text="Zaloguj się swoim kodem PIN i poznaj nową aplikację bankowości mobilnej."
          weight={400}
          colour="text-2"
          align="center"
        />
      </div>
      <div className={css.actions}>
        <AppFilledButton label="ZALOGUJ SIĘ" decides onPress={() => goToLogin(true)} />
        <AppTextButton label="PÓŹNIEJ" size={14} decides onPress={() => goToLogin()} />
      </div>
    </main>
  );
}
