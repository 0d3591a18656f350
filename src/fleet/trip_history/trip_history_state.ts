export interface FleetTripHistoryState {
  /** The start of the first chosen day; null for the last 24 hours. */
  readonly timerangeSelectionStartMs: number | null;
  /** The start of the last chosen day; null when the range runs up to now. */
  readonly timerangeSelectionEndMs: number | null;
  readonly tripHistoryTooltipHasBeenDismissed: boolean;
}

export const initialFleetTripHistoryState: FleetTripHistoryState = {
  timerangeSelectionStartMs: null,
  timerangeSelectionEndMs: null,
  tripHistoryTooltipHasBeenDismissed: false,
};
