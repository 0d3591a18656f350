/** The remark that the driver is adding to a day. */

import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { getSuggestedRemarks } from '#driver/hos/duty_status/suggested_remark_constants.ts';
import {
  selectDriverHosFeatureHasOstrelCustomDutyStatusRemarks,
  selectDriverHosFeatureHasQuimblyCustomDutyStatusRemarks,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { selectField } from '#frame/forms/forms_selectors.ts';
import { translate } from '#localization/translate.ts';

export const selectDriverHosAddRemarkPageRemark = selectField(
  'selectDriverHosAddRemarkPageRemark',
  'driverAddRemark.remark',
  cleanFormValue,
);
export const selectDriverHosAddRemarkPageTimeMs = selectField(
  'selectDriverHosAddRemarkPageTimeMs',
  'driverAddRemark.timeMs',
  cleanFormValue,
);

export const selectDriverHosSuggestedRemarks = createSelector(
  'selectDriverHosSuggestedRemarks',
  selectDriverLanguage,
  selectDriverHosFeatureHasOstrelCustomDutyStatusRemarks,
  selectDriverHosFeatureHasQuimblyCustomDutyStatusRemarks,
  (language, hasOstrelRemarks, hasQuimblyRemarks): readonly string[] =>
    getSuggestedRemarks(hasOstrelRemarks, hasQuimblyRemarks).map(({ translationKey, remark }) =>
      translationKey ? translate(language, translationKey) : remark,
    ),
);
