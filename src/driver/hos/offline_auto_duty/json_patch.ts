import { isRecord } from '#frame/persistence/restored_values.ts';

/** RFC 6902 */
export type JsonPatchOperation =
  | { readonly op: 'add' | 'replace'; readonly path: string; readonly value: unknown }
  | { readonly op: 'remove'; readonly path: string };

/** The operations that turn one value into the other. What both share, by identity, costs one comparison. */
export function makeJsonPatch(before: unknown, after: unknown, path = ''): JsonPatchOperation[] {
  if (Object.is(before, after)) return [];
  if (Array.isArray(before) && Array.isArray(after)) {
    // From the end, since each removal moves what stands behind it.
    const removed = before.slice(after.length).map((_, count) => `${path}/${before.length - 1 - count}`);
    return [
      ...removed.map((itemPath) => ({ op: 'remove' as const, path: itemPath })),
      ...after.flatMap((item, index) => patchMember(before[index], item, `${path}/${index}`)),
    ];
  }
  if (!isRecord(before) || !isRecord(after)) return [{ op: 'replace', path, value: after }];
  return Object.keys({ ...before, ...after }).flatMap((key) =>
    patchMember(before[key], after[key], `${path}/${key.replaceAll('~', '~0').replaceAll('/', '~1')}`),
  );
}

/** JSON knows no undefined: such a member is missing. */
function patchMember(before: unknown, after: unknown, path: string): JsonPatchOperation[] {
  if (before === after) return [];
  if (before === undefined) return [{ op: 'add', path, value: after }];
  return after === undefined ? [{ op: 'remove', path }] : makeJsonPatch(before, after, path);
}
