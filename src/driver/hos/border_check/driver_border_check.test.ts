/*
 * Checks how a chosen border check region changes what the app takes as the driver's hours: the
 * logs, the current region and duty status, and which of it must stay out of reports and
 * distances. Most tests build a whole root state with stateWith and read it through the real
 * selectors, so they cover the way from the stored region to the result. The reducer is tested
 * directly.
 */
import { describe, expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { BorderCheckRegion } from '#driver/hos/border_check/border_check_constants.ts';
import { driverSetBorderCheckRegion } from '#driver/hos/border_check/driver_border_check_actions.ts';
import { driverBorderCheckReducer } from '#driver/hos/border_check/driver_border_check_reducer.ts';
import {
  selectDriverBorderCheckEnabled,
  selectDriverBorderCheckRegionTranslatorKey,
} from '#driver/hos/border_check/driver_border_check_selectors.ts';
import { initialDriverBorderCheckState } from '#driver/hos/border_check/driver_border_check_state.ts';
import { selectDriverHosChartDetailForToday } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectDriverHosFeatureDutyStatusWaitingTimeEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { selectDriverHosCurrentRegion } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverHosLogs } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { emptyHosStateForDriver } from '#driver/hos_state/driver_hos_eld_state.ts';
import { selectDriverHosCanadaHosReportEventsOfPhone } from '#driver/roadside_inspection/canada_report/events_of_phone_selectors.ts';
import { DutyStatusId, OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { inCanada, makeHoursState, withCalculation } from '#test/driver/driver_hours_state.ts';

const { OnDuty, WaitingTime } = DutyStatusId;

/**
 * Builds the state of one driver with the given logs. The id 7 has to be the same as viewing
 * driver, in the list of current drivers and as the key of the hours. Waiting time is switched on
 * both in the ELD settings and as a feature, so a missing waiting time comes from the region and
 * not from the setup.
 */
function stateWith(hosLogs: readonly HosLog[], region: BorderCheckRegion = 'NONE', canadaHosEnabled = true): RootState {
  const driverState = {
    ...emptyHosStateForDriver(7),
    hosLogs,
    eldSettings: { canadaHosEnabled, hasDutyStatusWt: true },
  };
  return {
    ...defaultReduxState,
    driverAuth: { ...defaultReduxState.driverAuth, viewingDriverId: 7, orgId: 1, groupId: 2 },
    driverBorderCheck: { region },
    driverCurrentDrivers: { currentDrivers: [{ id: 7, name: 'Ann', username: 'ann' }] },
    driverFeatures: { ...defaultReduxState.driverFeatures, localOverrides: { hasHosDutyStatusWaitingTime: true } },
    driverHosEld: { ...defaultReduxState.driverHosEld, stateByDriverId: { 7: driverState } },
  };
}

/**
 * The one stored log: a driver in the United States with a duty status that the Canadian rows
 * lose.
 */
const inTexas: HosLog = { logAtMs: 1000, dutyStatus: WaitingTime, locState: 'TX', locLat: 30 };

describe('with the border check', () => {
  test.each<[BorderCheckRegion, number, BorderCheckRegion, DutyStatusId]>([
    ['NONE', 2, 'US', WaitingTime],
    // The driver is in the United States already.
    ['US', 2, 'US', WaitingTime],
    ['CS', 3, 'CS', OFF_DUTY_ID],
    ['CN', 3, 'CN', OFF_DUTY_ID],
  ])('at %s, %i logs place the driver in %s', (region, count, expectedRegion, expectedStatus) => {
    // The counts are one higher than expected at first sight, because the list also has a log at
    // time 0, as the last test shows. So NONE gives 1 + 1 = 2, and CS and CN give 3 with the log
    // of the border check.
    const state = stateWith([inTexas], region);
    expect(selectDriverHosLogs(state)).toHaveLength(count);
    expect(selectDriverHosCurrentRegion(state)).toBe(expectedRegion);
    // Canada knows no waiting time.
    expect(selectDriverHosCurrentDutyStatusId(state)).toBe(expectedStatus);
  });

  // A region is stored here all the same: CN is in the state, but without Canadian hours it has no
  // effect, and waiting time stays available.
  test('nothing changes for a driver without Canadian hours', () => {
    const state = stateWith([inTexas], 'CN', false);
    expect([
      selectDriverBorderCheckEnabled(state),
      selectDriverBorderCheckRegionTranslatorKey(state),
      selectDriverHosCurrentRegion(state),
      selectDriverHosFeatureDutyStatusWaitingTimeEnabled(state),
    ]).toEqual([false, null, 'US', true]);
  });

  test('the region ends with the sign-out', () => {
    const chosen = driverBorderCheckReducer(initialDriverBorderCheckState, driverSetBorderCheckRegion('CS'));
    expect(chosen).toEqual({ region: 'CS' });
    // Compares by identity: the reset gives back the initial state object itself, not an equal
    // copy.
    expect(driverBorderCheckReducer(chosen, globalResetStateOnSignout({}))).toBe(initialDriverBorderCheckState);
  });
});

// The day's 5000 metres belong to the real place. If the added log counted as travel too, the sum
// would no longer be 5000; if it counted as a crossing, the list of zone changes would not be
// empty.
test('the log that the border check makes up is no crossing to an officer, and adds no distance to the day', () => {
  const canada = inCanada();
  const place = { ...canada.place, gpsDistanceMeters: 5000 };
  const state = {
    ...makeHoursState({ ...canada, place, log: 'D 08:00' }),
    driverBorderCheck: { region: 'CN' } as const,
  };
  expect(selectDriverHosCanadaHosReportEventsOfPhone(state).operatingZoneChangeEvents).toEqual([]);
  expect(selectDriverHosChartDetailForToday(withCalculation(state))?.DistanceMeters).toBe(5000);
});

// The proposed log is the later one, at 2000 against 1000, so by time alone OnDuty would be
// current. Its record status is what keeps WaitingTime in place.
test('changes that are only proposed never become the current log', () => {
  const proposed = {
    ...inTexas,
    logAtMs: 2000,
    dutyStatus: OnDuty,
    eventRecordStatus: BackendProtoEventRecordOrigin.INACTIVE_CHANGE_REQUESTED,
  };
  expect(selectDriverHosCurrentDutyStatusId(stateWith([inTexas, proposed]))).toBe(WaitingTime);
  // Without stored logs the list still has exactly one, at time 0 and for driver 7.
  expect(selectDriverHosLogs(stateWith([]))).toEqual([expect.objectContaining({ logAtMs: 0, driverId: 7 })]);
});
