import { decapitalize } from '../../ui/format/texts.ts';

/** What stands behind "Koszt przelewu: ": the sum alone, where the bank's sentence ends with one. */
export function costLineText(psd: string | null | undefined): string | null {
  if (!psd) return null;
  if (psd === 'Brak kosztów') return 'brak';
  const sum = /(\d{1,3}(\s\d{3})+|\d+),\d+\sPLN$/.exec(psd);
  return sum ? sum[0] : decapitalize(psd);
}
