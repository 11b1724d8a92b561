import { codePath } from './codePath.ts';
import css from './QrCodeView.module.css';

/** A code on its white square, which scanners need in every theme. */
export function QrCodeView({ text }: { text: string }) {
  const { path, size } = codePath(text);
  return (
    <svg
      className={css.code}
      viewBox={`0 0 ${size} ${size}`}
      role="img"
      aria-label="Kod QR"
      shapeRendering="crispEdges"
    >
      <path d={path} />
    </svg>
  );
}
