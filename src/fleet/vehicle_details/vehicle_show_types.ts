/** What the header and the body of a vehicle's sheet read of it. */

export interface NamedDevice {
  readonly device: { readonly id: number; readonly name: string };
}

export interface ShownLocation {
  /** The parts of the address are separated by ", ". */
  readonly formatted?: string | null | undefined;
  readonly time?: number | null | undefined;
  /** A place that the office has named. */
  readonly address?: { readonly name?: string | null; readonly address?: string | null } | null | undefined;
}

export interface ShownDriver {
  readonly id?: number;
  readonly name: string;
  readonly phone?: string | null;
  readonly eldExempt?: boolean;
  readonly hosLogsSummary?: { readonly driverIsOffDuty: boolean; readonly currentDutyStatusCode: number | null } | null;
}

export interface ShownDevice {
  readonly id: number;
  readonly name: string;
  readonly isAsset: boolean;
  readonly supportsTrips?: boolean;
  readonly viewerCanDeviceWrite?: boolean;
  readonly cameraProduct?: { readonly id: number } | null;
  readonly lastDashcamEvent?: { readonly forwardStillUrl: string; readonly triggerTime: number } | null;
  readonly currLocation?: (ShownLocation & { readonly latitude: number; readonly longitude: number }) | undefined;
  readonly currentDriver?: ShownDriver | null;
  readonly associatedTrailers?: { readonly trailers: readonly NamedDevice[] } | null;
  readonly associatedTractors?: { readonly tractors: readonly NamedDevice[] } | null;
}
