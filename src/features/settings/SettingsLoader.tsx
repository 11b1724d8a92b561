import type { ReactNode } from 'react';
import { useAwaited } from '../../ui/gates/useAwaited.ts';

/** A section of the customer's settings. */
interface Section<V> {
  known(): Promise<V>;
}

interface SettingsLoaderProps<V extends readonly unknown[]> {
  sections: { readonly [K in keyof V]: Section<V[K]> };
  /** Gets the values in the order of their sections. */
  children: (...values: V) => ReactNode;
}

/** Shows nothing until all the settings are read that the content depends on. */
export function SettingsLoader<V extends readonly unknown[]>({ sections, children }: SettingsLoaderProps<V>) {
  const values = useAwaited(
    () => Promise.all(sections.map((section) => section.known())) as Promise<unknown> as Promise<V>,
    sections,
  );
  return values && children(...values.value);
}
