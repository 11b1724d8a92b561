import { type ReactNode, useEffect, useState } from 'react';
import { appLogger } from '../../core/log.ts';

interface MapHostProps {
  /** Fails on phones that have no map. */
  check: () => Promise<void>;
  /** Shows until `check` has answered. */
  waiting?: ReactNode;
  failure?: ReactNode;
  children: ReactNode;
}

/** Shows a map on the phones that can have one. */
export function MapHost({ check, waiting = null, failure = null, children }: MapHostProps) {
  const [hasServices, setServices] = useState<boolean | null>(null);
  useEffect(() => {
    check().then(
      () => setServices(true),
      (error) => {
        appLogger().warning('This phone has no map.', error);
        setServices(false);
      },
    );
  }, [check]);
  if (hasServices === null) return waiting;
  return hasServices ? children : failure;
}
