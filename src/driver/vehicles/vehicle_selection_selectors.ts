import { createSelector, selectState } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import type { VehicleSelectionState } from '#driver/vehicles/vehicle_selection_state.ts';
import { initialVehicleSelectionState, vehicleSelectionRules } from '#driver/vehicles/vehicle_selection_state.ts';
import { restoredPartOf } from '#frame/persistence/restored_values.ts';

const nothingTaken: Readonly<Record<number, number>> = {};

export const selectDriverVehicleSelectionState = createSelector(
  'selectDriverVehicleSelectionState',
  selectState,
  ({ vehicleSelection }) => vehicleSelection,
);

export const selectDriverPendingSelectedVehicle = createSelector(
  'selectDriverPendingSelectedVehicle',
  selectDriverVehicleSelectionState,
  (selection) => selection.pendingSelectedVehicle,
);

export const selectDriverPendingSelectedVehicleIsSuggested = createSelector(
  'selectDriverPendingSelectedVehicleIsSuggested',
  selectDriverVehicleSelectionState,
  (selection) => selection.isSuggestedVehicle,
);

export const selectDriverVehicleSelectionCancellationCount = createSelector(
  'selectDriverVehicleSelectionCancellationCount',
  selectDriverVehicleSelectionState,
  (selection) => selection.selectionCancellationCount,
);

export const selectDriverLastSelectedVehicle = createSelector(
  'selectDriverLastSelectedVehicle',
  selectDriverVehicleSelectionState,
  (selection) => selection.lastSelectedVehicle,
);

export const selectDriverLeftToSessionUuid = createSelector(
  'selectDriverLeftToSessionUuid',
  selectDriverVehicleSelectionState,
  (selection) => selection.leftToSessionUuid,
);

export const selectDriverTakenVehicleIds = createSelector(
  'selectDriverTakenVehicleIds',
  selectDriverVehicleSelectionState,
  (selection) => selection.takenVehicleIds ?? nothingTaken,
);

/** As the driver has typed it, for the search bar alone: without its last blank he could type no second word. */
export const selectDriverVehicleListSearchText = createSelector(
  'selectDriverVehicleListSearchText',
  selectDriverVehicleSelectionState,
  (selection) => selection.searchQuery,
);

export const selectDriverVehicleListSearchQuery = createSelector(
  'selectDriverVehicleListSearchQuery',
  selectDriverVehicleListSearchText,
  (text) => text.trim(),
);

/** After a restart no pick is pending and nothing is searched. */
export const selectDriverPersistableVehicleSelection = createSelector(
  'selectDriverPersistableVehicleSelection',
  selectDriverVehicleSelectionState,
  (selection): VehicleSelectionState => ({
    ...initialVehicleSelectionState,
    ...restoredPartOf(selection, vehicleSelectionRules),
  }),
  { outputsAreEqual: deepEquals },
);
