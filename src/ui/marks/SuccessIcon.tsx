import css from './SuccessIcon.module.css';

/** The large tick of a result: half the screen wide, or as high as there is room. */
export function SuccessIcon({ className = '' }: { className?: string }) {
  return (
    <svg className={`${css.mark} ${className}`} viewBox="0 0 195 195" aria-hidden="true">
      <circle className={css.disc} cx="109" cy="109" r="86" />
      <circle cx="75" cy="75" r="72" strokeWidth="5.5" />
      <path d="M46 77.5 66 97.5 106 57" strokeWidth="7" />
    </svg>
  );
}
