/** The routes and the queue of alerts read these, so nothing here may read them through their selectors. */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

export const selectDriverHosDotInspectionLockScreen = createSelector(
  'selectDriverHosDotInspectionLockScreen',
  selectState,
  (state) => state.driverHosRoadsideInspectionLockScreen,
);

export const selectDriverHosDotInspectionLockScreenPin = createSelector(
  'selectDriverHosDotInspectionLockScreenPin',
  selectDriverHosDotInspectionLockScreen,
  ({ pin }) => pin,
);

export const selectDriverHosDotInspectionIsLocked = createSelector(
  'selectDriverHosDotInspectionIsLocked',
  selectDriverHosDotInspectionLockScreenPin,
  (pin) => pin !== '',
);

export const inspectionReportPages: readonly string[] = [
  KorvaneDriverPaths.hosDotInspection,
  KorvaneDriverPaths.hosDotInspectionCanada,
];

const pagesOfTheOfficer: readonly string[] = [
  ...inspectionReportPages,
  KorvaneDriverPaths.hosDotInspectionLockScreenOpen,
  KorvaneDriverPaths.hosDotInspectionLockScreenForgotPin,
  KorvaneDriverPaths.eldKitPage,
  KorvaneDriverPaths.eldKitPdfPage,
  KorvaneDriverPaths.hosTransferLogs,
  KorvaneDriverPaths.hosTransferLogsErrors,
];

const selectIsHandingOver = createSelector('selectDriverHosDotInspectionIsHandingOver', selectState, (state) =>
  state.globalBlockingAlertManager.alertsQueue.some(({ passesLockAs }) => passesLockAs === 'handOver'),
);

/**
 * The only pages that show while a PIN is set. Undefined while none is. The page that sets the PIN is among them just
 * as long as its alert covers it, or the officer could set another.
 */
export const selectDriverHosDotInspectionPagesWithinLock = createSelector(
  'selectDriverHosDotInspectionPagesWithinLock',
  selectDriverHosDotInspectionIsLocked,
  selectIsHandingOver,
  (isLocked, isHandingOver): readonly string[] | undefined => {
    if (!isLocked) return undefined;
    return isHandingOver ? [...pagesOfTheOfficer, KorvaneDriverPaths.hosDotInspectionLockScreenSet] : pagesOfTheOfficer;
  },
);
