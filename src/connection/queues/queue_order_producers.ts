/**
 * Only the head of a queue is sent. A change that can't go steps behind those that can. What has to follow a refused one
 * goes once that has been refused for good, and then in its place.
 */

import type { Principal } from '#accounts/principals.ts';
import { getPrincipalIdForPrincipal } from '#accounts/principals.ts';
import { mustFollow } from '#connection/queues/changed_records.ts';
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
  refused.sort((a, b) => (a.refusalCount ?? 0) - (b.refusalCount ?? 0));
  return {
    onItsWay,
    inTurn: [...free, ...freeOfRefusedAuthors, ...refused],
    others: [...following, ...withoutSession, ...overtaken],
  };
}

/**
 * What was refused may be accepted by now: a right was withdrawn and given back, an office was asked. Once the next change of
 * the same has arrived it never goes any more, so it is tried right before.
 */
function withEarlierOnesFirst(queue: Queue): Queue {
  const [next] = queue;
  const earlier = queue.find(
    (change) => next && isRefused(change) && isEarlier(change, next) && change.triedBefore !== next.uuid,
  );
  return earlier ? [earlier, ...queue.filter((change) => change !== earlier)] : queue;
}

function isEarlier(change: AnyPendingAction, later: AnyPendingAction): boolean {
  return (change.order ?? 0) < (later.order ?? 0) && mustFollow(change, later);
}

export function withEnqueuedChange(queue: Queue, change: AnyPendingAction, isUploading: boolean): Queue {
  const longer = [...queue, change];
  return queue.some(isHeldBack) ? arrange(longer, isUploading) : longer;
}

/** The backend has refused the head once more. */
export function withHeadRefused([head, ...others]: Queue): Queue {
  if (!head) return others;
  const refused = { ...head, refusalCount: (head.refusalCount ?? 0) + 1 };
  // Next time the earlier ones are tried before it again.
  const released = others.map((change) => (change.triedBefore === head.uuid ? withoutTry(change) : change));
  if (!isRefused(refused)) return withEarlierOnesFirst([refused, ...released]);
  const [next] = sort([refused, ...released], false).inTurn;
  const tried = next && isEarlier(refused, next) ? { ...refused, triedBefore: next.uuid } : withoutTry(refused);
  return arrange([tried, ...released], false);
}

function withoutTry({ triedBefore: _, ...change }: AnyPendingAction): AnyPendingAction {
  return change;
}

/** Whether another change has only waited for this one's last try. */
export function hasLetGo(tried: AnyPendingAction, queue: Queue): boolean {
  const next = queue.find(({ uuid }) => uuid === tried.triedBefore);
  return next !== undefined && (next === queue[0] || !isHeldBack(next));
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
export function withoutSessionOfHead(queue: Queue): Queue {
  const author = authorOf(queue[0]);
  return arrange(
    queue.map((change) => (authorOf(change) === author ? { ...change, lacksSession: true } : change)),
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
