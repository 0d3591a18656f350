import type { RootState } from '#app/root_state.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { driverPressAssignmentsDone } from '#driver/assignments/driver_assignments_page_actions.ts';
import { driverCancelDocumentSummary } from '#driver/documents/driver_documents_actions.ts';
import { dvirLeaveActions } from '#driver/dvirs/form/dvir_leave_actions.ts';
import { driverHosDutyStatusChangeComponentCancel } from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import {
  driverHosRoadsideInspectionNavigateAway,
  driverHosRoadsideInspectionReturnToReport,
} from '#driver/roadside_inspection/lock/lock_screen_actions.ts';
import {
  selectDriverHosDotInspectionIsOnPage,
  selectDriverHosDotInspectionIsOnPinPage,
} from '#driver/roadside_inspection/roadside_inspection_page_selectors.ts';
import { makeVehiclePickerPath, VehiclePickerTab } from '#driver/vehicle_picker/vehicle_picker_constants.ts';
import { makeMutexWarningPath } from '#driver/vehicles/mutex_types.ts';
import { driverPressVehiclePickerBack, driverStepBackFromMutex } from '#driver/vehicles/vehicle_pages_actions.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { selectGlobalCurrentPath, selectGlobalIsAtTopOfNavigatorStack } from '#navigation/navigator_selectors.ts';

const leaveActions = {
  ...dvirLeaveActions,
  [KorvaneDriverPaths.documentSummary]: driverCancelDocumentSummary,
  // The next change of the driver's status would be recorded with the remark that he has abandoned here.
  [KorvaneDriverPaths.hosDutyStatusChange]: driverHosDutyStatusChangeComponentCancel,
  // Without "Done" the office never hears of the trailers that were added or dropped here.
  [KorvaneDriverPaths.assignments]: driverPressAssignmentsDone,
  // Trailers that are left ticked would be sent with the next change.
  [makeVehiclePickerPath(VehiclePickerTab.vehicles)]: driverPressVehiclePickerBack,
  [makeVehiclePickerPath(VehiclePickerTab.trailers)]: driverPressVehiclePickerBack,
  // A trailer that stays picked would lead from the assignments page to this one again.
  [makeMutexWarningPath('trailer')]: () => driverStepBackFromMutex('trailer'),
};

/** What the phone's back button does in the driver app, where it isn't a plain step back. */
export function answerDriverBackButton(state: RootState): Dispatchable | null | undefined {
  // Left to the system, a press would close the app, and the next start knows no PIN.
  if (selectDriverHosDotInspectionIsOnPinPage(state)) return driverHosRoadsideInspectionReturnToReport();
  if (selectGlobalIsAtTopOfNavigatorStack(state)) return undefined;
  if (selectDriverCurrentWizardIsActive(state)) return null;
  // The phone may be in the hands of an inspector, who mustn't leave a locked report.
  if (selectDriverHosDotInspectionIsOnPage(state)) return driverHosRoadsideInspectionNavigateAway();
  return ownEntry(leaveActions, selectGlobalCurrentPath(state))?.();
}
