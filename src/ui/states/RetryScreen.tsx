import { usePage } from '../../core/navigation/page.ts';
import { translate } from '../../core/translate.ts';
import { AppFilledButton } from '../buttons/AppFilledButton.tsx';
import { AppTextButton } from '../buttons/AppTextButton.tsx';
import { ScreenFrame } from '../layout/ScreenFrame.tsx';
import { ErrorContent } from './ErrorContent.tsx';
import { useRetryAfterMaintenance } from './useRetryAfterMaintenance.ts';
import css from './RetryScreen.module.css';

interface RetryScreenProps {
  title: string;
  header: string;
  body: string;
  onRetry: () => void;
}

/** In the place of a screen whose content could not be fetched. */
export function RetryScreen({ title, header, body, onRetry }: RetryScreenProps) {
  const page = usePage();
  useRetryAfterMaintenance(onRetry);
  const actions = (
    <div className={css.actions}>
      <AppFilledButton label={translate('retry_button_label')} onPress={onRetry} />
      <AppTextButton label="ANULUJ" size={14} onPress={() => page?.close()} />
    </div>
  );
  return (
    <ScreenFrame title={title} footer={actions}>
      <ErrorContent header={header} body={body} />
    </ScreenFrame>
  );
}
