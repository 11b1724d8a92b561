import { useEffect, useRef, useState } from 'react';
import { useLatest } from '../../core/bloc/hooks.ts';
import { useInSight } from '../../core/navigation/page.ts';
import { onLifecycle } from '../../platform/lifecycle.ts';
import { QrReaderViewController } from './qrReaderViewController.ts';
import css from './QrReaderView.module.css';

interface QrReaderViewProps {
  onCode: (text: string) => void;
  onError: (error: unknown) => void;
}

/** What the camera sees. It rests while the customer does not look at this page. */
export function QrReaderView(props: QrReaderViewProps) {
  const video = useRef<HTMLVideoElement>(null);
  const reader = useRef<QrReaderViewController>(null);
  const latest = useLatest(props);
  const isLookedAt = useIsLookedAt();

  useEffect(() => {
    const controller = new QrReaderViewController(video.current!);
    controller.codes.subscribe((code) => latest.current.onCode(code));
    reader.current = controller;
    return () => controller.close();
  }, [latest]);

  useEffect(() => {
    if (isLookedAt) reader.current!.resumeScanning().catch((error) => latest.current.onError(error));
    else reader.current!.pauseScanning();
  }, [isLookedAt, latest]);

  return (
    <video ref={video} className={css.picture} autoPlay muted playsInline aria-label="Obraz z aparatu" />
  );
}

function useIsLookedAt(): boolean {
  const isInSight = useInSight();
  const [isInFront, setIsInFront] = useState(true);
  useEffect(() => onLifecycle((state) => setIsInFront(state === 'resumed')), []);
  return isInFront && isInSight;
}
