import { describe, expect, test } from 'vitest';
import type { Action } from '#core/store/actions.ts';
import { hosCalculationBackend } from '#driver/eld_engine/hos_calculation_backend.ts';
import { selectDriverHosLogsForSelectedChartDate } from '#driver/hos/charts/selected_chart_logs_selectors.ts';
import { driverSetDutyStatusForTimeRange } from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  driverHosEditBeginExisting,
  driverHosEditBeginNew,
  driverHosEditFetchViolations,
  driverHosEditSetConflictLogs,
  driverHosEditSetViolations,
  driverHosGraphEditViolationsEldCalculationComplete,
  driverHosValidateThenSubmitLogEdit,
} from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import {
  selectDriverHosGraphEditConflictLogs,
  selectDriverHosGraphEditViolationInvalidatedAt,
  selectDriverHosGraphEditViolations,
} from '#driver/hos/graph_edit/driver_hos_graph_edit_selectors.ts';
import {
  selectDriverHosGraphEditChartAnnotations,
  selectDriverHosGraphEditMergedLogs,
} from '#driver/hos/graph_edit/edit_preview_selectors.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import type { FormKey, FormValue } from '#frame/forms/forms_constants.ts';
import * as hosEngine from '#hos_engine/hos_engine.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  WAITING_TIME_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { LOG_ATTRIBUTES, LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToDriverHosDailyLogPage } from '#navigation/navigate_to_driver_actions.ts';
import type { DaysOptions } from '#test/driver/driver_days.ts';
import { assignment, at, between, clockOf, describeLogs, startDays, underCanadaEld } from '#test/driver/driver_days.ts';
import { DRIVER_ID, GROUP_ID, makeHoursState } from '#test/driver/driver_hours_state.ts';

type App = ReturnType<typeof startDays>;

const log = ['2025-06-09: 06:00 ON, 07:00 D, 10:00 ON, 11:00 OFF'];
const field = (name: string, value: FormValue) =>
  globalChangeField({ field: `driverHosGraphEdit.${name}` as FormKey, value });
const edit = (start: string, end: string, status: DutyStatusId, remark = 'Forgot it') => [
  field('startTimeMs', at(start)),
  field('endTimeMs', at(end)),
  field('dutyStatusId', status),
  field('remark', remark),
];
const beginAt = (start: string, end: string) =>
  driverHosEditBeginExisting({
    startTimeMs: at(start),
    endTimeMs: at(end),
    dutyStatusId: ON_DUTY_ID,
    isAutoDutyLog: false,
    isRemarkOnlyLog: false,
    remarks: ['Loading'],
  });
const conflicts = (app: App) =>
  app.select(selectDriverHosGraphEditConflictLogs).map(({ log, endMs }) => `${clockOf(log.logAtMs)}-${clockOf(endMs)}`);
const violations = (app: App) => app.select(selectDriverHosGraphEditViolations).map(({ Description }) => Description);

async function beat(app: App): Promise<void> {
  await app.phone.clock.advance(1000);
  await app.send(globalHeartbeat(app.phone.clock.nowMs()));
}

async function beginNew(options: DaysOptions, changes: readonly Action[]): Promise<App> {
  const app = startDays({ log, ...options });
  await app.send(navigateToDriverHosDailyLogPage(), driverHosEditBeginNew(), ...changes);
  return app;
}

test.each<[string, DaysOptions, readonly Action[], string | undefined, string]>([
  [
    'nothing before a status is chosen',
    {},
    edit('12:00', '13:00', ON_DUTY_ID).slice(0, 2),
    undefined,
    'OFF 00:00, ON 06:00, D 07:00, ON 10:00, OFF 11:00',
  ],
  [
    'recorded driving that stays',
    {},
    edit('06:30', '10:30', SLEEPER_ID),
    'SB 06:30, D 07:00, SB 10:00, SB 10:30',
    'OFF 00:00, ON 06:00, SB 06:30, D 07:00, SB 10:00, SB 10:30, OFF 11:00',
  ],
  [
    'the way back to the old status',
    { now: '15:00' },
    edit('12:00', '13:00', ON_DUTY_ID),
    'ON 12:00, OFF 13:00',
    'OFF 00:00, ON 06:00, D 07:00, ON 10:00, OFF 11:00, ON 12:00, OFF 13:00',
  ],
])('the preview shows %s', async (_, options, changes, editLogs, merged) => {
  const app = await beginNew(options, changes);
  expect(describeLogs(app.select(selectDriverHosGraphEditChartAnnotations)[0]?.editHosLogs)).toBe(editLogs);
  expect(describeLogs(app.select(selectDriverHosGraphEditMergedLogs))).toBe(merged);
});

