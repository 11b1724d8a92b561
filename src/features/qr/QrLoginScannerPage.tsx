import { usePage } from '../../core/navigation/page.ts';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { askForCode } from './CodeRewriteDialog.tsx';
import { QrLoginPage } from './QrLoginPage.tsx';
import { QrScanner } from './QrScanner.tsx';
import { readLoginCode } from './scannedCodes.ts';
import css from './QrScannerPage.module.css';

/** Begins a login to the web banking: the browser shows a code, as a picture and in digits. */
export function QrLoginScannerPage() {
  const page = usePage();
  const open = (code: string) => page?.replace(<QrLoginPage code={code} />);
  return (
    <ScreenFrame title="Skanuj i zaloguj" className={css.page}>
      <QrScanner
        read={readLoginCode}
        onScanned={open}
        invalid="Skanowany kod QR zawiera niepoprawne dane do logowania."
        otherWay={{
          icon: 'keyboard',
          label: 'Przepisz kod',
          longLabel: 'PRZEPISZ KOD',
          run: async () => {
            const code = await askForCode();
            if (code) open(code);
          },
        }}
      />
    </ScreenFrame>
  );
}
