import { useOwnBloc } from '../../../core/bloc/hooks.ts';
import { lists } from '../../../core/lists/lists.ts';
import { PagedListBloc } from '../../../core/lists/pagedListBloc.ts';
import type { LoginHistoryItemModel } from '../../../models/user.ts';
import { formatDateText } from '../../../ui/format/dates.ts';
import { PagedListBody } from '../../../ui/lists/PagedListBody.tsx';
import { AppIconView } from '../../../ui/marks/AppIconView.tsx';
import { TappableDetailRow } from '../../../ui/rows/TappableDetailRow.tsx';
import { AppTextLabel } from '../../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../../ui/text/AppTextView.tsx';
import css from './LoginHistoryView.module.css';

/** When and from where somebody logged in, or tried to: the customer sees whether it was he. */
export function LoginHistoryView() {
  const logins = useOwnBloc(() => new PagedListBloc(lists.loginHistory()));
  return <PagedListBody bloc={logins}>{(login) => <LoginHistoryRow login={login} />}</PagedListBody>;
}

function LoginHistoryRow({ login: { date, ip, success } }: { login: LoginHistoryItemModel }) {
  return (
    <TappableDetailRow
      className={css.login}
      leading={
        success ? (
          <AppIconView name="shield-check" colour="status-4" />
        ) : (
          <AppIconView name="shield-x" colour="status-5" />
        )
      }
      title={<AppTextLabel text={success ? 'Zalogowano' : 'Nieudana próba logowania'} />}
    >
      <span className={css.facts}>
        <AppTextView text={formatDateText(date, 'short')} />
        <AppTextView text={ip} colour="text-2" align="end" />
      </span>
    </TappableDetailRow>
  );
}