describe('the recalculation', () => {
  const unassigned = (features = {}): DaysOptions => ({
    features,
    hosLogs: [
      { id: 1, logAtMs: at('07:00'), dutyStatus: DRIVING_ID, logType: LOG_ATTRIBUTES.UNASSIGNED_SEGMENT },
      { id: 2, logAtMs: at('08:00'), dutyStatus: OFF_DUTY_ID },
    ],
  });

  const madePersonal: DaysOptions = {
    hosLogs: [
      { id: 1, logAtMs: at('07:00'), dutyStatus: PERSONAL_CONVEYANCE_ID, logType: LOG_ATTRIBUTES.WAS_AUTO_DRIVING },
      { id: 2, logAtMs: at('08:00'), dutyStatus: OFF_DUTY_ID },
    ],
  };

  test.each<[string, DaysOptions, readonly Action[], readonly string[]]>([
    ['recorded driving stays', {}, edit('06:00', '11:00', OFF_DUTY_ID), ['07:00-10:00']],
    ['a minute of it too', {}, edit('09:59', '11:00', OFF_DUTY_ID), ['09:59-10:00']],
    ['less is not named', {}, [...edit('09:59', '11:00', OFF_DUTY_ID), field('startTimeMs', at('09:59') + 1)], []],
    ['driving changes nothing', {}, edit('06:00', '11:00', DRIVING_ID), []],
    ['it may become a yard move', {}, edit('06:00', '11:00', YARD_MOVE_ID), []],
    [
      'unless the carrier forbids that',
      { features: { hasDisallowEditDrivingHosLogsToPcYm: true } },
      edit('06:00', '11:00', YARD_MOVE_ID),
      ['07:00-10:00'],
    ],
    ['so does what became personal conveyance', madePersonal, edit('06:00', '11:00', OFF_DUTY_ID), ['07:00-08:00']],
    ['which may become driving again', madePersonal, edit('06:00', '11:00', DRIVING_ID), []],
    ['unassigned driving stays', unassigned(), edit('06:00', '11:00', ON_DUTY_ID), ['07:00-08:00']],
    [
      'unless it may be edited',
      unassigned({ hasEnableEditingPreviouslyUnassignedTime: true }),
      edit('06:00', '11:00', ON_DUTY_ID),
      [],
    ],
  ])('finds that %s', async (_, options, changes, expected) => {
    const app = await beginNew(options, changes);
    await beat(app);
    expect(conflicts(app)).toEqual(expected);
  });

  test('runs once after the changes of a second, never for the remark, and names what the range would violate', async () => {
    const app = await beginNew({}, edit('11:00', '23:00', DRIVING_ID));
    expect(app.select(selectDriverHosGraphEditViolationInvalidatedAt)).toBeDefined();
    await beat(app);
    expect(violations(app)).toEqual(['Shift Duty Limit', 'Shift Driving Limit', 'Missed Rest Break']);
    await app.send(field('remark', 'Another'));
    expect(app.select(selectDriverHosGraphEditViolationInvalidatedAt)).toBeUndefined();
    await beat(app);
    expect(app.actions.filter(driverHosGraphEditViolationsEldCalculationComplete.guard)).toHaveLength(1);
  });

  test("leaves out a violation that only touches the range; an existing log starts with the day's, a new edit with nothing", async () => {
    const app = startDays({ log: ['2025-06-09: 04:00 D, 16:00 OFF'], charts: { '06-09': { submitted: true } } });
    await app.send(beginAt('16:00', '18:00'), driverHosEditFetchViolations());
    expect(violations(app)).toHaveLength(2);
    await app.send(field('dutyStatusId', SLEEPER_ID));
    await beat(app);
    expect(violations(app)).toEqual([]);
    await app.send(...edit('05:00', '17:00', SLEEPER_ID));
    await beat(app);
    expect([violations(app).length, conflicts(app).length]).toEqual([2, 1]);
    await app.send(driverHosEditBeginNew(), driverHosEditFetchViolations());
    expect([violations(app), conflicts(app)]).toEqual([[], []]);
  });

  test('finds the conflicts also when the engine fails', async () => {
    const app = await beginNew({}, edit('06:00', '11:00', OFF_DUTY_ID));
    hosCalculationBackend.replace({
      ...hosEngine,
      logsDetailedHistory: () => ({ Summary: null, Detail: null, Err: { message: 'broken' } }),
    });
    await beat(app);
    expect(conflicts(app)).toEqual(['07:00-10:00']);
    expect(app.errors()).toContain('rivudi error while computing detailed history: broken');
  });

  test('sets nothing when the edit has changed while the engine was at work', async () => {
    const app = await beginNew({}, edit('06:00', '23:00', ON_DUTY_ID));
    await app.phone.clock.advance(1000);
    app.store.dispatch(globalHeartbeat(app.phone.clock.nowMs()));
    await app.send(beginAt('06:00', '07:00'));
    expect(
      app.actions.filter(
        (action) => driverHosEditSetViolations.guard(action) || driverHosEditSetConflictLogs.guard(action),
      ),
    ).toEqual([]);
  });
});

