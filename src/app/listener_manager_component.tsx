import type { ComponentType } from 'react';
import { App, bundleId, isKnownApp } from '#core/app_identity.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalHeartbeatComponent } from '#frame/heartbeat_component.tsx';
import { GlobalAppearanceListenerComponent } from '#platform/app_listeners/global_appearance_listener_component.tsx';

type Listener = ComponentType<Record<never, never>>;

/** Components that draw nothing and answer to the phone or to changes of the store: in every app, in this order. */
const globalListeners: readonly Listener[] = [GlobalAppearanceListenerComponent, GlobalHeartbeatComponent];

/** Then those of the installed app. */
const appListeners: Readonly<Partial<Record<App, readonly Listener[]>>> = {
  [App.admin]: [],
  [App.workforceVideo]: [],
};

function ListenerManager() {
  const id = bundleId();
  const listeners = [...globalListeners, ...((isKnownApp(id) && appListeners[id]) || [])];
  return (
    <GlobalLazyComponent>
      {listeners.map((Listener) => (
        <Listener key={Listener.displayName} />
      ))}
    </GlobalLazyComponent>
  );
}

export const GlobalListenerManagerComponent = makeDumbComponent({
  name: 'GlobalListenerManager',
  component: ListenerManager,
  mocks: {},
});
