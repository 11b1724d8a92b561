import type { MenuSection } from '../menus/menu.ts';

/** What "Więcej" leads to. */
export const moreMenu: readonly MenuSection[] = [
  { title: 'Ustawienia', entries: [] },
  { title: 'Kontakt z bankiem', entries: [] },
  { title: 'Aplikacja', entries: [] },
];
