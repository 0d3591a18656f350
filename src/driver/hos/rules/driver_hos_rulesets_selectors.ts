/*
 * Takes the viewed driver's rulesets from the state, drops the deleted ones and arranges the rest
 * by jurisdiction. Each selector feeds the next, so a ruleset that is withdrawn disappears from
 * the map and from the Canadian cycle number as well.
 */
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { getRulesetsByJurisdiction } from '#driver/hos/rules/rulesets_by_jurisdiction.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverHasCanadaHOSHistoricRulesetsEnabled } from '#frame/feature_flags/driver_features_selectors.ts';
import { CanadaCycleOne, RULESET_CYCLE_TO_CANADA_CYCLE_NUM } from '#hos_rules/cycle_constants.ts';
import { CanadaSouth } from '#hos_rules/jurisdiction_constants.ts';

/**
 * The feature chooses the list outright: when it is on and there is no history, the result is
 * empty and the current rulesets do not fill in.
 */
export const selectDriverHosRulesets = createSelector(
  'selectDriverHosRulesets',
  selectDriverHosLogsStateForViewingDriver,
  selectDriverHasCanadaHOSHistoricRulesetsEnabled,
  (driverState, hasHistoricRulesets): readonly HosRuleset[] =>
    (hasHistoricRulesets ? driverState?.historicalRulesets : driverState?.rulesets) ?? EMPTY_ARRAY,
);

/**
 * A ruleset without the deleted field counts as active.
 */
export const selectDriverHosActiveRulesets = createSelector(
  'selectDriverHosActiveRulesets',
  selectDriverHosRulesets,
  (rulesets) => rulesets.filter(({ deleted }) => !deleted),
);

/**
 * Holds one ruleset per jurisdiction, with those bound to no place under default.
 */
export const selectDriverBoundingStateSettingsMap = createSelector(
  'selectDriverBoundingStateSettingsMap',
  selectDriverHosActiveRulesets,
  getRulesetsByJurisdiction,
);

/** The cycle that a driver has in the south of Canada holds for him as "the" Canadian cycle. */
export const selectDriverCurrentCanadaCycleNumber = createSelector(
  'selectDriverCurrentCanadaCycleNumber',
  selectDriverBoundingStateSettingsMap,
  (rulesets) => RULESET_CYCLE_TO_CANADA_CYCLE_NUM[rulesets[CanadaSouth]?.cycle ?? 0] ?? CanadaCycleOne,
);
