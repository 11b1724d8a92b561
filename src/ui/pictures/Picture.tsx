import type { ReactNode } from 'react';
import { drawings } from './drawings.tsx';

interface Drawing {
  viewBox: string;
  preserveAspectRatio?: string;
  shapes: ReactNode;
}

/** Some records name their pictures as bitmaps; all of them are drawings here. */
function drawingOf(path: string): Drawing | undefined {
  const name = path.replace(/^resources\/images\//, '').replace(/\.\w+$/, '');
  return Object.hasOwn(drawings, name) ? drawings[name as keyof typeof drawings] : undefined;
}

interface PictureProps {
  path: string;
  /** For pictures that say something the text beside them does not. */
  label?: string;
  width?: number | string;
  height?: number | string;
  className?: string;
}

/** Fills the room it is given and keeps its proportions. */
export function Picture({ path, label, width = '100%', height = '100%', className }: PictureProps) {
  const drawing = drawingOf(path);
  if (!drawing) return null;
  const { shapes, ...frame } = drawing;
  return (
    <svg
      {...frame}
      role="img"
      aria-label={label}
      aria-hidden={label ? undefined : true}
      className={className}
      width={width}
      height={height}
    >
      {shapes}
    </svg>
  );
}