describe('saving', () => {
  const valid = edit('12:00', '13:00', ON_DUTY_ID);
  const pendingTeamDriverSwaps = [{ uuid: 'u', ...between('12:30', '14:00'), pendingCarrierEdits: [] }];
  const ridesAlong = {
    now: '15:00',
    assignments: [{ ...assignment('11:00', undefined, [9, 'Sue', '11:00']), isPassenger: true }],
  };
  const saved = (app: App) => app.actions.filter(driverSetDutyStatusForTimeRange.guard).map(({ payload }) => payload);

  test.each<[string, DaysOptions, readonly Action[], string | undefined]>([
    [
      'driving in no vehicle',
      {},
      [beginAt('12:00', '13:00'), field('dutyStatusId', DRIVING_ID)],
      'Logs without a vehicle selected cannot be edited into Driving. Please contact your fleet administrator.',
    ],
    ['driving in a new edit', {}, edit('12:00', '13:00', DRIVING_ID), undefined],
    [
      'driving that was recorded for the one at the wheel',
      {
        assignments: [assignment('11:00', '15:00')],
        codriver: {
          hosLogs: [
            { logAtMs: at('12:00'), dutyStatus: DRIVING_ID, logType: LOG_TYPE.IMPLICIT_DUTY_CHANGE, vehicleId: 1 },
          ],
        },
      },
      edit('11:30', '12:30', DRIVING_ID),
      'Driving cannot be selected as a passenger. Only the current vehicle driver can be in a driving status.',
    ],
    [
      'driving up to now for a passenger',
      ridesAlong,
      edit('14:00', '15:00', DRIVING_ID),
      'Driving cannot be selected as a passenger. Only the current vehicle driver can be in a driving status.',
    ],
    ['driving that has ended before for a passenger', ridesAlong, edit('13:00', '14:00', DRIVING_ID), undefined],
    ['no status', {}, [], 'No duty status selected'],
    ['no end', {}, [field('dutyStatusId', OFF_DUTY_ID), field('startTimeMs', at('12:00'))], 'Time range not selected'],
    ['a blank remark', {}, edit('12:00', '13:00', ON_DUTY_ID, '  '), 'Missing Description'],
    ['three letters', {}, edit('12:00', '13:00', ON_DUTY_ID, ' abc '), 'Description too short'],
    ['waiting time without a remark', {}, edit('12:00', '13:00', WAITING_TIME_ID, ''), undefined],
    [
      'a swap that waits',
      { pendingTeamDriverSwaps, features: { hasEnableTeamDriverSwaps: true } },
      valid,
      'Pending Team Driver Edits',
    ],
    ['the same without the feature', { pendingTeamDriverSwaps }, valid, undefined],
  ])('with %s', async (_, options, changes, refusal) => {
    const app = await beginNew(options, changes);
    await app.send(driverHosValidateThenSubmitLogEdit());
    expect([app.alertTitle(), saved(app).length]).toEqual([refusal, refusal ? 0 : 1]);
  });

  test('makes the edit with the remark as it was typed, and closes the page', async () => {
    const app = await beginNew({}, [...edit('12:00', '13:00', ON_DUTY_ID, ' Fuel '), field('manualLocation', 'Reno')]);
    await app.send(driverHosValidateThenSubmitLogEdit());
    expect(saved(app)).toEqual([
      {
        ...between('12:00', '13:00'),
        dutyStatus: ON_DUTY_ID,
        annotation: ' Fuel ',
        manualLocation: 'Reno',
        addedLogType: 18,
        createdAtMs: at('06-10 15:00'),
        driverId: DRIVER_ID,
        groupId: GROUP_ID,
        orgId: 1,
        hasEnableEditingPreviouslyUnassignedTime: false,
      },
    ]);
    expect(describeLogs(app.select(selectDriverHosLogsForSelectedChartDate))).toContain(
      'OFF 11:00, ON 12:00, OFF 13:00',
    );
    expect(app.path()).toBe(KorvaneDriverPaths.hosDailyLog);
  });

  test.each([
    ['reusable-verb-cancel', []],
    ['reusable-verb-proceed', [at('06-10 15:00')]],
  ])('over recorded driving asks first, even before the engine has answered: %s', async (answer, times) => {
    const app = await beginNew({}, edit('06:00', '11:00', OFF_DUTY_ID));
    await app.send(driverHosValidateThenSubmitLogEdit());
    await beat(app);
    await app.press(answer);
    expect(saved(app).map(({ createdAtMs }) => createdAtMs)).toEqual(times);
  });

  test('a certified day in Canada without a vehicle says so, and goes on', async () => {
    const app = await beginNew({ ...underCanadaEld(), charts: { '06-09': { submitted: true } } }, valid);
    await app.send(driverHosValidateThenSubmitLogEdit());
    expect([app.alertTitle(), saved(app).length]).toEqual(['No Vehicle Selected', 1]);
  });

  test('without an organization fails, also from the warning', async () => {
    const driverAuth = { ...makeHoursState().driverAuth, orgId: null };
    const app = await beginNew({ slices: { driverAuth } }, edit('06:00', '11:00', OFF_DUTY_ID));
    await app.send(driverHosValidateThenSubmitLogEdit());
    await app.press('reusable-verb-proceed');
    expect([app.errors(), saved(app)]).toEqual([['Missing one of: {"driverId":7,"groupId":3}'], []]);
  });
});
