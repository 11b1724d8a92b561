import css from './AppProgressIndicator.module.css';

const dots = Array.from({ length: 8 }, (_, i) => i);

interface AppProgressIndicatorProps {
  label?: string;
  /** With a ground of its own: the words below it would show between its dots. */
  isRaised?: boolean;
}

/** The application's spinner. */
export function AppProgressIndicator({ label = 'Proszę czekać', isRaised }: AppProgressIndicatorProps) {
  return (
    <div
      className={css.spinner}
      data-spinner
      data-raised={isRaised || undefined}
      role="status"
      aria-label={label}
    >
      {dots.map((dot) => (
        <span
          key={dot}
          style={{
            rotate: `${dot * 45}deg`,
            animationDelay: `calc(${dot * 175 - 1400}ms - var(--waited, 0ms))`,
          }}
        />
      ))}
    </div>
  );
}
