import { mockDriverTrip, mockTripForm } from '#driver/trips/trip_samples.ts';
import type { TripForm, TripPurposeAssignment } from '#driver/trips/trips_types.ts';

export interface DriverTripsListState {
  /** The driver whose trips they are. */
  readonly driverId?: number | undefined;
  /** Absent until the first download. */
  readonly tripPurposeAssignments?: readonly TripPurposeAssignment[] | undefined;
}

/** The trip whose page is open; empty while it loads. */
export type DriverTripsState =
  | { readonly backend?: undefined; readonly form?: undefined }
  | { readonly backend: TripPurposeAssignment; readonly form: TripForm };

export interface DriverTripsExportPageState {
  /** The driver for whom the page was opened. */
  readonly driverId?: number | undefined;
  readonly email: string;
  readonly rememberEmail: boolean;
  /** By driver. They outlive a sign-out and a restart. */
  readonly rememberedEmails: Readonly<Record<string, string>>;
  readonly startDateMs?: number | undefined;
  readonly endDateMs?: number | undefined;
  /** The address of each report that waits for its answer, by the request's uuid. */
  readonly recipientsUnderWay: Readonly<Record<string, string>>;
}

export const initialDriverTripsListState: DriverTripsListState = {};
export const initialDriverTripsState: DriverTripsState = {};
export const initialDriverTripsExportPageState: DriverTripsExportPageState = {
  email: '',
  rememberEmail: false,
  rememberedEmails: {},
  recipientsUnderWay: {},
};

export const mockDriverTripsState = {
  form: mockTripForm,
  backend: { assignment: mockTripForm, trip: mockDriverTrip },
} satisfies DriverTripsState;

export const mockDriverTripsExportPageState: DriverTripsExportPageState = {
  ...initialDriverTripsExportPageState,
  email: 'office@rhine.example',
};
