/** What the dashcam does on its two data channels. */
import protobuf from 'protobufjs';
import type { RTCDataChannel } from 'werift';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { vehicleReadingAt } from '../../fleet/simulation.ts';
import { worldNowMs } from '../../world_clock.ts';
import { livestreamLog } from './livestream_log.ts';
import type { MediaLoop } from './media_loops.ts';

const schema = protobuf.loadSync(`${import.meta.dirname}/livestream.proto`);
const ControlMessage = schema.lookupType('ControlMessage');
const MetadataMessage = schema.lookupType('MetadataMessage');

/**
 * One mph is 0.868976 knots, so 60 mph are sent as 52139.
 */
const MILLIKNOTS_IN_MPH = 868.976;

interface ControlRequest {
  readonly requestId?: number;
  readonly pauseStream?: { readonly track?: number };
  readonly resumeStream?: { readonly track?: number };
  readonly goodbye?: object;
}

/** `loops` are those that it sends, by their track's number. */
export function obeyControl(
  channel: RTCDataChannel,
  loops: ReadonlyMap<number | undefined, MediaLoop>,
  onGoodbye: () => void,
): void {
  channel.onMessage.subscribe((data) => {
    for (const { requestId, pauseStream, resumeStream, goodbye } of readRequests(Buffer.from(data))) {
      // Leaves the whole handler: later requests in the same message are neither obeyed nor
      // answered.
      if (goodbye) return onGoodbye();
      // A request that names no track, or one that isn't sent, finds no loop. Nothing happens
      // then, and the answer says ok: false.
      const loop = loops.get((pauseStream ?? resumeStream)?.track);
      if (pauseStream) loop?.pause();
      else loop?.play();
      channel.send(Buffer.from(ControlMessage.encode({ responses: [{ requestId, ok: loop !== undefined }] }).finish()));
    }
  });
}

function readRequests(bytes: Buffer): readonly ControlRequest[] {
  try {
    // With `arrays`, a message without requests gives an empty list, over which the caller can
    // loop. Longs become plain numbers.
    return ControlMessage.toObject(ControlMessage.decode(bytes), { longs: Number, arrays: true }).requests;
  } catch {
    // The dashcam doesn't answer what it doesn't understand.
    return [];
  }
}

export function sendMetadata(channel: RTCDataChannel, vehicleId: number): void {
  const nowMs = worldNowMs();
  // Midnight UTC today, less the days already past: on the 15th, 14 days. UTC days are equally
  // long, so this lands on the first.
  const monthStartMs =
    new Date(nowMs).setUTCHours(0, 0, 0, 0) - (new Date(nowMs).getUTCDate() - 1) * MILLISECONDS_IN_DAY;
  const own = livestreamLog.filter((logged) => logged.vehicleId === vehicleId);
  // Counts only the part within this month, and a running stream up to now. One that ended before
  // the month would give a negative time, hence the 0. Streams at the same time each count in
  // full.
  const usedMs = own.reduce(
    (sum, { startMs, end }) => sum + Math.max(0, (end?.atMs ?? nowMs) - Math.max(startMs, monthStartMs)),
    0,
  );
  const quotaUsage = {
    secondsLivestreamedThisMonth: Math.floor(usedMs / MILLISECONDS_IN_SECOND),
    currentViewers: own.filter(({ end }) => !end).length,
  };
  const gps = {
    speedMilliKnot: Math.round(vehicleReadingAt(vehicleId, nowMs).speedMph * MILLIKNOTS_IN_MPH),
    utcMs: nowMs,
  };
  channel.send(Buffer.from(MetadataMessage.encode({ quotaUsage, gps }).finish()));
}
