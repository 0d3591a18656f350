/**
 * Lays what the device kept of a slice over the slice: a stored field replaces the current one only when it says
 * something (not null, false, 0 or an empty text). Nothing stored gives the same object back.
 */
export function truthyMerge<T extends object>(current: T, stored: Partial<T> | null | undefined): T {
  if (typeof stored !== 'object' || stored === null || Array.isArray(stored)) return current;
  const told = Object.entries(stored).filter(([, value]) => Boolean(value));
  return told.length === 0 ? current : { ...current, ...Object.fromEntries(told) };
}
