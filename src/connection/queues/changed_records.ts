/** What the table of mutations says of a queued change. */

import type { Touched } from '#connection/mutations/mutation_facts_constants.ts';
import { findMutationFacts, recordOfHours } from '#connection/mutations/mutation_facts_constants.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';

const answers = new WeakMap<AnyPendingAction['mutation'], readonly Touched[] | undefined>();

/** Undefined for a change that may touch anything, such as one that an older version has queued in another form. */
function findTouched({ mutation }: AnyPendingAction): readonly Touched[] | undefined {
  if (!answers.has(mutation)) {
    try {
      answers.set(mutation, findMutationFacts(mutation.mutation)?.touches(mutation.variables));
    } catch {
      answers.set(mutation, undefined);
    }
  }
  return answers.get(mutation);
}

/** Whether the change only tells the backend something: no download will ever contain it. */
export function changesNothing(change: AnyPendingAction): boolean {
  return findTouched(change)?.length === 0;
}

/**
 * Whether the change is about this driver. A co-driver may have made it: a change of seats, of the truck, of the papers
 * of both.
 */
export function concernsDriver(change: AnyPendingAction, driverId: number): boolean {
  const { driverId: ofDriver, newDriverId, oldDriverId } = change.mutation.variables;
  return (
    [change.cookieMetadata.principal.driverId, ofDriver, newDriverId, oldDriverId].includes(driverId) ||
    (findTouched(change) ?? []).some(({ record }) => record === recordOfHours(driverId))
  );
}

/** Whether the second change may not arrive before the first. It never waits for a change of another person. */
export function mustFollow(first: AnyPendingAction, second: AnyPendingAction): boolean {
  const { driverId, userId, isVisit } = first.cookieMetadata.principal;
  const other = second.cookieMetadata.principal;
  if (driverId !== other.driverId || userId !== other.userId || isVisit !== other.isVisit) return false;
  const touchedByFirst = findTouched(first);
  const touchedBySecond = findTouched(second);
  if (!touchedByFirst || !touchedBySecond) return true;
  return touchedByFirst.some((one) => touchedBySecond.some((another) => overlap(one, another)));
}

function overlap(one: Touched, other: Touched): boolean {
  const { startMs = Number.NEGATIVE_INFINITY, endMs = Number.POSITIVE_INFINITY } = one;
  const { startMs: otherStartMs = Number.NEGATIVE_INFINITY, endMs: otherEndMs = Number.POSITIVE_INFINITY } = other;
  const isSamePart = one.part === undefined || other.part === undefined || one.part === other.part;
  return one.record === other.record && isSamePart && startMs <= otherEndMs && otherStartMs <= endMs;
}

/** Whether the change settles something, as a certification does. */
export function isSettling({ mutation }: AnyPendingAction): boolean {
  const { actionsString } = mutation.variables;
  const certifies = typeof actionsString === 'string' && actionsString.includes('SYNCED_SUBMIT_CHARTS');
  return findMutationFacts(mutation.mutation)?.kind === 'decision' || certifies;
}
