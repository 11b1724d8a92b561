import { usePage } from '../../core/navigation/page.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { QrScanner } from './QrScanner.tsx';
import { readPairingCode } from './scannedCodes.ts';
import css from './QrScannerPage.module.css';

/** Answers the code that binds this phone to the customer. */
export function QrPairingScanScreen() {
  const page = usePage();
  return (
    <ScreenFrame title="Zeskanuj kod QR" className={css.page}>
      <QrScanner
        read={readPairingCode}
        onScanned={(code) => page?.close(code)}
        invalid="Skanowany kod QR zawiera niepoprawne dane do parowania."
      />
    </ScreenFrame>
  );
}
