import { describe, expect, test } from 'vitest';
import { globalMutate, globalMutationFailure, globalMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { Action } from '#core/store/actions.ts';
import { driverHosSubmitTeamDriverSwap } from '#driver/hos/team_driving/team_driver_swap_actions.ts';
import {
  selectDriverHosShowTeamDriverSwapTabForSelectedChartDay,
  selectDriverHosTeamDriverSwapIsPendingCreation,
  selectDriverHosTeamDriverSwapPossibleDriversInSelectedRange,
  selectDriverHosTeamDriverSwapSaveButtonDisabled,
  selectDriverHosTeamDriverSwapSelectedCodriverId,
  selectDriverHosTeamDriverSwapsAcceptedPendingCarrierEditsForSelectedChartDate,
} from '#driver/hos/team_driving/team_driver_swap_selectors.ts';
import { changeDriverHosTeamDriverSwapEndTimeMs } from '#driver/hos_pages/team_driving/team_driver_swap_form_actions.ts';
import type { PendingTeamDriverSwap } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { CleanFormValue } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToDriverHosDailyLogEditPage,
  navigateToDriverHosDailyLogPage,
  navigateToDriverHosSettingPage,
} from '#navigation/navigate_to_driver_actions.ts';
import type { DaysOptions } from '#test/driver/driver_days.ts';
import { assignment, at, between, carrierEdit, makeDaysState, startDays } from '#test/driver/driver_days.ts';
import { DRIVER_ID } from '#test/driver/driver_hours_state.ts';

const team: DaysOptions = {
  log: ['2025-06-09: 06:00 ON, 07:00 D, 12:00 OFF'],
  assignments: [assignment('06:00', undefined, [8, 'Eli', '06:00', '10:00'], [9, 'Dana', '06:00'])],
  features: { hasEnableTeamDriverSwaps: true },
};
const swapping = (startMs: number, endMs: number, codriverId: number | CleanFormValue = 8): DaysOptions => ({
  ...team,
  forms: {
    'driverHosTeamDriverSwap.startTimeMs': startMs,
    'driverHosTeamDriverSwap.endTimeMs': endMs,
    'driverHosTeamDriverSwap.codriverId': codriverId,
  },
});
const name = 'BrixDriverCreateTeamDriverSwap';
const answer = (createTeamDriverSwapFromDriver: boolean) =>
  globalMutationSuccess({ name, uuid: 'u', result: { createTeamDriverSwapFromDriver } });

test.each<[string, DaysOptions, boolean]>([
  ['recorded driving with a co-driver', team, true],
  ['the same without the feature', { ...team, features: {} }, false],
  [
    'a co-driver who got out as the driving began',
    { ...team, assignments: [assignment('06:00', '12:00', [8, 'Eli', '06:00', '07:00'])] },
    false,
  ],
])('the tab is there for %s: %$', (_, options, isShown) => {
  expect(selectDriverHosShowTeamDriverSwapTabForSelectedChartDay(makeDaysState(options))).toBe(isShown);
});

test.each<[string, DaysOptions, readonly string[], boolean]>([
  ['all of the time with both', swapping(at('07:00'), at('10:00')), ['Eli', 'Dana'], false],
  ['time after one got out', swapping(at('07:00'), at('12:00'), 9), ['Dana'], false],
  ['a millisecond before the driving', swapping(at('07:00') - 1, at('10:00')), [], true],
  ['no time at all', swapping(at('08:00'), at('08:00')), ['Eli', 'Dana'], true],
  ['no co-driver chosen', swapping(at('07:00'), at('10:00'), cleanFormValue), ['Eli', 'Dana'], true],
])('a range with %s', (_, options, possible, isDisabled) => {
  const state = makeDaysState(options);
  expect([...selectDriverHosTeamDriverSwapPossibleDriversInSelectedRange(state).values()]).toEqual(possible);
  expect(selectDriverHosTeamDriverSwapSaveButtonDisabled(state)).toBe(isDisabled);
});

