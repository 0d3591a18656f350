/*
 * Checks that one record, written in each of three forms, is read back alike from a link's "dl"
 * value.
 */
import { expect, test } from 'vitest';
import { encodeDeepLinkSearchParamData, extractURLDeepLinkData } from '#platform/deep_links/deep_link_data.ts';

test.each<[string, (record: Readonly<Record<string, string>>) => string]>([
  ['this program’s own form', encodeDeepLinkSearchParamData],
  ['JSON', JSON.stringify],
  ['JSON in Base64', (record) => btoa(JSON.stringify(record))],
])('a link to a safety event names it in %s', (_, encode) => {
  // Escaping keeps the "&" and "=" of the first form inside "dl". The expected orgId comes from
  // the path, the other two from the record.
  const dl = encodeURIComponent(encode({ deepLinkType: 'SafetyEvent', groupId: '2', selectedEvent: '9-1000' }));
  expect(extractURLDeepLinkData(`https://cloud.example/o/1/fleet/safety/event_review?dl=${dl}`)).toMatchObject({
    orgId: '1',
    groupId: '2',
    selectedEvent: '9-1000',
  });
});
