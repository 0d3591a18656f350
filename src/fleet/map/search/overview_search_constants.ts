/*
 * Defines the sort orders and filters of the overview, their names at the backend and the guards
 * that tell the two kinds of filter apart. Both kinds share one set in the state, so the guards
 * are what splits it again.
 */
import { isOneOf } from '#frame/persistence/restored_values.ts';

/**
 * The value and the type share a name, so one import serves for both. The texts are persisted:
 * after a renaming, a stored choice would no longer be recognised.
 */
export const FleetOverviewSortStrategy = { Activity: 'activity', Alphabetically: 'alphabetically' } as const;
export type FleetOverviewSortStrategy = (typeof FleetOverviewSortStrategy)[keyof typeof FleetOverviewSortStrategy];

export const FleetOverviewFilterVehicleType = {
  Vehicle: 'filter_vehicle_types_vehicle',
  Asset: 'filter_vehicle_types_trailer',
} as const;
export type FleetOverviewFilterVehicleType =
  (typeof FleetOverviewFilterVehicleType)[keyof typeof FleetOverviewFilterVehicleType];

export const FleetOverviewFilterVehicleStatus = {
  Driving: 'filter_vehicle_status_driving',
  Idling: 'filter_vehicle_status_idling',
  Offline: 'filter_vehicle_status_offline',
} as const;
export type FleetOverviewFilterVehicleStatus =
  (typeof FleetOverviewFilterVehicleStatus)[keyof typeof FleetOverviewFilterVehicleStatus];

export type FleetOverviewFilter = FleetOverviewFilterVehicleType | FleetOverviewFilterVehicleStatus;

/** What each filter is called at the backend. */
export const engineStateOfStatusFilter = {
  [FleetOverviewFilterVehicleStatus.Driving]: 'on',
  [FleetOverviewFilterVehicleStatus.Idling]: 'idle',
  [FleetOverviewFilterVehicleStatus.Offline]: 'off',
} as const satisfies Record<FleetOverviewFilterVehicleStatus, string>;

/**
 * One filter can stand for several features: Asset alone asks for three. The satisfies clause
 * makes a new vehicle type without an entry fail to compile.
 */
export const featuresOfTypeFilter = {
  [FleetOverviewFilterVehicleType.Vehicle]: ['vehicle'],
  [FleetOverviewFilterVehicleType.Asset]: ['trailer', 'unpowered_tracking', 'equipment'],
} as const satisfies Record<FleetOverviewFilterVehicleType, readonly string[]>;

/**
 * Built from the objects above, so a filter added there is recognised without a change here.
 */
export const isVehicleStatusFilter = isOneOf(Object.values(FleetOverviewFilterVehicleStatus));
export const isVehicleTypeFilter = isOneOf(Object.values(FleetOverviewFilterVehicleType));
