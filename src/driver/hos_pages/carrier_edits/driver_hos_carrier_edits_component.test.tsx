import { fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { sampleCarrierEditChart, sampleCarrierEditRows } from '#driver/hos/mocks/mock_carrier_edits.ts';
import { sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import type { AnswerCarrierEdit } from '#driver/hos_pages/carrier_edits/carrier_edit_log_row.tsx';
import { DriverHosCarrierEditsComponent } from '#driver/hos_pages/carrier_edits/driver_hos_carrier_edits_component.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';

function showDay(onPress?: AnswerCarrierEdit) {
  showWithStore(
    <DriverHosCarrierEditsComponent
      chart={sampleCarrierEditChart}
      chartHours={sampleDay.hours}
      logMaxEndMs={undefined}
      logs={sampleCarrierEditRows}
      onPress={onPress}
    />,
  );
  return screen.getAllByTestId('carrierEditLogRow_startTime').map(({ textContent }) => textContent);
}

test('a change is answered by its own start, and every log of a swap by the start of the swap', () => {
  const onPress = vi.fn();
  expect(showDay(onPress)).toEqual(['12:00 AM', '6:00 AM', '7:00 AM', '10:00 AM', '12:00 PM']);
  expect(screen.getAllByTestId('driver-hos-team-driver-swap-row')).toHaveLength(1);
  for (const cross of screen.getAllByTestId('DriverHosLogPressCross')) fireEvent.click(cross);
  expect(onPress.mock.calls).toEqual([6, 7, 7].map((hour) => [{ checked: false, logMs: sampleHour(hour) }]));
});

test('a list that can only be read has no swaps', () => {
  expect(showDay()).toEqual(['12:00 AM', '6:00 AM', '12:00 PM']);
});
