import '#test/apps/as_driver_app.ts';
import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { navigateToDriverHosCycleChangePage } from '#navigation/navigate_to_driver_actions.ts';
import { isDisabled, openDailyLog } from '#test/driver/log_pages.tsx';

test('a driver who drove yesterday reads how much rest is missing, and cannot choose', async () => {
  const pages = await openDailyLog('luc', 0);
  await pages.step(() => pages.app.dispatch(navigateToDriverHosCycleChangePage()));
  screen.getByText(/36 consecutive hours.* 1[01] h.* \d\d m/is);
  await pages.press('driver-hos-cycle-change-option-2');
  expect(isDisabled('driver-hos-cycle-change-save-button')).toBe(true);
});
