/*
 * Runs the gateway search against a simulated phone, without drawing a page. The tests announce
 * services, type addresses and change how gateways answer, then move the phone's clock and look at
 * which address is displayed. Before each test the fakes are set up anew and the page is opened.
 * Timings follow from the constants: attempts come 4 seconds apart, a probe waits up to 30, and
 * listening restarts once after 30.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { AnnouncedService } from '#device/network/service_discovery.ts';
import { serviceDiscovery } from '#device/network/service_discovery.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { BatchedAsyncStorage, batchedStorage } from '#frame/persistence/batched_storage_commands.ts';
import { DEFAULT_ADDRESS_KEY } from '#industrial/gateway_discovery/gateway_discovery_constants.ts';
import type { GatewaySearch } from '#industrial/gateway_discovery/gateway_search_commands.ts';
import { makeGatewaySearch } from '#industrial/gateway_discovery/gateway_search_commands.ts';
import { getGatewayWebHmiUri } from '#industrial/gateway_discovery/web_hmi_uris.ts';

const second = 1000;
/**
 * The IPv6 address comes first, so the expected address also shows that it is passed over.
 */
const pump: AnnouncedService = { fullName: 'Pump', addresses: ['fe80::1', '192.168.1.7'], port: 8080 };
const pumpUri = 'http://192.168.1.7:8080/#/korvane_landing';
const typedUri = (port: number) => `http://10.0.0.5:${port}/#/korvane_landing?skipGatewayList=true`;

let phone: FakePhone;
let announce: (service: AnnouncedService) => void;
let browses: number;
let search: GatewaySearch;
let close: () => void;
/** How each address answers, after how many seconds. An address that isn't here can't be reached. */
let gateways: Record<string, { readonly status: number; readonly afterS?: number; readonly body?: string }>;

beforeEach(() => {
  phone = installFakePhone({ identity: { bundleId: 'com.korvane.igdiscovery' } });
  browses = 0;
  serviceDiscovery.replace({
    browse(_type, onResolved) {
      browses += 1;
      // Keeps the search's own callback, so that a test can announce a service whenever it likes.
      announce = onResolved;
      return () => {
        // Once browsing has stopped, announcements go nowhere until the search browses again.
        announce = () => undefined;
      };
    },
  });
  gateways = {};
  phone.http.answer = async ({ url }) => {
    // The answer is picked when the request comes in, by host and port. Changing `gateways` later
    // doesn't alter a request that is already waiting.
    const { status, afterS = 0, body = '' } = gateways[new URL(url).host] ?? { status: 0 };
    // Waits on the phone's clock, so a slow answer arrives only when the test moves the time on.
    if (afterS) await new Promise<void>((resolve) => phone.clock.setTimeout(resolve, afterS * second));
    return status ? { status, body } : undefined;
  };
  // Has to come last: opening the page browses and reads the disk at once, so the fakes must be in
  // place.
  openPage();
});

afterEach(() => {
  close();
  phone.restore();
});

/** Opens the page as after a start of the app: nothing is known but what is on the disk. */
function openPage(): void {
  batchedStorage.replace(new BatchedAsyncStorage());
  search = makeGatewaySearch();
  close = search.open();
}

/**
 * The order matters: showing the form fills the field with the address in use, which would
 * overwrite a text typed earlier, and submitting takes what the field holds.
 */
function enterAddress(address: string): void {
  search.handleShowEnteringAddress();
  search.handleEnteredAddressChange(address);
  search.handleSubmitEnteredAddress();
}

const shownUri = () => search.getState().displayedUri;
/**
 * Counts failed attempts too, in the order in which they were made.
 */
const triedUris = () => phone.http.requests.map(({ url }) => url);

test.each([
  ['the first dotted address and the announced port', pump, pumpUri],
  ['only IPv6 addresses', { ...pump, addresses: ['fe80::1'] }, undefined],
  ['a host name in place of an address', { ...pump, addresses: ['gateway.example/x'] }, undefined],
  ['port 0', { ...pump, port: 0 }, undefined],
  ['port 70000', { ...pump, port: 70_000 }, undefined],
  ['a text in place of a port', { ...pump, port: '80@example.org' as unknown as number }, undefined],
])('an announced service with %s', (_, service, uri) => {
  expect(getGatewayWebHmiUri(service)).toBe(uri);
});

