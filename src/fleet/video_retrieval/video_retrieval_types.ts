/*
 * Types for videos that fleet managers request from vehicles, in two shapes. An item pairs one
 * request with plain values about its device, people and length. A record gathers what the view
 * page shows of one video: dashcam footage, recorder streams, names, the two ends of the route and
 * the timing. The device and entry types are derived from query results, so they change along with
 * what those queries select.
 */
import type { DashcamFootageFragment, RecorderFootageFragment } from '#documents/documents.generated.ts';
import type { ResultOf } from '#documents/operations.ts';
import type { CameraStream } from '#safety_events/video/cameras.ts';

export type HistoricalVideoRequestState =
  | 'videoRequestStatePending'
  | 'videoRequestStateCompleted'
  | 'videoRequestStateFailed'
  | 'videoRequestStateTimedOut'
  | 'videoRequestStateCancelled';

/**
 * NonNullable takes away the null that the group may be, so the type describes a device of a group
 * that was found.
 */
export type RetrievalDevice = NonNullable<ResultOf<'BrixFleetSafetyVideoRetrieval'>['group']>['devices'][number];
export type RetrievalEntry = RetrievalDevice['historicalVideoRequests'][number];

export interface RetrievedVideoItem {
  /** A completed request counts as pending until its video is there. */
  readonly video: RetrievalEntry;
  readonly deviceId: number;
  readonly deviceName: string;
  readonly requestedBy: string;
  readonly driverName: string;
  readonly lastConnected: number;
  readonly stillUrl: string;
  /** How long it plays, in milliseconds. */
  readonly videoLength: number;
}

/** At most one is true; none while the form lacks its vehicle or its time. */
export interface VideoRetrievalValidationStatus {
  readonly checking: boolean;
  readonly existing: boolean;
  readonly fail: boolean;
  readonly success: boolean;
}

type ViewDevice = NonNullable<ResultOf<'BrixFleetSafetyVideoRetrievalView'>['device']>;
type FootageLocation = NonNullable<DashcamFootageFragment['locationsWithSpeedLimits']>[number];

export interface RetrievedVideoRecord {
  readonly cameraAsset: RecorderFootageFragment | null;
  readonly dashcamEvent: DashcamFootageFragment | null;
  readonly multicamStreams: readonly CameraStream[];
  readonly multicamStreamInfo: ViewDevice['multicamStreamInfo'];
  readonly vehicleName: string;
  readonly driverName: string;
  readonly driverPhone: string;
  /**
   * Undefined where the request has no start time or the dashcam footage has no locations.
   */
  readonly startLocation: FootageLocation | undefined;
  readonly endLocation: FootageLocation | undefined;
  readonly videoStartMs: number | null;
  /**
   * Null plays as 1; above 1 the view page leaves out the speed overlay.
   */
  readonly timeScale: number | null;
}
