import type { RulesetsByJurisdiction } from '#driver/hos/geo/current_place.ts';
import {
  isDefaultPerDriverRuleset,
  isShortHaulRuleset,
  rulesetIsDefaultForGroup,
} from '#driver/hos/rules/ruleset_settings.ts';
import type { HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';

/**
 * Which ruleset counts where. The default is the group's, or the driver's own; a driver on short haul has that
 * ruleset with the cycle and the restart of the default. Of several that fit, the last one counts.
 */
export function getRulesetsByJurisdiction(
  rulesets: readonly HosRuleset[],
): RulesetsByJurisdiction<HosRuleset | undefined> {
  const shortHaul = rulesets.findLast(isShortHaulRuleset);
  const ofDriver = rulesets.findLast((ruleset) => !isShortHaulRuleset(ruleset) && isDefaultPerDriverRuleset(ruleset));
  const base = ofDriver ?? rulesets.findLast(rulesetIsDefaultForGroup);
  const bounded = rulesets.filter(({ boundingUsState }) => boundingUsState);
  return {
    ...Object.fromEntries(bounded.map((ruleset) => [ruleset.boundingUsState, ruleset])),
    default: shortHaul && base ? { ...shortHaul, cycle: base.cycle, restart: base.restart } : (shortHaul ?? base),
  };
}
