import { type ReactNode, useEffect, useRef, useState } from 'react';
import { arrivalTime } from '../motion.ts';
import css from './CrossFade.module.css';

interface View {
  /** Another one begins anew. */
  readonly id: string;
  readonly children: ReactNode;
}

/** What takes the place of another view fades in over it a moment later: by then it mostly has all that it shows. */
export function CrossFade({ id, children }: View) {
  const before = useRef<View>({ id, children });
  const [below, setBelow] = useState<View | null>(null);
  if (before.current.id !== id) setBelow(before.current);
  before.current = { id, children };
  useEffect(() => {
    if (!below) return;
    const timer = setTimeout(() => setBelow(null), arrivalTime);
    return () => clearTimeout(timer);
  }, [below]);
  return (
    <div className={css.place}>
      {below && below.id !== id && (
        <div key={below.id} className={css.view} aria-hidden="true">
          {below.children}
        </div>
      )}
      <div key={id} className={`${css.view} ${below ? css.coming : ''}`}>
        {children}
      </div>
    </div>
  );
}
