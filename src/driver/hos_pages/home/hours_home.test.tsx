/*
 * Tests the hours pages through what the driver would read or press. Most cases build a driver
 * state, render a page with a store and look up elements by test ID or text. The exception is the
 * bar about carrier edits, where the unconnected page body gets its props directly, so that each
 * flag can be set without finding a state that produces it. The phone's clock is fixed at noon
 * before each test, and times in the expectations are worked out from that.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { Profiler } from 'react';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import type { HosChartsListRow } from '#driver/hos/charts/charts_list_selectors.ts';
import { DriverHosDailyChartRowComponent } from '#driver/hos_pages/home/driver_hos_daily_chart_row_component.tsx';
import { DriverHosEldMalfunctionPageComponent } from '#driver/hos_pages/home/driver_hos_eld_malfunction_page_component.tsx';
import { DriverHosHomePageComponent } from '#driver/hos_pages/home/driver_hos_home_page_component.tsx';
import { DriverHosHomePageContent } from '#driver/hos_pages/home/driver_hos_home_page_content_component.tsx';
import { DriverHosSettingsComponent } from '#driver/hos_pages/home/driver_hos_settings_component.tsx';
import { defaultActiveMalfunctionAndDiagnosticState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToDriverHosHomePage } from '#navigation/navigate_to_driver_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import {
  DRIVER_ID,
  inCanada,
  makeCalculatedState,
  makeHoursState,
  timeOfDayMs,
} from '#test/driver/driver_hours_state.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

/**
 * Throws when the element is missing or appears twice, so a failed lookup is not mistaken for
 * empty text.
 */
const textOf = (testID: string) => screen.getByTestId(testID).textContent;

/**
 * The base row for the table below. 85 minutes reads as 01:25, and 540,000 metres reads as 540 km
 * or, divided by 1609.344, as 335.5 miles.
 */
const day: HosChartsListRow = {
  civilDate: new CivilDate(2024, 6, 2),
  cycleUsedDurationMs: 85 * MILLISECONDS_IN_MINUTE,
  dayStartHour: 0,
  distanceMeters: 540_000,
  hasPendingCarrierEdits: false,
  hasQueuedEdits: false,
  hasViolations: false,
  isToday: false,
  submitted: false,
  useMetricUnits: false,
};

// The restore function is returned, not called: Vitest runs a function returned from beforeEach as
// cleanup after the test.
beforeEach(() => installFakePhone({ nowMs: timeOfDayMs('12:00') }).restore);

// The cases also fix which label wins. A certified day with queued edits still reads as certified,
// while pending edits replace the certified label. A distance of 0 leaves out the distance and its
// dash. For today with a day start of 12, a row dated June 2 is titled June 3.
test.each<[Partial<HosChartsListRow>, string]>([
  [{}, 'Sun, Jun 2|01:25 hours - 335.5 mi|Uncertified'],
  [{ useMetricUnits: true, submitted: true, hasQueuedEdits: true }, 'Sun, Jun 2|01:25 hours - 540 km|Certified'],
  [{ distanceMeters: 0, submitted: true, hasPendingCarrierEdits: true }, 'Sun, Jun 2|01:25 hours|Pending edits'],
  [
    { isToday: true, dayStartHour: 12, hasQueuedEdits: true },
    'Today - Mon, Jun 3|01:25 hours - 335.5 mi|Queued Edits (Uncertified)',
  ],
])('the row of a day with %j', (fields, expected) => {
  // The case's fields are spread after the base row, so they override it.
  showWithStore(<DriverHosDailyChartRowComponent {...day} {...fields} testID="day" />);
  // The bars only make the expected parts readable. textContent joins the pieces without a
  // separator, so they are removed before comparing.
  expect(textOf('day')).toBe(expected.replaceAll('|', ''));
});

describe('the bar about edits of the carrier', () => {
  // The later day comes first, so picking the first element or the latest date would give a
  // different answer from picking the last element.
  const dates = [new CivilDate(2024, 6, 2), new CivilDate(2024, 5, 30)];
  const nothing = () => {};

  // The defaults describe the one situation in which the bar does appear: queued edits, the
  // feature enabled, days left to certify, nothing pending and no loading. Each test then changes
  // just what it is about.
  function show(fields: Partial<Parameters<typeof DriverHosHomePageContent>[0]>) {
    const props = {
      drivingRestModePopupDisplayType: null,
      hasPendingCarrierEdits: false,
      pendingCarrierEditDates: dates,
      hasQueuedCarrierEdits: true,
      hasShowQueuedCarrierEditsInfoEnabled: true,
      hasCertifiedAllCharts: false,
      isInAobrdMode: false,
      hasHosBorderCheckEnabled: false,
      isLoading: false,
      onPressDriverHosReviewCarrierEdits: nothing,
      onPressNavigateToDrivingRestModePopup: nothing,
      onPressNavigateToBulkCertifyChartsPage: nothing,
    };
    // The body takes its values from props, but the dials and rows inside it are connected, so the
    // store still needs a complete calculated state.
    showWithStore(<DriverHosHomePageContent {...props} {...fields} />, makeCalculatedState());
  }

  // The first case proves that the defaults show the bar. Without it, the four cases that expect
  // no bar could pass for an unrelated reason.
  test.each([
    [{}, true],
    [{ hasPendingCarrierEdits: true }, false],
    [{ hasCertifiedAllCharts: true }, false],
    [{ hasShowQueuedCarrierEditsInfoEnabled: false }, false],
    [{ isLoading: true }, false],
  ])('with %j asks to certify first: %s', (fields, isShown) => {
    show(fields);
    expect(screen.queryByTestId('DriverHosQueuedCarrierEditsButton') !== null).toBe(isShown);
  });

  test('leads to the last of the days that have some', () => {
    const review = vi.fn();
    show({ hasPendingCarrierEdits: true, onPressDriverHosReviewCarrierEdits: review });
    fireEvent.click(screen.getByText('Review Carrier Edits'));
    // The list is the default one from above, so this expects May 30, its second and last entry.
    expect(review).toHaveBeenCalledWith(dates[1]);
  });
});