test('a gateway is shown once it has answered, and after back it is found again', async () => {
  announce(pump);
  await phone.clock.advance(4 * second);
  expect(shownUri()).toBeNull();

  gateways['192.168.1.7:8080'] = { status: 200 };
  announce(pump);
  await phone.clock.advance(4 * second);
  expect(shownUri()).toBe(pumpUri);

  expect(phone.pressBack()).toBe(true);
  expect(shownUri()).toBeNull();
  expect(phone.pressBack()).toBe(true);
  // No new announcement is needed, because leaving the page keeps the gateways found so far.
  await phone.clock.advance(4 * second);
  expect(shownUri()).toBe(pumpUri);
});

test('a gateway that is slow to answer is shown too', async () => {
  gateways['192.168.1.7:8080'] = { status: 200, afterS: 3.5 };
  announce(pump);
  // The probe after the announcement ends at 3.5 seconds. The attempt at 4 seconds asks again and
  // gets its answer at 7.5.
  await phone.clock.advance(8 * second);
  expect(shownUri()).toBe(pumpUri);
});

test('what answers without end is no gateway', async () => {
  // Larger than `MAX_PROBE_BYTES`, so the probe is aborted although the status is 200.
  gateways['192.168.1.7:8080'] = { status: 200, body: 'x'.repeat(5_000_000) };
  announce(pump);
  await phone.clock.advance(8 * second);
  expect(shownUri()).toBeNull();
});

test('a gateway that has got another address is found there', async () => {
  // Goes past the restart at 30 seconds, which would clear the known gateways and hide whether a
  // new address replaces the old one.
  await phone.clock.advance(31 * second);
  gateways['192.168.1.7:8080'] = { status: 200 };
  announce(pump);
  await phone.clock.advance(4 * second);
  expect(shownUri()).toBe(pumpUri);

  gateways = { '192.168.1.8:8080': { status: 200 } };
  search.handleWebviewError();
  announce({ ...pump, addresses: ['192.168.1.8'] });
  await phone.clock.advance(4 * second);
  expect(shownUri()).toBe('http://192.168.1.8:8080/#/korvane_landing');
});

test('a slow gateway that is on two networks is found on that of the phone', async () => {
  gateways['192.168.1.7:8080'] = { status: 200, afterS: 3.5 };
  for (let asked = 0; asked < 3; asked += 1) {
    announce(pump);
    await phone.clock.advance(second);
    // This address fails at once, while the first is still being waited for. Only an address that
    // answers is recorded, so the later announcement doesn't displace the slow one.
    announce({ ...pump, addresses: ['10.9.0.7'] });
    await phone.clock.advance(9 * second);
  }
  expect(shownUri()).toBe(pumpUri);
});

test('a gateway that names the addresses of two networks at once is found on that of the phone, also on another', async () => {
  const onBoth = { ...pump, addresses: ['10.9.0.7', '192.168.1.7'] };
  // On a network that the phone isn't in, an address keeps silent instead of refusing.
  gateways = { '10.9.0.7:8080': { status: 0, afterS: 100 }, '192.168.1.7:8080': { status: 200 } };
  announce(onBoth);
  await phone.clock.advance(4 * second);
  expect(shownUri()).toBe(pumpUri);
  await phone.clock.advance(30 * second);
  announce(onBoth);

  gateways = { '10.9.0.7:8080': { status: 200 }, '192.168.1.7:8080': { status: 0, afterS: 100 } };
  search.handleWebviewError();
  // The old address counts as silent only after a probe has given up, which can take 30 seconds.
  // Until then a repeated announcement is ignored, so the rounds last 50 seconds.
  for (let asked = 0; asked < 5; asked += 1) {
    await phone.clock.advance(10 * second);
    announce(onBoth);
  }
  await phone.clock.advance(4 * second);
  expect(shownUri()).toBe('http://10.9.0.7:8080/#/korvane_landing');
});

test('the search starts anew once, after 30 seconds', async () => {
  await phone.clock.advance(29 * second);
  expect(browses).toBe(1);
  await phone.clock.advance(60 * second);
  expect(browses).toBe(2);
});

