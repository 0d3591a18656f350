/*
 * Picks the settings that govern a vehicle's dashcam and turns them into the tracks a livestream
 * may ask for.
 */
import type { LivestreamDevice, LivestreamSettings, LivestreamTrack } from '#fleet/livestream/livestream_types.ts';
import { LivestreamTracks } from '#fleet/livestream/livestream_types.ts';

/** A dashcam's own settings hold in place of its organization's, as a whole. */
export function livestreamSettingsOf(
  { dashcam }: LivestreamDevice,
  ofOrganization: LivestreamSettings | undefined,
): LivestreamSettings {
  return dashcam.deviceSettings?.safety?.livestreamSettings ?? ofOrganization ?? {};
}

/**
 * A flag that is null or absent leaves its track out. `enabled` isn't consulted here, so that
 * check is the caller's.
 */
export function allowedTracksOf(settings: LivestreamSettings): readonly LivestreamTrack[] {
  return [
    ...(settings.audioStreamEnabled ? [LivestreamTracks.MICROPHONE] : []),
    ...(settings.inwardCameraEnabled ? [LivestreamTracks.DRIVER_CAMERA] : []),
    ...(settings.outwardCameraEnabled ? [LivestreamTracks.FORWARD_CAMERA] : []),
  ];
}
