import { useEffect } from 'react';
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { popToHome, pushKeepingHome, pushScreen } from '../../core/navigation/navigation.ts';
import { translate } from '../../core/translate.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { formatCountWithNoun, spellWord } from '../../ui/format/numbers.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { orderStatusColour, packageStatusIcon } from '../../ui/marks/orderStatus.ts';
import { notifyError } from '../../ui/notifications/notify.ts';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { InfoTextRow } from '../../ui/text/InfoTextRow.tsx';
import { noteText, packageTexts, textsOf } from '../payments/paymentTexts.ts';
import { SigningButtons } from '../payments/SigningButtons.tsx';
import { SigningFrame } from '../signing/SigningFrame.tsx';
import { SigningBloc } from '../signing/signingBloc.ts';
import { PackageResultScreen } from './PackageResultScreen.tsx';
import { PackageValidationListScreen } from './PackageValidationListScreen.tsx';
import { type PreparedPackage, packageTitle } from './preparedPackage.ts';
import css from './PackageConfirmationScreen.module.css';

/** Shows what the bank says of a package before the customer signs it. */
export function PackageConfirmationScreen({ prepared }: { prepared: PreparedPackage }) {
  const { item, action, check, subject } = prepared;
  const texts = textsOf(packageTexts, prepared);
  const signing = useOwnBloc(() => new SigningBloc(subject));
  const isRefused = check.allowAction === false;
  const openOrders = () => void pushScreen(<PackageValidationListScreen prepared={prepared} />);

  useEffect(() => {
    if (isRefused)
      notifyError(
        'Paczka',
        'Paczka zawiera niepoprawne przelewy i nie można wykonać danej operacji. Sprawdź przyczynę problemu na liście przelewów paczki.',
      );
  }, [isRefused]);

  return (
    <SigningFrame
      signing={signing}
      title={packageTitle}
      noteFor={(button) => noteText(texts, button)}
      onDone={({ button }) =>
        void pushKeepingHome(<PackageResultScreen prepared={prepared} button={button} />)
      }
    >
      <ScreenFrame
        title={item.name}
        footer={
          <div className={css.buttons}>
            {isRefused && <AppFilledButton label="LISTA PRZELEWÓW" onPress={openOrders} />}
            {(!isRefused || signing.buttons.length > 0) && (
              <SigningButtons texts={texts} action={action} signing={signing} />
            )}
            <AppTextButton
              size={14}
              label={translate('operation_cancelButton')}
              onPress={() => popToHome()}
            />
          </div>
        }
      >
        <InfoTextRow
          text={texts.title ?? 'Dane paczki'}
          note={prepared.correct.count === null ? null : `Liczba przelewów: ${prepared.correct.count}`}
        />
        <PackageConfirmationHeader prepared={prepared} />
        {!isRefused && <AppTextButton label="LISTA PRZELEWÓW" onPress={openOrders} />}
      </ScreenFrame>
    </SigningFrame>
  );
}

function PackageConfirmationHeader({ prepared: { item, correct, wrong } }: { prepared: PreparedPackage }) {
  const { status, name, packageId, currency } = item;
  return (
    <div className={css.package}>
      <div className={css.sum}>
        <AppIconView name={packageStatusIcon(status)} colour={orderStatusColour(status)} size={50} />
        <div className={css.amount} data-signed>
          <AmountTextView amount={correct.amount} currency={currency} size={32} weight={600} fit="parent" />
        </div>
      </div>
      <AppTextLabel className={css.name} text={name} align="center" />
      <AppTextView text={`Paczka przelewów nr: ${packageId}`} colour="text-2" align="center" />
      {wrong !== 0 && (
        <div className={css.warning}>
          <AppTextLabel text="Paczka zawiera" size={16} weight={500} colour="text-error" align="center" />
          <AppTextLabel
            text={
              wrong === null
                ? 'nieprawidłowe przelewy'
                : `${formatCountWithNoun(wrong, 'nieprawidłowy', 'nieprawidłowe', 'nieprawidłowych')} ${spellWord(wrong, 'przelew', 'przelewy', 'przelewów')}`
            }
            size={16}
            colour="text-error"
            align="center"
          />
        </div>
      )}
    </div>
  );
}
