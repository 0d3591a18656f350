/** What the benches measure with. */

export function median(values: readonly number[]): number {
  // Sorts a copy, so the caller's list keeps its order. Nine values give index 4; none give NaN.
  return values.toSorted((a, b) => a - b)[values.length >> 1] ?? Number.NaN;
}

export async function millisecondsOf(work: () => unknown): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}
