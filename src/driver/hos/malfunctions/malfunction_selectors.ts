/**
 * The device's malfunctions and data diagnostics. Under Canada's rules they come from the hours, which are there
 * offline and hold the timing malfunction that the phone finds itself; elsewhere from a live query of their own, whose
 * last answer is kept with the hours.
 */

import { selectDriverAllDriverIds, selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import type { EldDataDiagnosticFlags, EldMalfunctionFlags } from '#driver/hos/malfunctions/malfunction_types.ts';
import {
  selectDriverHosEld,
  selectDriverHosLogsStateByDriverId,
  selectDriverHosLogsStateForViewingDriver,
} from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { defaultActiveMalfunctionAndDiagnosticState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState } from '#driver/hos_state/driver_hos_eld_types.ts';

const selectActiveFlags = createSelector(
  'selectDriverHosActiveMalfunctionsAndDiagnostics',
  selectDriverHosLogsStateForViewingDriver,
  (driverState) => driverState?.activeMalfunctionsAndDiagnostics ?? defaultActiveMalfunctionAndDiagnosticState,
);

/**
 * Whether the driver who is shown has a timing malfunction of this phone on his record. Another phone of his may have
 * one too.
 */
export const selectDriverHasOwnTimingMalfunction = createSelector(
  'selectDriverHasOwnTimingMalfunction',
  selectDriverHosLogsStateForViewingDriver,
  hasOwnTimingMalfunction,
);

/** A driver on this phone, shown or not, who has a timing malfunction of it on his record. */
export const selectDriverIdWithOwnTimingMalfunction = createSelector(
  'selectDriverIdWithOwnTimingMalfunction',
  selectDriverAllDriverIds,
  selectDriverHosLogsStateByDriverId,
  (driverIds, stateByDriverId) => driverIds.find((id) => hasOwnTimingMalfunction(stateByDriverId[id])),
);

function hasOwnTimingMalfunction(driverState: DriverHosDriverState | undefined): boolean {
  const isActive = driverState?.activeMalfunctionsAndDiagnostics?.hasActiveTimingMalfunction ?? false;
  return isActive && !driverState?.hasTimingMalfunctionElsewhere;
}

export const selectDriverHasPersistedActiveDataDiagnostics = createSelector(
  'selectDriverHasPersistedActiveDataDiagnostics',
  selectActiveFlags,
  (flags): EldDataDiagnosticFlags => ({
    dataTransfer: flags.hasActiveDataTransferDiagnostic,
    engineSyncFault: flags.hasActiveEngineSyncDiagnostic,
    missingRequiredDataElements: flags.hasActiveDataRecordingDiagnostic,
    powerFault: flags.hasActivePowerDiagnostic,
    unidentifiedDrivingRecords: flags.hasActiveUnidentifiedDrivingDiagnostic,
    other: false,
  }),
);

export const selectDriverPersistedActiveMalfunctions = createSelector(
  'selectDriverPersistedActiveMalfunctions',
  selectActiveFlags,
  (flags): EldMalfunctionFlags => ({
    dataTransfer: flags.hasActiveDataTransferMalfunction,
    engineSyncFault: flags.hasActiveEngineSyncMalfunction,
    positioning: flags.hasActivePositioningMalfunction,
    powerFault: flags.hasActivePowerMalfunction,
    timing: flags.hasActiveTimingMalfunction,
    dataRecording: false,
    other: false,
  }),
);

export const selectDriverHosEldMalfunctionIndicatorCurrentDriver = createSelector(
  'selectDriverHosEldMalfunctionIndicatorCurrentDriver',
  selectDriverHosEld,
  selectDriverCurrentDriverId,
  ({ malfunctionsByDriverId }, driverId) => (driverId === undefined ? undefined : malfunctionsByDriverId?.[driverId]),
);

export const selectDriverHosDataDiagnostics = createSelector(
  'selectDriverHosDataDiagnostics',
  selectDriverHosEldMalfunctionIndicatorCurrentDriver,
  selectDriverHosFeatureCanadaEldEnabled,
  selectDriverHasPersistedActiveDataDiagnostics,
  (driver, hasCanadaEld, stored): readonly EldDataDiagnosticFlags[] | undefined =>
    hasCanadaEld ? [stored] : driver?.dataDiagnostics,
);

export const selectDriverHosEldMalfunctions = createSelector(
  'selectDriverHosEldMalfunctions',
  selectDriverHosEldMalfunctionIndicatorCurrentDriver,
  selectDriverHosFeatureCanadaEldEnabled,
  selectDriverPersistedActiveMalfunctions,
  (driver, hasCanadaEld, stored): readonly EldMalfunctionFlags[] | undefined =>
    hasCanadaEld ? [stored] : driver?.eldMalfunctions,
);
