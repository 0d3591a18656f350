/*
 * Keeps the region picked for the border preview: the set action replaces it, and signing out puts
 * the initial state back.
 */
import type { Action } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { driverSetBorderCheckRegion } from '#driver/hos/border_check/driver_border_check_actions.ts';
import type { DriverBorderCheckState } from '#driver/hos/border_check/driver_border_check_state.ts';
import { initialDriverBorderCheckState } from '#driver/hos/border_check/driver_border_check_state.ts';

export function driverBorderCheckReducer(state: DriverBorderCheckState, action: Action): DriverBorderCheckState {
  if (globalResetStateOnSignout.guard(action)) return initialDriverBorderCheckState;
  if (driverSetBorderCheckRegion.guard(action)) return { ...state, region: action.payload };
  // The same object goes back, so an unrelated action does not look like a change.
  return state;
}
