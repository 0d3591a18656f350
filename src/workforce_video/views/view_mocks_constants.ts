import { mockSiteStillUrl, mockWorkforceVideoView } from '#mocks/sites/site_samples_constants.ts';
import type { WorkforceVideoViewWithStreams } from '#workforce_video/streams/views_types.ts';

export const mockViewWithStreams: WorkforceVideoViewWithStreams = {
  name: mockWorkforceVideoView.name,
  uuid: mockWorkforceVideoView.uuid,
  streams: mockWorkforceVideoView.viewsStreams.map(({ streamId, cameraStream, ...place }) => ({
    ...place,
    ...cameraStream,
    id: streamId,
    stillUrl: { url: mockSiteStillUrl },
  })),
};
