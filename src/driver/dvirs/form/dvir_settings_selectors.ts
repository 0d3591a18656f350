/** What the organization and the law of its country ask of every report. */

import { selectDriverLocale } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import {
  selectDriverOrganizationState,
  selectDriverOrgLocaleIsGB,
} from '#driver/organization/driver_organization_selectors.ts';
import type { DriverOrganization } from '#driver/organization/driver_organization_types.ts';

/**
 * Boolean turns null, undefined and an absent organization into false, so each selector built here
 * yields a plain true or false, and a setting nobody has made counts as off.
 */
function selectRule(name: string, isOn: (org: DriverOrganization) => boolean | null | undefined) {
  return createSelector(name, selectDriverOrganizationState, (org) => Boolean(org && isOn(org)));
}

/**
 * An organization without a locale passes neither this test nor the Canadian one, and so gets the
 * rules of all other countries.
 */
const isBritish = (org: DriverOrganization) => org.locale?.id === 'gb';
const isCanadian = (org: DriverOrganization) => org.locale?.id === 'ca';

export const selectDriverDvirLicensePlateIsRequired = selectRule(
  'selectDriverDvirLicensePlateIsRequired',
  (org) => isBritish(org) || isCanadian(org),
);
export const selectDriverDvirShouldShowOrgName = selectRule(
  'selectDriverDvirShouldShowOrgName',
  (org) => isBritish(org) || isCanadian(org),
);
/**
 * Only the organization's half of the rule. The target selectors add that the form must have an
 * odometer input, so a trailer inspected by itself is not held up.
 */
export const selectDriverDvirOrgRequiresOdometer = selectRule(
  'selectDriverDvirOrgRequiresOdometer',
  (org) => isBritish(org) || isCanadian(org),
);
export const selectDriverDvirLocationIsRequired = selectRule('selectDriverDvirLocationIsRequired', isCanadian);

/** A British walkaround is always made before the trip. */
export const selectDriverDvirShouldShowPrePost = createSelector(
  'selectDriverDvirShouldShowPrePost',
  selectDriverOrgLocaleIsGB,
  (isGb) => !isGb,
);

/**
 * For a British organization the setting is ignored: its form starts as preTrip. Elsewhere a form
 * starts untyped, which validation reports as missing while this is true.
 */
export const selectDriverDvirOrgHasDvirPrePostEnforced = selectRule(
  'selectDriverDvirOrgHasDvirPrePostEnforced',
  (org) => !isBritish(org) && org.settingsProto?.dvirPreOrPostTripRequired,
);
export const selectDriverDvirOrgHasDvirDefectCommentsEnforced = selectRule(
  'selectDriverDvirOrgHasDvirDefectCommentsEnforced',
  (org) => org.settingsProto?.dvirDefectCommentsRequired,
);
/**
 * Only the first group is consulted. Without groups, or with an empty list of them, the photos are
 * optional.
 */
export const selectDriverDvirWalkaroundPhotosAreRequired = selectRule(
  'selectDriverDvirWalkaroundPhotosAreRequired',
  (org) => org.groups?.[0]?.walkaroundPhotosRequired,
);
/**
 * British organizations have the mandatory checklist whatever their settings say; the others must
 * have switched it on.
 */
export const selectDriverDvirHasMandatoryChecklist = selectRule(
  'selectDriverDvirHasMandatoryChecklist',
  (org) => isBritish(org) || org.settingsProto?.dvirSettings?.useMandatoryChecklistFlow,
);
export const selectDriverDisallowDefectResolution = selectRule(
  'selectDriverDisallowDefectResolution',
  (org) => org.settingsProto?.dvirSettings?.disallowDriverDefectResolution,
);

/** Decides between miles and kilometres. */
export const selectDriverDvirDistanceLocaleId = createSelector(
  'selectDriverDvirDistanceLocaleId',
  selectDriverLocale,
  (locale) => locale?.id ?? 'us',
);
