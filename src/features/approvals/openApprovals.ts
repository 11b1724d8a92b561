/** The numbers of the authorizations that open pages show. */
const open: (number | null)[] = [];
/** Of those that the customer has seen since the application started. */
const seen = new Set<number | null>();

/** Messages about these have nothing to add. */
export const isAuthorizationOpen = (signId: number | null): boolean => open.includes(signId);

/** The bank may announce one twice: what the customer has seen does not come up again by itself. */
export const wasAuthorizationSeen = (signId: number): boolean => seen.has(signId);

/** Counts it as open until the answered function is called. */
export function countAsOpen(signId: number | null): () => void {
  open.push(signId);
  seen.add(signId);
  return () => void open.splice(open.indexOf(signId), 1);
}
