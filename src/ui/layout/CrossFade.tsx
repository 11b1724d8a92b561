import { type ReactNode, useEffect, useRef, useState } from 'react';
import { arrivalTime } from '../motion.ts';
import css from './CrossFade.module.css';

interface CrossFadeProps {
  /** Another one begins anew. */
  id: string;
  children: ReactNode;
}

/** What takes the place of another view fades in over it a moment later: by then it mostly has all that it shows. */
export function CrossFade({ id, children }: CrossFadeProps) {
  const latest = useRef({ id, children, key: 0 });
  const [below, setBelow] = useState<typeof latest.current | null>(null);
  const before = latest.current;
  const isNew = before.id !== id;
  // A view that has only begun to come leaves the one below it to the next.
  if (isNew) setBelow(below ?? before);
  const key = isNew ? before.key + 1 : before.key;
  latest.current = { id, children, key };
  // biome-ignore lint/correctness/useExhaustiveDependencies: each view has its time
  useEffect(() => {
    const timer = setTimeout(() => setBelow(null), arrivalTime);
    return () => clearTimeout(timer);
  }, [key]);
  return (
    <div className={css.place}>
      {below && (
        <div key={below.key} className={css.view} aria-hidden="true">
          {below.children}
        </div>
      )}
      <div key={key} className={`${css.view} ${below ? css.coming : ''}`}>
        {children}
      </div>
    </div>
  );
}
