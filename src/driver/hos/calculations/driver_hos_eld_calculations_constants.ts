import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

/** A result older than this is calculated anew on the heartbeat. */
export const INVALIDATION_RATE = 50 * MILLISECONDS_IN_SECOND;

/** After a change by the driver: how long the backend's answer is awaited, so that one run covers both. */
export const LOCAL_CHANGE_DELAY_MS = 3 * MILLISECONDS_IN_SECOND;

export const DriverHosEldRecalculationTrigger = {
  hosStateChange: 'hosStateChange',
  invalidationRate: 'invalidationRate',
  onBoot: 'onBoot',
} as const;
export type DriverHosEldRecalculationTrigger =
  (typeof DriverHosEldRecalculationTrigger)[keyof typeof DriverHosEldRecalculationTrigger];

/** The pages that show hours. On the others the periodic run would only drain the battery. */
export const pagesWithPeriodicCalculation: ReadonlySet<string> = new Set([
  KorvaneDriverPaths.drivingRestModePopup,
  KorvaneDriverPaths.hosAddRemark,
  KorvaneDriverPaths.hosBorderCheck,
  KorvaneDriverPaths.hosCarrierEdits,
  KorvaneDriverPaths.hosCertifyLog,
  KorvaneDriverPaths.hosCycleChange,
  KorvaneDriverPaths.hosDailyLog,
  KorvaneDriverPaths.hosDailyLogEdit,
  KorvaneDriverPaths.hosDotInspection,
  KorvaneDriverPaths.hosDotInspectionCanada,
  KorvaneDriverPaths.hosDotInspectionLockScreenForgotPin,
  KorvaneDriverPaths.hosDotInspectionLockScreenOpen,
  KorvaneDriverPaths.hosDotInspectionLockScreenSet,
  KorvaneDriverPaths.hosDutyStatusChange,
  KorvaneDriverPaths.hosExemptionsClaimPage,
  KorvaneDriverPaths.hosGoOnDuty,
  KorvaneDriverPaths.hosHome,
  KorvaneDriverPaths.hosMalfunctions,
  KorvaneDriverPaths.hosOldLogs,
  KorvaneDriverPaths.hosSettings,
  KorvaneDriverPaths.hosTransferLogs,
  KorvaneDriverPaths.trailerCreation,
]);
