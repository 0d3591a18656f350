import type { BorderCheckRegion } from '#driver/hos/border_check/border_check_constants.ts';
import { BorderCheckRegionNone, BorderCheckRegions } from '#driver/hos/border_check/border_check_constants.ts';

export interface DriverBorderCheckState {
  /** The region whose rules the driver previews. Never stored: the preview ends with the app. */
  readonly region: BorderCheckRegion;
}

export const initialDriverBorderCheckState: DriverBorderCheckState = { region: BorderCheckRegionNone };
export const mockDriverBorderCheckState: DriverBorderCheckState = { region: BorderCheckRegions.US };
