import { useReadFirst } from '../../core/navigation/backKey.ts';
import { goHome } from '../../core/navigation/navigation.ts';
import { usePage } from '../../core/navigation/page.ts';
import { translate } from '../../core/translate.ts';
import { AppTopBar } from '../bars/AppTopBar.tsx';
import { AppFilledButton } from '../buttons/AppFilledButton.tsx';
import { AppTextButton } from '../buttons/AppTextButton.tsx';
import { ErrorContent } from './ErrorContent.tsx';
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
  useReadFirst();
  const home = { label: translate('home_button_label'), decides: true, onPress: () => goHome() };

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
          {canRetry && <AppFilledButton label={translate('retry_button_label')} decides onPress={retry} />}
          {canRetry ? <AppTextButton {...home} size={14} /> : <AppFilledButton {...home} />}
        </div>
      </main>
    </>
  );
}
