import type { Action, Dispatch, GetState } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { makeCommand, withSilentSideEffect } from '#core/store/commands.ts';
import {
  driverHosDecrementHosEldQueryWindowEndMsByNumDisplayedDaysOnHosHomePage,
  driverHosDecrementHosEldQueryWindowEndMsOneMonth,
  driverHosIncrementHosEldQueryWindowEndMsOneMonth,
  driverHosNavigateToOldLogsPage,
  driverHosResetHosEldQueryWindowEndMs,
  driverHosSetIsLoadingEldData,
  driverHosUpdateHosEldQueryWindowEndMs,
} from '#driver/hos/download/query_window_actions.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToDriverHosOldLogsPage } from '#navigation/navigate_to_driver_actions.ts';
import {
  globalNavigate,
  globalPopNavigation,
  globalPopNavigationTo,
  globalReplaceNavigation,
  globalReplaceNavigationAbove,
} from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { allPathsMatcher } from '#navigation/path_matchers.ts';

/** The part of the hours' reducer that moves the window of downloaded logs. Undefined for any other action. */
export function reduceQueryWindow(
  state: DriverHosEldState,
  action: Action,
): ReducerResult<DriverHosEldState> | undefined {
  if (
    driverHosUpdateHosEldQueryWindowEndMs.guard(action) ||
    driverHosDecrementHosEldQueryWindowEndMsOneMonth.guard(action) ||
    driverHosIncrementHosEldQueryWindowEndMsOneMonth.guard(action) ||
    driverHosDecrementHosEldQueryWindowEndMsByNumDisplayedDaysOnHosHomePage.guard(action)
  ) {
    return { ...state, queryWindowEndMs: action.payload, isLoadingEldData: true };
  }
  if (driverHosResetHosEldQueryWindowEndMs.guard(action))
    return { ...state, queryWindowEndMs: undefined, isLoadingEldData: true };
  if (driverHosSetIsLoadingEldData.guard(action)) {
    return state.isLoadingEldData === action.payload ? state : { ...state, isLoadingEldData: action.payload };
  }
  if (driverHosNavigateToOldLogsPage.guard(action)) return withSilentSideEffect(state, openOldLogsCommand);
  if (state.queryWindowEndMs === undefined) return undefined;
  if (globalNavigate.guard(action)) return withSilentSideEffect(state, resetAfterNavigateCommand);
  if (
    globalPopNavigation.guard(action) ||
    globalPopNavigationTo.guard(action) ||
    globalReplaceNavigation.guard(action) ||
    globalReplaceNavigationAbove.guard(action)
  ) {
    return withSilentSideEffect(state, resetAfterPopCommand);
  }
  return undefined;
}

const openOldLogsCommand = makeCommand(
  'driverHosEldReducer.driverHosNavigateToOldLogsPage',
  async (_getState, dispatch) => {
    dispatch(driverHosDecrementHosEldQueryWindowEndMsByNumDisplayedDaysOnHosHomePage());
    dispatch(navigateToDriverHosOldLogsPage());
  },
);

const resetAfterNavigateCommand = makeCommand('driverHosEldReducer.globalNavigate', resetWindowAtHome);
const resetAfterPopCommand = makeCommand('driverHosEldReducer.globalPopNavigation', resetWindowAtHome);

/** The two pages that show the clocks, which would stand at the end of the old window. */
async function resetWindowAtHome(getState: GetState, dispatch: Dispatch): Promise<void> {
  const path = selectGlobalCurrentPath(getState());
  const page = path === undefined ? KorvaneDriverPaths.home : allPathsMatcher(path).path;
  if (page === KorvaneDriverPaths.home || page === KorvaneDriverPaths.hosHome)
    dispatch(driverHosResetHosEldQueryWindowEndMs());
}
