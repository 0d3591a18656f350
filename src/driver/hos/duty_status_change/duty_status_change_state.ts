import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

/** A change of duty status while the driver composes it. */
export interface DriverHosDutyStatusChangeComponentState {
  /** The driver chose to go off duty and sign out, so the sign-out asks him nothing more about it. */
  readonly isOffDutySignOutFlow: boolean;
  /** Absent: the current one. */
  readonly selectedDutyStatusId?: DutyStatusId | undefined;
  readonly savedRemark?: string | undefined;
  readonly pendingManualLocation?: string | undefined;
  readonly savedManualLocation?: string | undefined;
}

export const initialDriverHosDutyStatusChangeComponentState: DriverHosDutyStatusChangeComponentState = {
  isOffDutySignOutFlow: false,
};

export const mockDriverHosDutyStatusChangeComponentState: DriverHosDutyStatusChangeComponentState = {
  isOffDutySignOutFlow: false,
  selectedDutyStatusId: ON_DUTY_ID,
  savedRemark: 'Pre-Trip Inspection',
  savedManualLocation: 'Springfield, IL',
};
