/*
 * Checks who may edit a vehicle, share it by a link, open a dashcam still or read fault codes, and
 * that a refused edit leaves no trace. Edits and links are made by calling their functions
 * directly with an asker, while pages and stills are fetched through an in-process cloud, as a
 * client would get them. The tests share that cloud and one truck, so the records are reset before
 * each test.
 */
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { BASE_DOMAIN } from '#connection/hosts/deployment_constants.ts';
import { documentTexts } from '#documents/documents.generated.ts';
import { worldNowMs } from '../../world_clock.ts';
import { demoDrivers } from '../demo/drivers.ts';
import { fleetCases } from '../demo/fleet_devices.ts';
import { couriers, haulage, organizations } from '../demo/organizations.ts';
import { demoTags, tagIdsOfDevice } from '../demo/tags.ts';
import { users } from '../demo/users.ts';
import { demoVehicles, devicesOf, gatewayRenamings, vehicles } from '../demo/vehicles.ts';
import { papersOf } from '../equipment/vehicle_papers.ts';
import type { Asker } from '../graphql_schema.ts';
import { prepareOperations, runOperation } from '../operations.ts';
import { resetRecords } from '../records.ts';
import { loadCloudRoutes, startCloud } from '../server.ts';
import { nobody } from '../sessions.ts';
import { lastDashcamEventOf } from './dashcam_stills.ts';
import { updateDevice } from './device_edits.ts';
import { createViewerToken } from './viewer_tokens.ts';

const cloud = startCloud(await loadCloudRoutes());
const truck = fleetCases.driving;
/**
 * The first group of the truck's own organization, which a request for a viewer token has to name.
 */
const groupId = organizations.get(haulage).groups[0]?.id ?? 0;

beforeAll(() => prepareOperations());
beforeEach(() => resetRecords());

/**
 * The @ makes the whole name before it count, not just its beginning. A name without a user, such
 * as maria, becomes a driver's session instead; that branch gives maria's driver id whatever the
 * name was.
 */
function askerOf(name: string): Asker {
  const userId = users.all().find(({ email }) => email.startsWith(`${name}@`))?.id;
  const people = userId ? { userId } : { driverIds: [demoDrivers.maria] };
  return { session: { ...nobody, id: 'session', ...people }, nowMs: worldNowMs };
}

/**
 * A path is resolved against the cloud's host, while a full address, such as that of a still,
 * keeps its own.
 */
function call(address: string) {
  const { hostname, pathname: path, searchParams: query } = new URL(address, `https://cloud.${BASE_DOMAIN}`);
  const readBody = async () => Buffer.alloc(0);
  return cloud.respond({
    method: 'GET',
    hostname,
    path,
    query,
    headers: {},
    phone: undefined,
    readBody,
    nowMs: worldNowMs,
  });
}

