/**
 * Only the head of a queue is sent. A change that can't go steps behind those that can: nobody waits for it but what has to
 * follow it.
 */

import type { Principal } from '#accounts/principals.ts';
import { getPrincipalIdForPrincipal } from '#accounts/principals.ts';
import { isSettling, mustFollow } from '#connection/queues/changed_records.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { inOrderMade, isRefused } from '#connection/queues/pending_action_types.ts';

type Queue = readonly AnyPendingAction[];

export function isHeldBack(change: AnyPendingAction): boolean {
  return isRefused(change) || change.lacksSession === true;
}

/**
 * First what can go; then the refused ones in turn, with what has to follow them; then those whose author has no session.
 * Each as they were made. A head that can go and is on its way keeps its place. At last what is never sent again: a
 * refused certification can't hold up the rest of the day, and may not arrive after it, for hours that he hadn't seen.
 */
export function arrange(queue: Queue, isUploading: boolean): Queue {
  const onItsWay = isUploading ? queue.slice(0, 1).filter((head) => !isHeldBack(head)) : [];
  const free: AnyPendingAction[] = [];
  const refused: AnyPendingAction[] = [];
  const following: AnyPendingAction[] = [];
  const withoutSession: AnyPendingAction[] = [];
  const overtaken: AnyPendingAction[] = [];
  const follows = (change: AnyPendingAction, earlier: Queue) => earlier.some((other) => mustFollow(other, change));
  for (const change of inOrderMade(queue.slice(onItsWay.length))) {
    if (change.isOvertaken) {
      overtaken.push(change);
      continue;
    }
    if (change.lacksSession || follows(change, withoutSession)) {
      withoutSession.push(change);
      continue;
    }
    for (const settled of refused.filter((other) => isSettling(other) && mustFollow(other, change))) {
      refused.splice(refused.indexOf(settled), 1);
      overtaken.push({ ...settled, isOvertaken: true });
    }
    if (follows(change, refused) || follows(change, following)) following.push(change);
    else if (isRefused(change)) refused.push(change);
    else free.push(change);
  }
  refused.sort((a, b) => (a.refusalCount ?? 0) - (b.refusalCount ?? 0));
  return [...onItsWay, ...free, ...refused, ...following, ...withoutSession, ...overtaken];
}

export function withEnqueuedChange(queue: Queue, change: AnyPendingAction, isUploading: boolean): Queue {
  const longer = [...queue, change];
  return queue.some(isHeldBack) ? arrange(longer, isUploading) : longer;
}

/** The backend has refused the head once more. */
export function withHeadRefused([head, ...others]: Queue): Queue {
  if (!head) return others;
  const refused = { ...head, refusalCount: (head.refusalCount ?? 0) + 1 };
  return isRefused(refused) ? arrange([refused, ...others], false) : [refused, ...others];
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

function authorOf(change: AnyPendingAction | undefined): string | undefined {
  return change && getPrincipalIdForPrincipal(change.cookieMetadata.principal);
}

export function nextOrderAfter(changes: Queue): number {
  return changes.reduce((highest, { order = 0 }) => Math.max(highest, order), 0) + 1;
}
