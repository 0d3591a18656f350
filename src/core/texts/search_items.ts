/** Words and quoted phrases; those that touch are one. The last phrase may lack its closing quote. */
const tokenPattern = /(?:[^\s"]|"[^"]*"?)+/g;

/** The items that hold every word and every "quoted phrase" of the query, each in any of their fields and in any letter case. */
export function searchItems<Item>(
  items: readonly Item[],
  query: string,
  fieldsOf: (item: Item) => readonly (string | number | null | undefined)[],
): readonly Item[] {
  const tokens = (query.toLowerCase().match(tokenPattern) ?? [])
    .map((token) => token.replaceAll('"', ''))
    .filter(Boolean);
  if (tokens.length === 0) return items;
  return items.filter((item) => {
    const texts = fieldsOf(item).flatMap((field) => (field == null ? [] : String(field).toLowerCase()));
    return tokens.every((token) => texts.some((text) => text.includes(token)));
  });
}

/**
 * Whether the text contains what somebody has typed into a search, in any letter case. Keyboards put a blank behind
 * each word that they complete.
 */
export function containsTyped(text: string, typed: string): boolean {
  return text.toLowerCase().includes(typed.trim().toLowerCase());
}
