import { createSelector } from '#core/store/selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

/** Here the driver types, chooses, photographs or signs something that he has yet to save or send. */
const formPages: ReadonlySet<string> = new Set([
  KorvaneDriverPaths.documentMultiStepInput,
  KorvaneDriverPaths.documentSummary,
  KorvaneDriverPaths.driverDvirForm,
  KorvaneDriverPaths.dvirFormVehicleDefects,
  KorvaneDriverPaths.dvirFormTrailerDefects,
  KorvaneDriverPaths.dvirSign,
  KorvaneDriverPaths.inputFormNumber,
  KorvaneDriverPaths.inputFormText,
  KorvaneDriverPaths.vehicleOdometerEdit,
  KorvaneDriverPaths.locationBasedVehicleSelectionFeedback,
  KorvaneDriverPaths.trailerCreation,
  KorvaneDriverPaths.dispatchRouteManualEvent,
  KorvaneDriverPaths.dispatchConfirmOutOfSequenceArrival,
  KorvaneDriverPaths.euHosStatusChange,
  KorvaneDriverPaths.hosDutyStatusChange,
  KorvaneDriverPaths.hosGoOnDuty,
  KorvaneDriverPaths.hosDailyLogEdit,
  KorvaneDriverPaths.hosAddRemark,
  KorvaneDriverPaths.hosTransferLogs,
  KorvaneDriverPaths.hosExemptionsClaimPage,
  KorvaneDriverPaths.messages,
  KorvaneDriverPaths.teamDrivingAddPassenger,
  KorvaneDriverPaths.tripDetails,
  KorvaneDriverPaths.tripsExport,
  KorvaneDriverPaths.wizardFeedback,
  KorvaneDriverPaths.settingsFeedback,
]);

export const selectDriverIsFillingInForm = createSelector(
  'selectDriverIsFillingInForm',
  selectDriverCurrentPath,
  (path) => formPages.has(path),
);
