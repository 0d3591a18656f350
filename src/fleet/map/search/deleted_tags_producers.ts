import type { ResultOf } from '#documents/operations.ts';

/**
 * The picked tags that the backend no longer lists. They match nothing, and no picker shows them, so nobody could take
 * them away.
 */
export function findDeletedTags(picked: Iterable<number>, { group }: ResultOf<'SearchTags'>): readonly number[] {
  if (!group?.tags) return [];
  const listed = new Set(group.tags.map(({ id }) => id));
  return [...picked].filter((id) => !listed.has(id));
}
