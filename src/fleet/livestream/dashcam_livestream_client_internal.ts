/*
 * Drives one WebRTC receiving session from offer to teardown, plus the control requests and
 * statistics that run beside it. `start` builds a peer connection, and the browser's events then
 * lead on: negotiation makes the offer, completed gathering sends it through the platform, and the
 * answer yields the table of RTP sources that the statistics need. `peer` doubles as the mark of
 * the present livestream: handlers and code resuming after an await compare against it and give up
 * when it has changed. Failures and ending connection states lead back to `stop`, which `start`
 * also calls first, so a client can be used again.
 */
import { messageOf } from '#core/texts/error_messages.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeTimeBasedUuid } from '#core/values/time_based_uuid.ts';
import { peerConnections } from '#device/network/peer_connections.ts';
import { deviceRandom } from '#device/system/random.ts';
import { deviceClock } from '#device/time/clock.ts';
import { readLivestreamStats, readTrackSsrc } from '#fleet/livestream/livestream_stats.ts';
import type {
  DashcamLivestreamPlatform,
  DashcamLivestreamStartOptions,
  LivestreamTrack,
  TrackSsrc,
} from '#fleet/livestream/livestream_types.ts';
import { LivestreamTracks } from '#fleet/livestream/livestream_types.ts';
import type { ControlRequest } from '#fleet/livestream/protocol/livestream_messages.ts';
import { ControlMessage } from '#fleet/livestream/protocol/livestream_messages.ts';
import type { Properties } from '#fleet/livestream/protocol/message_type.ts';
import { longToNumber } from '#fleet/livestream/protocol/message_type.ts';
import { LivestreamTracksStringToEnum } from '#fleet/livestream/protocol/server_enumeration_constants.ts';

/**
 * `startReportingStats` only schedules, so the first report is made one period after the
 * connection stands, not at once.
 */
const STATS_PERIOD_MS = 5 * MILLISECONDS_IN_SECOND;

/**
 * A track without an entry gets no transceiver. METADATA, for one, gets a data channel in `start`
 * instead.
 */
const mediaKinds: { readonly [Track in LivestreamTrack]?: 'audio' | 'video' } = {
  FORWARD_CAMERA: 'video',
  DRIVER_CAMERA: 'video',
  MICROPHONE: 'audio',
};
/**
 * WebRTC lets a disconnected connection recover by itself, but here that state already ends the
 * livestream, just as a failed one does.
 */
const endingStates: readonly RTCIceConnectionState[] = ['closed', 'failed', 'disconnected'];

interface ResponseCallbacks {
  readonly onSuccess: () => void;
  readonly onFailure: (reason: string) => void;
}

/**
 * Receives one dashcam's cameras and microphone over WebRTC, one livestream at a time; it knows nothing of the app. What a
 * former livestream's peer connection still reports is not heard: it must not end the present one.
 */
export class DashcamLivestreamClientInternal {
  readonly platform: DashcamLivestreamPlatform;
  peer: RTCPeerConnection | undefined;
  /** Undefined while the control channel isn't open. */
  control: RTCDataChannel | undefined;
  /**
   * Not reset by `stop`, so ids go on counting from one livestream to the next and an id isn't
   * used twice by one client.
   */
  controlRequestId = 0;
  /**
   * Keyed by request id. An entry leaves when its response arrives, when its sending fails, or
   * when the livestream stops.
   */
  readonly controlResponseCallbacks = new Map<number, ResponseCallbacks>();
  /** Undefined while no statistics are gathered. */
  reportStatsTimeoutId: number | undefined;
  /**
   * Filled in place by `exchange` and handed by reference to the statistics run, so a run sees
   * sources that are added after it was scheduled.
   */
  readonly trackSsrc: TrackSsrc = {};

  constructor(platform: DashcamLivestreamPlatform) {
    this.platform = platform;
  }

