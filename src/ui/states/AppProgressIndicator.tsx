import css from './AppProgressIndicator.module.css';

const dots = Array.from({ length: 8 }, (_, i) => i);

/** The application's spinner. */
export function AppProgressIndicator({ label = 'Proszę czekać' }: { label?: string }) {
  return (
    <div className={css.spinner} role="status" aria-label={label}>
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
