import type { ComponentType } from 'react';

/** The default export of each file in `sections/`. */
export interface KitSection {
  title: string;
  View: ComponentType;
}

const files = import.meta.glob<{ default: KitSection }>('./sections/*.tsx', { eager: true });

/** By the names of their files. */
export const sections = new Map(
  Object.entries(files)
    .map(([path, file]): [string, KitSection] => [path.replace(/^.*\/|\.tsx$/g, ''), file.default])
    .sort(([, one], [, other]) => one.title.localeCompare(other.title)),
);
