/*
 * Supplies ready-made retrieval data for one truck: a list item built for a given event and state,
 * a device, and the record of a single retrieved video. The three are separate literals that agree
 * on the vehicle and driver names where they have them, so a change to one may need the same
 * change in the others.
 */
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import roadByDay from '#design_system/images/road_by_day.webp';
import type {
  HistoricalVideoRequestState,
  RetrievalDevice,
  RetrievedVideoItem,
  RetrievedVideoRecord,
} from '#fleet/video_retrieval/video_retrieval_types.ts';

/**
 * Both sources of a video URL are null. Passed through the device selectors, a completed entry
 * from here therefore turns up as pending.
 */
export function makeMockRetrievedVideo(eventId: number, state: HistoricalVideoRequestState): RetrievedVideoItem {
  // Date.UTC counts months from zero, so 5 means June.
  const startMs = Date.UTC(2024, 5, 3, 16, 42);
  const request = {
    state,
    startMs,
    endMs: startMs + MILLISECONDS_IN_MINUTE,
    isHyperlapse: false,
    timeScale: 1,
    requestedByUser: { displayName: 'Ines Carter' },
    trip: { driver: { name: 'Maria Alvarez' }, start: { time: startMs - MILLISECONDS_IN_HOUR } },
    dashcamEvent: null,
    cameraAsset: null,
  };
  // Built by hand, without makeItem: videoLength has to be kept equal to endMs minus startMs.
  return {
    video: { eventId, request },
    deviceId: 17,
    deviceName: 'Truck 17',
    requestedBy: 'Ines Carter',
    driverName: 'Maria Alvarez',
    lastConnected: startMs,
    stillUrl: roadByDay,
    videoLength: MILLISECONDS_IN_MINUTE,
  };
}

export const mockRetrievalDevice: RetrievalDevice = {
  id: 17,
  name: 'Truck 17',
  lastConnectedAtMs: null,
  viewerCanVideoRetrievalWrite: true,
  isPrimaryVG: true,
  hasDashcam: true,
  gateway: { id: 17 },
  multicamDevice: { id: 18, multicamUserConfig: { streamInfo: [{ cameraId: 1, customName: 'Left side' }] } },
  historicalVideoRequests: [],
};

export const mockRetrievedVideoRecord: RetrievedVideoRecord = {
  cameraAsset: null,
  dashcamEvent: null,
  multicamStreams: [],
  multicamStreamInfo: null,
  vehicleName: 'Truck 17',
  driverName: 'Maria Alvarez',
  driverPhone: '+13125550117',
  startLocation: { time: 1, ecuOrGpsSpeed: 58, speedLimitMph: 65, speedLimitSource: null, formatted: 'Joliet, IL' },
  endLocation: undefined,
  videoStartMs: Date.UTC(2024, 5, 3, 16, 42),
  timeScale: 1,
};