describe('an edit', () => {
  type Config = Parameters<typeof updateDevice>[1];
  // Looked up only when a test runs, not while the table of cases is built. If no vehicle has the
  // tag, the test fails here rather than passing on nothing.
  const inWisconsin = () =>
    devicesOf(haulage).find((device) => tagIdsOfDevice(device).includes(demoTags.milwaukee)) ?? expect.unreachable();
  // An edit can touch the vehicle, its papers and the renamings of gateways, so all three are
  // compared.
  const recordsOf = (id: number) => [vehicles.get(id), papersOf(vehicles.get(id)), gatewayRenamings.all()];

  test('changes what it names, and a repeat nothing more', () => {
    const config = { name: 'Blue', licensePlate: '', vin: 'ABCDEFGHIJKLMNOPQ', tagIds: [demoTags.longHaul] };
    const edited = updateDevice(vehicles.get(truck), config, askerOf('ines'));
    expect([edited, papersOf(edited).licensePlate]).toMatchObject([
      { name: 'Blue', vin: config.vin, tagIds: config.tagIds },
      '',
    ]);
    // Taken after the first edit: the same edit again must leave these records equal, with no
    // second renaming, for example.
    const records = recordsOf(truck);
    updateDevice(edited, config, askerOf('ines'));
    expect(recordsOf(truck)).toEqual(records);
  });

  // Each case gives the user, the vehicle, the part of the edit that is refused and a word from
  // the reason. The patterns tell the refusals apart, so a case can't pass because of some other
  // check.
  test.each<[string, string, () => number, Config, RegExp]>([
    ['by a viewer', 'vera', () => truck, {}, /right/],
    ['by a driver', 'maria', () => truck, {}, /right/],
    ['outside of one’s tags', 'milo', () => truck, {}, /right/],
    [
      'that hands a vehicle to other tags',
      'milo',
      () => inWisconsin().id,
      { tagIds: [demoTags.milwaukee, demoTags.iowa] },
      /not yours/,
    ],
    ['with another firm’s tag', 'ines', () => truck, { tagIds: [8301] }, /no tag/],
    ['with another vehicle’s VIN', 'ines', () => truck, { vin: '1KVAHHDR3RL000017' }, /Another vehicle/],
    [
      'of an odometer that the engine counts',
      'ines',
      () => demoVehicles.truck18,
      { manualOdometerMeters: 5 },
      /engine/,
    ],
  ])('%s is refused as a whole', (_, user, findId, config, reason) => {
    const id = findId();
    const before = recordsOf(id);
    // The name and the plate go along with each refused part. Were they written before the checks
    // are through, the comparison below would find them.
    expect(() => updateDevice(vehicles.get(id), { name: 'Blue', licensePlate: 'X', ...config }, askerOf(user))).toThrow(
      reason,
    );
    expect(recordsOf(id)).toEqual(before);
  });
});

describe('a shared link', () => {
  // The description carries markup, so that the page shows whether it escapes what the office
  // typed.
  const request = { groupId, vehicleId: truck, name: 'For Sam', description: '<b>Sam</b>' };

  test('shows its own vehicle under its own organization, with outside texts as text', async () => {
    const token = createViewerToken(request, askerOf('ines'));
    const page = await call(`/o/${haulage}/fleet/viewer/${token}`);
    expect(page?.body).toMatch(/Driving at \d+ mph.*Unit 101/s);
    expect(page?.body).not.toContain('<b>');
    // A real token under another organization and a made-up one under the right organization get
    // the same 404.
    const others = [await call(`/o/${couriers}/fleet/viewer/${token}`), await call(`/o/${haulage}/fleet/viewer/guess`)];
    expect(others).toMatchObject([{ status: 404 }, { status: 404 }]);
  });

  // The changes are laid over a request that is otherwise valid, so each case fails for its own
  // reason. An expiration of 1000 is one second after the epoch, long past.
  test.each<[string, string, Partial<Parameters<typeof createViewerToken>[0]>, RegExp]>([
    ['a viewer', 'vera', {}, /right/],
    ['somebody with other tags', 'milo', {}, /right/],
    ['an asset', 'ines', { vehicleId: fleetCases.looseTrailer }, /Only a vehicle/],
    ['a time that has passed', 'ines', { expirationAtMs: 1000 }, /expired/],
  ])('is refused for %s', (_, user, changes, reason) => {
    expect(() => createViewerToken({ ...request, ...changes }, askerOf(user))).toThrow(reason);
  });
});

test('a still’s address opens that still and no other', async () => {
  const { forwardStillUrl = '' } = lastDashcamEventOf(vehicles.get(truck), worldNowMs()) ?? {};
  // The unit's name comes from the caption, which shows that the picture is of this truck.
  expect((await call(forwardStillUrl))?.body).toMatch(/^<svg.*Unit 101/s);
  // Only the lens in the address is changed, and that alone must make the cloud refuse it.
  expect(await call(forwardStillUrl.replace('forward', 'driver'))).toMatchObject({ status: 403 });
});

test('an engine’s faults are not for the drivers', async () => {
  const operation = { query: documentTexts.BrixFleetVehicleShowFaultCodes, variables: { deviceId: truck } };
  await expect(runOperation(operation, askerOf('maria'))).rejects.toThrow(/right/);
});
