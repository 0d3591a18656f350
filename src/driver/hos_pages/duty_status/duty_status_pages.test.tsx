import { fireEvent, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { DriverHosDutyStatusBadgeComponent } from '#design_system/duty_status/driver_hos_duty_status_badge_component.tsx';
import { dutyStatusEntryForDutyStatusId } from '#design_system/duty_status/duty_status_entries.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { DisabledDutyStatusReasonId } from '#driver/hos/duty_status/duty_status_types.ts';
import { DriverHosDutyStatusPickerComponent } from '#driver/hos_pages/duty_status/driver_hos_duty_status_picker_component.tsx';
import { DriverHosGoOnDutyPageComponent } from '#driver/hos_pages/duty_status/driver_hos_go_on_duty_page_component.tsx';
import { DutyStatusId, OFF_DUTY_ID, ON_DUTY_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';
import { makeCalculatedState, timeOfDayMs } from '#test/driver/driver_hours_state.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

const { OffDuty, SleeperBerth, Driving, OnDuty, YardMove, PersonalConveyance } = DutyStatusId;

beforeEach(() => installFakePhone({ nowMs: timeOfDayMs('12:00') }).restore);

test('a tile that is not allowed says why instead of being chosen, whatever the number of its reason', () => {
  const [onSelect, onRefused] = [vi.fn(), vi.fn()];
  const reason = DisabledDutyStatusReasonId.YmPcDisabledDueToNoEngineConnectivity;
  showWithStore(
    <DriverHosDutyStatusPickerComponent
      containerHeightOverride={175}
      disabledDutyStatuses={{ [YARD_MOVE_ID]: reason }}
      dutyStatusEntryOptions={[DutyStatuses.OffDuty, DutyStatuses.OnDuty, DutyStatuses.YardMove]}
      onPressDisabledDutyStatus={onRefused}
      onSelectDutyStatus={onSelect}
      selectedDutyStatusId={ON_DUTY_ID}
    />,
  );
  expect(screen.getByTestId('driverHosDutyStatus_ON_selected')).toBeTruthy();
  fireEvent.click(screen.getByTestId('hosDutyStatusEmblem_statusYM_button'));
  fireEvent.click(screen.getByTestId('hosDutyStatusEmblem_statusOFF_button'));
  expect([onRefused.mock.calls, onSelect.mock.calls]).toEqual([[[reason]], [[OFF_DUTY_ID]]]);
});

test('each status is drawn with its own letters in its own colour', () => {
  const { container } = showWithStore(
    [OffDuty, SleeperBerth, Driving, OnDuty, YardMove, PersonalConveyance].map((id) => (
      <DriverHosDutyStatusBadgeComponent key={id} dutyStatusEntry={dutyStatusEntryForDutyStatusId(id)} />
    )),
  );
  const drawn = [...container.querySelectorAll('svg')].map(
    (svg) => `${svg.textContent} ${svg.querySelector('rect')?.getAttribute('fill')}`,
  );
  expect(drawn).toEqual(['OFF #657281', 'SB #17191C', 'D #0DB010', 'ON #FB9556', 'YM #FFEFE6', 'PC #F6F7F9']);
});

test("the wizard's step shows what is left of shift and cycle, and one press records On Duty", async () => {
  const { store } = showWithStore(
    <DriverHosGoOnDutyPageComponent />,
    makeCalculatedState({ log: 'D 06:00, OFF 10:00' }),
  );
  expect(screen.getAllByTestId(/^hos-label-/).map((row) => row.textContent)).toEqual([
    'Shift remaining:8:00',
    'Shift resets in:8:00',
    'Cycle remaining:66:00',
    'Cycle resets in:32:00',
  ]);
  fireEvent.click(screen.getByTestId('driverHosGoOnDutyPage_goOnDutyButton'));
  await waitFor(() => expect(selectDriverHosCurrentDutyStatusId(store.getState())).toBe(ON_DUTY_ID));
});
