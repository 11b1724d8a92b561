import css from './AppDivider.module.css';

/** A hairline between rows; `inset` leaves the screen's edges free. */
export function AppDivider({ inset = false, className = '' }: { inset?: boolean; className?: string }) {
  return <div role="presentation" className={`${css.divider} ${inset ? css.inset : ''} ${className}`} />;
}
