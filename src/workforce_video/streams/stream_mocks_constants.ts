/*
 * Sample values for a stream's details and its scrubber, built from the shared sample cameras and
 * a fixed instant so that they don't depend on the clock.
 */
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { mockWorkforceVideoCamerasWithStreams } from '#mocks/sites/site_samples_constants.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';
import { MIN_SCRUBBER_WINDOW_OFFSET } from '#workforce_video/streams/streams_constants.ts';
import type { StreamDetails } from '#workforce_video/streams/streams_types.ts';

const [cameraDevice] = mockWorkforceVideoCamerasWithStreams;

/**
 * The stream is the first of this same camera, so the two belong together.
 */
export const mockStreamDetails: StreamDetails = { orgId: 1, cameraDevice, stream: cameraDevice.cameraStreams[0] };

/** A live stream's scrubber, at the zoom of an hour. */
export const mockScrubberRange = {
  rangeStartMs: [jan_2_2019_12pm_Utc - MIN_SCRUBBER_WINDOW_OFFSET * MILLISECONDS_IN_HOUR],
  rangeEndMs: [jan_2_2019_12pm_Utc],
};
