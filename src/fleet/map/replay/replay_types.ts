import type { MapPoint } from '#device/maps/map_surface.ts';

/** Lists of samples are ordered by time, the oldest first. */
export interface LocationSample extends MapPoint {
  readonly time: number;
}

export interface EngineStateSample {
  readonly time: number;
  /** One of the `ENGINE_STATE_` constants. */
  readonly value: number;
}

export interface DeviceCable {
  readonly powerStatusEvents?: readonly { readonly isOn?: boolean | null }[] | null;
}

/** The recent past of a device, as the queries bring it. */
export interface DeviceHistory {
  readonly location?: readonly LocationSample[] | null | undefined;
  readonly engineState?: readonly EngineStateSample[] | null | undefined;
}

/** A trailer's; the first tractor counts. */
export interface AssociatedTractors<Tractor> {
  readonly tractors?: readonly { readonly device?: Tractor | null }[] | null;
}

/** Where a device is shown. */
export interface ReplayedLocation<Sample = LocationSample> {
  readonly currLocationIndex: number;
  readonly currLocation: Sample;
  readonly isMoving: boolean;
}

export interface ReplayedEngineState {
  readonly currEngineState: EngineStateSample | undefined;
  readonly engineIsOn: boolean;
}

/** A device without a usable position gets nothing added. */
export type WithReplayedLocation<Device extends DeviceHistory> = Device &
  Partial<ReplayedLocation<NonNullable<Device['location']>[number]>>;
