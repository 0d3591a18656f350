import type { OneShotRequest } from '#connection/transports/operation_types.ts';
import { watchRemoteStreams } from '#device/network/peer_connections.ts';
import { buildRecord } from '#device/system/build_record.ts';
import type { ResultOf } from '#documents/operations.ts';
import { documentOf, mutations } from '#documents/operations.ts';
import { DashcamLivestreamClientInternal } from '#fleet/livestream/dashcam_livestream_client_internal.ts';
import type { DashcamLivestreamPlatform } from '#fleet/livestream/livestream_types.ts';

export interface SignallingConnection {
  oneShot(request: OneShotRequest): Promise<unknown>;
}

/** The livestream client of the phone: its offer goes through the backend, and its statistics nowhere. */
export class DashcamLivestreamClient extends DashcamLivestreamClientInternal {
  constructor(connection: SignallingConnection) {
    super(makeLivestreamPlatform(connection));
  }
}

export function makeLivestreamPlatform(connection: SignallingConnection): DashcamLivestreamPlatform {
  const { livestreamStunUrl } = buildRecord.current;
  return {
    rtcConfig: { sdpSemantics: 'unified-plan', iceServers: livestreamStunUrl ? [{ urls: [livestreamStunUrl] }] : [] },
    transceiverDirection: 'recvonly',
    async startDashcamLivestream(deviceId, { type, sdp }, dashcamTracks) {
      const result = (await connection.oneShot({
        query: documentOf(mutations.BrixFleetSafetyStartDashcamLivestream),
        variables: { deviceId, sdpOffer: JSON.stringify({ type, sdp }), dashcamTracks },
      })) as ResultOf<'BrixFleetSafetyStartDashcamLivestream'> | undefined;
      if (!result?.startDashcamLivestream) throw new Error('No answer offer');
      return JSON.parse(result.startDashcamLivestream);
    },
    sendLivestreamStat: async () => undefined,
    setupStreamListener: watchRemoteStreams,
  };
}
