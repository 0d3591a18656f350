/**
 * What the cameras have uploaded for a safety event or a retrieval, as the schema's `DashcamEvent` and `CameraAsset`. All
 * footage shows the same few clips; each has addresses of its own. Fields that are functions are worked out only when asked for.
 */

import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { vehicleReadingAt } from '../../fleet/simulation.ts';
import { dashcamProductIdOf } from '../demo/dashcams.ts';
import { blursLens } from '../demo/fleet_app_features.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { formatPlace } from '../map/place_names.ts';
import type { DashcamLens } from '../vehicle_details/dashcam_stills.ts';
import { addressOfClipFile } from './clip_files.ts';
import { CLIP_MS, clipMotionAt } from './clip_motion.ts';
import { recorderOf } from './recorders.ts';

const eventClips = {
  forwardVideoUrl: 'road',
  forwardVideoWithAudioUrl: 'road_sound',
  forwardOverlaidVideoUrl: 'road_overlaid',
  forwardOverlaidVideoWithAudioUrl: 'road_overlaid_sound',
  forwardBlurredVideoUrl: 'road_blurred',
  driverVideoUrl: 'cab',
  driverVideoWithAudioUrl: 'cab_sound',
  driverTrackedVideoUrl: 'cab_tracked',
  driverTrackedVideoWithAudioUrl: 'cab_tracked_sound',
  driverOverlaidVideoUrl: 'cab_overlaid',
  driverOverlaidVideoWithAudioUrl: 'cab_overlaid_sound',
  driverBlurredVideoUrl: 'cab_blurred',
} as const;

export type Rendition = keyof typeof eventClips;

/** The clips of a retrieval. Nothing happens in them, and nothing is drawn over them. */
const retrievedClips: Partial<Record<Rendition, string>> = {
  forwardVideoUrl: 'road_steady',
  forwardBlurredVideoUrl: 'road_steady_blurred',
  driverVideoUrl: 'cab',
  driverBlurredVideoUrl: 'cab_blurred',
};

const uploadedParts = {
  driver: (rendition: string) => rendition.startsWith('driver'),
  blurred: (rendition: string) => rendition.includes('Blurred'),
  plain: (rendition: string) => !rendition.includes('Blurred'),
  nothing: () => false,
} as const;

/** The time that a retrieval shows. */
export interface RetrievedSpan {
  readonly endMs: number;
  /** A hyperlapse is shorter than the time that it shows. */
  readonly playsMs: number;
}

export interface DashcamFootageOptions {
  readonly startMs: number;
  readonly retrieved?: RetrievedSpan;
  /** Without it: as in the clip, or for a retrieval as the vehicle drove. */
  readonly speedMphAt?: (atMs: number) => number;
  /** Renditions that have an address, and no file behind it. */
  readonly missing?: readonly Rendition[];
  readonly only?: keyof typeof uploadedParts;
  readonly triggerReason?: string;
}

const SPEED_LIMIT_MPH = 65;
const MOST_LOCATIONS = 60;

export function dashcamFootageOf(device: Vehicle, options: DashcamFootageOptions) {
  const { startMs, retrieved, missing = [], only, triggerReason = 'HARSH_EVENT' } = options;
  const endMs = retrieved?.endMs ?? startMs + CLIP_MS;
  const clips: Partial<Record<Rendition, string>> = retrieved ? retrievedClips : eventClips;
  const addressOf = (file: string) => addressOfClipFile(device.id, startMs, retrieved?.playsMs ?? CLIP_MS, file);

  const videoOf = (rendition: Rendition) => () => {
    const clip = clips[rendition];
    if (!clip || (only && !uploadedParts[only](rendition))) return null;
    return addressOf(missing.includes(rendition) ? `lost_${clip}.mp4` : `${clip}.mp4`);
  };
  const stillOf = (lens: DashcamLens) => () => {
    if (only === 'nothing' || (only === 'driver' && lens === 'forward')) return '';
    const isBlurred = only === 'blurred' || blursLens(device.organizationId, lens);
    return addressOf(`${lens === 'forward' ? 'road' : 'cab'}${isBlurred ? '_blurred' : ''}.jpg`);
  };
  const stills = { forwardStillUrl: stillOf('forward'), driverStillUrl: stillOf('driver') };
  const videos = Object.fromEntries((Object.keys(eventClips) as Rendition[]).map((key) => [key, videoOf(key)]));

  return {
    ...stills,
    triggerTime: startMs,
    triggerReason,
    startTime: startMs,
    endTime: endMs,
    device: { productId: dashcamProductIdOf(device) },
    parsedUrls: { ...stills, ...videos },
    forwardBlurredVideoUrl: videoOf('forwardBlurredVideoUrl'),
    driverBlurredVideoUrl: videoOf('driverBlurredVideoUrl'),
    locationsWithSpeedLimits: () => locationsOf(device, options, endMs),
  };
}

/** One a second, or fewer over a long time. */
function locationsOf(device: Vehicle, { startMs, retrieved, speedMphAt }: DashcamFootageOptions, endMs: number) {
  const stepMs = Math.max(MILLISECONDS_IN_SECOND, Math.ceil((endMs - startMs) / MOST_LOCATIONS));
  return Array.from({ length: Math.floor((endMs - startMs) / stepMs) + 1 }, (_, step) => {
    const time = startMs + step * stepMs;
    const reading = vehicleReadingAt(device.id, time);
    const { speedMph } = retrieved ? reading : clipMotionAt((time - startMs) / MILLISECONDS_IN_SECOND);
    return {
      time,
      ecuOrGpsSpeed: speedMphAt?.(time) ?? speedMph,
      speedLimitMph: SPEED_LIMIT_MPH,
      speedLimitSource: 'map',
      formatted: () => formatPlace(reading),
    };
  });
}

interface RecorderFootageOptions {
  /** All when left out. */
  readonly cameraIds?: readonly number[];
  readonly playsMs?: number;
}

/** Undefined for a vehicle without a recorder. */
export function recorderFootageOf(device: Vehicle, startMs: number, options: RecorderFootageOptions = {}) {
  const recorder = recorderOf(device);
  if (!recorder) return undefined;
  const { cameraIds, playsMs = CLIP_MS } = options;
  const streamUrls = recorder.cameras
    .filter(({ cameraId }) => cameraIds?.includes(cameraId) ?? true)
    .map(({ cameraId }) => ({
      id: cameraId,
      stillUrl: () => addressOfClipFile(device.id, startMs, playsMs, `camera_${cameraId}.jpg`),
      videoUrl: () => addressOfClipFile(device.id, startMs, playsMs, `camera_${cameraId}.mp4`),
    }));
  return {
    assetMs: startMs,
    device: { productId: recorder.productId, multicamStreamInfo: recorder.cameras },
    multicamParsedUrls: { streamUrls },
  };
}
