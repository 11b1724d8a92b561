import type { RestListQuery } from '../../api/listQuery.ts';
import { encodeJson } from '../../registry/json.ts';

/** A list query as the parameters of an address. The bank reads them byte for byte. */
export function listQueryItems({ filters, summary, sorter, pager }: RestListQuery): string[] {
  const items: string[] = [];
  if (filters?.length) items.push(`filters=${base64(encodeJson(filters))}`);
  if (summary?.length) items.push(`summary=${base64(encodeJson(summary))}`);
  if (sorter) {
    const fields = sorter.map((sort) => `${sort?.direction}${sort?.field}`);
    items.push(`sort=${encodeURIComponent(fields.join(','))}`);
  }
  if (pager) items.push(`page=${pager.page},${pager.size}`);
  return items;
}

function base64(text: string): string {
  const bytes = Array.from(new TextEncoder().encode(text), (byte) => String.fromCharCode(byte));
  return btoa(bytes.join(''));
}
