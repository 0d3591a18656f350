import type { DvirTrailerResult, DvirVehicleResult } from '#driver/dvirs/model/dvir_report_types.ts';

/** The latest downloads, with the reports that wait for their upload laid over them. */
export interface DvirLists {
  /** Of the vehicle that the driver was in at the last download; a waiting report may be of another. */
  readonly device: DvirVehicleResult | null;
  readonly organization: { readonly id: number; readonly trailers: readonly DvirTrailerResult[] } | null;
}

/** Null: nothing has been downloaded or signed yet. */
export type DriverDvirsState = DvirLists | null;

export const initialDriverDvirsState: DriverDvirsState = null;
export const mockDriverDvirsState: DriverDvirsState = null;
