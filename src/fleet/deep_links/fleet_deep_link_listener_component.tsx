/*
 * Connects incoming links to the fleet's link handler for as long as the component is mounted, and
 * dispatches failures as global errors.
 */
import { useEffect } from 'react';
import { globalError } from '#core/store/global_actions.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { fleetHandleOpenDeepLinkUrl } from '#fleet/deep_links/fleet_deep_link_commands.ts';
import { useStore } from '#frame/store_binding.tsx';
import { watchIncomingLinks } from '#platform/deep_links/incoming_links_commands.ts';

function FleetDeepLinkListener() {
  const store = useStore();
  // The handler remembers the latest link, so one is kept per store, not made at each render.
  useEffect(() => {
    const { getState, dispatch } = store;
    return watchIncomingLinks(store, fleetHandleOpenDeepLinkUrl(getState, dispatch), (error) =>
      dispatch(globalError(error)),
    );
  }, [store]);
  return null;
}

export const FleetDeepLinkListenerComponent = makeDumbComponent({
  name: 'FleetDeepLinkListener',
  component: FleetDeepLinkListener,
  mocks: {},
});