  /** Returns before the offer is made: the options' callbacks tell how that fares. */
  async start(options: DashcamLivestreamStartOptions): Promise<void> {
    this.stop();
    const peer = peerConnections.current.create(this.platform.rtcConfig);
    this.peer = peer;
    // The comparison is made at each event, not when the handler is set. Once `stop` has cleared
    // `peer`, or another `start` has replaced it, the wrapped handler does nothing.
    const whileCurrent =
      <Args extends unknown[]>(handle: (...args: Args) => unknown) =>
      (...args: Args) => {
        if (this.peer === peer) handle(...args);
      };

    this.platform.setupStreamListener(peer, whileCurrent(options.onMediaStream));
    peer.oniceconnectionstatechange = whileCurrent(() => this.followConnectionState(peer, options));
    peer.onicegatheringstatechange = whileCurrent(
      () => peer.iceGatheringState === 'complete' && this.exchange(peer, options),
    );

    // Transceivers and channels must exist before the offer is created, since the offer describes
    // only what the connection has by then. FORWARD_CAMERA adds a video transceiver, MICROPHONE an
    // audio one.
    for (const track of options.dashcamTracks) {
      const kind = mediaKinds[track];
      if (kind) peer.addTransceiver(kind, { direction: this.platform.transceiverDirection });
      if (track === LivestreamTracks.METADATA) options.onDataChannel(peer.createDataChannel(track));
    }
    const control = peer.createDataChannel(LivestreamTracks.CONTROL);
    // Binary messages then arrive as an ArrayBuffer, which `decodeResponses` can wrap directly. A
    // Blob would have to be read asynchronously first.
    control.binaryType = 'arraybuffer';
    // `control` is set only on opening, so its presence tells `updateTrackPausedState` and `stop`
    // that there is a channel to send on.
    control.onopen = whileCurrent(() => {
      this.control = control;
      control.onmessage = whileCurrent((event: MessageEvent) => this.handleControlMessage(event));
    });
    control.onclose = whileCurrent(() => {
      this.control = undefined;
    });
    // The browser raises this event from a later task, so a handler set after the channels were
    // created still hears it.
    peer.onnegotiationneeded = whileCurrent(() => this.makeOffer(peer, options));
  }

  /** Harmless without a livestream. Requests that still wait are never answered. */
  stop(): void {
    this.stopReportingStats();
    const { control } = this;
    if (control) {
      // The goodbye must go out before the channel closes. It takes an id like other requests, but
      // no callbacks are stored, so a response to it would find nobody waiting.
      const goodbye = encodeRequest({ requestId: this.takeRequestId(), goodbye: {} }, 'goodbye');
      try {
        control.send(goodbye);
      } catch {
        // A dashcam that gets no goodbye notices the end by the silence.
      }
      // Detached before closing, so that nothing the old channel reports later reaches this
      // client.
      control.onopen = null;
      control.onclose = null;
      control.onmessage = null;
      control.close();
      this.control = undefined;
    }
    this.controlResponseCallbacks.clear();
    this.peer?.close();
    this.peer = undefined;
  }

  /** One of the two callbacks follows, unless the livestream ends first. */
  updateTrackPausedState(
    track: LivestreamTrack,
    paused: boolean,
    onSuccess: () => void,
    onFailure: (reason: string) => void,
  ): void {
    // These refusals call `onFailure` synchronously, before an id is taken or anything is stored.
    if (!this.peer) return void onFailure('No active peer connection; cannot pause/resume tracks.');
    if (!this.control) return void onFailure('No control channel; pause/resume not supported.');
    if (track === LivestreamTracks.CONTROL) return void onFailure('Cannot pause/resume control channel.');
    const requestId = this.takeRequestId();
    // The number must be one that `DashcamTrack` lists. Otherwise `encodeRequest` throws here,
    // before callbacks are stored, and the caller gets the exception instead of `onFailure`.
    const change = { track: LivestreamTracksStringToEnum[track] };
    const request = encodeRequest(
      { requestId, ...(paused ? { pauseStream: change } : { resumeStream: change }) },
      'pause',
    );
    // Stored before sending, and taken out again if sending throws, so that the caller hears of
    // one outcome and no entry is left behind.
    this.controlResponseCallbacks.set(requestId, { onSuccess, onFailure });
    try {
      this.control.send(request);
    } catch (error) {
      this.controlResponseCallbacks.delete(requestId);
      onFailure(`Failed to send pause message: ${messageOf(error)}`);
    }
  }

  /**
   * One message may answer several requests. Each entry is removed before its callback runs, so a
   * repeated response finds nothing, and a callback may itself send the next request.
   */
  async handleControlMessage({ data }: { readonly data: ArrayBuffer | string }): Promise<void> {
    for (const { requestId, ok } of decodeResponses(data)) {
      const id = longToNumber(requestId);
      const waiting = this.controlResponseCallbacks.get(id);
      this.controlResponseCallbacks.delete(id);
      if (ok) waiting?.onSuccess();
      else waiting?.onFailure('Device failed to execute request.');
    }
  }

  startReportingStats(peer: RTCPeerConnection, deviceId: number, trackSsrc: TrackSsrc): void {
    this.stopReportingStats();
    // The run id is made once here and passed along from report to report, which ties the figures
    // of one connection together.
    this.scheduleReport(peer, deviceId, makeTimeBasedUuid(now(), deviceRandom.current.uuid()), trackSsrc);
  }

  stopReportingStats(): void {
    deviceClock.current.clearTimeout(this.reportStatsTimeoutId);
    this.reportStatsTimeoutId = undefined;
  }

