import type { HosRuleset, OperatingZoneChangedPromptEvent } from '#driver/hos_state/driver_hos_eld_types.ts';

export type OperatingZonePromptShown = Omit<
  OperatingZoneChangedPromptEvent,
  'orgId' | 'promptConfirmedAtMs' | 'driverAction'
>;

export interface OperatingZonePromptAnswer {
  readonly driverId: number;
  readonly operatingZoneChangedAtMs: number;
  readonly promptConfirmedAtMs: number;
  readonly acceptedOperatingZoneChange: boolean;
}

/** A crossing, as the first log behind the line tells of it. */
export interface OperatingZoneChangedEvent {
  readonly driverId: number | undefined;
  readonly vehicleId: number | undefined;
  readonly operatingZoneChangedAtMs: number;
  readonly newGeoState: string;
  readonly newGeoStateLat: number | undefined;
  readonly newGeoStateLng: number | undefined;
  readonly newDriverRuleset: HosRuleset | undefined;
  readonly oldGeoState: string;
  readonly oldDriverRuleset: HosRuleset | undefined;
}
