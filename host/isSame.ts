import { createHash, timingSafeEqual } from 'node:crypto';

/** Takes as long whichever letter is wrong. */
export function isSame(given: string | null | undefined, key: string): boolean {
  const digest = (value: string) => createHash('sha256').update(value).digest();
  return timingSafeEqual(digest(given ?? ''), digest(key));
}
