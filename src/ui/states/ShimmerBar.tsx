import type { CSSProperties } from 'react';
import css from './ShimmerBar.module.css';

interface ShimmerBarProps {
  /** Gives it its size. */
  className: string | undefined;
  style?: CSSProperties;
}

/** Stands for a line or a picture that is on its way. */
export const ShimmerBar = ({ className, style }: ShimmerBarProps) => (
  <div className={`${css.bar} ${className}`} style={style} />
);