test('a typed address is tried at once on both ports, and again at the next start', async () => {
  gateways['10.0.0.5:3050'] = { status: 200 };
  // The stray letter and the blank are dropped as the text is entered, which leaves 10.0.0.5.
  enterAddress('10.0.x0.5 ');
  await phone.clock.advance(0);
  expect(triedUris()).toEqual([typedUri(3057), typedUri(3050)]);
  expect(shownUri()).toBe(typedUri(3050));

  await phone.clock.advance(10 * second);
  close();
  expect(phone.storage.disk.get(DEFAULT_ADDRESS_KEY)).toBe('10.0.0.5');
  // A stored address from a time when the field took every character.
  phone.storage.disk.set(DEFAULT_ADDRESS_KEY, '10.0.0.5:');
  openPage();
  await phone.clock.advance(3 * second);
  // Unlike a newly typed address, a stored one waits for the first interval: nothing is shown at 3
  // seconds, and the page opens at 4.
  expect(search.getState()).toMatchObject({ useEnteredAddress: true, enteredAddress: '10.0.0.5', displayedUri: null });
  await phone.clock.advance(second);
  expect(shownUri()).toBe(typedUri(3050));
});

test('a typed address is tried again while the first attempt has no answer: the gateway is just starting', async () => {
  gateways['10.0.0.5:3057'] = { status: 0, afterS: 100 };
  enterAddress('10.0.0.5');
  // By now the attempts from 0 and 4 seconds both hang on the first port. The one at 8 seconds
  // meets the gateway running.
  await phone.clock.advance(6 * second);
  gateways['10.0.0.5:3057'] = { status: 200 };
  await phone.clock.advance(4 * second);
  expect(shownUri()).toBe(typedUri(3057));
});

test('an empty address leads back to listening', async () => {
  enterAddress('10.0.0.5');
  await phone.clock.advance(second);
  gateways['192.168.1.7:8080'] = { status: 200 };
  // Must precede the announcement: a typed address stops the browsing, and submitting an empty one
  // starts it again.
  enterAddress('');
  announce(pump);
  await phone.clock.advance(4 * second);
  expect(shownUri()).toBe(pumpUri);
  await phone.clock.advance(10 * second);
  expect(phone.storage.disk.get(DEFAULT_ADDRESS_KEY)).toBeUndefined();
});

test('a first port that is slow to fail does not hide the second', async () => {
  // The first attempt leaves port 3057 at 7 seconds and then finds 3050, even though another
  // attempt has begun at 4 seconds.
  gateways = { '10.0.0.5:3057': { status: 500, afterS: 7 }, '10.0.0.5:3050': { status: 200 } };
  enterAddress('10.0.0.5');
  await phone.clock.advance(8 * second);
  expect(shownUri()).toBe(typedUri(3050));
});

test('an attempt that ends late puts no page over the form', async () => {
  gateways['192.168.1.7:8080'] = { status: 200 };
  announce(pump);
  await phone.clock.advance(3 * second);
  gateways['192.168.1.7:8080'] = { status: 200, afterS: 10 };
  // The attempt made at 4 seconds would get its answer at 14. The form opens at 5, so that answer
  // belongs to an earlier situation and is dropped.
  await phone.clock.advance(2 * second);
  search.handleShowEnteringAddress();
  search.handleEnteredAddressChange('10.0.0');
  await phone.clock.advance(20 * second);
  expect(search.getState()).toMatchObject({ displayedUri: null, enteredAddressInProgress: '10.0.0' });
});

test('an attempt that ends late leaves the page in use alone', async () => {
  enterAddress('10.0.0.5');
  gateways['10.0.0.5:3057'] = { status: 500, afterS: 9 };
  await phone.clock.advance(5 * second);
  gateways['10.0.0.5:3057'] = { status: 200 };
  // The attempt from 4 seconds is still waiting and ends at 13, while the one at 8 seconds opens
  // the page. When the former ends, it must not go on to port 3050.
  await phone.clock.advance(4 * second);
  expect(shownUri()).toBe(typedUri(3057));
  const triedBefore = triedUris().length;
  await phone.clock.advance(20 * second);
  expect(shownUri()).toBe(typedUri(3057));
  // The attempt under way goes no further, and no other begins.
  expect(triedUris()).toHaveLength(triedBefore);
});

test('a page that fails to load leads back to the search', async () => {
  gateways['10.0.0.5:3057'] = { status: 200 };
  enterAddress('10.0.0.5');
  await phone.clock.advance(0);
  search.handleWebviewError();
  expect(shownUri()).toBeNull();
  // Clearing the displayed address restarts the interval, so the next attempt comes a full 4
  // seconds after the failure.
  await phone.clock.advance(4 * second);
  expect(shownUri()).toBe(typedUri(3057));
});
