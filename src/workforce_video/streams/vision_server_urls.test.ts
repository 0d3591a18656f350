import { expect, test } from 'vitest';
import {
  constructAbsoluteHlsUrlFromStream,
  makeProximalStreamStillUrl,
  makeStreamStillUrl,
} from '#workforce_video/streams/vision_server_urls.ts';

const cloud = 'https://cloud.korvane.example';
const playback = { hostUrl: 'https://us2.cloud.korvane.example', hlsUrl: '/r/s/stream.m3u8' };
const playlist = `${playback.hostUrl}/r/s/stream.m3u8`;
const still = { orgId: 1, streamId: 2, timestampMs: 1.6, resolution: 1 };
const atGateway = { vmsId: 7, cameraDeviceId: 8, streamId: 9 };

test.each([
  [constructAbsoluteHlsUrlFromStream(playback), `${playlist}?res=low`],
  [constructAbsoluteHlsUrlFromStream({ ...playback, seekTimeMs: 0 }), `${playlist}?res=low`],
  [constructAbsoluteHlsUrlFromStream({ ...playback, seekTimeMs: 5 }), `${playlist}?seek_time_ms=5&res=full`],
  [
    constructAbsoluteHlsUrlFromStream({ ...playback, seekTimeMs: 5, hasLowresHistorical: true }),
    `${playlist}?seek_time_ms=5&res=low`,
  ],
  [
    constructAbsoluteHlsUrlFromStream({ ...playback, hlsUrl: '//evil.example/a' }),
    `${playback.hostUrl}//evil.example/a?res=low`,
  ],
  [
    makeProximalStreamStillUrl(still),
    `${cloud}/r/organizations/1/workforce/streams/2/stills/proximal?timestamp_ms=2&resolution=1`,
  ],
  [
    makeProximalStreamStillUrl({ ...still, proximityLimit: 30 }),
    expect.stringMatching(/resolution=1&proximity_limit=30$/),
  ],
  [
    makeStreamStillUrl({ ...atGateway, timestampMs: 5, resolution: 0 }),
    `${cloud}/r/device/7/vision_server/rest/camera_devices/8/streams/9/stills?time_ms=5&resolution=0`,
  ],
])('%s', (url, expected) => expect(url).toEqual(expected));
