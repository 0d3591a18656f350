/*
 * Checks what a log row shows and which callback its button runs, by rendering the real row with a
 * store. Every test goes through `showRow`, which supplies a plain eight-hour driving log and lets
 * the test override single props.
 */
import { fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import type { DriverHosLogRowProps } from '#driver/hos/log_rows/driver_hos_log_row_component.tsx';
import { DriverHosLogRowComponent } from '#driver/hos/log_rows/driver_hos_log_row_component.tsx';
import { sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import { TeamDriverType } from '#driver/hos/team_driving/team_driving_constants.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

function showRow(props: Partial<DriverHosLogRowProps>) {
  showWithStore(
    <DriverHosLogRowComponent
      dutyStatus={DutyStatuses.Driving}
      endTimeMs={sampleHour(8)}
      startTimeMs={sampleHour(0)}
      testID="log"
      timezone={sampleDay.timezone}
      {...props}
    />,
  );
}

// The ends count from `sampleHour(0)`. A day of 24 hours less a millisecond reads as full, while
// one of 25 hours is cut down to whole minutes.
test.each([
  ['a whole day', sampleHour(24) - 1, '24h'],
  ['a whole day of 25 hours', sampleHour(25) - 1, '24h 59m'],
  ['hours and minutes', sampleHour(2.1), '2h 6m'],
  ['a few seconds', sampleHour(0) + 59_000, '< 1m'],
])('the duration of %s', (_, endTimeMs, text) => {
  showRow({ endTimeMs });
  expect(screen.getByTestId('log_duration').textContent).toBe(text);
});

// The pattern needs the underscore, so the row's own id `log` is not matched. The texts are
// compared in the order in which they are drawn.
test('a row says what it knows, in the zone of its day, and leaves out empty remarks', () => {
  showRow({
    timezone: 'America/New_York',
    dutyStatusModifierLabelId: 'hosLog-labelModifier-eld',
    teamDriverType: TeamDriverType.Passenger,
    remarks: ['', 'Fueling'],
  });
  expect(screen.getAllByTestId(/^log_/).map(({ textContent }) => textContent)).toEqual([
    '3:00 AM',
    '8h',
    'Driving (ELD)',
    'No location',
    'Passenger',
    'Fueling',
  ]);
});

// The two flags are `disabled` and `isRemarkOnlyLog`; the third case shows that the second one
// overrides the first.
test.each([
  ['a log that can be edited', false, false, 'Edit', 'edit'],
  ['a locked one', true, false, 'Edit', 'explain'],
  ['a locked one that takes a remark', true, true, 'Remark', 'edit'],
])('the button of %s', (_, disabled, isRemarkOnlyLog, label, outcome) => {
  const pressed = vi.fn();
  showRow({
    isRemarkOnlyLog,
    editButton: {
      disabled,
      testID: 'log',
      onPressEdit: () => pressed('edit'),
      onPressDisabledEdit: () => pressed('explain'),
    },
  });
  fireEvent.click(screen.getByText(label));
  // Comparing the whole call list also proves that the other callback did not run.
  expect(pressed.mock.calls).toEqual([[outcome]]);
});
