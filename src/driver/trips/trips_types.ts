export interface TripForm {
  readonly tripPurpose: number;
  readonly businessPartner: string;
  readonly company: string;
  readonly reason: string;
  readonly comment: string;
}

export interface TripCoordinate {
  readonly latitude: number;
  readonly longitude: number;
}

interface TripEnd {
  readonly time: number;
  readonly name: string;
}

/** Among one driver's trips, its end names it. */
export interface DriverTrip {
  readonly device?: { readonly id: number; readonly name: string } | null;
  /** In metres. */
  readonly distance: number;
  readonly start: TripEnd;
  readonly end: TripEnd;
  /** In the order of travel. Only the details have them. */
  readonly locations?: readonly TripCoordinate[];
}

export interface TripPurposeAssignment {
  readonly assignment: TripForm;
  readonly trip: DriverTrip;
}

/** What somebody has entered for a trip and not saved. */
export interface TripDraft {
  readonly endMs: number;
  /** 0 for none. */
  readonly deviceId: number;
  /** Only what he has changed: he may save the rest from his other phone. */
  readonly form: Partial<TripForm>;
}

/** The trip whose page is open; empty while it loads. */
type OpenTrip =
  | { readonly backend?: undefined; readonly form?: undefined }
  | { readonly backend: TripPurposeAssignment; readonly form: TripForm };

/** Each trip opens with its draft again. Only whose trip it is can open it. */
export type TripForms = OpenTrip & { readonly drafts: readonly TripDraft[] };

export interface TripsOfDay {
  /** The day's first millisecond. */
  readonly title: string;
  readonly data: readonly TripPurposeAssignment[];
}