  /** Sends the statistics once, and schedules the next time. A report that can't be read ends the run. */
  async reportStats(peer: RTCPeerConnection, deviceId: number, runId: string, trackSsrc: TrackSsrc): Promise<void> {
    if (Object.keys(trackSsrc).length === 0) return;
    // The timeout id serves as the mark of the run. If it was 7 when the report began and is
    // undefined or 8 afterwards, the run was stopped or replaced, and the figures are dropped.
    const ownTimeoutId = this.reportStatsTimeoutId;
    const report = await peer.getStats().catch(() => undefined);
    // The run may have been stopped while the report was made, and another begun.
    if (!report || this.reportStatsTimeoutId !== ownTimeoutId) return;
    for (const [track, stat] of readLivestreamStats(report, trackSsrc)) {
      // Lost figures are no reason to disturb the pictures.
      this.platform
        .sendLivestreamStat(deviceId, LivestreamTracksStringToEnum[track], runId, stat)
        .catch(() => undefined);
    }
    // Scheduling only after the report is done keeps the reports of a run from overlapping. A call
    // made outside a run has no timeout id and reports just once.
    if (ownTimeoutId !== undefined) this.scheduleReport(peer, deviceId, runId, trackSsrc);
  }

  private scheduleReport(...run: Parameters<DashcamLivestreamClientInternal['reportStats']>): void {
    this.reportStatsTimeoutId = deviceClock.current.setTimeout(() => void this.reportStats(...run), STATS_PERIOD_MS);
  }

  private followConnectionState(peer: RTCPeerConnection, options: DashcamLivestreamStartOptions): void {
    // Read once, so the caller and the checks below act on the same state even if the connection
    // moves on during the callback.
    const state = peer.iceConnectionState;
    options.onConnectionStateChange(state);
    // The caller may have answered with a stop, or with the next start.
    if (this.peer !== peer) return;
    if (state === 'connected') this.startReportingStats(peer, options.deviceId, this.trackSsrc);
    if (endingStates.includes(state)) this.stop();
  }

  /** Making the offer starts the gathering of its candidates. The offer leaves when that is complete. */
  private async makeOffer(peer: RTCPeerConnection, options: DashcamLivestreamStartOptions): Promise<void> {
    try {
      await peer.setLocalDescription(await peer.createOffer());
    } catch (error) {
      this.fail(peer, options, error);
    }
  }

  private async exchange(peer: RTCPeerConnection, options: DashcamLivestreamStartOptions): Promise<void> {
    // By now gathering is complete, so the local description already holds the candidates and none
    // need to be sent separately.
    const offer = peer.localDescription;
    if (!offer) return options.onError('peer.localDescription is null');
    try {
      const tracks = options.dashcamTracks.map((track) => LivestreamTracksStringToEnum[track]);
      const answer = await this.platform.startDashcamLivestream(options.deviceId, offer, tracks);
      // Checked after each await, since the livestream may have been stopped or replaced
      // meanwhile. Without it, an answer could be applied to a closed connection.
      if (this.peer !== peer) return;
      await peer.setRemoteDescription(answer);
      if (!answer.sdp) throw new Error('The answer has no sdp');
      if (this.peer === peer) Object.assign(this.trackSsrc, readTrackSsrc(answer.sdp));
    } catch (error) {
      this.fail(peer, options, error);
    }
  }

  private fail(peer: RTCPeerConnection, { onError }: DashcamLivestreamStartOptions, error: unknown): void {
    // Checked twice because `onError` may itself stop or start a livestream. The second check
    // keeps a newly started one from being ended.
    if (this.peer === peer) onError(error);
    if (this.peer === peer) this.stop();
  }

  /**
   * Gives the value from before the increment: the first id is 0, the next 1.
   */
  private takeRequestId(): number {
    this.controlRequestId += 1;
    return this.controlRequestId - 1;
  }
}

function encodeRequest(
  request: Properties<typeof ControlRequest.fields>,
  kind: 'pause' | 'goodbye',
): Uint8Array<ArrayBuffer> {
  // Verified first because encoding itself checks nothing. `kind` only names the message in the
  // error text. The copy gives the channel an array with a buffer of its own, holding just these
  // bytes.
  const message = { requests: [request] };
  const error = ControlMessage.verify(message);
  if (error) throw new Error(`Dashcam Livestream: error building ${kind} message: ${error}`);
  return Uint8Array.from(ControlMessage.encode(message).finish());
}

function decodeResponses(data: ArrayBuffer | string) {
  try {
    return ControlMessage.decode(typeof data === 'string' ? new TextEncoder().encode(data) : new Uint8Array(data))
      .responses;
  } catch {
    // Rubbish on this channel is no reason to end the pictures.
    return [];
  }
}
