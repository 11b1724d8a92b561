import { type ReactNode, useEffect } from 'react';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { FailedState, LoadedState } from '../../core/bloc/loadState.ts';
import { AclFlag, hasAccess, hasBits } from '../../core/rights/rights.ts';
import { RewsService } from '../../core/session/rewsService.ts';
import { translate } from '../../core/translate.ts';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder.tsx';
import { useNeeded } from '../../ui/gates/useAskAgain.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { ErrorMessageView } from '../../ui/states/ErrorMessageView.tsx';
import { MissingContentView } from '../../ui/states/MissingContentView.tsx';
import { ModalProgress } from '../../ui/states/ModalProgress.tsx';
import { accountBloc } from '../accounts/accountBloc.ts';
import { HistoryList } from './HistoryList.tsx';
import css from './HistoryScreen.module.css';

interface HistoryScreenProps {
  /** The screen that is opened for one account has a bar; the section of the main screen has none. */
  accountId?: number;
}

/** What came in to the customer's accounts and what went out. */
export function HistoryScreen({ accountId }: HistoryScreenProps) {
  // The list may know of money that the accounts do not; what changed at the bank is then asked for anew.
  useEffect(() => void blocProvider.get(RewsService).checkRews(), []);
  const content = (
    <AclRightsBuilder>
      {(rights) =>
        hasAccess(rights, 'accountsHistory') ? (
          <AccountsGate>
            <HistoryList accountId={accountId} />
          </AccountsGate>
        ) : (
          <MissingContentView
            header="Brak uprawnień"
            body="Wygląda na to, że nie masz uprawnień aby wyświetlać historię rachunków."
          />
        )
      }
    </AclRightsBuilder>
  );
  const title = translate('view_history_app_bar_label');
  if (accountId !== undefined)
    return (
      <ScreenFrame title={title} className={css.page}>
        {content}
      </ScreenFrame>
    );
  return (
    <main className={css.section} aria-label={title}>
      {content}
    </main>
  );
}

/** Lets through a customer with an account that has a history. */
function AccountsGate({ children }: { children: ReactNode }) {
  const accounts = accountBloc();
  const state = useNeeded(accounts);

  if (accounts.current.some(({ rights }) => hasBits(rights, AclFlag.history))) return children;
  if (state instanceof FailedState)
    return (
      <ErrorMessageView
        className={css.notice}
        message="Nie udało się załadować formularza wyboru rachunków."
        onRetry={() => void accounts.load()}
      />
    );
  if (!(state instanceof LoadedState)) return <ModalProgress busy />;
  return (
    <MissingContentView
      header={translate('view_account_list_no_content_label')}
      body="Wygląda na to, że nie masz żadnych rachunków, dla których moglibyśmy wyświetlić historię."
    />
  );
}
