/** Codes that lead the customer somewhere hold digits and nothing else. */
const digits = (length: number) => (text: string) =>
  text.length === length && /^\d+$/.test(text) ? text : null;

/** Stands on the login page of the web banking. */
export const readLoginCode = digits(8);
/** Binds a phone to the customer. */
export const readPairingCode = digits(10);
