/** The choice on the page where a driver sets his EU status. */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectDriverEuHosCurrentDutyStatusEntry } from '#driver/eu_hos/driver_eu_hos_status_selectors.ts';
import type { EuHosStatus } from '#driver/eu_hos/driver_eu_hos_status_state.ts';
import type { EuDutyStatusEntry } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { EuDutyStatuses } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { EuHosSource } from '#driver/eu_hos/eu_hours_view_mode_constants.ts';
import { selectDriverHasVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { selectGlobalNowMsWithSecondsPrecision } from '#frame/clocks/heartbeat_selectors.ts';

export const selectDriverEuHosStatusChangeComponent = createSelector(
  'selectDriverEuHosStatusChangeComponent',
  selectState,
  (state) => state.driverEuHosStatusChangeComponent,
);

/**
 * Until the driver picks a tile there is no selected id, and the current status stands in for it.
 * "??" lets an id of 0 count as a choice.
 */
export const selectDriverEuHosStatusChangeComponentSelectedOrCurrentDutyStatusId = createSelector(
  'selectDriverEuHosStatusChangeComponentSelectedOrCurrentDutyStatusId',
  selectDriverEuHosStatusChangeComponent,
  selectDriverEuHosCurrentDutyStatusEntry,
  ({ selectedDutyStatusId }, current) => selectedDutyStatusId ?? current.Id,
);

/**
 * Picking the current status again counts as no change, just like picking nothing, since both
 * leave the two ids equal.
 */
export const selectDriverEuHosStatusChangeComponentStatusModified = createSelector(
  'selectDriverEuHosStatusChangeComponentStatusModified',
  selectDriverEuHosStatusChangeComponentSelectedOrCurrentDutyStatusId,
  selectDriverEuHosCurrentDutyStatusEntry,
  (selected, current) => selected !== current.Id,
);

/**
 * The time is that of the clock when this is read, not of the tap on the tile, so a driver who
 * lingers on the page gets the later time. Before any choice the status is the current one.
 */
export const selectDriverEuHosStatusChangeComponentNewStatus = createSelector(
  'selectDriverEuHosStatusChangeComponentNewStatus',
  selectDriverEuHosStatusChangeComponentSelectedOrCurrentDutyStatusId,
  selectGlobalNowMsWithSecondsPrecision,
  (status, setAtMs): EuHosStatus => ({ status, setAtMs, source: EuHosSource.Mobile }),
);

/**
 * Driving is offered only with a vehicle, which makes five entries with one and four without. The
 * order here is the order handed to the picker, and Driving keeps its place before Working.
 */
export const selectDriverEuHosDutyStatusEntriesToDisplayForPicker = createSelector(
  'selectDriverEuHosDutyStatusEntriesToDisplayForPicker',
  selectDriverHasVehicle,
  (hasVehicle): readonly EuDutyStatusEntry[] => {
    const { OffDuty, Rest, Available, Driving, Working } = EuDutyStatuses;
    return [OffDuty, Rest, Available, ...(hasVehicle ? [Driving] : []), Working];
  },
);
