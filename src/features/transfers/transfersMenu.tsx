import type { MenuSection } from '../menus/menu.ts';

/** What the tab "Przelew" leads to. */
export const transfersMenu: readonly MenuSection[] = [
  { title: 'Przelewy', entries: [] },
  { title: 'Moje zlecenia', entries: [] },
];
