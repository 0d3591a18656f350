import { livestreamLog } from '../dashcam/livestream/livestream_log.ts';

export const livestreamLevers = {
  /** Oldest first. */
  readLivestreams: () =>
    livestreamLog.map(({ vehicleId, tracks, end }) => ({ vehicleId, tracks, endedBy: end?.reason })),
  /** As a faulty dashcam would, on the control channel of each livestream that runs. */
  sendLivestreamRubbish() {
    for (const { end, sendControlBytes } of livestreamLog) if (!end) sendControlBytes?.(Buffer.of(0x12, 0xff, 0xff));
  },
};
