import { createSelector } from '#core/selectors.ts';
import { selectDriverHosDutyStatusFeatures } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { dutyStatusIdForDutyStatusFeatures } from '#driver/hos/duty_status/duty_status_features.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

export const selectDriverHosCurrentDutyStatusId = createSelector(
  'selectDriverHosCurrentDutyStatusId',
  selectDriverHosCurrentHosLog,
  selectDriverHosDutyStatusFeatures,
  (log, features) => dutyStatusIdForDutyStatusFeatures(log?.dutyStatus ?? OFF_DUTY_ID, features),
);
