import '#test/apps/as_driver_app.ts';
import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import {
  ExemptionTypeAdverseWeather,
  ExemptionTypeUsShortHaul,
  ExemptionTypeUtility,
} from '#hos_rules/exemption_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { changeHours, hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { isDisabled, openDailyLog } from '#test/driver/log_pages.tsx';

const rowOf = (type: number, state = 'unclaimed') => `driver-hos-daily-log-exemption-row-${type}-${state}`;
const timeRow = 'driver-hos-exemption-time-row';
const button = 'driver-hos-exemption-claim-button';
const storedTime = (state: RootState) => state.forms['driverHosExemptionsClaim.applyForTimeMs'];

test('adverse driving is claimed for a time and with a remark, and withdrawn after a question', async () => {
  const pages = await openDailyLog('tom', 0);
  await pages.press(rowOf(ExemptionTypeAdverseWeather));
  screen.getByText('Monday, Jun 3rd, 2024');
  screen.getByText('38 characters remaining');
  expect(isDisabled(button)).toBe(true);
  await pages.pickTime(timeRow, -2 * MILLISECONDS_IN_HOUR);
  await pages.step(() =>
    fireEvent.change(screen.getByTestId('driver-hos-exemption-remark-input'), { target: { value: 'Fog' } }),
  );
  screen.getByText('35 characters remaining');
  await pages.press(button);

  // The time of the claim comes with the next download.
  await act(() => pages.app.pass(15 * MILLISECONDS_IN_SECOND));
  await pages.press(rowOf(ExemptionTypeAdverseWeather, 'claimed'));
  screen.getByText('Exemption Claimed');
  screen.getByText(/^Monday, Jun 3rd, 2024 1[01]:\d\d am$/);
  expect(screen.queryByTestId(timeRow)).toBeNull();
  await pages.press(button);
  await pages.step(() => pages.app.press('reusable-verb-proceed'));
  expect(screen.getAllByTestId('driver-hos-daily-log-remark-row').map(({ textContent }) => textContent)).toEqual(
    expect.arrayContaining([
      expect.stringMatching(/^Adverse Driving \(USA\): Fog/),
      expect.stringMatching(/^Unclaimed: Adverse Driving \(USA\):/),
    ]),
  );
});

test.each([
  ['is kept for the same claim', 0, ExemptionTypeAdverseWeather, true],
  ['is not applied to another day', 2, ExemptionTypeAdverseWeather, false],
  ['is not applied to a claim that shows no time', 0, ExemptionTypeUtility, false],
])('a time that the back button left %s', async (_, daysAgo, type, isKept) => {
  const pages = await openDailyLog('tom', 0);
  await pages.press(rowOf(ExemptionTypeAdverseWeather));
  await pages.pickTime(timeRow);
  await pages.pressBackButton();
  await pages.openDay(daysAgo);
  await pages.press(rowOf(type));
  expect(pages.app.select(storedTime) !== cleanFormValue).toBe(isKept);
});

test('short haul that was claimed under former rules is withdrawn with no braces in its texts', async () => {
  const usShortHaulMetadata = {
    isLocationEndIneligible: false,
    isLocationStartIneligible: false,
    isLocationRadiusIneligible: false,
    hasDriverClaimedUsShortHaul: true,
    claimedRulesetType: 2,
  };
  const pages = await openDailyLog('maria', 1, () =>
    changeHours(demoDrivers.maria, ({ hosCharts }) => ({
      hosCharts: hosCharts.map((chart) => ({ ...chart, submitted: true, usShortHaulMetadata })),
    })),
  );
  expect(screen.queryAllByText(/\{/)).toEqual([]);
  await pages.press(rowOf(ExemptionTypeUsShortHaul, 'claimed'));
  expect(screen.queryAllByText(/\{/)).toEqual([]);
  await pages.press(button);
  await pages.step(() => pages.app.press('reusable-verb-proceed'));
  await act(() => pages.app.untilSent());
  const remarks = hoursOf(demoDrivers.maria).hosCharts.flatMap((chart) => chart.remarks.map(({ notes }) => notes));
  expect(remarks.filter((notes) => notes.startsWith('Unclaimed'))).toEqual([
    expect.stringMatching(/^Unclaimed: Short-Haul[^{]*$/),
  ]);
});
