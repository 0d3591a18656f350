/*
 * Answers the details page of a device: its papers, gauges, fault codes, camera and connection,
 * along with edits and viewer tokens. The readings are wrapped by forOffice, which checks the
 * right to read the device and supplies the current instant, so that the functions inside deal
 * only with the device and the time. latestStat builds on it for single values from the last
 * engine report.
 */
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { VehicleReading } from '../../fleet/legs.ts';
import { dashcamProductIdOf } from '../demo/dashcams.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehicles } from '../demo/vehicles.ts';
import type { VisionDevice } from '../demo/vision_devices.ts';
import { papersOf } from '../equipment/vehicle_papers.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { watchedNowMs } from '../map/position_notices.ts';
import { lastReportOf } from '../map/reports.ts';
import { assertMayForDevice, mayForDevice } from '../rights.ts';
import { lastDashcamEventOf } from '../vehicle_details/dashcam_stills.ts';
import { updateDevice } from '../vehicle_details/device_edits.ts';
import { addressOfRepairInstructions, vehicleCodesOf } from '../vehicle_details/fault_codes.ts';
import { lastEngineReportOf, sensorsOf, tankLevelPercent } from '../vehicle_details/gauges.ts';
import { createViewerToken } from '../vehicle_details/viewer_tokens.ts';

/** A parked device reports once an hour. */
const CONNECTED_MS = 2 * MILLISECONDS_IN_HOUR;

/** These fields are for the office alone. */
function forOffice<Args>(read: (device: Vehicle, nowMs: number, args: Args) => unknown) {
  // The resolver throws without the right instead of answering null, so a field wrapped here fails
  // visibly. The arguments change places: read gets the instant second and the query's arguments
  // last.
  return (device: Vehicle, args: Args, asker: Asker) => {
    assertMayForDevice('readDevices', device, asker);
    return read(device, watchedNowMs(), args);
  };
}

/** A list of one, or an empty one where the engine has said nothing within the duration. */
function latestStat(read: (report: VehicleReading) => object) {
  // The duration is in milliseconds and its edge counts: with 60000, a report exactly a minute old
  // is still given, and one a millisecond older is not.
  return forOffice((device, nowMs, { duration }: { duration: number }) => {
    const report = lastEngineReportOf(device, nowMs);
    return report && report.atMs >= nowMs - duration ? [{ valid: true, ...read(report) }] : [];
  });
}

/**
 * Only devices of kind 'vehicle' have papers to look up. For others the year, make and model are
 * left undefined.
 */
function vehicleInfoOf(device: Vehicle) {
  return device.kind === 'vehicle' ? papersOf(device).vehicleInfo : undefined;
}

const mayWrite = (device: Vehicle, _: unknown, asker: Asker) => mayForDevice('writeDevices', device, asker);

/**
 * A device that has never reported is treated as if it had done so at 0, which is far too long
 * ago. A report 119 minutes old counts as connected, one exactly two hours old no longer does.
 */
const hasReported = forOffice((device, nowMs) => (lastReportOf(device, nowMs)?.atMs ?? 0) > nowMs - CONNECTED_MS);

export const resolvers = {
  Device: {
    viewerCanDeviceWrite: mayWrite,
    viewerCanWrite: mayWrite,
    vehicleYear: (device: Vehicle) => vehicleInfoOf(device)?.year,
    vehicleMake: (device: Vehicle) => vehicleInfoOf(device)?.make,
    vehicleModel: (device: Vehicle) => vehicleInfoOf(device)?.model,
    cameraProduct: (device: Vehicle) => ({ id: dashcamProductIdOf(device) }),
    // Pictures need the right to read video, and a missing right gives null here instead of the
    // error that the office fields throw.
    lastDashcamEvent: (device: Vehicle, _: unknown, asker: Asker) =>
      mayForDevice('readVideo', device, asker) ? lastDashcamEventOf(device, watchedNowMs()) : null,
    // A device with a connection flag of its own is believed. The rest are judged by their last
    // report, through hasReported and its check of rights.
    showConnected: (device: Vehicle | VisionDevice, _: unknown, asker: Asker) =>
      'isConnected' in device ? device.isConnected : hasReported(device, _, asker),
    engineGauges: forOffice((device, nowMs) => {
      // Without an engine report there are no gauges at all, rather than a fuel level of 0, which
      // would read as an empty tank.
      const report = lastEngineReportOf(device, nowMs);
      return report && { fuelLevelPercent: tankLevelPercent('fuel', report) };
    }),
    vehicleCodes: forOffice((device, nowMs) => lastEngineReportOf(device, nowMs) && vehicleCodesOf(device)),
    driverSeatbelt: latestStat(({ speedMph }) => ({ value: speedMph > 0 })),
    defLevelMillipercent: latestStat((report) => ({
      intValue: Math.round(1000 * tankLevelPercent('exhaustFluid', report)),
    })),
    widgets: forOffice(sensorsOf),
  },
  EngineStateSample: { valid: () => true },
  J1939TroubleCode: { volvoRepairInstructionsUrl: addressOfRepairInstructions },
  Mutation: {
    updateDevice: (_: unknown, { deviceId, config }: ArgsOf<'BrixFleetUpdateDevice'>, asker: Asker) =>
      updateDevice(vehicles.get(deviceId), config, asker),
    createFleetViewerTokenV2: (_: unknown, request: ArgsOf<'BrixFleetCreateFleetViewerToken'>, asker: Asker) =>
      createViewerToken(request, asker),
  },
} satisfies Resolvers;
