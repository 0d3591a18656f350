/** How long two ranges overlap; negative, by the gap between them, where they don't. */
export function getTimerangesOverlapMs(aStartMs: number, aEndMs: number, bStartMs: number, bEndMs: number): number {
  return Math.min(aEndMs, bEndMs) - Math.max(aStartMs, bStartMs);
}
