/** What stands behind the check digits: so many digits (F), capital letters (U) or both mixed (A). */
const structures: Record<string, string> = {
  A24: 'GT',
  A4F22: 'JO',
  A4F4A16: 'BY',
  F10A11F2: 'BL FR GF GP MC MF MQ NC PF PM RE TF WF YT',
  F11: 'NO',
  F12: 'BE BI',
  F14: 'DK FI FO GL',
  F15: 'SI',
  F16: 'AT BA EE LT XK',
  F17: 'HR',
  F18: 'CR DE ME RS VA',
  F19: 'AE IL TL',
  F20: 'CZ DZ ES SE SK TN',
  F21: 'AO CV MZ PT ST',
  F22: 'IR IS',
  F23: 'BF CM MG MR',
  F23U1A1: 'BR',
  F24: 'BJ HU PL',
  F25: 'EG UA',
  F2A18: 'SA',
  F3A10F2: 'MK',
  F3A13: 'KZ LU',
  F4A20: 'LB',
  F5A12: 'CH LI',
  F6A16: 'TR',
  F7A16: 'GR',
  F8A12: 'AD',
  F8A16: 'AL CY',
  U1F10A12: 'IT SM',
  U1F23: 'ML SN',
  U2A18: 'MD',
  U2F16: 'GE',
  U2F22: 'CI',
  U4A13: 'LV',
  U4A14: 'BH',
  U4A15: 'GI',
  U4A16: 'PK RO',
  U4A20: 'AZ',
  U4A21: 'PS QA',
  U4A22: 'KW',
  U4F10: 'NL',
  U4F14: 'GB IE',
  U4F16: 'VG',
  U4F19U3: 'MU',
  U4F20: 'DO SV',
  U4F20U3: 'SC',
  U4F24: 'LC',
  U4F3A12: 'IQ',
  U4F5A18: 'MT',
  U4F6A8: 'BG',
};

const characters: Record<string, string> = { F: '\\d', U: '[A-Z]', A: '[\\dA-Z]' };

const patterns = new Map(
  Object.entries(structures).flatMap(([structure, countries]) => {
    const rest = structure.replace(/[FUA]|\d+/g, (part) => characters[part] ?? `{${part}}`);
    const pattern = new RegExp(`^..\\d\\d${rest}$`);
    return countries.split(' ').map((country) => [country, pattern] as const);
  }),
);

/** ISO 7064: a number without a slip of the pen leaves 1. */
function remainder(iban: string): bigint {
  const moved = iban.slice(4) + iban.slice(0, 4);
  return BigInt(moved.replace(/[A-Z]/g, (letter) => String(letter.charCodeAt(0) - 55))) % 97n;
}

/** Blanks, dashes and the case of letters do not matter. */
export function ibanValid(text: string): boolean {
  const iban = text.replace(/[^a-z\d]/gi, '').toUpperCase();
  return patterns.get(iban.slice(0, 2))?.test(iban) === true && remainder(iban) === 1n;
}

/** A Polish account number, which is an IBAN without its country. */
export function nrbChecksumValid(text: string): boolean {
  const digits = text.replaceAll(' ', '');
  return /^\d{26}$/.test(digits) && remainder(`PL${digits}`) === 1n;
}
