import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { makeSimpleActionCreator, makeStateWrappedActionCreator } from '#core/store/actions.ts';
import type { DriverEuHosStatusState } from '#driver/eu_hos/driver_eu_hos_status_state.ts';
import { selectDriverEuHosStatusChangeComponentNewStatus } from '#driver/eu_hos/status_change_selectors.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';

export const driverEuHosReplaceState = makeSimpleActionCreator<DriverEuHosStatusState>('DRIVER_EU_HOS_REPLACE_STATE');

const SET_STATUS = 'DRIVER_EU_HOS_SET_STATUS';

/** Saves what is chosen on the change page. */
export const driverEuHosSetStatus = makeStateWrappedActionCreator({
  type: SET_STATUS,
  actionCreator: (_nothing: object) => (state) => ({
    type: SET_STATUS,
    payload: {
      newStatus: selectDriverEuHosStatusChangeComponentNewStatus(state),
      driverId: selectDriverCurrentDriverId(state) ?? null,
      deviceId: selectDriverCurrentVehicleId(state),
    },
  }),
});

export const driverEuHosStatusChangeComponentSetSelectedStatusId = makeSimpleActionCreator<number>(
  'DRIVER_EU_HOS_STATUS_CHANGE_COMPONENT_SET_SELECTED_STATUS_ID',
);
