/*
 * Submits the answers for one day of carrier edits and follows which day the page shows and
 * whether its touch shield is up. It starts on the last pending day, so that an earlier one is
 * left to move to.
 */
import '#test/apps/as_driver_app.ts';
import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import { selectDriverHosChartCivilDatesWithPendingCarrierEdits } from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import { openDailyLog } from '#test/driver/log_pages.tsx';

test('the second press of a double tap does not certify the next day, which nobody has read', async () => {
  const { app, step } = await openDailyLog('tom', 0);
  const lastDay = app.select(selectDriverHosChartCivilDatesWithPendingCarrierEdits).at(-1);
  await step(() => app.dispatch(driverHosCarrierEditNavigateToPendingChart(lastDay)));
  // Date and shield are read together: a new day must not show without its shield.
  const readPage = () => [
    /May \d+/.exec(document.body.textContent)?.[0],
    screen.queryByTestId('touch-shield') !== null,
  ];

  expect(readPage()).toEqual(['May 30', false]);
  // The page is read right after the press, before the empty step below lets the shield go.
  await act(async () => void fireEvent.click(screen.getByTestId('driver-hos-carrier-edits-submit-button')));
  expect(readPage()).toEqual(['May 29', true]);
  await step(() => {});
  expect(readPage()).toEqual(['May 29', false]);
});
