/** The numbers of the authorizations that open pages show; messages about them have nothing to add. */
const shown: (number | null)[] = [];

export const isAuthorizationOpen = (signId: number): boolean => shown.includes(signId);

/** Counts it as open until the answered function is called. */
export function countAsOpen(signId: number | null): () => void {
  shown.push(signId);
  return () => void shown.splice(shown.indexOf(signId), 1);
}
