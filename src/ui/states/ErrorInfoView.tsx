import { goHome } from '../../core/navigation/navigation';
import { usePage } from '../../core/navigation/page';
import { translate } from '../../core/translate';
import { AppTopBar } from '../bars/AppTopBar';
import { AppFilledButton } from '../buttons/AppFilledButton';
import { AppTextButton } from '../buttons/AppTextButton';
import { ErrorContent } from './ErrorContent';
import css from './PageActions.module.css';

interface ErrorInfoViewProps {
  header?: string | null;
  body?: string | null;
  /** Without it there is only the way home, as for a missing right. */
  canRetry?: boolean;
  onRetry?: () => void;
}

/** The screen that a feature opens when it cannot do what it was asked for. */
export function ErrorInfoView({ header, body, canRetry = true, onRetry }: ErrorInfoViewProps) {
  const page = usePage();
  const home = { label: translate('home_button_label'), onPress: () => goHome() };

  function retry(): void {
    onRetry?.();
    page?.close();
  }

  return (
    <>
      <AppTopBar title={translate('error_header')} />
      <main className={css.page}>
        <ErrorContent header={header} body={body} />
        <div className={css.actions}>
          {canRetry && <AppFilledButton label={translate('retry_button_label')} onPress={retry} />}
          {canRetry ? <AppTextButton {...home} size={14} /> : <AppFilledButton {...home} />}
        </div>
      </main>
    </>
  );
}
