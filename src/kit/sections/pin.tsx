/*
 * Places a PIN change form inside a panel that asks for a PIN over it. One flag links them: the
 * button opens the panel, and closing it or entering a code shuts it again.
 */
import { useState } from 'react';
import { AppFilledButton } from '../../ui/buttons/AppFilledButton.tsx';
import { showSnackBar } from '../../ui/dialogs/snackBar.ts';
import { PinCodeView } from '../../ui/pin/PinCodeView.tsx';
import { PinEntryPanel } from '../../ui/pin/PinEntryPanel.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';

/**
 * The prompts follow the order of entry: current, new, repeated.
 */
const steps = ['Podaj obecny kod PIN', 'Podaj nowy kod PIN', 'Powtórz nowy kod PIN'];

/** The page types a new PIN, the panel over it signs. */
function Pin() {
  // Its inverse is the form's `isActive`, so the two PIN entries are not active together.
  const [isOpen, setOpen] = useState(false);
  return (
    <div style={{ display: 'flex', height: '100%', flexDirection: 'column' }}>
      <PinEntryPanel
        isOpen={isOpen}
        onClose={() => setOpen(false)}
        hint="Transakcja wymaga potwierdzenia kodem PIN, którym logujesz się do aplikacji."
        note={<AppTextLabel text="Podpisz i wyślij przelew" align="center" />}
        onCode={() => setOpen(false)}
      >
        <div style={{ padding: 20 }}>
          <AppFilledButton label="PODPISZ" onPress={() => setOpen(true)} />
        </div>
        <PinCodeView
          steps={steps}
          isActive={!isOpen}
          onNewCode={(current, next) => showSnackBar(`${current} → ${next}`)}
        />
      </PinEntryPanel>
    </div>
  );
}

export default { title: 'PIN', View: Pin };
