import { listNames } from '#documents/documents.generated.ts';

type Parts = Record<string, unknown>;

/**
 * The backend may write a list without entries as null. From here on it is an empty one, as the schema promises.
 *
 * Nobody else has the answer yet, so it is changed in place. A part that is the same object as in the former answer was
 * looked through then: after a difference only what has changed costs anything.
 */
export function fillEmptyLists(answer: unknown, former?: unknown): void {
  if (typeof answer !== 'object' || answer === null || answer === former) return;
  const parts = answer as Parts;
  const formerParts = former as Parts | null | undefined;
  for (const name in parts) {
    const part = parts[name];
    if (part === null && listNames.has(name)) parts[name] = [];
    else fillEmptyLists(part, formerParts?.[name]);
  }
}
