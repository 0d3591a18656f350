import { createSelector } from '#core/store/selectors.ts';
import { selectDriverUseWebviewHosCalculations } from '#frame/feature_flags/driver_features_selectors.ts';
import {
  selectDriverWebviewHosCalcsHasBooted,
  selectDriverWebviewHosCalcsHasThrown,
} from '#frame/toggles/toggles_selectors.ts';

/** Whether the hidden page does the hours calculations. */
export const selectDriverWebviewIsActive = createSelector(
  'selectDriverWebviewIsActive',
  selectDriverUseWebviewHosCalculations,
  selectDriverWebviewHosCalcsHasBooted,
  selectDriverWebviewHosCalcsHasThrown,
  (isUsed, hasBooted, hasThrown) => isUsed && hasBooted && !hasThrown,
);
