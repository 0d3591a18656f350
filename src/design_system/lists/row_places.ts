/**
 * The rows in the order in which they stood. What has come in above them is left out, wherever it stood before; what has
 * been added below the last follows.
 */
export function keepPlaces<Item>(
  rows: readonly Item[],
  keyOf: (item: Item, index: number) => string,
  placedKeys: readonly string[],
): readonly Item[] {
  const byKey = new Map(rows.map((row, index) => [keyOf(row, index), row]));
  const placed = new Set(placedKeys);
  const stayed = placedKeys.flatMap((key) => (byKey.has(key) ? [byKey.get(key) as Item] : []));
  const last = [...byKey.keys()].findLastIndex((key) => placed.has(key));
  return [...stayed, ...rows.slice(last + 1)];
}
