/*
 * Reads the border preview out of the store. The state selector feeds the region selector, and the
 * later ones combine that region with the driver's setting for Canadian hours, giving false or
 * null where it is off. The plain region selector leaves the setting out, so it still gives the
 * earlier choice.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { BorderCheckRegionInfo, BorderCheckRegionNone } from '#driver/hos/border_check/border_check_constants.ts';
import { selectDriverHosSettingsCanadaHosEnabled } from '#driver/hos_state/driver_hos_settings_selectors.ts';

export const selectDriverBorderCheckState = createSelector(
  'selectDriverBorderCheckState',
  selectState,
  ({ driverBorderCheck }) => driverBorderCheck,
);

export const selectDriverBorderCheckRegion = createSelector(
  'selectDriverBorderCheckRegion',
  selectDriverBorderCheckState,
  ({ region }) => region,
);

// Where Canadian hours are switched off, the chosen region stays, but counts for nothing.

export const selectDriverBorderCheckEnabled = createSelector(
  'selectDriverBorderCheckEnabled',
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverBorderCheckRegion,
  (isCanadaHosEnabled, region) => isCanadaHosEnabled && region !== BorderCheckRegionNone,
);

/**
 * Null has two causes here: Canadian hours are off, or the map has no entry for the region, where
 * the lookup gives undefined and the fallback turns it into null.
 */
export const selectDriverBorderCheckRegionTranslatorKey = createSelector(
  'selectDriverBorderCheckRegionTranslatorKey',
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverBorderCheckRegion,
  (isCanadaHosEnabled, region) =>
    isCanadaHosEnabled ? (BorderCheckRegionInfo.borderCheckRegionTranslatorKeyMap[region] ?? null) : null,
);

/** Where the preview places the driver. */
export const selectDriverBorderCheckRegionDetails = createSelector(
  'selectDriverBorderCheckRegionDetails',
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverBorderCheckRegion,
  (isCanadaHosEnabled, region) =>
    isCanadaHosEnabled ? (BorderCheckRegionInfo.borderRegionDetailsMap[region] ?? null) : null,
);
