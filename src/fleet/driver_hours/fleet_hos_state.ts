import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

/**
 * What filters the list of drivers, beside its tags. "Clear", the count of filters and a restart go by these fields.
 */
export interface DriverListFilters {
  /** In the order in which they were switched on. */
  readonly driverListFiltersDutyStatusIds: readonly DutyStatusId[];
}

export const noDriverListFilters: DriverListFilters = { driverListFiltersDutyStatusIds: [] };

export interface FleetHosState extends DriverListFilters {
  /** How often a driver's hours were opened on this phone. */
  readonly hosDetailsPageViews: number;
  /** As typed. */
  readonly driverSearchQuery: string;
  /** 1 to 5. */
  readonly feedbackRating?: number | undefined;
  readonly hasSubmittedFeedback: boolean;
  readonly hosTooltipHasBeenDismissed: boolean;
}

export const initialFleetHosState: FleetHosState = {
  ...noDriverListFilters,
  hosDetailsPageViews: 0,
  driverSearchQuery: '',
  hasSubmittedFeedback: false,
  hosTooltipHasBeenDismissed: false,
};

export const mockFleetHosState = initialFleetHosState;
