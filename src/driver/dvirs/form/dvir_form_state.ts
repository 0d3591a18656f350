import { now } from '#core/time/synced_clock.ts';
import type { VehicleSafety } from '#driver/dvirs/model/dvir_constants.ts';
import {
  DvirInspectionType,
  defaultDvirVehicleWalkaroundSlots,
  driverDvirLoadMoreIncrement,
} from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirFormDefects, DvirTarget, DvirWalkaroundSlot } from '#driver/dvirs/model/dvir_form_types.ts';

/** The one report that is being filled in. It doesn't outlive a restart. */
export interface DvirFormState {
  readonly target?: DvirTarget | undefined;
  readonly inspectionType: DvirInspectionType;
  readonly walkaroundPhotos: readonly DvirWalkaroundSlot[];
  readonly vehicleDefects: DvirFormDefects;
  readonly trailerDefects: DvirFormDefects;
  /** Sent as the report's `createdAtMs`, by which it is known until the backend has given it an id. */
  readonly startFormTime: number;
  readonly resolvedPreviousDefectIds: ReadonlySet<number>;
  /** The file of each earlier defect's first photo, by the defect's id. */
  readonly previousDefectPhotos: Readonly<Record<number, string>>;
  /** How many earlier reports of each target the list asks for. */
  readonly desiredPrevDvirCount: number;
  /** A longer list was asked for, and has not arrived. */
  readonly loadingNewQuery: boolean;
  readonly vin?: string | undefined;
  readonly licensePlate?: string | undefined;
  readonly location?: string | undefined;
  /** Of a trailer that is inspected together with the vehicle. */
  readonly trailerName?: string | undefined;
  readonly odometerMeters?: number | undefined;
  readonly vehicleSafety?: VehicleSafety | undefined;
}

export const initialDvirFormState: DvirFormState = {
  inspectionType: DvirInspectionType.untyped,
  walkaroundPhotos: defaultDvirVehicleWalkaroundSlots,
  vehicleDefects: {},
  trailerDefects: {},
  startFormTime: now(),
  resolvedPreviousDefectIds: new Set(),
  previousDefectPhotos: {},
  desiredPrevDvirCount: driverDvirLoadMoreIncrement,
  loadingNewQuery: false,
};

export const mockDvirFormState: DvirFormState = { ...initialDvirFormState, inspectionType: DvirInspectionType.preTrip };
