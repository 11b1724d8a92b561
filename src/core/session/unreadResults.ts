import type { Page } from '../navigation/navigator.ts';

/** A page that signs something, or tells how that has ended: what was sent `isSent`, and its result unread. */
interface SigningPage {
  readonly isSent: boolean;
  /** Missing where the page need not stay after a block. */
  readonly page?: Page;
}

const open = new Set<SigningPage>();
const waiting: (() => void)[] = [];

function keep(signingPage: SigningPage): () => void {
  open.add(signingPage);
  return () => {
    open.delete(signingPage);
    for (const goOn of waiting.splice(0)) goOn();
  };
}

/** For a page on which the customer signs, as in `useEffect(keepWhileSigning, [])`: no message takes its place. */
export const keepWhileSigning = (): (() => void) => keep({ isSent: false });

/**
 * Like `keepWhileSigning`, but from the tap that sends until the customer leaves the result: nothing that the
 * application opens takes its place, not even what he has chosen himself outside of it. `page` stays also after a
 * block.
 */
export const keepUntilRead = (page?: Page): (() => void) => keep({ isSent: true, page });

interface Which {
  /** Leaves out the pages on which the customer signs and has sent nothing yet. */
  sentOnly?: boolean;
  on?: Page;
}

export const hasUnreadResult = ({ sentOnly = false, on }: Which = {}): boolean =>
  [...open].some(({ isSent, page }) => (isSent || !sentOnly) && (!on || page === on));

/** For what may come later: ends once the customer has read everything. */
export async function allResultsRead(which?: Which): Promise<void> {
  // The page that signed may have given way to the one that tells how it ended.
  while (hasUnreadResult(which)) await new Promise<void>((resolve) => waiting.push(resolve));
}
