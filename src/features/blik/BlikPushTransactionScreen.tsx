import { useEffect } from 'react';
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { BlikTransactionView } from './BlikTransactionView.tsx';
import { BlikBloc } from './blikBloc.ts';

interface BlikPushTransactionScreenProps {
  notificationType: string | null;
  paymentId: string | null;
  /** For another payment that comes meanwhile. */
  openPayment: (id: string) => void;
}

/** The payment that a push message tells of. */
export function BlikPushTransactionScreen(props: BlikPushTransactionScreenProps) {
  const { notificationType, paymentId, openPayment } = props;
  const bloc = useOwnBloc(() => new BlikBloc({ openPayment }, paymentId));
  useEffect(
    () => void bloc.loadPushTransaction(notificationType, paymentId),
    [bloc, notificationType, paymentId],
  );
  return <BlikTransactionView bloc={bloc} title="Autoryzacja" />;
}
