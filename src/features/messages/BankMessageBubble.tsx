import { appContext } from '../../core/appContext.ts';
import type { BankMessage } from '../../models/bankMessages.ts';
import { formatDateTimeText } from '../../ui/format/dates.ts';
import { HtmlText } from '../../ui/html/HtmlText.tsx';
import { ProfileInitialsAvatar } from '../../ui/marks/ProfileInitialsAvatar.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { AvatarImage } from './AvatarImage.tsx';
import css from './BankMessageBubble.module.css';

interface BubbleProps {
  message: BankMessage;
}

/** What the bank wrote. */
export function BankMessageBubble({ message: { content, date } }: BubbleProps) {
  return (
    <article className={css.message} aria-label="Wiadomość od banku">
      <AppTextView className={css.date} text={formatDateTimeText(date)} colour="text-2" />
      <div className={css.line}>
        <AvatarImage />
        <HtmlText className={css.bubble} html={content} />
      </div>
    </article>
  );
}

/** What the customer wrote. */
export function OwnMessageBubble({ message: { content, date } }: BubbleProps) {
  return (
    <article className={css.message} aria-label="Twoja wiadomość">
      <AppTextView text={formatDateTimeText(date)} colour="text-2" />
      <div className={css.line}>
        <HtmlText className={css.bubble} html={content} />
        <ProfileInitialsAvatar profile={appContext().user?.currentModulo} />
      </div>
    </article>
  );
}
