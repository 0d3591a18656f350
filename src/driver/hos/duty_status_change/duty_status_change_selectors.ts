import { createSelector, selectState } from '#core/store/selectors.ts';
import { dutyStatusIdToDutyStatusEntry } from '#design_system/duty_status/duty_status_entries.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectDriverHosStatusesBarredNow } from '#driver/hos/duty_status/status_choice_selectors.ts';
import { selectDriverCurrentVehicleLocationAddress } from '#driver/hos/geo/vehicle_address_selectors.ts';
import { isYmPc } from '#driver/hos/logs/log_type.ts';
import { ELD_REMARK_MIN_LENGTH } from '#driver/hos/logs/remark_constants.ts';
import { selectDriverOrgForceManualLocationForDutyStatusChanges } from '#driver/organization/driver_organization_selectors.ts';
import {
  selectDriverHasForceManualLocationForDutyStatusChanges,
  selectDriverHasLocationEditAndPrompt,
} from '#frame/feature_flags/driver_features_selectors.ts';

export const selectDriverHosDutyStatusChangeComponentState = createSelector(
  'selectDriverHosDutyStatusChangeComponentState',
  selectState,
  (state) => state.driverHosDutyStatusChangeComponent,
);

export const selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId = createSelector(
  'selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId',
  selectDriverHosDutyStatusChangeComponentState,
  selectDriverHosCurrentDutyStatusId,
  ({ selectedDutyStatusId }, current) => selectedDutyStatusId ?? current,
);

export const selectDriverHosDutyStatusChangeComponentSelectedDutyStatusEntryLabelId = createSelector(
  'selectDriverHosDutyStatusChangeComponentSelectedDutyStatusEntryLabelId',
  selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId,
  (dutyStatus) => dutyStatusIdToDutyStatusEntry(dutyStatus)?.LabelId,
);

export const selectDriverHosDutyStatusChangeComponentIsOffDutySignOutFlow = createSelector(
  'selectDriverHosDutyStatusChangeComponentIsOffDutySignOutFlow',
  selectDriverHosDutyStatusChangeComponentState,
  ({ isOffDutySignOutFlow }) => isOffDutySignOutFlow,
);

export const selectDriverHosDutyStatusChangeComponentSavedRemark = createSelector(
  'selectDriverHosDutyStatusChangeComponentSavedRemark',
  selectDriverHosDutyStatusChangeComponentState,
  ({ savedRemark }) => savedRemark,
);

export const selectDriverHosDutyStatusChangeComponentPendingManualLocation = createSelector(
  'selectDriverHosDutyStatusChangeComponentPendingManualLocation',
  selectDriverHosDutyStatusChangeComponentState,
  ({ pendingManualLocation }) => pendingManualLocation,
);

export const selectDriverHosDutyStatusChangeComponentSavedManualLocation = createSelector(
  'selectDriverHosDutyStatusChangeComponentSavedManualLocation',
  selectDriverHosDutyStatusChangeComponentState,
  ({ savedManualLocation }) => savedManualLocation,
);

export const selectDriverHosDutyStatusChangeComponentAutomaticLocation = createSelector(
  'selectDriverHosDutyStatusChangeComponentAutomaticLocation',
  selectDriverCurrentVehicleLocationAddress,
  (address) => address?.trim() || undefined,
);

export const selectDriverHosDutyStatusChangeComponentHasAutomaticLocation = createSelector(
  'selectDriverHosDutyStatusChangeComponentHasAutomaticLocation',
  selectDriverHosDutyStatusChangeComponentAutomaticLocation,
  (location) => location !== undefined,
);

export const selectDriverHosDutyStatusChangeComponentAutomaticOrManualLocation = createSelector(
  'selectDriverHosDutyStatusChangeComponentAutomaticOrManualLocation',
  selectDriverHosDutyStatusChangeComponentAutomaticLocation,
  selectDriverHosDutyStatusChangeComponentSavedManualLocation,
  (automatic, manual) => automatic ?? manual,
);

export const selectDriverHosDutyStatusChangeComponentIsMissingRequiredLocation = createSelector(
  'selectDriverHosDutyStatusChangeComponentIsMissingRequiredLocation',
  selectDriverHasForceManualLocationForDutyStatusChanges,
  selectDriverOrgForceManualLocationForDutyStatusChanges,
  selectDriverHosDutyStatusChangeComponentAutomaticOrManualLocation,
  (hasFeature, isForcedByOrg, location) => Boolean(hasFeature && isForcedByOrg && !location),
);

export const selectDriverHosDutyStatusChangeComponentIsMissingNonRequiredLocation = createSelector(
  'selectDriverHosDutyStatusChangeComponentIsMissingNonRequiredLocation',
  selectDriverOrgForceManualLocationForDutyStatusChanges,
  selectDriverHasLocationEditAndPrompt,
  selectDriverHosDutyStatusChangeComponentAutomaticOrManualLocation,
  (isForcedByOrg, hasPrompt, location) => Boolean(!isForcedByOrg && hasPrompt && !location),
);

export const selectDriverHosDutyStatusChangeComponentRemarkRequired = createSelector(
  'selectDriverHosDutyStatusChangeComponentRemarkRequired',
  selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId,
  isYmPc,
);

export const selectDriverHosDutyStatusChangeComponentIsMissingRequiredRemark = createSelector(
  'selectDriverHosDutyStatusChangeComponentIsMissingRequiredRemark',
  selectDriverHosDutyStatusChangeComponentRemarkRequired,
  selectDriverHosDutyStatusChangeComponentSavedRemark,
  (isRequired, remark) => isRequired && !remark,
);

export const selectDriverHosDutyStatusChangeComponentRemarkIsTooShort = createSelector(
  'selectDriverHosDutyStatusChangeComponentRemarkIsTooShort',
  selectDriverHosDutyStatusChangeComponentSavedRemark,
  (remark = '') => remark.length > 0 && remark.length < ELD_REMARK_MIN_LENGTH,
);

export const selectDriverHosDutyStatusChangeComponentPassengerSelectedInvalidDutyStatus = createSelector(
  'selectDriverHosDutyStatusChangeComponentPassengerSelectedInvalidDutyStatus',
  selectDriverHosDutyStatusChangeComponentSelectedOrCurrentDutyStatusId,
  selectDriverHosStatusesBarredNow,
  (dutyStatus, barred) => dutyStatus in barred,
);
