import type { BlockingAlert } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { selectDriverHosDotInspectionIsLocked } from '#driver/roadside_inspection/lock/lock_screen_selectors.ts';
import { selectDriverCurrentRoute } from '#driver/routes/driver_route_selectors.ts';
import type { TranslatableText } from '#localization/translate.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

export const selectGlobalBlockingAlertAlertsQueue = createSelector(
  'selectGlobalBlockingAlertAlertsQueue',
  selectState,
  ({ globalBlockingAlertManager }) => globalBlockingAlertManager.alertsQueue,
);

/** While an officer holds the locked phone, the driver's own alerts wait and stand in nobody's way. */
export const selectGlobalOldestBlockingAlert = createSelector(
  'selectGlobalOldestBlockingAlert',
  selectGlobalBlockingAlertAlertsQueue,
  selectDriverHosDotInspectionIsLocked,
  (queue, isLocked) => queue.find(({ passesLockAs }) => passesLockAs || !isLocked) ?? null,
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
