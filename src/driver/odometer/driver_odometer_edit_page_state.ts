export interface DriverOdometerEditPageState {
  /** As typed, in the organization's unit. */
  readonly odometerValue: string;
  /** The submission that waits for the backend's answer. */
  readonly submitData?: { readonly uuid: string; readonly odometerMeters: number } | undefined;
}

export const initialDriverOdometerEditPageState: DriverOdometerEditPageState = { odometerValue: '' };

export const mockDriverOdometerEditPageState: DriverOdometerEditPageState = { odometerValue: '48213' };
