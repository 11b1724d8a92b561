import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { goHome, pushKeepingHome } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import { AppIconButton } from '../../ui/buttons/AppIconButton.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { InfoTextRow } from '../../ui/text/InfoTextRow.tsx';
import { RecipientSummary } from '../recipients/RecipientSummary.tsx';
import { SigningFrame } from '../signing/SigningFrame.tsx';
import { SigningBloc, type SigningDoneState } from '../signing/signingBloc.ts';
import { PaymentSummaryCard, TransferPartyBlock } from './PaymentSummaryCard.tsx';
import type { PaymentFormStepResult } from './paymentFormBloc.ts';
import type { PaymentKind } from './paymentKind.ts';
import { noteText, textsOf } from './paymentTexts.ts';
import { SignedPaymentScreen } from './SignedPaymentScreen.tsx';
import { SigningButtons } from './SigningButtons.tsx';

interface PaymentConfirmScreenProps {
  kind: PaymentKind;
  prepared: PaymentFormStepResult;
}

/** Shows what the bank has on file before the customer signs it. */
export function PaymentConfirmScreen({ kind, prepared }: PaymentConfirmScreenProps) {
  const { action, summary, cost, subject } = prepared;
  const texts = textsOf(kind.texts, prepared);
  const { title = kind.title } = texts;
  const signing = useOwnBloc(() => new SigningBloc(subject));

  const showResult = ({ button }: SigningDoneState) =>
    void pushKeepingHome(<SignedPaymentScreen kind={kind} prepared={prepared} button={button} />);

  return (
    <SigningFrame
      signing={signing}
      title={title}
      noteFor={(button) => noteText(texts, button)}
      onDone={showResult}
    >
      <ScreenFrame
        title={title}
        actions={<AppIconButton icon="x" size={18} label="Anuluj" onPress={() => goHome()} />}
        footer={<SigningButtons texts={texts} action={action} signing={signing} />}
      >
        {summary.saved ? (
          <RecipientSummary summary={summary} saved={summary.saved} />
        ) : (
          <>
            <InfoTextRow text={summary.heading ?? translate('widget_operation_details_account_from')} />
            <TransferPartyBlock party={summary.sender} />
            <PaymentSummaryCard summary={summary} cost={cost} />
            {summary.recipient && (
              <>
                <InfoTextRow text={translate('widget_operation_details_account_to')} />
                <TransferPartyBlock party={summary.recipient} />
              </>
            )}
          </>
        )}
      </ScreenFrame>
    </SigningFrame>
  );
}
