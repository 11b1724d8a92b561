import { BlocState, HoldingBloc } from '../../core/bloc/blocBase.ts';
import { appLogger } from '../../core/log.ts';
import { HostError } from '../../platform/host.ts';
import { cameraPermission } from '../../platform/qrReader.ts';

export abstract class QrScannerState extends BlocState {}

/** The camera runs, also in the states of a code that it has seen. */
export class CameraPermissionGrantedState extends QrScannerState {}
export class QrCodeInvalidState extends CameraPermissionGrantedState {}

export class QrCodeScannedState<T> extends CameraPermissionGrantedState {
  constructor(readonly value: T) {
    super();
  }
}

export class CameraPermissionErrorState extends QrScannerState {
  constructor(
    /** By the customer; anything else that is wrong with the camera he can do little about. */
    readonly isRefused: boolean,
  ) {
    super();
  }
}

/** The customer need not read about the same wrong code all the time that he holds it before the camera. */
const warningPeriod = 5000;

/** Lets the customer scan one code. `read` makes of its text what is wanted, and `null` of a code of another kind. */
export class CameraPermissionBloc<T> extends HoldingBloc<QrScannerState> {
  private warnedAt = Number.NEGATIVE_INFINITY;

  constructor(private readonly read: (text: string) => T | null) {
    super();
  }

  async requestPermissions(): Promise<void> {
    try {
      if (!(await cameraPermission.isGranted())) await cameraPermission.request();
      this.addState(new CameraPermissionGrantedState());
    } catch (error) {
      this.fail(error);
    }
  }

  /** The customer may have allowed it in the phone's settings meanwhile. */
  async checkPermission(): Promise<void> {
    if (this.currentState instanceof CameraPermissionGrantedState) return;
    try {
      if (await cameraPermission.isGranted()) this.addState(new CameraPermissionGrantedState());
    } catch (error) {
      appLogger().warning('Unable to check the camera permission.', error);
    }
  }

  fail(error: unknown): void {
    this.logFailure('requestPermissions', error);
    const isRefused =
      (error instanceof HostError && error.code === '200') ||
      (error instanceof DOMException && error.name === 'NotAllowedError');
    this.addState(new CameraPermissionErrorState(isRefused));
  }

  /** Codes can hold anything, so none is written to the log. */
  onCode(text: string): void {
    if (this.currentState instanceof QrCodeScannedState) return;
    const value = this.read(text);
    if (value !== null) this.addState(new QrCodeScannedState(value));
    else if (performance.now() - this.warnedAt >= warningPeriod) {
      this.warnedAt = performance.now();
      this.addState(new QrCodeInvalidState());
    }
  }
}
