/** What is left of a window of time that the bank gave. */
export interface TimeLeft {
  /** From 1 to 0; above 1 before the window has begun. */
  fraction: number;
  milliseconds: number;
}

/** "1:05"; hours are not told. */
export function formatTimeLeft(milliseconds: number): string {
  const seconds = Math.ceil(milliseconds / 1000);
  return `${Math.floor((seconds % 3600) / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}
