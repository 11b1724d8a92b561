import { translate } from '../../core/translate.ts';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { BlikPage } from './BlikPage.tsx';
import { LeaveButton } from './LeaveButton.tsx';
import css from './BlikLoadErrorScreen.module.css';

interface BlikLoadErrorScreenProps {
  message: string;
  /** Missing where another try cannot help. */
  onRetry: (() => void) | null;
  between: boolean;
}

/** A payment waits, but the phone does not know for what. */
export function BlikLoadErrorScreen({ message, onRetry, between }: BlikLoadErrorScreenProps) {
  return (
    <BlikPage title="Autoryzacja" action={<LeaveButton between={between} />}>
      <div className={css.middle}>
        <AppTextView text={message} size={16} align="center" />
        {onRetry && <AppTextButton label={translate('retry_button_label')} size={14} onPress={onRetry} />}
      </div>
    </BlikPage>
  );
}
