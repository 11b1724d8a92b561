import css from './CountBadge.module.css';

interface CountBadgeProps {
  count: number;
  /** Beside a title, where there is room for two digits. */
  large?: boolean;
  className?: string;
}

/** How many there are, in a circle. */
export function CountBadge({ count, large = false, className = '' }: CountBadgeProps) {
  const most = large ? 99 : 9;
  const isMore = count > most;
  return (
    <span
      className={`${css.badge} ${className}`}
      data-large={large || undefined}
      data-more={isMore || undefined}
    >
      {isMore ? `${most}+` : count}
    </span>
  );
}
