/*
 * Ties each exemption type to the translation keys for its name, its description and its remark,
 * and describes what the page of a selected exemption shows on top of them. Only keys are kept
 * here, so the language is chosen where the text is drawn. The map is looked up by number, and a
 * type without an entry gives undefined, which callers have to handle.
 */
import {
  ExemptionTypeAdverseWeather,
  ExemptionTypeBigDay,
  ExemptionTypeCanadaAdverseDriving,
  ExemptionTypeDeferOffDuty,
  ExemptionTypeUsShortHaul,
  ExemptionTypeUtility,
} from '#hos_rules/exemption_constants.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

/**
 * Typed as TranslationKey, so a key that the English texts lack fails the type check.
 */
interface ExemptionTextKeys {
  readonly nameKey: TranslationKey;
  readonly descriptionKey: TranslationKey;
  readonly defaultRemarkKey: TranslationKey;
  readonly defaultRemarkPlaceholderKey: TranslationKey;
}

/** What the page of an exemption shows. The variables fill `{shortHaulTypeLabel}` in the name and in the remark. */
export interface SelectedExemptionInfo extends ExemptionTextKeys {
  readonly nameVariable: string | undefined;
  readonly defaultRemarkVariable: string | undefined;
  /**
   * Can be undefined although hasClaimed is true: a claim may stand on the chart alone, with no
   * event that has a time.
   */
  readonly claimedForMs: number | undefined;
  readonly hasClaimed: boolean;
}

/**
 * Shared by the types that do not concern adverse driving.
 */
const OPTIONAL_REMARK = 'hos-label-capitalAdditionalRemarksOptional';
const ROAD_CONDITION = 'hos-exemption-adverseDrivingDefaultPlaceholder';

/**
 * The short haul entry uses one key for both its name and its default remark, so both need the
 * variable with the type's label.
 */
export const exemptionTextKeys: ReadonlyMap<number, ExemptionTextKeys> = new Map<number, ExemptionTextKeys>([
  [
    ExemptionTypeBigDay,
    {
      nameKey: 'hos-label-shortHaul-2',
      descriptionKey: 'hos-exemption-shortHaulDescription-2',
      defaultRemarkKey: 'hos-exemption-shortHaulDefaultRemark-2',
      defaultRemarkPlaceholderKey: OPTIONAL_REMARK,
    },
  ],
  [
    ExemptionTypeAdverseWeather,
    {
      nameKey: 'hos-label-adverseDriving-2',
      descriptionKey: 'hos-exemption-adverseWeatherDescription',
      defaultRemarkKey: 'hos-exemption-adverseDrivingDefaultRemark-2',
      defaultRemarkPlaceholderKey: ROAD_CONDITION,
    },
  ],
  [
    ExemptionTypeDeferOffDuty,
    {
      nameKey: 'hos-label-deferOffDuty',
      descriptionKey: 'hos-exemption-deferOffDutyDescription2',
      defaultRemarkKey: 'hos-exemption-deferOffDutyDefaultRemark',
      defaultRemarkPlaceholderKey: OPTIONAL_REMARK,
    },
  ],
  [
    ExemptionTypeCanadaAdverseDriving,
    {
      nameKey: 'hos-label-adverseDrivingCanada',
      descriptionKey: 'hos-exemption-adverseWeatherDescription',
      defaultRemarkKey: 'hos-exemption-adverseDrivingCanadaDefaultRemark',
      defaultRemarkPlaceholderKey: ROAD_CONDITION,
    },
  ],
  [
    ExemptionTypeUtility,
    {
      nameKey: 'hos-label-utilityExemption',
      descriptionKey: 'hos-exemption-utilityExemptionDescription',
      defaultRemarkKey: 'hos-exemption-utilityExemptionDefaultRemark',
      defaultRemarkPlaceholderKey: OPTIONAL_REMARK,
    },
  ],
  [
    ExemptionTypeUsShortHaul,
    {
      nameKey: 'hos-label-usShortHaulWithType',
      descriptionKey: 'hos-exemption-usShortHaulDescription',
      defaultRemarkKey: 'hos-label-usShortHaulWithType',
      defaultRemarkPlaceholderKey: OPTIONAL_REMARK,
    },
  ],
]);
