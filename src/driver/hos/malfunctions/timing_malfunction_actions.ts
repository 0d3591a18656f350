/** The phone's clock is too far from the backend's, or no longer is: 49 CFR 395, appendix A, 4.6.1.3. */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { makeStateWrappedActionCreator } from '#core/store/actions.ts';

export const driverHosRecordTimingMalfunction = makeActionForViewingDriver('DRIVER_HOS_RECORD_TIMING_MALFUNCTION');
export const driverHosClearTimingMalfunction = makeActionForViewingDriver('DRIVER_HOS_CLEAR_TIMING_MALFUNCTION');

function makeActionForViewingDriver(type: string) {
  return makeStateWrappedActionCreator<void, { readonly driverId: number | undefined }>({
    type,
    actionCreator: () => (state) => ({ type, payload: { driverId: selectDriverCurrentDriverId(state) } }),
  });
}
