/**
 * How many elements a list starts with for which the question holds, found by halving. The question must hold for none
 * behind the first one that it fails for: in a list of logs by time, "is it before noon?".
 */
export function countLeading<T>(list: readonly T[], holds: (element: T) => boolean): number {
  let low = 0;
  let high = list.length;
  while (low < high) {
    const middle = (low + high) >>> 1;
    if (holds(list[middle] as T)) low = middle + 1;
    else high = middle;
  }
  return low;
}
