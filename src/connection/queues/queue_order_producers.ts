/**
 * Only the head of a queue is sent. A change that can't go steps behind those that can. What has to follow a refused one
 * goes once that has been refused for good, and then in its place.
 */

import type { Principal } from '#accounts/principals.ts';
import { getPrincipalIdForPrincipal } from '#accounts/principals.ts';
import { concernsDriver, mustFollow } from '#connection/queues/changed_records.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { inOrderMade, isRefused } from '#connection/queues/pending_action_types.ts';

type Queue = readonly AnyPendingAction[];

export function isHeldBack(change: AnyPendingAction): boolean {
  return isRefused(change) || change.lacksSession === true;
}

/**
 * First what can go; then the refused ones in turn; then those whose author has no session, with what has to follow them;
 * at last what is never sent again. Each as they were made. Where the backend has refused somebody's change for good, his
 * next ones may meet the same: other people's go before them. What nobody has made is refused to whoever is signed in, and
 * may be right for the next one: so it keeps its order. A head that is on its way keeps its place.
 */
export function arrange(queue: Queue, isUploading: boolean): Queue {
  const { onItsWay, inTurn, others } = sort(queue, isUploading);
  return [...onItsWay, ...withEarlierOnesFirst(inTurn), ...others];
}

function sort(queue: Queue, isUploading: boolean) {
  const onItsWay = queue.slice(0, isUploading ? 1 : 0);
  const refusedAuthors = new Set(queue.filter(isRefused).map(authorOf));
  const free: AnyPendingAction[] = [];
  const freeOfRefusedAuthors: AnyPendingAction[] = [];
  const refused: AnyPendingAction[] = [];
  const following: AnyPendingAction[] = [];
  const withoutSession: AnyPendingAction[] = [];
  const overtaken: AnyPendingAction[] = [];
  for (const change of inOrderMade(queue.slice(onItsWay.length))) {
    const follows = (earlier: Queue) => earlier.some((other) => mustFollow(other, change));
    if (change.isOvertaken) overtaken.push(change);
    else if (change.lacksSession || follows(withoutSession)) withoutSession.push(change);
    else if (isOfNobody(change) && (follows(refused) || follows(following))) following.push(change);
    else if (isRefused(change)) refused.push(change);
    else if (refusedAuthors.has(authorOf(change))) freeOfRefusedAuthors.push(change);
    else free.push(change);
  }
  refused.sort(
    (a, b) => Number(mayHaveArrived(b)) - Number(mayHaveArrived(a)) || (a.refusalCount ?? 0) - (b.refusalCount ?? 0),
  );
  return {
    onItsWay,
    inTurn: [...free, ...freeOfRefusedAuthors, ...refused],
    others: [...following, ...withoutSession, ...overtaken],
  };
}

/**
 * What was refused may be accepted by now: a right was withdrawn and given back, an office was asked. Once the next change of
 * the same has arrived it never goes any more, so it is tried right before; of several the first one made goes first.
 */
function withEarlierOnesFirst(queue: Queue): Queue {
  const [next] = queue;
  if (!next) return queue;
  const earlier = findEarlierOnes(queue, next);
  const inDoubt = [next, ...earlier].filter(mayHaveArrived);
  const first = earlier.findLast(
    (change) => change.triedBefore !== next.uuid && !inDoubt.some((later) => isEarlier(change, later)),
  );
  return first ? [first, ...queue.filter((change) => change !== first)] : queue;
}

/** Those refused that this one has to follow, or another of them: the latest first. What is never sent again counts no more. */
export function findEarlierOnes(queue: Queue, next: AnyPendingAction): Queue {
  const found = [next];
  const refused = queue.filter((change) => isRefused(change) && !change.isOvertaken);
  for (const change of inOrderMade(refused).toReversed())
    if (found.some((later) => isEarlier(change, later))) found.push(change);
  return found.slice(1);
}

function isEarlier(change: AnyPendingAction, later: AnyPendingAction): boolean {
  return (change.order ?? 0) < (later.order ?? 0) && mustFollow(change, later);
}

/**
 * Somebody waits for this driver's changes: those that were never refused go before what was, and before other people's.
 * Undefined where none of his can go now: tried again and again in a hurry, a change would count as refused for good while
 * the backend is only in short trouble.
 */
export function withFirstOfDriver(queue: Queue, driverId: number): Queue | undefined {
  const canGo = (change: AnyPendingAction) =>
    concernsDriver(change, driverId) &&
    !change.refusalCount &&
    !change.lacksSession &&
    !queue.some((other) => !other.isOvertaken && isEarlier(other, change));
  const [head] = queue;
  if (head && canGo(head)) return queue;
  const first = queue.filter(canGo);
  return first.length > 0 ? [...first, ...queue.filter((change) => !first.includes(change))] : undefined;
}

