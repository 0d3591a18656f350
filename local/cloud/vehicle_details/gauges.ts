/** What the gauges of a vehicle and the sensors of an asset read. All of it follows from the device's last report. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { VehicleReading } from '../../fleet/legs.ts';
import { demoTags, tagIdsOfDevice } from '../demo/tags.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { lastReportOf } from '../map/reports.ts';

/** A tank is filled up after so many metres, when a twentieth of it is left. */
const rangesMeters = { fuel: 1_400_000, exhaustFluid: 5_500_000 } as const;

export function tankLevelPercent(tank: keyof typeof rangesMeters, { odometerMeters }: VehicleReading): number {
  return 100 - (95 * (odometerMeters % rangesMeters[tank])) / rangesMeters[tank];
}

/** Undefined for a gateway without a cable to an engine, and for one that has never reported. */
export function lastEngineReportOf(device: Vehicle, nowMs: number): VehicleReading | undefined {
  return device.kind === 'vehicle' && !device.isEngineDisconnected ? lastReportOf(device, nowMs) : undefined;
}

export interface SensorWidget {
  readonly id: number;
  readonly name: string;
  readonly connected: boolean;
  readonly displayStats: readonly {
    readonly type: string;
    readonly name: string;
    readonly displayValue: string;
    /** What the office calls it; empty where it has given no name. */
    readonly channelName: string;
  }[];
}

/** Every trailer has a door sensor, a refrigerated one a thermometer too. A sensor is heard while its trailer has power. */
export function sensorsOf(device: Vehicle, nowMs: number): readonly SensorWidget[] {
  const report = device.kind === 'trailer' ? lastReportOf(device, nowMs) : undefined;
  if (!report) return [];
  const connected = device.tractorId !== undefined;
  const isUnloading = connected && report.isEngineOn && report.speedMph === 0;
  const door = { type: 'door', name: 'Door', displayValue: isUnloading ? 'Open' : 'Closed', channelName: 'Rear door' };
  // The cooling unit cycles once in some twenty minutes.
  const swing = Math.sin(Math.floor(report.atMs / MILLISECONDS_IN_MINUTE) / 3);
  const climate = [
    { type: 'temperature', name: 'Temperature', displayValue: `${(36 + swing).toFixed(1)} °F`, channelName: '' },
    { type: 'humidity', name: 'Humidity', displayValue: `${Math.round(80 - 4 * swing)} %`, channelName: '' },
  ];
  return [
    { id: 2 * device.id, name: 'Door sensor', connected, displayStats: [door] },
    ...(tagIdsOfDevice(device).includes(demoTags.refrigerated)
      ? [{ id: 2 * device.id + 1, name: 'Cargo', connected, displayStats: climate }]
      : []),
  ];
}
