import { useCallback, useEffect, useRef, useState } from 'react';
import { checkEach, type Offers } from '../../core/offers.ts';
import { useAskAgain } from '../../ui/gates/useAskAgain.ts';
import { isOffered, type MenuEntry, type MenuSection } from './menu.ts';

export interface MenuPlaces {
  readonly title: string;
  readonly places: readonly { readonly entry: MenuEntry; readonly isOffered: boolean }[];
}

/**
 * The entries of a menu, each in its place. Nothing moves under a finger: an entry of which nobody could tell when the
 * menu appeared keeps its place, whatever comes of it, until the menu is opened anew. `null` before it appears.
 */
export function useMenuPlaces(sections: readonly MenuSection[]): MenuPlaces[] | null {
  const [offers, setOffers] = useState<Offers<MenuEntry> | null>(null);
  const [unchecked, setUnchecked] = useState<readonly MenuEntry[]>([]);
  const first = useRef(offers);
  first.current ??= offers;

  const check = useCallback(async (entries: readonly MenuEntry[]) => {
    const show = (answers: Offers<MenuEntry>) =>
      setOffers((before) => new Map([...(before ?? []), ...answers]));
    const answers = await checkEach(entries, isOffered, show);
    show(answers);
    setUnchecked(entries.filter((entry) => answers.get(entry) === null));
  }, []);
  useEffect(() => void check(sections.flatMap(({ entries }) => entries)), [check, sections]);
  useAskAgain(unchecked.length > 0, () => check(unchecked));

  if (!offers) return null;
  return sections
    .map(({ title, entries }) => ({
      title,
      places: entries
        .filter((entry) => first.current?.get(entry) !== false)
        .map((entry) => ({ entry, isOffered: offers.get(entry) === true })),
    }))
    .filter(({ places }) => places.length > 0);
}
