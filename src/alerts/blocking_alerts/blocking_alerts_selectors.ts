import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { BlockingAlert } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import type { RootState } from '#app/root_state.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { selectDriverHosDotInspectionIsLocked } from '#driver/roadside_inspection/lock/lock_screen_selectors.ts';
import { selectDriverCurrentRoute } from '#driver/routes/driver_route_selectors.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import type { TranslatableText } from '#localization/translate.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

export const selectGlobalBlockingAlertAlertsQueue = createSelector(
  'selectGlobalBlockingAlertAlertsQueue',
  selectState,
  ({ globalBlockingAlertManager }) => globalBlockingAlertManager.alertsQueue,
);

/**
 * The question about a driver's zone comes up by itself where a device's mark tells of a border that he drives over. It waits
 * until he stands, and nobody else can close it meanwhile.
 */
const selectIsWaitingForItsDriver = createSelector(
  'selectGlobalBlockingAlertIsWaitingForItsDriver',
  selectDriverCurrentDriverId,
  (state: RootState) => selectDriverHosCurrentHosLog(state)?.dutyStatus === DRIVING_ID,
  (driverId, isDriving) =>
    ({ content }: BlockingAlert) =>
      content.key === 'operatingZoneChange' && driverId !== undefined && (isDriving || content.driverId !== driverId),
);

/** While an officer holds the locked phone, the driver's own alerts wait and stand in nobody's way. */
export const selectGlobalOldestBlockingAlert = createSelector(
  'selectGlobalOldestBlockingAlert',
  selectGlobalBlockingAlertAlertsQueue,
  selectDriverHosDotInspectionIsLocked,
  selectIsWaitingForItsDriver,
  (queue, isLocked, isWaitingForItsDriver) =>
    queue.find((alert) => (alert.passesLockAs || !isLocked) && !isWaitingForItsDriver(alert)) ?? null,
);

/** The alert to show now. In Canada little may distract from the screen that is up while the vehicle moves. */
export const selectGlobalAlertToDispatch = createSelector(
  'selectGlobalAlertToDispatch',
  selectGlobalOldestBlockingAlert,
  selectDriverCurrentRoute,
  selectDriverHosFeatureCanadaEldEnabled,
  (alert, route, hasCanadaEld) => {
    if (!alert || route.path !== KorvaneDriverPaths.drivingRestModePopup || !hasCanadaEld) return alert;
    return isAboutTheMovingVehicle(alert) ? alert : null;
  },
);

const titlesShownWhileDriving: readonly string[] = [
  'vehicleStopped-label-vehicleStopped',
  'hos-drivingMode-vehicleInMotion2',
];

function isAboutTheMovingVehicle({ content }: BlockingAlert): boolean {
  return content.key === 'bigButton' && titlesShownWhileDriving.some((id) => isBareKey(content.title, id));
}

function isBareKey(text: TranslatableText, id: string): boolean {
  return typeof text !== 'string' && text.id === id && Object.keys(text).length === 1;
}
