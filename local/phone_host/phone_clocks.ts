/** Tells the phones when the world's clock is moved, so that time passes for them too. */
import { setTimeout as wait } from 'node:timers/promises';
import type { WebSocket } from 'ws';
import type { NetworkTime } from '#device/network/phone_host_protocol.ts';
import type { Phone } from '../phones.ts';
import { phoneKey } from '../phones.ts';
import { worldAheadMs, worldNowMs } from '../world_clock.ts';

interface FollowingPhone {
  readonly key: string;
  readonly tell: () => void;
  /** How far ahead the phone has last said that its clock is. */
  aheadMs: number;
  unanswered: number;
}

const following = new Set<FollowingPhone>();

const POLL_MS = 5;
/** A browser lets a page in the background sleep. */
const PATIENCE_MS = 10_000;

export function leadClock(phone: Phone, page: WebSocket): void {
  const follower: FollowingPhone = {
    key: phoneKey(phone),
    aheadMs: worldAheadMs(),
    unanswered: 0,
    tell() {
      follower.unanswered += 1;
      page.send(JSON.stringify({ aheadMs: worldAheadMs() } satisfies NetworkTime));
    },
  };
  following.add(follower);
  page.on('close', () => following.delete(follower));
  page.on('message', (data) => {
    // Only the page's own code gets this far, and it is typed by the same record.
    follower.aheadMs = (JSON.parse(String(data)) as NetworkTime).aheadMs;
    follower.unanswered -= 1;
  });
  follower.tell();
}

/** Done when each open phone has taken the time over, and so has heard what was sent to it before. */
export async function tellPhonesTheTime(): Promise<void> {
  for (const { tell } of following) tell();
  await untilPhones(() => [...following].every(({ unanswered }) => unanswered === 0));
}

/** Gives up on a phone that sleeps. */
export async function untilPhones(haveAnswered: () => boolean): Promise<void> {
  for (let waitedMs = 0; waitedMs < PATIENCE_MS && !haveAnswered(); waitedMs += POLL_MS) await wait(POLL_MS);
}

/**
 * The world's time, but for a move that this phone hasn't heard of yet. Were it told the new time in answer to a question
 * from before the move, it would take the move for an error of its own clock, and add it a second time.
 */
export function worldNowMsFor(phone: Phone): number {
  return worldNowMs() - worldAheadMs() + aheadMsOf(phone);
}

/**
 * How far the world's clock is ahead, as the phone has it: a move counts once the phone has said that it has followed.
 */
export function aheadMsOf(phone: Phone): number {
  const key = phoneKey(phone);
  return [...following].findLast((each) => each.key === key)?.aheadMs ?? worldAheadMs();
}
