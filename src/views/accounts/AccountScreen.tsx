/*
 * Finds an account by its id and gives it to the function passed as child, or shows an error in
 * the same frame when the bloc finds none.
 */
import type { ReactNode } from 'react';
import { accountBloc } from '../../blocs/accounts/accountBloc';
import { useBlocState } from '../../core/bloc/hooks';
import type { AccountModel } from '../../models/accounts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame';
import { ErrorContent } from '../../ui/states/ErrorContent';

interface AccountScreenProps {
  title: string;
  accountId: number;
  children: (account: AccountModel) => ReactNode;
}

/** A screen about one of the customer's accounts; it follows each change of it. */
export function AccountScreen({ title, accountId, children }: AccountScreenProps) {
  // Called for the subscription alone, its result being unused; without it a change in the bloc
  // would not draw the screen again, and findById would not be asked anew.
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
