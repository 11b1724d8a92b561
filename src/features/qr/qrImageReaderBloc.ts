import { appContext } from '../../core/appContext.ts';
import { BlocState, HoldingBloc } from '../../core/bloc/blocBase.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { PermissionService } from '../../core/phone/permissionService.ts';
import { HostError } from '../../platform/host.ts';
import { pickGalleryImage } from '../../platform/qrReader.ts';
import { readQrCodesFromImage } from './qrImages.ts';
import { QrTransferData } from './qrTransferData.ts';

/** Nothing is going on. */
export class QrImageReaderState extends BlocState {}
export class QrImageLoadingState extends QrImageReaderState {}

export class QrImageReadState extends QrImageReaderState {
  constructor(readonly transfer: QrTransferData) {
    super();
  }
}

export class QrImageErrorState extends QrImageReaderState {
  constructor(
    readonly header: string,
    readonly body: string,
  ) {
    super();
  }
}

/** Where the phone's reader got stuck, by its code. */
const problems = new Map([
  ['-100', 'przy ładowaniu'],
  ['100', 'przy czytaniu'],
  ['101', 'przy odczytywaniu'],
  ['102', 'przy wczytywaniu'],
  ['103', 'przy interpretowaniu'],
  ['105', 'ze ścieżką do'],
  ['106', 'z odczytywaniem obrazu z'],
]);

const again = 'Upewnij się, że wczytujesz właściwy plik i spróbuj ponownie.';

/** Finds a transfer code in a picture that the customer picks. */
export class QrImageReaderBloc extends HoldingBloc<QrImageReaderState> {
  readImageFromMemory(): Promise<void> {
    return this.once('read', async () => {
      this.addState(new QrImageLoadingState());
      this.addState(await this.read());
    });
  }

  private async read(): Promise<QrImageReaderState> {
    let path: string | null;
    try {
      path = await pickGalleryImage();
    } catch (error) {
      this.logFailure('pickImage', error);
      if (isDenied(error)) {
        reportMissingPermission();
        return new QrImageReaderState();
      }
      return new QrImageErrorState(
        'Nie udało się załadować obrazu z pamięci',
        'Coś poszło nie tak przy ładowaniu obrazu z pamięci. Upewnij się, że plik który wczytujesz nie jest uszkodzony i spróbuj ponownie.',
      );
    }
    return path ? this.readCode(path) : new QrImageReaderState();
  }

  /** A picture may hold other codes, too. */
  private async readCode(path: string): Promise<QrImageReaderState> {
    try {
      const codes = await readQrCodesFromImage(path);
      const transfer = codes.map((code) => QrTransferData.fromText(code)).find((found) => found !== null);
      if (transfer) return new QrImageReadState(transfer);
      return new QrImageErrorState(
        'Kod QR zawiera niepoprawne dane',
        `Wygląda na to, że załadowany kod QR zawiera niepoprawne dane przelewu lub jest pusty. ${again}`,
      );
    } catch (error) {
      this.logFailure('readCodeFromImage', error);
      const problem = (error instanceof HostError && problems.get(error.code)) || 'z czytaniem';
      return new QrImageErrorState(
        'Nie udało się wczytać pliku',
        `Wystąpił problem ${problem} pliku. ${again}`,
      );
    }
  }
}

const isDenied = (error: unknown): boolean =>
  error instanceof HostError && ['photo_access_denied', 'photo_access_restricted'].includes(error.code);

function reportMissingPermission(): void {
  const permissions = blocProvider.get(PermissionService);
  if (appContext().deviceInfo?.system === 'iOS') permissions.reportMissingGallery();
  else permissions.reportMissingExternalStorage();
}
