import type { ReactNode } from 'react';
import { useBlocState } from '../../core/bloc/hooks.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { ErrorContent } from '../../ui/states/ErrorContent.tsx';
import { accountBloc } from './accountBloc.ts';

interface AccountScreenProps {
  title: string;
  accountId: number;
  children: (account: AccountModel) => ReactNode;
}

/** A screen about one of the customer's accounts; it follows each change of it. */
export function AccountScreen({ title, accountId, children }: AccountScreenProps) {
  useBlocState(accountBloc());
  const account = accountBloc().findById(accountId);
  return (
    <ScreenFrame title={title}>
      {account ? (
        children(account)
      ) : (
        <ErrorContent header="Problem z rachunkiem" body="Wystąpił problem z pobraniem rachunku" />
      )}
    </ScreenFrame>
  );
}
