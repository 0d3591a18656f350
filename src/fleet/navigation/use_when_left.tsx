import { useEffect } from 'react';
import { watchChanges } from '#core/store/store_changes.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { useStore } from '#frame/store_binding.tsx';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';

/** What the gate shows in place of a page for a while. */
const covers: readonly string[] = [KorvaneFleetPaths.offline, KorvaneFleetPaths.loading];

/**
 * Calls `leave` once the user has left the page. Without a network the gate takes the page down too, but the user comes
 * back to it, and finds what he had typed.
 */
export function useWhenLeft(page: KorvaneFleetPaths, leave: () => void): void {
  const store = useStore();
  useEffect(
    () => () => {
      if (!covers.includes(selectFleetCurrentPath(store.getState()))) return leave();
      const stop = watchChanges(store, selectFleetCurrentPath, (path) => {
        if (covers.includes(path)) return;
        stop();
        if (path !== page) leave();
      });
    },
    [store, page, leave],
  );
}
