/** Reads which RTP source is which track, and how each is doing. */

import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import type { LivestreamStat, LivestreamTrack, TrackSsrc } from '#fleet/livestream/livestream_types.ts';
import { LivestreamTracks } from '#fleet/livestream/livestream_types.ts';

/** A dashcam labels each source in its answer. */
export function readTrackSsrc(answerSdp: string): TrackSsrc {
  const found: TrackSsrc = {};
  for (const line of answerSdp.split('\n')) {
    // The line `a=ssrc:1234 label:DRIVER_CAMERA` gives `found['1234'] = 'DRIVER_CAMERA'`. The
    // label's pattern stops before a carriage return, so splitting at the line feed alone is
    // enough.
    const [, ssrc, label = ''] = /^a=ssrc:(\d+) label:(\w+)/.exec(line) ?? [];
    const track = ownEntry(LivestreamTracks, label);
    if (ssrc && track) found[ssrc] = track;
  }
  return found;
}

export function readLivestreamStats(
  report: RTCStatsReport,
  trackSsrc: TrackSsrc,
): ReadonlyMap<LivestreamTrack, LivestreamStat> {
  const inbound = new Map<LivestreamTrack, RTCInboundRtpStreamStats & Partial<LivestreamStat>>();
  let currentRTTMs: number | undefined;
  let availableIncomingBitrate: number | undefined;
  for (const entry of report.values()) {
    // The report gives the source as a number, while the table is keyed by its decimal text.
    const track = entry.type === 'inbound-rtp' && ownEntry(trackSsrc, String(entry.ssrc));
    if (track) inbound.set(track, entry);
    if (entry.type === 'candidate-pair' && entry.nominated && entry.state === 'succeeded') {
      // WebRTC gives this in seconds: 0.05 becomes 50 ms. A time of zero or none leaves the figure
      // undefined.
      if (entry.currentRoundTripTime) currentRTTMs = MILLISECONDS_IN_SECOND * entry.currentRoundTripTime;
      availableIncomingBitrate = entry.availableIncomingBitrate;
    }
  }
  // A second pass, because the candidate pair may come after the tracks in the report, and its two
  // figures go into the stat of each track.
  const stats = new Map<LivestreamTrack, LivestreamStat>();
  for (const [track, entry] of inbound) {
    const { packetsLost, packetsReceived, framerateMean, framerateStdDev, framesDropped, framesReceived } = entry;
    // Picked by name so that the report's other fields don't travel along.
    const counts = { packetsLost, packetsReceived, framerateMean, framerateStdDev, framesDropped, framesReceived };
    stats.set(track, { ...counts, clientTimeMs: entry.timestamp, currentRTTMs, availableIncomingBitrate });
  }
  return stats;
}
