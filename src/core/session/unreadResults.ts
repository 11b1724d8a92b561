import type { Page } from '../navigation/navigator.ts';

/** A page on which the customer signs, or reads how that has ended. */
interface SigningPage {
  /** He has sent something, and has yet to read the result. */
  readonly isSent: boolean;
  /** He has yet to decide, and his time runs. */
  readonly isTimed?: boolean;
  /** Missing where the page may close at once when the customer is blocked. */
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

/** For a payment that waits for the customer's word: not even what he has chosen outside takes its place. */
export const keepWhileTimed = (): (() => void) => keep({ isSent: false, isTimed: true });

/**
 * For a page from the tap that sends until the customer leaves the result: nothing that the application opens takes its
 * place, not even what he has chosen himself outside of it. `page` also stays when he is blocked.
 */
export const keepUntilRead = (page?: Page): (() => void) => keep({ isSent: true, page });

interface Which {
  /** Leaves out the pages on which the customer has sent nothing yet, but for those where his time runs. */
  sentOnly?: boolean;
  /** Leaves out those, too. */
  exceptTimed?: boolean;
  on?: Page;
}

/** Whether the customer is signing something, or has yet to read a result. */
export const hasOpenSigning = ({ sentOnly, exceptTimed, on }: Which = {}): boolean =>
  [...open].some(
    ({ isSent, isTimed, page }) => (isSent || (isTimed ? !exceptTimed : !sentOnly)) && (!on || page === on),
  );

/** For what may come later: ends once the customer signs nothing and has read everything. */
export async function allSigningsClosed(which?: Which): Promise<void> {
  // The page that signed may have given way to the one that tells how it ended.
  while (hasOpenSigning(which)) await new Promise<void>((resolve) => waiting.push(resolve));
}
