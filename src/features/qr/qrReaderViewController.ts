import { Subject } from 'rxjs';
import { startWorker } from '../../core/worker.ts';
import frameReader from './frameReader.ts?worker&url';

/** As sharp as small codes need; a camera that has less gives what it has. */
const wanted = { facingMode: 'environment', width: { ideal: 1280 }, height: { ideal: 720 } };

/** Shows the camera's picture in a video element, and finds the codes in it. */
export class QrReaderViewController {
  private readonly codesFound = new Subject<string>();
  readonly codes = this.codesFound.asObservable();
  private readonly worker = startWorker(frameReader);
  /** The camera's pictures while it runs; a run that was paused finds another one here. */
  private run: { stream?: MediaStream } | null = null;
  private isReading = false;

  constructor(private readonly video: HTMLVideoElement) {
    this.worker.onmessage = ({ data: code }: MessageEvent<string | null>) => {
      this.isReading = false;
      if (code !== null && this.run) this.codesFound.next(code);
    };
  }

  /** Fails when the customer or his phone does not let the page use the camera. */
  async resumeScanning(): Promise<void> {
    if (this.run) return;
    const run: { stream?: MediaStream } = {};
    this.run = run;
    try {
      run.stream = await navigator.mediaDevices.getUserMedia({ video: wanted });
    } catch (error) {
      if (run !== this.run) return;
      this.run = null;
      throw error;
    }
    if (run !== this.run) return stop(run.stream);
    this.video.srcObject = run.stream;
    this.video.requestVideoFrameCallback(() => this.readFrame(run));
  }

  pauseScanning(): void {
    stop(this.run?.stream);
    this.run = null;
  }

  close(): void {
    this.pauseScanning();
    this.worker.terminate();
    this.codesFound.complete();
  }

  /** Frames that come while one is searched are only shown. */
  private readFrame(run: object): void {
    if (run !== this.run) return;
    this.video.requestVideoFrameCallback(() => this.readFrame(run));
    const frame = this.isReading ? null : frameOf(this.video);
    if (!frame) return;
    this.isReading = true;
    this.worker.postMessage(frame, [frame]);
  }
}

/** The browser tells of the first picture before it hands it out. */
function frameOf(video: HTMLVideoElement): VideoFrame | null {
  try {
    return new VideoFrame(video);
  } catch {
    return null;
  }
}

function stop(stream: MediaStream | undefined): void {
  for (const track of stream?.getTracks() ?? []) track.stop();
}
