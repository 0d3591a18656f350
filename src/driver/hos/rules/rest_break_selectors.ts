/*
 * Takes the rest-break settings of the active ruleset and switches them off on a short-haul day.
 */
import { createSelector } from '#core/store/selectors.ts';
import { selectDriverHosHasShortHaulActiveToday } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosActiveRuleset } from '#driver/hos/rules/active_ruleset_selectors.ts';
import { getRestbreakSettings } from '#driver/hos/rules/ruleset_settings.ts';
import { RESTBREAK_MODIFIERS } from '#hos_rules/rest_break_constants.ts';

/** Short haul frees a driver of the break for the day, unless he hauls explosives. */
export const selectDriverHosActiveRulesetBreakSettings = createSelector(
  'selectDriverHosActiveRulesetBreakSettings',
  selectDriverHosActiveRuleset,
  selectDriverHosHasShortHaulActiveToday,
  (ruleset, isShortHaulToday): ReturnType<typeof getRestbreakSettings> | undefined => {
    if (!ruleset) return undefined;
    // The explosives exemption is read from the modifiers alone, whatever the restbreak code says.
    const isWaived = isShortHaulToday && !ruleset.restbreakModifiers.includes(RESTBREAK_MODIFIERS.HAZMAT);
    // The override has to come after the spread, or the ruleset's own enabled would win. When
    // nothing is waived, spreading false adds no field.
    return { ...getRestbreakSettings(ruleset), ...(isWaived && { enabled: false }) };
  },
);

/**
 * A missing ruleset counts as no break required.
 */
export const selectDriverHosRestbreakEnabled = createSelector(
  'selectDriverHosRestbreakEnabled',
  selectDriverHosActiveRulesetBreakSettings,
  (settings) => settings?.enabled === true,
);
