import { asSeenBy } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { initialDriverHosDutyStatusChangeComponentState } from '#driver/hos/duty_status_change/duty_status_change_state.ts';
import { selectDriverHosDutyStatusChangeComponentNewlyCreatedLog } from '#driver/hos/duty_status_change/new_log_selectors.ts';
import type { OwnedHosLog } from '#driver/hos/logs/hos_log_types.ts';

/** What he would record now if he chose the status that he is in; for a command. */
export function selectLogOfPresentStatus(state: RootState, driverId: number): OwnedHosLog | undefined {
  return selectDriverHosDutyStatusChangeComponentNewlyCreatedLog({
    ...asSeenBy(state, driverId),
    driverHosDutyStatusChangeComponent: initialDriverHosDutyStatusChangeComponentState,
  });
}
