/** A driver with weeks of days in a real time zone, one of them selected: as a state, and in a running store. */
import { onTestFinished } from 'vitest';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import { wrapActionWithMetadata } from '#core/store/actions.ts';
import { globalError } from '#core/store/global_actions.ts';
import { makeStore } from '#core/store/store.ts';
import type { CivilDate } from '#core/time/civil_date.ts';
import { forEachCivilDateInRange, newCivilDateFromTime } from '#core/time/civil_date.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { resetSyncedClockState } from '#core/time/synced_clock.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { mockDriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { hosCalculationBackend } from '#driver/eld_engine/hos_calculation_backend.ts';
import { newMaterializedDriverHosChartFragment } from '#driver/hos/days/hos_chart.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { emptyHosStateForDriver } from '#driver/hos_state/driver_hos_eld_state.ts';
import type {
  DriverHosDriverState,
  PendingCarrierEdit,
  VehicleAssignment,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import type { FormsState } from '#frame/forms/forms_state.ts';
import { installedLogic } from '#frame/installed_logic.ts';
import * as hosEngine from '#hos_engine/hos_engine.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID, toDutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import type { TranslatableText } from '#localization/translate.ts';
import { translatedProp } from '#localization/translate.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { pressAlertButton, shownAlertOf } from '../apps/alert_buttons.ts';
import { everyAppLogic, rootReducer } from '../apps/every_app.ts';
import { instantOf, parseLog, statusesByName } from '../hours/hos_scenarios.ts';
import type { HoursOptions } from './driver_hours_state.ts';
import { DRIVER_ID, GROUP_ID, inCanada, makeHoursState, withCalculation } from './driver_hours_state.ts';

/**
 * Also the zone of the helpers below. A test that sets another zone in its settings gets its log
 * and now read in that one, while the selected date, the window's end and the assignments are
 * still read in this one.
 */
export const ZONE = 'America/Chicago';
export const CODRIVER_ID = 8;

/**
 * The log and now are taken out because they are written differently here; the remaining options
 * go on to makeHoursState.
 */
export interface DaysOptions extends Omit<HoursOptions, 'log' | 'now'> {
  /** "2025-06-09: 06:00 ON, 07:00 D", or a range of dates. Driving is recorded by the device. */
  readonly log?: readonly string[];
  /** Local, like all times here. */
  readonly now?: string;
  /**
   * Left out, it means 9 June; null means that no day is selected.
   */
  readonly selected?: string | null;
  /** The stored charts, by date or by a range of dates; later ones add to earlier ones. */
  readonly charts?: Readonly<Record<string, Partial<HosChart>>>;
  /**
   * Filed under the driver alone, also when there is a co-driver.
   */
  readonly assignments?: readonly VehicleAssignment[];
  readonly windowEnd?: string;
  /** Signed in on the same phone. */
  readonly codriver?: Partial<DriverHosDriverState>;
  readonly forms?: Partial<FormsState>;
  /**
   * Laid over the state last, so a slice given here replaces the whole one, including what the
   * other options have put into it.
   */
  readonly slices?: Partial<RootState>;
}

/** "06-09 10:30" is in 2025, and "10:30" on 9 June, the day that is selected unless a test says otherwise. */
export function at(time: string, zone = ZONE): number {
  // "10:30" becomes "2025-06-09 10:30" and "06-11 08:00" gets its year in front, while "2024-12-31
  // 23:00" stays as it is. The hyphen is what tells a date from a bare time.
  const withDate = time.includes('-') ? time : `06-09 ${time}`;
  return instantOf(/^\d{4}/.test(withDate) ? withDate : `2025-${withDate}`, zone);
}

export function dateOf(text: string): CivilDate {
  return newCivilDateFromTime(at(text), ZONE);
}

export function between(start: string, end: string): TimeRange {
  return { startMs: at(start), endMs: at(end) };
}

/**
 * Drops the date, so the same hour on two days reads alike.
 */
export const clockOf = (ms: number): string => formatDateTime(ms, 'HH:mm', ZONE);
export const dayOf = (date: CivilDate | undefined): string | undefined => date?.format('MM-DD');

/** "ON 06:00, D 07:00" */
export function describeLogs(logs: readonly Pick<HosLog, 'logAtMs' | 'dutyStatus'>[] | undefined): string | undefined {
  // Looks the name up backwards and takes the first that fits; a status without a name reads as
  // "undefined". Missing logs give undefined, an empty list gives an empty text.
  const nameOf = (status: number | undefined) =>
    Object.keys(statusesByName).find((name) => statusesByName[name] === status);
  return logs?.map(({ dutyStatus, logAtMs }) => `${nameOf(dutyStatus)} ${clockOf(logAtMs)}`).join(', ');
}

/**
 * By default the carrier proposes on duty in place of off duty. The given fields come last and can
 * replace even the times.
 */
export function carrierEdit(start: string, end: string, fields?: Partial<PendingCarrierEdit>): PendingCarrierEdit {
  return {
    ...between(start, end),
    currentStatusCode: OFF_DUTY_ID,
    pendingStatusCode: ON_DUTY_ID,
    notes: 'Truck wash',
    currentLogType: LOG_TYPE.EXPLICIT_DUTY_CHANGE,
    pendingLogType: LOG_TYPE.EXPLICIT_RANGE_START,
    ...fields,
  };
}

/** In vehicle 1, with each co-driver aboard from a time to a time, or for good. */
export function assignment(
  start: string,
  end?: string,
  ...codrivers: readonly [id: number, name: string, from: string, to?: string][]
): VehicleAssignment {
  // An open end is undefined for the driver but 0 for a co-driver. With [8, 'Eli', '07:00'] the
  // record has the username "eli" and an end of 0. The start's text serves as the session's id, so
  // two assignments with the same start share it.
  return {
    orgId: 1,
    driverId: DRIVER_ID,
    vehicleId: 1,
    startMs: at(start),
    endMs: end ? at(end) : undefined,
    isPassenger: false,
    sessionUuid: start,
    codriverRecords: codrivers.map(([codriverId, name, from, to]) => ({
      codriverId,
      name,
      username: name.toLowerCase(),
      startMs: at(from),
      endMs: to ? at(to) : 0,
    })),
  };
}

/** Judged by the real engine. */
export function makeDaysState(options: DaysOptions = {}): RootState {
  const {
    log = [],
    now = '06-10 15:00',
    selected = '06-09',
    charts = {},
    assignments = [],
    windowEnd,
    codriver,
    forms,
    slices,
    ...hours
  } = options;
  // Midnight in Chicago unless the options say otherwise; a test can change the starting hour and
  // keep the zone.
  const eldSettings = { timezone: ZONE, dayStartHour: 0, ...hours.eldSettings } as const;
  // An option given as undefined would overwrite the defaults above, so the log and the charts get
  // theirs from here.
  const { timezone = ZONE, dayStartHour = 0 } = eldSettings;
  // The ids count on over all lines in the order written: two lines of three logs each give 1 to
  // 6.
  const hosLogs = log
    .flatMap((line) => parseLog(line, timezone))
    .map(
      ({ LogMs, State }, i): HosLog => ({
        driverId: DRIVER_ID,
        groupId: GROUP_ID,
        orgId: 1,
        id: i + 1,
        logAtMs: LogMs,
        dutyStatus: toDutyStatusId(State),
        logType: State === DRIVING_ID ? LOG_TYPE.IMPLICIT_DUTY_CHANGE : LOG_TYPE.EXPLICIT_DUTY_CHANGE,
        ...hours.place,
      }),
    );
  // The merged settings stand after the spread options, whose own settings may be incomplete and
  // would otherwise win.
  const state = makeHoursState({
    hosLogs,
    hosCharts: makeCharts(charts, timezone, dayStartHour),
    ...hours,
    eldSettings,
  });
  const { stateByDriverId } = state.driverHosEld;
  const drivers = state.driverCurrentDrivers.currentDrivers;
  // The calculation wraps the finished state, so that it judges the given now, the co-driver and
  // the slices; made any earlier, it would describe a state that no test sees.
  return withCalculation({
    ...state,
    heartbeat: at(now, timezone),
    forms: { ...state.forms, ...forms },
    driverHosLogDateNavBar: { selectedDate: selected === null ? undefined : dateOf(selected) },
    driverCurrentDrivers: {
      currentDrivers: codriver
        ? [...drivers, { ...mockDriverCurrentDriver, id: CODRIVER_ID, username: 'eli' }]
        : drivers,
    },
    driverHosEld: {
      ...state.driverHosEld,
      queryWindowEndMs: windowEnd ? at(windowEnd) : undefined,
      vehicleAssignments: { [DRIVER_ID]: assignments },
      stateByDriverId: codriver
        ? { ...stateByDriverId, [CODRIVER_ID]: { ...emptyHosStateForDriver(CODRIVER_ID), eldSettings, ...codriver } }
        : stateByDriverId,
    },
    ...slices,
  });
}

function makeCharts(
  fieldsByDates: NonNullable<DaysOptions['charts']>,
  timezone: string,
  dayStartHour: number,
): HosChart[] {
  // Keyed by date, so that several entries can shape the same chart.
  const charts = new Map<string, HosChart>();
  for (const [dates, fields] of Object.entries(fieldsByDates)) {
    // "06-01..06-09" splits into its two ends; a single date has no second part and becomes a
    // range of one day.
    const [first = '', last = first] = dates.split('..');
    forEachCivilDateInRange(dateOf(first), dateOf(last), 'ASC', (date) => {
      // With "06-01..06-09" submitted and then "06-09" not submitted, the first eight charts stay
      // submitted and the ninth does not. Fields are replaced whole, so a later list of remarks
      // doesn't add to an earlier one.
      const chart = charts.get(date.hashCode()) ?? newMaterializedDriverHosChartFragment(date, timezone, dayStartHour);
      charts.set(date.hashCode(), { ...chart, ...fields });
    });
  }
  // The map holds the dates in the order they were first mentioned, which need not be that of the
  // calendar.
  return [...charts.values()].sort((a, b) => a.startMs - b.startMs);
}

/**
 * Spreading replaces the features as a whole: options spread after this with features of their own
 * drop this one.
 */
export const sixMonths = { features: { hasDriverCanHandleSixMonthsOfCarrierEditsV2: true } } as const;
export const noon = { eldSettings: { dayStartHour: 12 } } as const;

/** Spread into the options: in Ontario since May, under Canada's rules for logging devices. */
export function underCanadaEld(features?: HoursOptions['features']): DaysOptions {
  // The log and now of inCanada() are left behind, so now falls back to the default of
  // makeDaysState. The features below replace those of inCanada() too, and the ones passed in can
  // switch off either of the two set here.
  const { log: _log, now: _now, ...canada } = inCanada();
  return {
    ...canada,
    log: ['2025-05-01: 00:00 OFF'],
    features: { hasCanadaEldFeatures: true, hasCanadaEldFeaturesTest: true, ...features },
  };
}

/** The real reducers over that state, on a phone without a network whose time stands still. */
export function startDays(options?: DaysOptions) {
  // Made before the phone, whose clock starts at the state's own now. It has to be called inside a
  // running test, since the clean-up is tied to that test's end.
  const state = makeDaysState(options);
  const phone = installFakePhone({ nowMs: state.heartbeat });
  onTestFinished(phone.restore);
  onTestFinished(hosCalculationBackend.replace(hosEngine));
  // A correction of the clock learned in an earlier test would otherwise shift this one's time.
  resetSyncedClockState();
  installedLogic.replace(everyAppLogic);
  // Gathers what reaches the reducer, including the actions that the app's logic sends by itself;
  // the errors and toasts below are read from it.
  const actions: Action[] = [];
  const store = makeStore((root, action) => {
    actions.push(action);
    return rootReducer(root, action);
  }, state);

  // One after another, letting the work that each sets off settle first, so that the next action
  // meets its results.
  async function send(...sent: readonly Dispatchable[]): Promise<void> {
    for (const action of sent) {
      // Those of a table were made before this phone's time began.
      store.dispatch(typeof action === 'function' ? action : wrapActionWithMetadata(action));
      await phone.clock.settle();
    }
  }

  return {
    phone,
    store,
    actions,
    send,
    select: <R>(selector: (state: RootState) => R): R => selector(store.getState()),
    path: () => selectGlobalCurrentPath(store.getState()),
    errors: () => actions.filter(globalError.guard).map(({ payload }) => payload.message),
    // Just the mutations of the hours' queue, in the order they wait; when there is no such queue
    // the list is empty.
    queued: () =>
      (selectGlobalPendingActionsQueuesMap(store.getState())[QueueId.driverHosEld] ?? []).map(
        ({ mutation }) => mutation,
      ),
    // Every toast created since the start, whether or not it would still be showing.
    toasts: () => actions.filter(globalCreateToastMessage.guard).map(({ payload }) => english(payload.title)),
    // Undefined when no alert is shown; an alert without a title of its own is told by its key.
    alertTitle: () => {
      const content = shownAlertOf(store)?.content;
      return content && 'title' in content ? english(content.title) : content?.key;
    },
    /** By the button's test id, or else the key of its text. */
    async press(name: string): Promise<void> {
      pressAlertButton(store, name);
      await phone.clock.settle();
    },
  };
}

/**
 * Defined below its users, which is fine because they are called once the module has loaded.
 */
const english = (text: TranslatableText) => translatedProp('en-us', text);