test('only what the driver has accepted, and his co-driver not yet, is shown as about to change', () => {
  const swap = (uuid: string, answers: Partial<PendingTeamDriverSwap>) => ({
    uuid,
    ...between('08:00', '09:00'),
    pendingCarrierEdits: [carrierEdit('08:00', '09:00', { notes: uuid })],
    ...answers,
  });
  const state = makeDaysState({
    ...team,
    pendingTeamDriverSwaps: [
      swap('neither', {}),
      swap('both', { currentDriverAcceptedAtMs: 1, teamDriverAcceptedAtMs: 2 }),
      swap('he', { currentDriverAcceptedAtMs: 1 }),
      swap('his co-driver', { teamDriverAcceptedAtMs: 2 }),
    ],
  });
  const shown = selectDriverHosTeamDriverSwapsAcceptedPendingCarrierEditsForSelectedChartDate(state);
  expect(shown.map(({ notes }) => notes)).toEqual(['he']);
});

describe('saving', () => {
  const valid = swapping(at('08:00'), at('09:00'));
  const editPage = '/driver/hos/dailyLogEdit/0';

  async function submit(options: DaysOptions) {
    const app = startDays(options);
    await app.send(
      navigateToDriverHosDailyLogPage(),
      navigateToDriverHosDailyLogEditPage(),
      driverHosSubmitTeamDriverSwap(),
    );
    return { ...app, sent: app.actions.filter(globalMutate.guard).map(({ payload }) => payload.variables) };
  }

  test.each<[string, () => Action[], object]>([
    [
      'created',
      () => [answer(true)],
      { path: KorvaneDriverPaths.hosDailyLog, toasts: ['Swap Submitted!'], codriver: cleanFormValue },
    ],
    [
      'created when the driver has gone on',
      () => [navigateToDriverHosSettingPage(), answer(true)],
      { path: KorvaneDriverPaths.hosSettings, toasts: ['Swap Submitted!'], codriver: cleanFormValue },
    ],
    [
      'created when the co-driver no longer covers its range',
      () => [changeDriverHosTeamDriverSwapEndTimeMs(at('11:00')), answer(true)],
      { path: KorvaneDriverPaths.hosDailyLog, toasts: ['Swap Submitted!'], codriver: cleanFormValue },
    ],
    ['refused', () => [answer(false)], { alert: 'Co-driver Action Needed' }],
    [
      'not sent',
      () => [globalMutationFailure({ name, uuid: 'u', result: 'offline' })],
      { alert: 'Team driver swap creation failed' },
    ],
  ])('a swap that is %s', async (_, outcome, expected) => {
    const app = await submit(valid);
    expect(app.sent).toEqual([
      {
        startAtMs: at('08:00'),
        endAtMs: at('09:00'),
        initiatedAtMs: at('06-10 15:00'),
        orgId: 1,
        steeringDriverId: DRIVER_ID,
        codriverId: 8,
      },
    ]);
    expect(app.select(selectDriverHosTeamDriverSwapIsPendingCreation)).toBe(true);
    await app.send(...outcome());
    expect(app.select(selectDriverHosTeamDriverSwapIsPendingCreation)).toBe(false);
    const seen = {
      path: app.path(),
      toasts: app.toasts(),
      alert: app.alertTitle(),
      codriver: app.select(selectDriverHosTeamDriverSwapSelectedCodriverId),
    };
    expect(seen).toEqual({ path: editPage, toasts: [], codriver: 8, ...expected });
  });

  test('sends nothing over a swap that waits, or for somebody who was not aboard', async () => {
    const overlapping = await submit({
      ...valid,
      pendingTeamDriverSwaps: [{ uuid: 'u', ...between('08:30', '10:00'), pendingCarrierEdits: [] }],
    });
    expect([overlapping.sent, overlapping.alertTitle()]).toEqual([[], 'Pending Team Driver Edits']);
    const stranger = await submit(swapping(at('08:00'), at('09:00'), 99));
    expect([stranger.sent, stranger.errors()]).toEqual([[], [expect.stringContaining('Missing one of: ')]]);
  });
});
