/** What an installer asks and does while he puts a gateway or a dashcam into a vehicle. */

import { normalizeSerial } from '#fleet/installer/serials.ts';
import { captureStills } from '../../dashcam/calibration_stills.ts';
import { startRecording, stateOfDashcam, watchDashcam } from '../../dashcam/dashcam_setup.ts';
import { firmwareOf, healthOfGateway, isGatewayOnline } from '../../gateway/new_gateway.ts';
import { worldNowMs } from '../../world_clock.ts';
import { findKnownVehicle, lookUpCables } from '../demo/cable_guide.ts';
import type { Dashcam } from '../demo/dashcams.ts';
import type { Organization } from '../demo/organizations.ts';
import { organizations } from '../demo/organizations.ts';
import { orders, shippedBoxOf, TR70_PRODUCT_ID } from '../demo/shipments.ts';
import { tagIdsOfDevice } from '../demo/tags.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehicles, vehiclesOf } from '../demo/vehicles.ts';
import { amendPapers } from '../equipment/vehicle_papers.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { activateGateways } from '../installs/activations.ts';
import { watchedNowMs } from '../map/position_notices.ts';
import { Refusal } from '../records.ts';
import type { Right } from '../rights.ts';
import { assertMay, assertMayForDevice, makeRightFilter, may, mayForDevice } from '../rights.ts';
import { updateDevice } from '../vehicle_details/device_edits.ts';

/**
 * Wraps a hello in the nesting that gateways and dashcams share. A gateway adds its firmware as
 * the build, a dashcam gives none.
 */
function makeHeartbeat(deviceHello: { readonly build?: string; readonly orgId: number }) {
  return { protoValue: { hubServerDeviceHeartbeat: { connection: { deviceHello } } } };
}

/**
 * The right is judged on the device itself, so the device has to be found first. The dashcam
 * mutations get their vehicle from here, which keeps them from starting anything before the check.
 */
function getDeviceFor(right: Right, deviceId: number, asker: Asker): Vehicle {
  const device = vehicles.get(deviceId);
  assertMayForDevice(right, device, asker);
  return device;
}

function listOrders({ id }: Organization, _: unknown, asker: Asker) {
  assertMay('readOrders', id, asker);
  // The filter makes a new array, so the sort below, which works in place, does not disturb the
  // array that all() returned. The newest order comes first.
  const own = orders.all().filter(({ organizationId }) => organizationId === id);
  return {
    edges: own
      .sort((a, b) => b.createdAtMs - a.createdAtMs)
      .map((order) => ({ node: { id: order.id, createdAt: new Date(order.createdAtMs).toISOString() } })),
  };
}

function searchVehicles({ id }: Organization, { filterText }: { filterText: string }, asker: Asker) {
  // Prepared once for the asker and then tried on the tags of each match. Vehicles that he may not
  // read are left out of the hits, not refused.
  const mayRead = makeRightFilter('readDevices', id, asker);
  const wanted = filterText.trim().toUpperCase();
  // Names match on any part, without regard to case. Serials are compared with both sides
  // normalized, so a serial may be typed in another way than it is stored. An empty search text
  // matches every vehicle, because every name includes it.
  const matches = ({ name, serial }: Vehicle) =>
    name.toUpperCase().includes(wanted) || normalizeSerial(serial).includes(normalizeSerial(wanted));
  const hits = vehiclesOf(id).filter((vehicle) => matches(vehicle) && mayRead(tagIdsOfDevice(vehicle)));
  return { edges: hits.map((node) => ({ node })) };
}

export const resolvers = {
  Query: {
    cables(_: unknown, { cableRequest }: ArgsOf<'BrixFleetInstallerCableVerify'>, asker: Asker) {
      // The request names no organization, so the right to activate devices in any one of them is
      // enough.
      const isInstaller = organizations.all().some(({ id }) => may('activateDevices', id, asker));
      if (!isInstaller) throw new Refusal('Only who may activate devices looks up cables', 'unauthorized');
      return lookUpCables(cableRequest.vin, cableRequest.productId);
    },
  },
  Organization: { orders: listOrders, devicesConnection: searchVehicles },
  Device: {
    orgId: ({ organizationId }: Vehicle) => organizationId,
    // A device for which no shipped box is found gets the TR70 product id.
    productId: (device: Vehicle) => shippedBoxOf(device)?.productId ?? TR70_PRODUCT_ID,
    viewerCanDeviceHubWrite: (device: Vehicle, _: unknown, asker: Asker) => mayForDevice('checkDashcam', device, asker),
    healthStatus: (device: Vehicle) => healthOfGateway(device, watchedNowMs()),
    // A gateway that is offline gives an empty list, not its last heartbeat.
    heartbeat: (device: Vehicle) =>
      isGatewayOnline(device, watchedNowMs())
        ? [makeHeartbeat({ build: firmwareOf(device), orgId: device.organizationId })]
        : [],
    dashcamConnected(device: Vehicle, _: unknown, asker: Asker) {
      assertMayForDevice('readDevices', device, asker);
      // Undefined means that there is no connection to report. The test is for undefined itself,
      // so a time of 0 would still count.
      const timeMs = watchDashcam(device, watchedNowMs());
      return timeMs === undefined ? [] : [{ timeMs, protoValue: { dashcamConnectionState: { connectedState: true } } }];
    },
  },
  DashcamGateway: {
    heartbeat: ({ vehicle }: Dashcam) => [makeHeartbeat({ orgId: vehicle.organizationId })],
    // The state may be missing, single or a list. Wrapping it and flattening by one level turns
    // each of these into a plain list: nothing gives an empty one, and a list stays as it is.
    dashcamState: ({ vehicle }: Dashcam) => [stateOfDashcam(vehicle, watchedNowMs()) ?? []].flat(),
  },
  Mutation: {
    // GraphQL lets a caller send a single value where a list is expected. Wrapping and flattening
    // gives a list either way: A becomes [A], and [A, B] stays [A, B].
    bulkAddHardwareWithResponse: (
      _: unknown,
      { groupId, identifiers, tagIds }: ArgsOf<'BrixFleetActivateGateway'>,
      asker: Asker,
    ) => activateGateways({ groupId, identifiers: [identifiers].flat(), tagIds: [tagIds].flat() }, asker),
    setGatewayVin(_: unknown, { deviceId, vin }: ArgsOf<'BrixFleetSetGatewayVin'>, asker: Asker) {
      // Goes first and gets the asker: if it throws, the papers below stay as they were.
      updateDevice(vehicles.get(deviceId), { vin }, asker);
      const vehicleInfo = findKnownVehicle(vin)?.info;
      // A VIN that the guide does not know leaves the papers untouched, and the mutation still
      // succeeds.
      if (vehicleInfo) amendPapers(deviceId, { vehicleInfo });
      return true;
    },
    // Commands to a dashcam take their time from worldNowMs, whereas the queries above use
    // watchedNowMs.
    captureStillImageFromDevice: (_: unknown, { deviceId }: { deviceId: number }, asker: Asker) =>
      captureStills(getDeviceFor('checkDashcam', deviceId, asker), worldNowMs()),
    triggerDashcamRecording(
      _: unknown,
      { deviceId, durationMs }: ArgsOf<'BrixFleetInstallerTriggerDashcamRecording'>,
      asker: Asker,
    ) {
      startRecording(getDeviceFor('checkDashcam', deviceId, asker), durationMs, worldNowMs());
      return true;
    },
  },
} satisfies Resolvers;
