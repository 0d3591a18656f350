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

/** A driver's trip is identified by its end. */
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

export interface TripsOfDay {
  /** The day's first millisecond. */
  readonly title: string;
  readonly data: readonly TripPurposeAssignment[];
}
