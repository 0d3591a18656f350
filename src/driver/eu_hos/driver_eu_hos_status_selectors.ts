import { createSelector, selectState } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { EuDutyStatuses, toDutyStatusEntry } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { EuHosStatusType } from '#driver/eu_hos/eu_hos_constants.ts';
import { EuHosSource } from '#driver/eu_hos/eu_hours_view_mode_constants.ts';
import { selectDriverTachographStatusLastHeardMs } from '#driver/eu_hos/tachograph_silence_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { msToHourMin } from '#localization/duration_texts.ts';

export const selectDriverEuHosCurrentStatus = createSelector(
  'selectDriverEuHosCurrentStatus',
  selectState,
  (state) => state.driverEuHosStatus,
);

export const selectDriverPersistableEuHosStatus = createSelector(
  'selectDriverPersistableEuHosStatus',
  selectDriverEuHosCurrentStatus,
  (status) => status,
);

export const selectDriverEuHosCurrentStatusType = createSelector(
  'selectDriverEuHosCurrentStatusType',
  selectDriverEuHosCurrentStatus,
  (current) => current?.status ?? EuHosStatusType.OFF_DUTY,
);

export const selectDriverEuHosCurrentStatusSetAtMs = createSelector(
  'selectDriverEuHosCurrentStatusSetAtMs',
  selectDriverEuHosCurrentStatus,
  (current) => current?.setAtMs ?? 0,
);

export const selectDriverEuHosCurrentStatusSource = createSelector(
  'selectDriverEuHosCurrentStatusSource',
  selectDriverEuHosCurrentStatus,
  (current) => current?.source,
);

export const selectDriverEuHosCurrentDutyStatusEntry = createSelector(
  'selectDriverEuHosCurrentDutyStatusEntry',
  selectDriverEuHosCurrentStatusType,
  (status) => toDutyStatusEntry(status) ?? EuDutyStatuses.OffDuty,
);

export const selectDriverEuHosCurrentStatusStartMsWithSecondsPrecision = createSelector(
  'selectDriverEuHosCurrentStatusStartMsWithSecondsPrecision',
  selectDriverEuHosCurrentStatusSetAtMs,
  (setAtMs) => setAtMs - (setAtMs % MILLISECONDS_IN_SECOND),
);

const tachographSources: readonly (number | undefined)[] = [
  EuHosSource.LiveTachograph,
  EuHosSource.TachographDriverFile,
];

export const selectDriverEuHosIsStatusOfTachograph = createSelector(
  'selectDriverEuHosIsStatusOfTachograph',
  selectDriverEuHosCurrentStatusSource,
  (source) => tachographSources.includes(source),
);

/** Undefined for a status that the driver has set himself, and while the tachograph is heard. */
export const selectDriverEuHosStatusLastHeardMs = createSelector(
  'selectDriverEuHosStatusLastHeardMs',
  selectDriverEuHosIsStatusOfTachograph,
  selectDriverTachographStatusLastHeardMs,
  (isOfTachograph, lastHeardMs) => (isOfTachograph ? lastHeardMs : undefined),
);

/** A status from elsewhere may have begun after the last heartbeat. */
export const selectDriverEuHosStatusHourDurationInCurrentStatus = createSelector(
  'selectDriverEuHosStatusHourDurationInCurrentStatus',
  selectDriverEuHosCurrentStatusStartMsWithSecondsPrecision,
  selectGlobalNowMsWithSecondsPrecision,
  selectDriverEuHosStatusLastHeardMs,
  (startMs, nowMs, lastHeardMs = nowMs) => Math.max(0, lastHeardMs - startMs),
);

export const selectDriverEuHosDurationInCurrentStatusString = createSelector(
  'selectDriverEuHosDurationInCurrentStatusString',
  selectDriverEuHosStatusHourDurationInCurrentStatus,
  selectDriverEuHosCurrentDutyStatusEntry,
  (durationMs, entry) => (entry === EuDutyStatuses.OffDuty ? '' : msToHourMin(durationMs, true)),
);

/** An old answer of the tachograph bars the driver from nothing. */
export const selectDriverCurrentDriverIsInEuHosDrivingStatus = createSelector(
  'selectDriverCurrentDriverIsInEuHosDrivingStatus',
  selectDriverEuHosCurrentDutyStatusEntry,
  selectDriverEuHosStatusLastHeardMs,
  (entry, lastHeardMs) => entry === EuDutyStatuses.Driving && lastHeardMs === undefined,
);

/** While the tachograph records driving, the driver can't change his status. */
export const selectDriverEuHosIsTachographRecordingDriving = createSelector(
  'selectDriverEuHosIsTachographRecordingDriving',
  selectDriverCurrentDriverIsInEuHosDrivingStatus,
  selectDriverEuHosIsStatusOfTachograph,
  (isDriving, isOfTachograph) => isDriving && isOfTachograph,
);
