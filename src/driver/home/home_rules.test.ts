/*
 * Checks rules that the home page and its neighbours rest on: how the menu is cut into pages, when
 * a busy upload queue is worth telling, which view of the EU hours applies and how texts are
 * joined. The two selectors are tested through resultFunc, so each row passes their inputs
 * directly and no store state has to be built.
 */
import { expect, test } from 'vitest';
import { emptyPendingActionQueue } from '#connection/queues/pending_actions_state.ts';
import { selectDriverHasPendingActionQueueUploads } from '#driver/connectivity/connectivity_selectors.ts';
import { EuHosSource } from '#driver/eu_hos/eu_hours_view_mode_constants.ts';
import { selectDriverEuHoursViewMode } from '#driver/eu_hos/eu_hours_view_mode_selectors.ts';
import { layOutMenu } from '#driver/home/menu/menu_layout.ts';
import { joinOnConjunction } from '#driver/vehicle_picker/conflicts/join_on_conjunction.ts';

const { Mobile, AllTachograph, LiveTachograph } = EuHosSource;

// With seven tiles the first page gives up 16 of its 300 to let the next one show, hence 284. The
// single tile left over gets one column of three, 300 * 1 / 3 = 100, but still two rows, because
// only a menu of one tile in all has one row.
test.each([
  [1, [[1, 300, 1, 1]]],
  [2, [[2, 300, 1, 2]]],
  [3, [[3, 300, 2, 2]]],
  [6, [[6, 300, 3, 2]]],
  [
    7,
    [
      [6, 284, 3, 2],
      [1, 100, 1, 2],
    ],
  ],
  [
    8,
    [
      [6, 284, 3, 2],
      [2, 200, 2, 2],
    ],
  ],
  [
    10,
    [
      [6, 284, 3, 2],
      [4, 300, 3, 2],
    ],
  ],
])('%i tiles lie in pages of [tiles, width, columns, rows]', (count, expected) => {
  const pages = layOutMenu(Array.from({ length: count }), 300);
  expect(pages.map(({ tiles, width, columns, rows }) => [tiles.length, width, columns, rows])).toEqual(expected);
});

test.each([
  ['one that has just started is no news', 'driverHosEld', 20_000, 0, false],
  ['one that takes long is', 'driverHosEld', 120_000, 4, true],
  ['one that the backend keeps refusing is not', 'driverHosEld', 120_000, 5, false],
  ['nor one that holds none of the driver’s work', 'pushTokens', 120_000, 0, false],
  ['nor one of another version', 'constructor', 120_000, 0, false],
])('a busy queue: %s', (_, queueId, busyMs, onlineFailureCount, expected) => {
  // Nine failed attempts stand in every row, so the answers differ only by queue, busy time and
  // onlineFailureCount.
  const uploader = {
    state: 'failed',
    failedAttemptCount: 9,
    onlineFailureCount,
    lastInactiveAtMs: 0,
    uploadFailedAt: 0,
    failedActionUuid: '',
  } as const;
  expect(
    selectDriverHasPendingActionQueueUploads.resultFunc(
      { [queueId]: { ...emptyPendingActionQueue, uploader } },
      busyMs,
    ),
  ).toBe(expected);
});

test.each([
  [true, [], 'eu_tacho_only'],
  [true, [AllTachograph], 'eu_tacho_only'],
  [true, [Mobile, AllTachograph], 'eu_hos_tacho'],
  [true, [LiveTachograph], null],
  [false, [Mobile], 'eu_hos_only'],
  [false, [AllTachograph], null],
])('with a live tachograph (%s) and the sources %j the EU hours are %s', (hasLiveTachograph, sources, mode) => {
  expect(selectDriverEuHoursViewMode.resultFunc({ euHosSettings: { sources } }, hasLiveTachograph)).toBe(mode);
});

test('texts are joined for a sentence', () => {
  expect([[], ['a'], ['a', 'b', 'c']].map((texts) => joinOnConjunction(texts))).toEqual(['', 'a', 'a, b and c']);
});
