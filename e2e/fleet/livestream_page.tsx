/** The livestream client without the app around it, for what the devtools have no button for, and for its bench. */

import { makeLivestreamPlatform } from '#fleet/livestream/dashcam_livestream_client.ts';
import { DashcamLivestreamClientInternal } from '#fleet/livestream/dashcam_livestream_client_internal.ts';
import type { LivestreamStat, LivestreamTrack } from '#fleet/livestream/livestream_types.ts';
import { MetadataMessage } from '#fleet/livestream/protocol/livestream_messages.ts';

/** What the page defines. */
export interface LivestreamPage {
  /** Ends at the first picture, and tells how long that took. */
  start(deviceId: number, tracks: readonly LivestreamTrack[]): Promise<number>;
  /** Does the same with the road camera, and nothing but the browser's own WebRTC. */
  startBare(deviceId: number): Promise<number>;
  /** "ok", or the reason of the failure. */
  setPaused(track: LivestreamTrack, paused: boolean): Promise<string>;
  /**
   * Frames shown so far, or 0 for a track that has no player yet.
   */
  framesOf(track: LivestreamTrack): number;
  stop(): void;
  /** The latest statistics, by the track's number. */
  readonly stats: Record<number, LivestreamStat>;
  /**
   * One entry for each metadata message, the latest last.
   */
  readonly viewerCounts: number[];
}

const platform = makeLivestreamPlatform({
  async oneShot({ query, variables }) {
    // Fetched anew for each request, because the user may change while the page stays open.
    const { csrf_token: token } = await (await fetch('/r/auth/csrf')).json();
    const body = JSON.stringify({ query, variables, extensions: {} });
    const { output, error } = await (
      await fetch('/r/graphql', { method: 'POST', body, headers: { 'X-Csrf-Token': token } })
    ).json();
    // Turns an error in the answer into a rejection, whose text the tests compare.
    if (error) throw new Error(error);
    return output;
  },
});
const client = new DashcamLivestreamClientInternal({
  ...platform,
  // Stands after the spread, so it replaces the platform's own method: statistics stay in the
  // page, and each one overwrites the last of its track.
  async sendLivestreamStat(_deviceId, track, _runId, stat) {
    livestream.stats[track] = stat;
  },
});
/**
 * Keyed by the stream's id. framesOf looks up a track's name here, so it relies on the client
 * naming its streams after their tracks.
 */
const players = new Map<string, HTMLVideoElement>();
let barePeer: RTCPeerConnection | undefined;

function play(stream: MediaStream, onPicture: () => void): void {
  // Browsers let a muted video start without a gesture from the user.
  const player = Object.assign(document.createElement('video'), { srcObject: stream, autoplay: true, muted: true });
  player.requestVideoFrameCallback(onPicture);
  players.set(stream.id, document.body.appendChild(player));
}

/**
 * The first stream to show a picture settles the promise, and later pictures or errors change
 * nothing. A start at 1000 ms with its picture at 1850 ms gives 850.
 */
async function timeFirstPicture(
  start: (onStream: (stream: MediaStream) => void, onError: (error: unknown) => void) => void,
): Promise<number> {
  const startMs = performance.now();
  await new Promise<void>((resolve, reject) => start((stream) => play(stream, () => resolve()), reject));
  return performance.now() - startMs;
}

const livestream: LivestreamPage = {
  stats: {},
  viewerCounts: [],
  start: (deviceId, dashcamTracks) =>
    timeFirstPicture((onMediaStream, onError) => {
      const onDataChannel = (channel: RTCDataChannel) =>
        channel.addEventListener('message', ({ data }) => {
          // A message without quota usage counts as 0 viewers.
          livestream.viewerCounts.push(MetadataMessage.decode(new Uint8Array(data)).quotaUsage?.currentViewers ?? 0);
        });
      void client.start({
        deviceId,
        dashcamTracks,
        onMediaStream,
        onError,
        onDataChannel,
        onConnectionStateChange() {},
      });
    }),
  startBare: (deviceId) =>
    timeFirstPicture((onStream, onError) => {
      const peer = new RTCPeerConnection();
      barePeer = peer;
      // Without a transceiver the offer would have no video section for the dashcam to answer.
      peer.addTransceiver('video', { direction: 'recvonly' });
      peer.ontrack = ({ streams: [stream] }) => stream && onStream(stream);
      peer.onicegatheringstatechange = () => {
        // The offer is sent once, so it waits until gathering is complete and the local
        // description holds all the candidates.
        if (peer.iceGatheringState !== 'complete' || !peer.localDescription) return;
        platform
          .startDashcamLivestream(deviceId, peer.localDescription, [1])
          .then((answer) => peer.setRemoteDescription(answer), onError);
      };
      // Called without an argument, it creates the offer itself and starts the gathering, so the
      // handlers above must be in place first.
      void peer.setLocalDescription();
    }),
  setPaused: (track, paused) =>
    new Promise((resolve) => client.updateTrackPausedState(track, paused, () => resolve('ok'), resolve)),
  framesOf: (track) => players.get(track)?.getVideoPlaybackQuality().totalVideoFrames ?? 0,
  stop() {
    client.stop();
    // A bare start bypasses the client, so its connection is closed separately, if there was one.
    barePeer?.close();
    for (const player of players.values()) player.remove();
  },
};
// A module's constants aren't global, and the tests' callbacks can reach only what is.
Object.assign(globalThis, { livestream });
