import { translate } from '../../core/translate.ts';
import { AppTextButton } from '../buttons/AppTextButton.tsx';
import { AppIconView } from '../marks/AppIconView.tsx';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { AppTextView } from '../text/AppTextView.tsx';
import { useRetryAfterMaintenance } from './useRetryAfterMaintenance.ts';
import css from './NoticeRow.module.css';

interface ErrorMessageViewProps {
  header?: string | null;
  message?: string | null;
  onRetry?: (() => void) | null;
  className?: string;
}

/** Stands where a list or a part of a page could not be loaded. */
export function ErrorMessageView({ header, message, onRetry, className = '' }: ErrorMessageViewProps) {
  useRetryAfterMaintenance(onRetry);
  return (
    <div className={`${css.notice} ${className}`} role="alert">
      <div className={css.row}>
        <AppIconView name="alert-circle" colour="status-5" />
        <div className={css.texts}>
          <AppTextLabel text={header ?? translate('error_header')} />
          <AppTextView text={message ?? translate('error_cannot_load_element')} />
        </div>
      </div>
      {onRetry && (
        <AppTextButton className={css.retry} label={translate('retry_button_label')} onPress={onRetry} />
      )}
    </div>
  );
}
