/** Lists that the phone fetches page by page. */

export interface PageRequest {
  readonly first: number;
  /** The cursor of the item before the page. Without one, the first page. */
  readonly after?: string | null | undefined;
}

/** After an item that is in the list no more, the page is empty. */
export function pageOf<Item>(items: readonly Item[], { first, after }: PageRequest, cursorOf: (item: Item) => string) {
  const start = after ? items.findIndex((item) => cursorOf(item) === after) + 1 || items.length : 0;
  const end = start + Math.max(0, first);
  const edges = items.slice(start, end).map((node) => ({ node, cursor: cursorOf(node) }));
  return { edges, pageInfo: { hasNextPage: end < items.length, endCursor: edges.at(-1)?.cursor ?? null } };
}
