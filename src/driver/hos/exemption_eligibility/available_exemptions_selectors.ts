/** Which exemptions the rules that govern the selected day know at all. */
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { areArrayContentsShallowEqual } from '#core/values/shallow_equality.ts';
import { getAvailableExemptionTypes } from '#driver/eld_engine/eld_engine_facade.ts';
import { selectDriverHosEldCalculationsHosInputsWithMinutePrecision } from '#driver/hos/calculations/current_calculation_inputs_selectors.ts';
import {
  ExemptionTypeAdverseWeather,
  ExemptionTypeBigDay,
  ExemptionTypeCanadaAdverseDriving,
  ExemptionTypeDeferOffDuty,
  ExemptionTypeUsShortHaul,
  ExemptionTypeUtility,
} from '#hos_rules/exemption_constants.ts';

export const selectDriverHosAvailableExemptionTypes = createSelector(
  'selectDriverHosAvailableExemptionTypes',
  selectDriverHosEldCalculationsHosInputsWithMinutePrecision,
  (inputs): readonly number[] =>
    (inputs &&
      getAvailableExemptionTypes(
        inputs.logs,
        inputs.rulesets.filter(({ Deleted }) => !Deleted),
        inputs.certifications,
        inputs.exemptionClaimEvents,
        inputs.operatingZoneChanges,
        inputs.metadata,
        inputs.shiftsWithExemptionViolationMetadata,
        inputs.codriverRecords,
        inputs.chartStartMs,
      )) ??
    EMPTY_ARRAY,
  { outputsAreEqual: areArrayContentsShallowEqual },
);

function selectIsAvailable(name: string, exemptionType: number) {
  return createSelector(name, selectDriverHosAvailableExemptionTypes, (types) => types.includes(exemptionType));
}

export const selectDriverHosIsUtilityExemptionAvailable = selectIsAvailable(
  'selectDriverHosIsUtilityExemptionAvailable',
  ExemptionTypeUtility,
);
export const selectDriverHosIsBigDayExemptionAvailable = selectIsAvailable(
  'selectDriverHosIsBigDayExemptionAvailable',
  ExemptionTypeBigDay,
);
export const selectDriverHosIsAdverseWeatherExemptionAvailable = selectIsAvailable(
  'selectDriverHosIsAdverseWeatherExemptionAvailable',
  ExemptionTypeAdverseWeather,
);
export const selectDriverHosIsCanadaAdverseDrivingExemptionAvailable = selectIsAvailable(
  'selectDriverHosIsCanadaAdverseDrivingExemptionAvailable',
  ExemptionTypeCanadaAdverseDriving,
);
export const selectDriverHosIsDeferOffDutyExemptionAvailable = selectIsAvailable(
  'selectDriverHosIsDeferOffDutyExemptionAvailable',
  ExemptionTypeDeferOffDuty,
);
export const selectDriverHosIsShortHaulExemptionAvailable = selectIsAvailable(
  'selectDriverHosIsShortHaulExemptionAvailable',
  ExemptionTypeUsShortHaul,
);
