import type { ComponentType } from 'react';
import { GlobalBlockingAlertManagerComponent } from '#alerts/blocking_alerts/global_blocking_alert_manager_component.tsx';
import { GlobalModalDateTimePickerComponent } from '#alerts/date_time_picker/global_modal_date_time_picker_component.tsx';
import { GlobalStatuspageListenerComponent } from '#alerts/system_messages/global_statuspage_listener_component.tsx';
import { GlobalToastMessageManagerComponent } from '#alerts/toasts/global_toast_message_manager_component.tsx';
import { ListenerBoundary } from '#app/listener_boundary.tsx';
import { GlobalCellSwitcherListenerComponent } from '#connection/session/global_cell_switcher_listener_component.tsx';
import { App, bundleId, isKnownApp, MobileAppAppId } from '#core/app_identity.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { KeepAwakeElement } from '#device/system/keep_awake.ts';
import { GlobalHeartbeatComponent } from '#frame/clocks/heartbeat_component.tsx';
import { GlobalBackButtonListenerComponent } from '#navigation/global_back_button_listener_component.tsx';
import { GlobalAppStateListenerComponent } from '#platform/app_listeners/global_app_state_listener_component.tsx';
import { GlobalAppearanceListenerComponent } from '#platform/app_listeners/global_appearance_listener_component.tsx';
import { GlobalKeyboardListenerComponent } from '#platform/app_listeners/global_keyboard_listener_component.tsx';

type Listener = ComponentType<Record<never, never>>;

/** Components that draw nothing and answer to the phone or to changes of the store: in every app, in this order. */
const globalListeners: readonly Listener[] = [
  GlobalBackButtonListenerComponent,
  GlobalModalDateTimePickerComponent,
  GlobalToastMessageManagerComponent,
  GlobalBlockingAlertManagerComponent,
  GlobalKeyboardListenerComponent,
  GlobalAppStateListenerComponent,
  GlobalAppearanceListenerComponent,
  GlobalHeartbeatComponent,
];

const driverListeners: readonly Listener[] = [statuspageListenerOf(MobileAppAppId.driver), KeepAwakeElement];

/** Then those of the installed app. */
const appListeners: Readonly<Partial<Record<App, readonly Listener[]>>> = {
  [App.Driver]: driverListeners,
  [App.admin]: [GlobalCellSwitcherListenerComponent, statuspageListenerOf(MobileAppAppId.admin)],
  [App.driver]: driverListeners,
  [App.workforceVideo]: [GlobalCellSwitcherListenerComponent],
};

function statuspageListenerOf(appId: MobileAppAppId): Listener {
  const StatuspageListener = () => <GlobalStatuspageListenerComponent appId={appId} />;
  return Object.assign(StatuspageListener, { displayName: GlobalStatuspageListenerComponent.displayName });
}

function ListenerManager() {
  const id = bundleId();
  const listeners = [...globalListeners, ...((isKnownApp(id) && appListeners[id]) || [])];
  return (
    <GlobalLazyComponent>
      {listeners.map((Listener) => (
        <ListenerBoundary key={Listener.displayName}>
          <Listener />
        </ListenerBoundary>
      ))}
    </GlobalLazyComponent>
  );
}

export const GlobalListenerManagerComponent = makeDumbComponent({
  name: 'GlobalListenerManager',
  component: ListenerManager,
  mocks: {},
});
