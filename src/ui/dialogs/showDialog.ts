import type { ReactNode } from 'react';
import { BehaviorSubject, Subscription } from 'rxjs';
import { outerNavigator, screenNavigator } from '../../core/navigation/navigation.ts';
import type { Page } from '../../core/navigation/navigator.ts';

/** A dialog or sheet that somebody asked for. */
export interface OpenOverlay {
  readonly id: number;
  readonly view: ReactNode;
  /**
   * The page that the overlay belongs to: it waits while the page is covered, and goes with it. That of all screens
   * stays, whichever of them the customer sees. `null`: it lies over whatever he sees.
   */
  readonly page: Page | undefined | null;
  /** False while it disappears. */
  readonly isOpen: boolean;
  close(): void;
}

/** Longer than any overlay needs to disappear. */
const departure = 300;

const navigators = [outerNavigator, screenNavigator];
const overlays = new BehaviorSubject<readonly OpenOverlay[]>([]);
let nextId = 1;

export const openOverlays = overlays.asObservable();

/** What the customer sees: messages opened over the application cover its screens. */
export function visiblePage(): Page | undefined {
  return (outerNavigator.canPop ? outerNavigator.top : screenNavigator.top) ?? outerNavigator.top;
}

/**
 * Opens an `AppDialog` or a `BottomSheet` and answers what it is closed with; nothing when the customer leaves
 * it or its page goes. It belongs to the uppermost screen unless told: a message may have come over that meanwhile.
 * `OverlayHost` draws it.
 */
export function showDialog<T>(
  create: (close: (result?: T) => void) => ReactNode,
  page: OpenOverlay['page'] = screenNavigator.top ?? outerNavigator.top,
): Promise<T | undefined> {
  return new Promise((resolve) => {
    const id = nextId++;
    const watching = new Subscription();
    const close = (result?: T) => {
      if (watching.closed) return;
      watching.unsubscribe();
      overlays.next(
        overlays.value.map((overlay) => (overlay.id === id ? { ...overlay, isOpen: false } : overlay)),
      );
      setTimeout(() => overlays.next(overlays.value.filter((overlay) => overlay.id !== id)), departure);
      resolve(result);
    };
    const view = create(close);
    overlays.next([...overlays.value, { id, view, page, isOpen: true, close: () => close() }]);
    watching.add(
      screenNavigator.changes.subscribe(() => {
        if (page && !navigators.some((navigator) => navigator.pages.includes(page))) close();
      }),
    );
  });
}
