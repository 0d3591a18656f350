import { readDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { SafetyInboxEvent } from '#fleet/safety/inbox/safety_inbox_types.ts';

/** Less than any instant in milliseconds by now, and more than one in seconds. */
const LEAST_INSTANT_MS = 1e11;

/**
 * A downloaded event with the addresses that its row shows already, until they expire: the backend may sign them anew in
 * each answer, and a picture is loaded again whenever its address changes.
 */
export function withShownStills(
  event: SafetyInboxEvent,
  shown: SafetyInboxEvent | undefined,
  nowMs: number,
): SafetyInboxEvent {
  if (!shown) return event;
  const { dashcamEvent: clip, multicamAsset } = event;
  const isGood = (address: string | null | undefined) => Boolean(address && !hasExpired(address, nowMs));
  const choose = (key: 'forwardStillUrl' | 'driverStillUrl', latest: string) => {
    const former = shown.dashcamEvent?.[key];
    return former && isGood(former) ? former : latest;
  };
  return {
    ...event,
    dashcamEvent: clip && {
      ...clip,
      forwardStillUrl: choose('forwardStillUrl', clip.forwardStillUrl),
      driverStillUrl: choose('driverStillUrl', clip.driverStillUrl),
    },
    multicamAsset: isGood(shown.multicamAsset?.multicamParsedUrls?.streamUrls?.[0]?.stillUrl)
      ? shown.multicamAsset
      : multicamAsset,
  };
}

/** A signed address names its end, or when it was signed and for how many seconds. One that names neither lasts. */
function hasExpired(address: string, nowMs: number): boolean {
  const expires = Number(/expires=(\d+)/i.exec(address)?.[1] ?? Number.NaN);
  const signedAt = /date=(\d{8}T\d{6}Z)/i.exec(address)?.[1];
  const signedAtMs = signedAt ? (readDateTime(signedAt, 'YYYYMMDDTHHmmssZ') ?? 0) : 0;
  const isInSeconds = expires < LEAST_INSTANT_MS;
  return signedAtMs + (isInSeconds ? expires * MILLISECONDS_IN_SECOND : expires) <= nowMs;
}