/** A refused one that is tried after its answer was lost would undo it. */
export function withHeadSent(queue: Queue): Queue {
  const [head, ...others] = queue;
  if (
    !head ||
    (!mayHaveArrived(head) &&
      !others.some((change) => isRefused(change) && !change.isOvertaken && isEarlier(change, head)))
  )
    return queue;
  return [withUnansweredTries(head, (head.unansweredTries ?? 0) + 1), ...others];
}

function mayHaveArrived({ unansweredTries = 0 }: AnyPendingAction): boolean {
  return unansweredTries > 0;
}

function withUnansweredTries({ unansweredTries: _, ...change }: AnyPendingAction, count: number): AnyPendingAction {
  return count > 0 ? { ...change, unansweredTries: count } : change;
}

/** Time passes before the next attempt, and all that was tried before it is tried again. */
export function withoutTries(queue: Queue): Queue {
  if (!queue.some(({ triedBefore }) => triedBefore)) return queue;
  return queue.map(({ triedBefore: _, ...change }) => change);
}

export function withEnqueuedChange(queue: Queue, change: AnyPendingAction, isUploading: boolean): Queue {
  const longer = [...queue, change];
  const isInPlace = queue.every((other) => !isHeldBack(other) && (other.order ?? 0) <= (change.order ?? 0));
  return isInPlace ? longer : arrange(longer, isUploading);
}

/** The backend has refused the head once more. */
export function withHeadRefused(queue: Queue): Queue {
  const [head, ...others] = queue;
  if (!head) return others;
  // One that had arrived before would have been accepted as a repeat.
  const refused = { ...withUnansweredTries(head, 0), refusalCount: (head.refusalCount ?? 0) + 1 };
  if (!isRefused(refused)) return withEarlierOnesFirst(withoutTries([refused, ...others]));
  const { inTurn } = sort([refused, ...others], false);
  const [next] = inTurn;
  if (!next || !findEarlierOnes(inTurn, next).includes(refused))
    return arrange(withoutTries([refused, ...others]), false);
  // What was tried before this one was so before the next one too.
  const isTried = (change: AnyPendingAction) => change === refused || change.triedBefore === refused.uuid;
  return arrange(
    [refused, ...others].map((change) => (isTried(change) ? { ...change, triedBefore: next.uuid } : change)),
    false,
  );
}

/** Before it stand at most such as are tried once more. */
export function isNextToGo(queue: Queue, uuid: string): boolean {
  return sort(queue, false).inTurn[0]?.uuid === uuid;
}

/**
 * The head is gone. What was refused before it about the same record is never sent again: the backend would take the older
 * change for the newer, and a certification would count for hours that its driver hadn't seen.
 */
export function withoutHead([head, ...others]: Queue, hasArrived: boolean): Queue {
  if (!head || !others.some(isHeldBack)) return others;
  const isOvertaken = (change: AnyPendingAction) => hasArrived && isRefused(change) && isEarlier(change, head);
  return arrange(
    others.map((change) => (isOvertaken(change) ? { ...change, isOvertaken: true } : change)),
    false,
  );
}

/** Whether the backend has refused another change of its author for good. */
export function hasOthersRefused(queue: Queue, change: AnyPendingAction): boolean {
  return queue.some((other) => other !== change && isRefused(other) && authorOf(other) === authorOf(change));
}

/** The author of the head has no session, and so none for all that he has made. */
export function withoutSessionOfHead([head, ...others]: Queue): Queue {
  if (!head) return others;
  // Only this try has not arrived. An earlier one may have, while he still had a session.
  const answered = withUnansweredTries(head, (head.unansweredTries ?? 0) - 1);
  return arrange(
    withoutTries([answered, ...others]).map((change) =>
      authorOf(change) === authorOf(head) ? { ...change, lacksSession: true } : change,
    ),
    false,
  );
}

/** He is back. What nobody has made goes with him, as it would have gone with anybody. */
export function withSessionOf(queue: Queue, principal: Principal, isUploading: boolean): Queue {
  const authors = [getPrincipalIdForPrincipal(principal), getPrincipalIdForPrincipal({})];
  const isReleased = (change: AnyPendingAction) =>
    change.lacksSession === true && authors.includes(authorOf(change) ?? '');
  if (!queue.some(isReleased)) return queue;
  const released = queue.map((change) => {
    if (!isReleased(change)) return change;
    const { lacksSession: _, ...freed } = change;
    return freed;
  });
  return arrange(released, isUploading);
}

function isOfNobody({ cookieMetadata }: AnyPendingAction): boolean {
  return !(cookieMetadata.principal.driverId || cookieMetadata.principal.userId);
}

function authorOf(change: AnyPendingAction | undefined): string | undefined {
  return change && getPrincipalIdForPrincipal(change.cookieMetadata.principal);
}

export function nextOrderAfter(changes: Queue): number {
  return changes.reduce((highest, { order = 0 }) => Math.max(highest, order), 0) + 1;
}
