/*
 * Reads the world's clock, moves it forward by a span, or starts the world at a given instant. A
 * move settles the gateway lines first and releases them last; a start calls neither.
 */
import { releaseGatewayLines, settleGatewayLines } from '../gateway/gateway_server.ts';
import { tellPhonesTheTime } from '../phone_host/phone_clocks.ts';
import { beginWorldAt, moveWorldClock, worldNowMs } from '../world_clock.ts';

/** Each move is done when the phones have followed. */
export const clockLevers = {
  readClock: () => worldNowMs(),
  async moveClock({ byMs }: { byMs: number }) {
    // Zero passes, and still tells the phones the time twice.
    if (!Number.isSafeInteger(byMs) || byMs < 0) throw new Error('"byMs" must be a whole number, and not below 0');
    await settleGatewayLines();
    await tellPhonesTheTime();
    moveWorldClock(byMs);
    await tellPhonesTheTime();
    releaseGatewayLines();
  },
  async beginAt({ atMs }: { atMs: number }) {
    beginWorldAt(atMs);
    await tellPhonesTheTime();
  },
};
