import { type CSSProperties, useEffect } from 'react';
import { usePage } from '../../core/navigation/page.ts';
import { keepUntilRead } from '../../core/session/unreadOutcome.ts';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { Icon, type IconName } from '../../ui/icons/Icon.tsx';
import { type Outcome, outcomeColours } from '../../ui/marks/outcome.ts';
import { SuccessIcon } from '../../ui/marks/SuccessIcon.tsx';
import { dismissNotification } from '../../ui/notifications/notify.ts';
import { Picture } from '../../ui/pictures/Picture.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './MobileAuthResultScreen.module.css';

interface MobileAuthResultScreenProps {
  title: string;
  outcome: Outcome;
  /** What was decided. */
  icon: IconName;
  text: string | null;
}

/** Tells what holds now, and leads back to where the customer came from. */
export function MobileAuthResultScreen({ title, outcome, icon, text }: MobileAuthResultScreenProps) {
  const page = usePage();
  useEffect(keepUntilRead, []);
  // What it says of an earlier try is no longer true.
  useEffect(dismissNotification, []);
  return (
    <main className={css.page}>
      <SuccessIcon className={css.mark} outcome={outcome} />
      <AppTextLabel className={css.title} as="h1" text={title} size={18} align="center" />
      <div className={css.card} style={{ '--tone': `var(--${outcomeColours[outcome]})` } as CSSProperties}>
        <Picture className={css.rings} path="resources/images/bg_more.svg" />
        <Icon name={icon} size={40} />
        <AppTextView text={text} size={14} colour="text-on-colour" align="center" maxLines={4} />
      </div>
      <AppFilledButton className={css.button} label="ZAKOŃCZ" onPress={() => page?.close()} />
    </main>
  );
}
