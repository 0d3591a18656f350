import type { VariablesOf } from '#documents/operations.ts';

export interface OpenTrailerAssignment {
  readonly driverId: number;
  readonly isPassenger: boolean;
  readonly sessionUuid: string;
}

export interface DriverTrailer {
  readonly id: number;
  /** As the daily log names it. */
  readonly name: string;
  readonly licensePlate: string;
  readonly deleted: boolean;
  /** Only such trailers are listed in the picker. */
  readonly dvirAllowed: boolean;
  readonly dvirTemplateUuid: string;
  /** A mere name in the backend, without a device of its own. */
  readonly fallbackSoftTrailer: boolean;
  readonly openTrailerAssignments: readonly OpenTrailerAssignment[];
}

export interface TrailerResultMetadata {
  /** The driver is signed into it: the backend says so, or a change that is on its way there. */
  readonly isCurrentlySelected: boolean;
  /** The phone's own: the driver has toggled it in the picker, and not yet committed. */
  readonly isPendingToggle: boolean;
  readonly isSearchResult: boolean;
  readonly isRouteAssigned: boolean;
}

export interface DriverTrailerResult {
  readonly resultMetadata: TrailerResultMetadata;
  readonly trailer: DriverTrailer;
}

export type TrailerListSectionTitle =
  | 'routeAssignedTrailers'
  | 'driverTrailers'
  | 'loadingTrailers'
  | 'searchingTrailers'
  | 'addTrailer'
  | 'noneSelected'
  | 'trySearching';

export interface TrailerListSection {
  readonly title: TrailerListSectionTitle;
  readonly data: readonly DriverTrailerResult[];
}

export type TrailerSyncVariables = VariablesOf<'BrixDriverSyncTrailerSelections'>;
export type CreateTrailerVariables = VariablesOf<'BrixDriverCreateTrailer'>;

/** A committed selection: what the phone shows from now on, and what tells the backend of it. */
export interface TrailerSync {
  readonly visuallySelectedTrailerIds: readonly number[];
  readonly variables: TrailerSyncVariables;
  /** The trailers that the driver has taken with this selection. He was signed into the others before. */
  readonly pickedTrailerIds?: readonly number[];
}
