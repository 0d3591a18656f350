import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export interface FleetHosState {
  /** How often a driver's hours were opened on this phone. */
  readonly hosDetailsPageViews: number;
  /** As typed. */
  readonly driverSearchQuery: string;
  /** In the order in which they were switched on. */
  readonly driverListFiltersDutyStatusIds: readonly DutyStatusId[];
  /** 1 to 5. */
  readonly feedbackRating?: number | undefined;
  readonly hasSubmittedFeedback: boolean;
  readonly hosTooltipHasBeenDismissed: boolean;
}

export const initialFleetHosState: FleetHosState = {
  hosDetailsPageViews: 0,
  driverSearchQuery: '',
  driverListFiltersDutyStatusIds: [],
  hasSubmittedFeedback: false,
  hosTooltipHasBeenDismissed: false,
};

export const mockFleetHosState = initialFleetHosState;
