/** The state of a signed-in driver with one day of logs, for tests of his clocks and of the screens that show them. */

import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { mockDriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { selectDriverHosEldCalculationsHosInputs } from '#driver/hos/calculations/current_calculation_inputs_selectors.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { mockHosDriverRuleset } from '#driver/hos/mocks/mock_rulesets.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { emptyHosStateForDriver } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState, HosRuleset } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DriverFeatureFlags } from '#frame/feature_flags/driver_features_constants.ts';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import type { HosCurrentStateSummary } from '#hos_engine/hos_engine_types.ts';
import { toDutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { RESTBREAK_MODIFIERS } from '#hos_rules/rest_break_constants.ts';
import { statusesByName } from '../hours/hos_scenarios.ts';
import { sampleDriverOrganization } from './sample_organization.ts';

/**
 * Builds a complete root state as plain data, so that selectors and screens can be tested without
 * a running store. A short log text becomes log rows, which are stored together with the rulesets
 * and settings under the one driver id that the signed-in state also views. The engine then runs
 * on inputs selected from that very state, and its result is stored under the same id. Moving the
 * time comes last: it changes the heartbeat and leaves the result as it was, which gives a screen
 * with an older calculation.
 */
export const DRIVER_ID = 7;
export const GROUP_ID = 3;

/**
 * Fields not listed here belong to the driver's own state and are laid over its defaults, so a
 * test can give `rulesets` or `eldSettings` directly.
 */
export interface HoursOptions extends Partial<DriverHosDriverState> {
  /** "ON 06:00, D 06:30" */
  readonly log?: string;
  readonly now?: string;
  /** Where the logs were made. */
  readonly place?: Pick<HosLog, 'locState' | 'locLat'>;
  readonly features?: Partial<DriverFeatureFlags>;
}

/** "10:30" or "10:30:15" on Monday, 3 June 2024. The driver's zone is UTC. */
export function timeOfDayMs(time: string): number {
  // The text goes into an ISO date as it stands, so hours need two digits. A text that does not
  // parse gives NaN instead of an error.
  return Date.parse(`2024-06-03T${time}Z`);
}

export function usRuleset(fields?: Partial<HosRuleset>): HosRuleset {
  // `fields` is spread last and wins over the cycle and the driver id given here.
  return mockHosDriverRuleset({ cycle: 2, driverId: 0, ...fields });
}

/**
 * Shared by both Canadian rulesets below, which differ in region, shift, cycle and daily off-duty
 * rule.
 */
const canadianRules = { restart: 4, restbreak: 3, restbreakModifiers: [RESTBREAK_MODIFIERS.NONE] };

/** Spread into the options: a driver under the rules of Canada. */
export function inCanada(region: 'south' | 'north' = 'south'): HoursOptions {
  // The place goes onto each log row and the rulesets replace the default list, which is why the
  // US one is repeated here. Options spread after this replace whole keys: a later `eldSettings`
  // drops `canadaHosEnabled` unless it repeats it.
  return {
    place: region === 'south' ? { locState: 'ON', locLat: 44 } : { locState: 'YT', locLat: 61 },
    eldSettings: { canadaHosEnabled: true },
    rulesets: [
      usRuleset(),
      usRuleset({ ...canadianRules, boundingUsState: 'CS', shift: 10000, cycle: 10000, dailyOffDuty: 1 }),
      usRuleset({ ...canadianRules, boundingUsState: 'CN', shift: 10001, cycle: 10002, dailyOffDuty: 2 }),
    ],
  };
}

/** Before the first calculation, on a phone that is 400 wide. */
export function makeHoursState({ log = '', now = '12:00', place, features, ...own }: HoursOptions = {}): RootState {
  // The separator is a comma with a space. An empty text splits into one empty piece, which the
  // filter removes, so no log gives no rows.
  const hosLogs = log
    .split(', ')
    .filter(Boolean)
    .map((change): HosLog => {
      // "D 06:30" gives the status "D" and the time "06:30", which becomes 06:30 UTC on the fixed
      // day.
      const [status = '', time = ''] = change.split(' ');
      const dutyStatus = toDutyStatusId(statusesByName[status]);
      return {
        driverId: DRIVER_ID,
        groupId: GROUP_ID,
        orgId: 1,
        logAtMs: timeOfDayMs(time),
        dutyStatus,
        logType: LOG_TYPE.EXPLICIT_DUTY_CHANGE,
        ...place,
      };
    });
  // The order of the spreads matters: `own` replaces the defaults, even the parsed log if it
  // brings `hosLogs`. The settings are merged once more after it, so an option with one setting
  // keeps the UTC zone and the day start at midnight.
  const driverState: DriverHosDriverState = {
    ...emptyHosStateForDriver(DRIVER_ID),
    hosLogs,
    rulesets: [usRuleset()],
    ...own,
    eldSettings: { timezone: 'UTC', dayStartHour: 0, hasDutyStatusPc: true, hasDutyStatusYm: true, ...own.eldSettings },
  };
  const state = defaultReduxState;
  return {
    ...state,
    appLayoutListener: { appLayout: { x: 0, y: 0, width: 400, height: 800 } },
    driverAuth: {
      ...state.driverAuth,
      status: DriverAuthStatus.signedIn,
      viewingDriverId: DRIVER_ID,
      groupId: GROUP_ID,
      orgId: 1,
    },
    driverCurrentDrivers: { currentDrivers: [{ ...mockDriverCurrentDriver, id: DRIVER_ID }] },
    driverFeatures: { ...state.driverFeatures, localOverrides: { ...features } },
    driverHosEld: { ...state.driverHosEld, hasDownloadedState: true, stateByDriverId: { [DRIVER_ID]: driverState } },
    driverOrganization: sampleDriverOrganization,
    heartbeat: timeOfDayMs(now),
  };
}

/** With the engine's result for the state's own time; `summary` replaces clocks that no short log leads to. */
export function makeCalculatedState(options?: HoursOptions, summary?: Partial<HosCurrentStateSummary>): RootState {
  return withCalculation(makeHoursState(options), summary);
}

export function withCalculation(state: RootState, summary?: Partial<HosCurrentStateSummary>): RootState {
  // Needs a state whose viewed driver has hours; both selectors read from the same state, so the
  // inputs and the stored driver state belong together.
  const inputs = selectDriverHosEldCalculationsHosInputs(state);
  const driverState = selectDriverHosLogsStateForViewingDriver(state);
  if (!inputs || !driverState) throw new Error('The state has no driver.');
  const { logs, rulesets, certifications, exemptionClaimEvents, metadata } = inputs;
  const { Summary, Detail, Err } = logsDetailedHistory(
    logs,
    rulesets,
    certifications,
    exemptionClaimEvents,
    [],
    [],
    metadata,
  );
  // The engine hands back its error as a value, so it is thrown here to stop the test with the
  // engine's own message.
  if (!Summary || !Detail) throw new Error(Err?.message);
  // The result keeps the time and the driver state it was made from. `summary` is laid over the
  // engine's clocks alone; the detailed history stays as calculated and may then disagree with
  // them.
  const result = {
    resultForTimeMs: metadata.TimeNow,
    resultForInputsCacheKeyStr: '',
    resultForDriverHosState: driverState,
    currentStateSummary: { ...Summary, ...summary },
    detailedHistory: Detail,
  };
  return {
    ...state,
    driverHosEldCalculations: { ...state.driverHosEldCalculations, [DRIVER_ID]: { isCalculating: false, result } },
  };
}

/**
 * After a calculation at 12:00, moving to "12:30" puts the heartbeat 1,800,000 ms ahead while the
 * stored result still carries its old time. Call `withCalculation` again for a fresh one.
 */
export function atTime(state: RootState, time: string): RootState {
  return { ...state, heartbeat: timeOfDayMs(time) };
}
