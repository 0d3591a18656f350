export interface DriverUnassignedSegmentsListenerState {
  /** The vehicle of whose unassigned driving the driver was last told. */
  readonly alertVehicleId?: number | undefined;
}

export const initialDriverUnassignedSegmentsListenerState: DriverUnassignedSegmentsListenerState = {};
export const mockDriverUnassignedSegmentsListenerState: DriverUnassignedSegmentsListenerState = {};
