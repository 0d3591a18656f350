import { LivestreamTracksStringToEnum } from '#fleet/livestream/protocol/server_enumeration_constants.ts';

export type LivestreamTrack = keyof typeof LivestreamTracksStringToEnum;

/** Callers name a track; its number appears only on the wire. */
export const LivestreamTracks = Object.freeze(
  Object.fromEntries(Object.keys(LivestreamTracksStringToEnum).map((name) => [name, name])),
) as { readonly [Name in LivestreamTrack]: Name };

/** Of one track, at one moment. What a platform doesn't measure is absent. */
export interface LivestreamStat {
  readonly packetsLost: number | undefined;
  readonly packetsReceived: number | undefined;
  readonly framerateMean: number | undefined;
  readonly framerateStdDev: number | undefined;
  readonly framesDropped: number | undefined;
  readonly framesReceived: number | undefined;
  readonly clientTimeMs: number;
  readonly currentRTTMs: number | undefined;
  readonly availableIncomingBitrate: number | undefined;
}

/** What the client needs of the program that it runs in. */
export interface DashcamLivestreamPlatform {
  readonly rtcConfig: RTCConfiguration & { readonly sdpSemantics?: string };
  readonly transceiverDirection: RTCRtpTransceiverDirection;
  /** Takes the whole offer to the dashcam, and brings its answer. */
  startDashcamLivestream(
    deviceId: number,
    sdpOffer: RTCSessionDescriptionInit,
    dashcamTracks: readonly number[],
  ): Promise<RTCSessionDescriptionInit>;
  sendLivestreamStat(deviceId: number, track: number, runId: string, stat: LivestreamStat): Promise<void>;
  setupStreamListener(peer: RTCPeerConnection, onMediaStream: (stream: MediaStream) => void): void;
}

export interface DashcamLivestreamStartOptions {
  /** The dashcam's, not the vehicle's. */
  readonly deviceId: number;
  readonly dashcamTracks: readonly LivestreamTrack[];
  /** A stream's id is the name of its track. */
  readonly onMediaStream: (stream: MediaStream) => void;
  /** With the channel "METADATA", where that track is asked for. */
  readonly onDataChannel: (channel: RTCDataChannel) => void;
  readonly onConnectionStateChange: (state: RTCIceConnectionState) => void;
  /** The offer has found no answer. */
  readonly onError: (error: unknown) => void;
}

/** By the decimal text of an RTP source. */
export type TrackSsrc = Record<string, LivestreamTrack>;

export interface LivestreamSettings {
  readonly enabled?: boolean | null;
  readonly audioStreamEnabled?: boolean | null;
  readonly inwardCameraEnabled?: boolean | null;
  readonly outwardCameraEnabled?: boolean | null;
}

export interface LivestreamDevice {
  readonly id: number;
  readonly name: string;
  readonly dashcam: {
    readonly id: number;
    readonly deviceSettings?: {
      readonly safety?: { readonly livestreamSettings?: LivestreamSettings | null } | null;
    } | null;
  };
}

export interface FleetSafetyLivestream {
  readonly orgLivestreamSettings: LivestreamSettings | undefined;
  /** Undefined until the map has been opened. */
  readonly devices: readonly LivestreamDevice[] | undefined;
}