test('an exempt driver reads why, and sees no clocks', () => {
  const state = makeCalculatedState({ eldSettings: { eldExemptReason: 'Built in 1998' } });
  // The exemption sits on the driver while the reason sits in the settings, so both have to be set
  // for the page to show the text.
  const currentDrivers = state.driverCurrentDrivers.currentDrivers.map((driver) => ({ ...driver, eldExempt: true }));
  showWithStore(<DriverHosHomePageComponent />, { ...state, driverCurrentDrivers: { currentDrivers } });
  expect(screen.getByText('Reason: Built in 1998')).toBeTruthy();
  expect(screen.queryByTestId('gauge-drive')).toBeNull();
});

test.each([
  ['no dial shows before the hours are first calculated', makeHoursState(), 0],
  ['four dials show once the hours are calculated', makeCalculatedState(), 4],
])('%s', (_, state, count) => {
  showWithStore(<DriverHosHomePageComponent />, state);
  // Matches any gauge by prefix, so an extra dial would fail the count as surely as a missing one.
  expect(screen.queryAllByTestId(/^gauge-/)).toHaveLength(count);
});

test('faults of the device show as letters on the hours page, and in words on their own', () => {
  const activeMalfunctionsAndDiagnostics = {
    ...defaultActiveMalfunctionAndDiagnosticState,
    hasActivePowerMalfunction: true,
    hasActiveTimingMalfunction: true,
  };
  const options = {
    ...inCanada(),
    log: 'ON 08:00',
    features: { hasCanadaEldFeatures: true },
    activeMalfunctionsAndDiagnostics,
  };
  // Both pages are mounted side by side in one store. The click therefore has to change only the
  // path, and the words can be read from the second page without a navigator to bring it up.
  const { store } = showWithStore(
    <>
      <DriverHosHomePageComponent />
      <DriverHosEldMalfunctionPageComponent />
    </>,
    makeCalculatedState(options),
  );
  // Both active faults are malfunctions, so the badge for diagnostic events must be absent and its
  // list further down must read as none.
  expect(screen.queryByTestId('DriverHosEldIndicatorBadgeD')).toBeNull();
  fireEvent.click(screen.getByTestId('DriverHosEldIndicatorBadgeM'));
  expect(selectGlobalCurrentPath(store.getState())).toBe(KorvaneDriverPaths.hosMalfunctions);
  expect(textOf('eldMalfunction-label-eldMalfunctionsPresent')).toBe('Power\nTiming');
  expect(textOf('eldMalfunction-label-dataDiagnosticEvents')).toBe('None');
});

test('a second in which no value changes draws nothing of the hours page', () => {
  const onRender = vi.fn();
  const { store } = showWithStore(
    <Profiler id="hours" onRender={onRender}>
      <DriverHosHomePageComponent />
    </Profiler>,
    makeCalculatedState({ log: 'D 08:05', now: '12:00:10' }),
  );
  // The page content has a freeze condition for when the home page is hidden. Navigating there
  // first ensures that the silence measured below is not simply that of a frozen page.
  act(() => store.dispatch(navigateToDriverHosHomePage()));
  const beat = (time: string) => act(() => store.dispatch(globalHeartbeat(timeOfDayMs(time))));
  // Forgets the renders caused by mounting and by the navigation, so the count starts at the first
  // beat.
  onRender.mockClear();
  // Sends the 49 beats from 12:00:11 to 12:00:59, all within one minute of the displayed duration.
  for (let second = 11; second < 60; second += 1) beat(`12:00:${second}`);
  expect(onRender).not.toHaveBeenCalled();
  beat('12:01:00');
  // Driving began at 08:05, so the value turns from 03:55 to 03:56 exactly at 12:01:00. This last
  // beat proves that the page was still listening during the quiet ones.
  expect(textOf('driver-hos-duty-status-row-value')).toBe('Driving (03:56)');
});

test.each([
  [1000, true],
  [2000, false],
])('the settings offer unassigned driving unless all of it was ignored (up to %d)', (endMs, isOffered) => {
  // One stretch serves as both the driving and the ignored range, so vehicle and start agree and
  // the end alone differs. Ignoring up to 1000 leaves the second half to claim, and ignoring up to
  // 2000 leaves nothing.
  const stretch = { vehicleId: 5, startMs: 0, endMs: 2000 };
  const state = makeHoursState({
    unassignedDrivingSegments: { a: { ...stretch, isSelected: false } },
    ignoredHosTimeRanges: { a: { ...stretch, endMs, orgId: 1, driverId: DRIVER_ID } },
  });
  showWithStore(<DriverHosSettingsComponent />, state);
  expect(screen.queryByTestId('DriverHosSettingsClaim') !== null).toBe(isOffered);
});
