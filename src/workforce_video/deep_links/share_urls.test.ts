/*
 * Checks the web links in both directions. Links made on several hosts are parsed back into the
 * ids, type and time they were made from, a query is compared with its exact text, and raw query
 * values are read with the unreadable ones dropped.
 */
import { expect, test } from 'vitest';
import { extractURLDeepLinkData } from '#platform/deep_links/deep_link_data.ts';
import { WorkforceVideoDeepLinkType_Stream } from '#platform/deep_links/deep_link_paths_constants.ts';
import { getQueryParams } from '#workforce_video/deep_links/share_query.ts';
import { constructShareDeepLinkUrl, makeShareViewUrl } from '#workforce_video/deep_links/share_urls.ts';

test.each([
  ['https://us2.cloud.korvane.example', 'https://cloud.korvane.example'],
  ['https://cloud.eu.korvane.example', 'https://cloud.eu.korvane.example'],
  ['http://localhost:3050', 'http://localhost:3050'],
])('a link made on %s names %s, and is read back', (hostUrl, origin) => {
  const link = constructShareDeepLinkUrl({ hostUrl, orgId: 1, streamId: 2, seekTimeMs: 3 });
  // The encoded type is the last parameter, so cutting there leaves the readable part to compare.
  expect(link.split('&dl=')[0]).toBe(`${origin}/o/1/workforce/streams/2?t=3`);
  // Ids and time come back as text, since parsing the URL converts none of them.
  expect(extractURLDeepLinkData(link)).toEqual({
    deepLinkType: WorkforceVideoDeepLinkType_Stream,
    orgId: '1',
    streamId: '2',
    t: '3',
  });
});

// The parameters are given out of order on purpose. The 0 and the false must be written, the
// undefined must not.
test('a query is written in one order, without what is absent', () => {
  const queryParams = { firstCorner: [1, 2], start_ms: 0, t: 5, duration_ms: undefined, search: true, motion: false };
  expect(makeShareViewUrl({ orgId: 1, viewUuid: 'v', queryParams })).toBe(
    'https://cloud.korvane.example/o/1/workforce/views/v?motion=false&search=true&t=5&start_ms=0&firstCorner=1&firstCorner=2',
  );
});

// toStrictEqual tells a missing key from one set to undefined, so what can't be read must really
// be left out.
test.each([
  [
    { motion: 'true', people: true, search: 'false', bounding_box: 1 },
    { motion: true, people: true },
  ],
  [
    { t: 'soon', start_ms: '12', duration_ms: 0 },
    { start_ms: 12, duration_ms: 0 },
  ],
  [
    { firstCorner: ['1', 'x'], oppositeCorner: '2' },
    { firstCorner: [1], oppositeCorner: [2] },
  ],
  [{ firstCorner: true, t: ['1'] }, { firstCorner: [] }],
])('%j reads as %j', (raw, params) => expect(getQueryParams(raw)).toStrictEqual(params));
