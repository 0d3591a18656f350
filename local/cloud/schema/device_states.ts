/*
 * Answers what a device is and what it is doing: its kind, movement, engine states, cable power,
 * driver and coupled units. The answers are derived on request from the position reports and from
 * the crews at the current time. Some fields throw when the asker may not read the device, while
 * others answer null or leave the device out.
 */
import { ENGINE_STATE_IDLE, ENGINE_STATE_OFF, ENGINE_STATE_ON } from '#fleet/map/replay/engine_state_constants.ts';
import { worldNowMs } from '../../world_clock.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { trackedTrailersOf } from '../demo/vehicles.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { askedRange } from '../map/asked_ranges.ts';
import { driverOf, tractorOf, trailersPulledBy } from '../map/crews.ts';
import { watchedNowMs } from '../map/position_notices.ts';
import type { EngineChange } from '../map/reports.ts';
import { engineChangesOf, lastReportOf } from '../map/reports.ts';
import { assertMayForDevice, mayForDevice } from '../rights.ts';

const engineStateValues = { off: ENGINE_STATE_OFF, on: ENGINE_STATE_ON, idle: ENGINE_STATE_IDLE } as const;

/**
 * Missing devices and those the asker may not read are both dropped without a word, so one hidden
 * trailer does not fail the whole list.
 */
function asAssociated(devices: readonly (Vehicle | undefined)[], asker: Asker) {
  return devices.flatMap((device) => (device && mayForDevice('readDevices', device, asker) ? [{ device }] : []));
}

export const resolvers = {
  Device: {
    isAsset: ({ kind }: Vehicle) => kind !== 'vehicle',
    isUnpoweredAsset: ({ kind }: Vehicle) => kind === 'unpowered',
    supportsTrips: ({ kind }: Vehicle) => kind === 'vehicle' || kind === 'trailer',
    // A missing report and a speed of 0 both count as standing still.
    isMoving: (device: Vehicle) => Boolean(lastReportOf(device, watchedNowMs())?.speedMph),
    engineState(device: Vehicle, { duration, endMs }: { duration: number; endMs?: number | null }, asker: Asker) {
      assertMayForDevice('readDevices', device, asker);
      const range = askedRange(duration, endMs);
      // Only vehicles have engine changes to show. Other kinds get an empty list, but still only
      // after the rights check above.
      return device.kind === 'vehicle' ? engineChangesOf(device, range.startMs, range.endMs) : [];
    },
    deviceCable(device: Vehicle) {
      if (device.kind === 'vehicle' || device.kind === 'unpowered') return null;
      // The cable's power is told from the engine flag of the last report, and counts as off when
      // there is no report.
      return { powerStatusEvents: [{ isOn: lastReportOf(device, watchedNowMs())?.isEngineOn ?? false }] };
    },
    currentDriver: (device: Vehicle, _: unknown, asker: Asker) =>
      mayForDevice('readDevices', device, asker) ? driverOf(device, worldNowMs()) : null,
    trailers: (device: Vehicle) => trailersPulledBy(device, worldNowMs()),
    associatedTrailers: (device: Vehicle, _: unknown, asker: Asker) => ({
      trailers: asAssociated(trackedTrailersOf(device), asker),
    }),
    associatedTractors: (device: Vehicle, _: unknown, asker: Asker) => ({
      tractors: asAssociated([tractorOf(device)], asker),
    }),
  },
  EngineStateSample: { value: ({ activity }: EngineChange) => engineStateValues[activity] },
} satisfies Resolvers;
