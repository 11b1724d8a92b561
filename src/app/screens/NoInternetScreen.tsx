import { useEffect, useState } from 'react';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { useOnState } from '../../core/bloc/hooks.ts';
import {
  ConnectedState,
  ConnectionChecker,
  ConnectionCheckingState,
  NoConnectionState,
} from '../../core/start/connectionChecker.ts';
import { translate } from '../../core/translate.ts';
import { SystemScreen } from './SystemScreen.tsx';

interface NoInternetScreenProps {
  body?: string;
  onConnected: () => void;
}

/** Shown when the application starts without a network; it starts again once there is one. */
export function NoInternetScreen({ body, onConnected }: NoInternetScreenProps) {
  const checker = blocProvider.get(ConnectionChecker);
  const [busy, setBusy] = useState(false);
  const [failures, setFailures] = useState(0);
  useOnState(checker, (state) => {
    if (state instanceof ConnectionCheckingState) setBusy(true);
    if (state instanceof NoConnectionState) setFailures((count) => count + 1);
    if (state instanceof ConnectedState) onConnected();
  });
  useEffect(() => {
    // A check that fails at once would look as if the button did nothing.
    const timer = setTimeout(() => setBusy(false), failures && 750);
    return () => clearTimeout(timer);
  }, [failures]);
  return (
    <SystemScreen
      barTitle={translate('no_internet_appbar')}
      picture="resources/images/no_internet.svg"
      title={translate('no_internet_header')}
      text={body ?? translate('no_internet_body')}
      button="ODŚWIEŻ"
      onPress={() => void checker.checkConnection()}
      busy={busy}
    />
  );
}
