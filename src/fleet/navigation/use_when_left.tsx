import { useEffect } from 'react';
import { watchChanges } from '#core/store/store_changes.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { useStore } from '#frame/store_binding.tsx';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { selectGlobalCurrentPath, selectGlobalNavigatorHistory } from '#navigation/navigator_selectors.ts';

/** What the gate shows in place of a page for a while. */
const covers: readonly string[] = [KorvaneFleetPaths.offline, KorvaneFleetPaths.loading];

/**
 * Calls `leave` once the user has left the page, and says whether the way back still leads to it, as from a link or a
 * notification. Without a network the gate takes the page down too, but he comes back to it, and finds what he had typed.
 */
export function useWhenLeft(page: KorvaneFleetPaths, leave: (isOnWayBack: boolean) => void): void {
  const store = useStore();
  useEffect(() => {
    const openedPath = selectGlobalCurrentPath(store.getState());
    const tell = () =>
      leave(openedPath !== undefined && selectGlobalNavigatorHistory(store.getState()).has(openedPath));
    return () => {
      if (!covers.includes(selectFleetCurrentPath(store.getState()))) return tell();
      const stop = watchChanges(store, selectFleetCurrentPath, (path) => {
        if (covers.includes(path)) return;
        stop();
        if (path !== page) tell();
      });
    };
  }, [store, page, leave]);
}
