/** A way on for somebody who is not logged in. */
interface LoginLink {
  readonly label: string;
  /** Imports the screen that it opens. */
  readonly open: () => unknown;
}

/** The foot of the login screen. */
export const loginLinks: readonly LoginLink[] = [];
