/*
 * Runs a small app inside the kit: a long history list leads to a details screen, and that leads
 * to tabs, errors, a PIN page, a success page and a dialog. Screens are pushed onto the shared
 * `screenNavigator` through `open`, and `Screens` renders that navigator. The navigator lives
 * outside the component, so its stack does not depend on this view being mounted.
 */
import { type ReactElement, useEffect, useState } from 'react';
import { NavigatorView } from '../../app/NavigatorView.tsx';
import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { handleBackKey } from '../../core/navigation/backKey.ts';
import { screenNavigator } from '../../core/navigation/navigation.ts';
import { useWayOn } from '../../core/navigation/page.ts';
import { AmountDirectionIcon } from '../../ui/amounts/AmountDirectionIcon.tsx';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { DailyBalanceRow } from '../../ui/amounts/DailyBalanceRow.tsx';
import { FinalActionsBar } from '../../ui/bars/FinalActionsBar.tsx';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { AppDialog } from '../../ui/dialogs/AppDialog.tsx';
import { showDialog } from '../../ui/dialogs/showDialog.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { TabbedScreen } from '../../ui/layout/TabbedScreen.tsx';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { PinCodeView } from '../../ui/pin/PinCodeView.tsx';
import { PinPage } from '../../ui/pin/PinPage.tsx';
import { TappableDetailRow } from '../../ui/rows/TappableDetailRow.tsx';
import { ErrorInfoView } from '../../ui/states/ErrorInfoView.tsx';
import { PermissionDeniedView } from '../../ui/states/PermissionDeniedView.tsx';
import { SuccessScreen } from '../../ui/states/SuccessScreen.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { type Operation, SampleList } from '../sampleList.ts';

/**
 * `void` drops what `push` returns, so callers neither wait for the screen nor get a result from
 * it.
 */
const open = (screen: ReactElement) => void screenNavigator.push(screen);
/**
 * Read once, when the module loads. With `?rows=200&page=25` the sample list is created with 200
 * and 25.
 */
const address = new URLSearchParams(location.search);

/**
 * Only the party goes on to the details screen, as its title. An amount of 0 is coloured as
 * incoming, because the test is `amount < 0`.
 */
function OperationRow({ operation: { party, title, amount } }: { operation: Operation }) {
  return (
    <TappableDetailRow
      leading={<AmountDirectionIcon amount={amount} />}
      title={<AppTextLabel text={party} size={12} />}
      onPress={() => open(<DetailsScreen title={party} />)}
    >
      <AppTextView text={title} colour="text-2" />
      <span style={{ display: 'block', marginTop: 10, textAlign: 'end' }}>
        <AmountTextView
          amount={amount}
          currency="PLN"
          size={18}
          colour={amount < 0 ? 'amount-outgoing' : 'amount-incoming'}
        />
      </span>
    </TappableDetailRow>
  );
}

function HistoryScreen() {
  // The defaults 60 and 10 apply only when a parameter is absent, since `get` then returns null.
  const list = useOwnBloc(
    () => new SampleList(Number(address.get('rows') ?? 60), Number(address.get('page') ?? 10)),
  );
  // Operations belong to one group when their `day` is equal. The header has no balance to show,
  // hence null.
  return (
    <ScreenFrame title="Historia">
      <PagedListBody
        bloc={list}
        groupOf={({ day }) => day}
        groupHeader={({ day }) => <DailyBalanceRow day={day} currency="PLN" balance={null} />}
      >
        {(operation) => <OperationRow operation={operation} />}
      </PagedListBody>
    </ScreenFrame>
  );
}

function DetailsScreen({ title }: { title: string }) {
  const [note, setNote] = useState('');
  // The next page is a moment on its way, as one that loads.
  const goOn = useWayOn(async () => {
    // The timer is not awaited: the callback returns true at once, and the tabs follow 300 ms
    // later.
    setTimeout(() => open(<TabsScreen />), 300);
    return true;
  });

  async function ask(): Promise<void> {
    // Pends until the dialog closes. "ZAPISZ" settles it with "saved", while "REGULAMIN" only
    // pushes a screen and leaves it waiting.
    const answer = await showDialog<string>((close) => <NoteDialog onClose={close} />);
    // A null or undefined answer becomes "none", so the output still shows that the dialog has
    // ended.
    setNote(answer ?? 'none');
  }

  const actions = [
    { label: 'ZAKŁADKI', onPress: () => open(<TabsScreen />) },
    { label: 'BŁĄD', onPress: () => open(<ErrorInfoView />) },
    { label: 'BRAK DOSTĘPU', onPress: () => open(<NoAccessScreen />) },
    { label: 'KOD PIN', onPress: () => open(<PinScreen />) },
    { label: 'SUKCES', onPress: () => open(<DoneScreen />) },
    { label: 'NOTATKA', onPress: () => void ask() },
  ];
  return (
    <ScreenFrame title={title} footer={<FinalActionsBar actions={actions} />}>
      <output>{note}</output>
      <AppFilledButton label="DALEJ" onPress={() => void goOn()} />
    </ScreenFrame>
  );
}

/**
 * The typed text stays in this component's state. The caller receives the fixed word "saved", not
 * the text.
 */
function NoteDialog({ onClose }: { onClose: (answer: string) => void }) {
  const [text, setText] = useState('');
  return (
    <AppDialog
      title="Notatka"
      actions={[
        { label: 'REGULAMIN', onPress: () => open(<TabsScreen />) },
        { label: 'ZAPISZ', onPress: () => onClose('saved') },
      ]}
    >
      <input
        aria-label="Treść"
        style={{ width: '100%', borderBottom: '1px solid var(--surface-outline)' }}
        value={text}
        onChange={(event) => setText(event.target.value)}
      />
    </AppDialog>
  );
}

const NoAccessScreen = () => (
  <ScreenFrame title="Brak dostępu">
    <PermissionDeniedView />
  </ScreenFrame>
);

/**
 * The code itself is not looked at: whichever one `PinCodeView` reports leads to the success
 * screen.
 */
const PinScreen = () => (
  <PinPage
    title="Zmiana kodu PIN"
    heading="Podaj kod PIN"
    hint="Podaj kod, którym logujesz się do aplikacji."
  >
    <PinCodeView onCode={() => open(<DoneScreen />)} />
  </PinPage>
);

const DoneScreen = () => (
  <SuccessScreen
    header="Kod PIN został zmieniony"
    body="Od teraz loguj się nowym kodem PIN."
    backLabel="WRÓĆ DO USTAWIEŃ"
  />
);

/**
 * Each title doubles as the tab's id, so the titles must differ.
 */
const TabsScreen = () => (
  <TabbedScreen
    title="Regulaminy i taryfa opłat"
    tabs={['Regulaminy', 'Taryfa opłat i prowizji', 'Oprocentowanie', 'Kursy'].map((title) => ({
      id: title,
      title,
      view: (
        <div style={{ padding: 20 }}>
          <AppTextView text={`Treść zakładki ${title}`} />
        </div>
      ),
    }))}
  />
);

function Screens() {
  useEffect(() => {
    // Screens from an earlier visit may still be on the navigator. Without this test, each return
    // to the section would stack another history screen on them.
    if (!screenNavigator.top) open(<HistoryScreen />);
    // What the phone's own key does.
    window.addEventListener('back', handleBackKey);
    // Without this, `back` events would still reach `handleBackKey` after the section is left.
    // Removal works because it names the same function that was added.
    return () => window.removeEventListener('back', handleBackKey);
  }, []);
  return <NavigatorView navigator={screenNavigator} />;
}

export default { title: 'Screens and long lists', View: Screens };
