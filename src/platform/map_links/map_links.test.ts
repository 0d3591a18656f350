/*
 * Checks which link reaches the phone for a place or a stop, on both systems and with either maps
 * app. A fake phone records the opened links and the alerts, so no real app is needed.
 */
import { expect, onTestFinished, test } from 'vitest';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { generateRoutingNavigationUri, openMapWithLatLng } from '#platform/map_links/map_links.ts';

/**
 * The space and the ampersand in the label must arrive encoded, or they would break the query.
 */
const place = { language: 'en-us', lat: 51.123456789, lng: -0.5, label: 'Dock 4 & 5' };

function installPhone(operatingSystem: 'ios' | 'android') {
  const phone = installFakePhone({ identity: { operatingSystem } });
  onTestFinished(phone.restore);
  return phone;
}

test.each([
  ['android', true, undefined, ['geo:0,0?q=51.123456789,-0.5(Dock%204%20%26%205)']],
  ['ios', false, undefined, ['maps:0,0?q=Dock%204%20%26%205@51.123456789,-0.5']],
  ['ios', true, 'Open in Google Maps', ['comgooglemaps://?q=Dock%204%20%26%205@51.123456789,-0.5']],
  ['ios', true, 'Cancel', []],
] as const)(
  'on %s, with a choice of apps %s and the answer %s, a place opens %j',
  async (system, hasGoogleMapsActionSheetFF, answer, links) => {
    const phone = installPhone(system);
    const opening = openMapWithLatLng({ ...place, hasGoogleMapsActionSheetFF })();
    // Lets the pending canOpen answer arrive, after which the alert may exist. Rows without an
    // alert skip the press.
    await phone.clock.advance(0);
    phone.alerts[0]?.buttons?.find(({ text }) => text === answer)?.onPress?.();
    await opening;
    expect(phone.openedLinks).toEqual(links);
  },
);

// Written plainly, this longitude would be -4e-7, so both formats must avoid the exponent.
test.each([
  [false, 'geo:0,0?q=12.5,-0.0000004'],
  [true, 'copilot://mydestination?type=LOCATION&action=GOTO&lat=12.500000&long=-0.000000'],
])('with the navigation app %s the way to a stop is %s', (forceCoPilot, uri) => {
  installPhone('android');
  expect(generateRoutingNavigationUri({ lat: 12.5, lng: -0.0000004, forceCoPilot })).toBe(uri);
});
