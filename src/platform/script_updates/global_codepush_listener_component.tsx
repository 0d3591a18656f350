import { useEffect } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { globalCodepushNotifyAppReady } from '#platform/script_updates/codepush_actions.ts';

/** The last thing in the root tree: once it is mounted, the running bundle has proved that it starts. */
function GlobalCodepushListener({ notifyAppReady }: { readonly notifyAppReady: () => void }) {
  useEffect(() => notifyAppReady(), [notifyAppReady]);
  return null;
}

export const GlobalCodepushListenerComponent = makeConnectedComponent({
  name: 'GlobalCodepushListener',
  component: GlobalCodepushListener,
  selectors: {},
  mapDispatchToProps: { notifyAppReady: globalCodepushNotifyAppReady },
  mocks: {},
});
