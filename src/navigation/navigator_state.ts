/*
 * Describes where the user is in the app as a history of paths and the direction of the latest
 * step, and supplies the starting value and sample states. The samples are built from the initial
 * state, so a field added there reaches them without further edits.
 */
import { OrderedMap } from '#core/values/ordered_map.ts';
import type { NavigationDirection, NavigationHistory } from '#navigation/navigation_history.ts';
import { initialNavigationHistoryState } from '#navigation/navigation_history.ts';

export interface NavigatorState {
  readonly history: NavigationHistory;
  /** The direction of the latest step, by which page changes are animated. */
  readonly direction: NavigationDirection;
}

export const initialNavigatorState: NavigatorState = { history: initialNavigationHistoryState, direction: 'up' };

/**
 * Enters the paths in the order given, each with the value 'in'. The direction stays the initial
 * 'up', however many pages the sample holds.
 */
function visited(...paths: readonly string[]): NavigatorState {
  return { ...initialNavigatorState, history: new OrderedMap(paths.map((path) => [path, 'in'])) };
}

/** Sample states for the gallery and the devtools. */
export const mockNavigatorStates = {
  home: initialNavigatorState,
  out: { ...initialNavigatorState, direction: 'out' },
  devToolsTogglePage: visited('/internal/devtools/0'),
  devToolsInfoPage: visited('/internal/devtools/1'),
  devToolsMiscPage: visited('/internal/devtools/2'),
  homeThenVehicles: visited('/fleet/fleet-list', '/fleet/fleet-list/vehicle/1', '/fleet/fleet-list/vehicle/2'),
  lightbox: {
    ...initialNavigatorState,
    history: new OrderedMap([['/fleet/lightbox/https%3A%2F%2Fpictures.example%2Fstill.jpg', 'none']]),
  },
  dvir: visited('/driver/home', '/driver/dvir/list', '/driver/dvir/show/0'),
} as const satisfies Record<string, NavigatorState>;
