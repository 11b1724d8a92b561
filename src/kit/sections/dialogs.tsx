import { useState } from 'react';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { AppDialog } from '../../ui/dialogs/AppDialog.tsx';
import { askToConfirm } from '../../ui/dialogs/askToConfirm.tsx';
import { BottomSheet } from '../../ui/dialogs/BottomSheet.tsx';
import { showMoreOptions } from '../../ui/dialogs/MoreOptionsDialog.tsx';
import { showDialog } from '../../ui/dialogs/showDialog.ts';
import { showSnackBar } from '../../ui/dialogs/snackBar.ts';
import { showGlobalOverlay } from '../../ui/dialogs/waiting.ts';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { Specimen } from '../SectionPage.tsx';

const regulations = 'Bank przetwarza dane osobowe w celu wykonania umowy. '.repeat(40);

function Dialogs() {
  const [answer, setAnswer] = useState('');
  const tell = (text: unknown) => setAnswer(String(text));

  const openLong = () =>
    showDialog<string>((close) => (
      <AppDialog
        title="Regulamin"
        text={regulations}
        actions={[{ label: 'ZAMKNIJ', onPress: () => close('read') }]}
      />
    ));

  const openSheet = () =>
    showDialog<string>((close) => (
      <BottomSheet label="Podaj kod PIN">
        <div style={{ display: 'grid', justifyItems: 'center', gap: 8, padding: '20px 20px 40px' }}>
          <AppTextLabel as="h2" text="Podaj kod PIN" size={18} />
          <AppTextView
            text="Aby się zalogować, podaj sześciocyfrowy kod PIN"
            size={14}
            colour="text-2"
            align="center"
          />
          <AppTextButton label="GOTOWE" onPress={() => close('done')} />
        </div>
      </BottomSheet>
    ));

  const wait = () => showGlobalOverlay(() => new Promise((resolve) => setTimeout(resolve, 1500)));

  const buttons: Record<string, () => unknown> = {
    'A QUESTION': () =>
      askToConfirm({ title: 'Wylogowanie', text: 'Czy chcesz się wylogować?', confirm: 'WYLOGUJ' }).then(
        tell,
      ),
    'A LONG TEXT': () => openLong().then(tell),
    'MORE OPTIONS': () =>
      showMoreOptions(
        ['PODPISZ', 'WYCOFAJ PODPIS', 'POWIEL'].map((label) => ({ label, onPress: () => tell(label) })),
      ),
    'A SHEET': () => openSheet().then(tell),
    WAITING: wait,
    'A NOTICE': () => showSnackBar('Skopiowano do schowka'),
  };
  return (
    <Specimen title="Opened from a handler">
      {Object.entries(buttons).map(([label, open]) => (
        <AppTextButton key={label} label={label} onPress={() => void open()} />
      ))}
      <output>{answer}</output>
    </Specimen>
  );
}

export default { title: 'Dialogs', View: Dialogs };
