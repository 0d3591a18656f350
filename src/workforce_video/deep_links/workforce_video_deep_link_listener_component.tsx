/*
 * Connects incoming links with the store for as long as it is mounted, and draws nothing. Each URL
 * is dispatched as a triggered link, and openWaitingLink runs when the link to open changes, which
 * also happens when the user's organizations arrive after the link. Settling the link empties that
 * selector, so it is acted on once.
 */
import { useEffect } from 'react';
import { globalError } from '#core/store/global_actions.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { useStore, useStoreChanges } from '#frame/store_binding.tsx';
import { watchIncomingLinks } from '#platform/deep_links/incoming_links_commands.ts';
import { workforceVideoReceiveLink } from '#workforce_video/deep_links/links_actions.ts';
import { openWaitingLink } from '#workforce_video/deep_links/links_commands.ts';
import { selectWorkforceVideoLinkToOpen } from '#workforce_video/deep_links/links_selectors.ts';

function WorkforceVideoDeepLinkListener() {
  const store = useStore();
  const { getState, dispatch } = store;
  useStoreChanges(selectWorkforceVideoLinkToOpen, () => openWaitingLink(getState, dispatch));
  useEffect(() => {
    // The link of a notification can be there before this listener.
    openWaitingLink(getState, dispatch);
    // Returning the stop function makes it the effect's cleanup, so unmounting or a changed store
    // ends the watch.
    return watchIncomingLinks(
      store,
      (url) => dispatch(workforceVideoReceiveLink(url)),
      (error) => dispatch(globalError(error)),
    );
  }, [store, getState, dispatch]);
  return null;
}

export const WorkforceVideoDeepLinkListenerComponent = makeDumbComponent({
  name: 'WorkforceVideoDeepLinkListener',
  component: WorkforceVideoDeepLinkListener,
  mocks: {},
});
