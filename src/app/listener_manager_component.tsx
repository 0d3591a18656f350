/*
 * Mounts the listeners that run beside the pages, each in its own ListenerBoundary, so that one
 * can fail and restart while its neighbours stay mounted. The shared ones come first and those of
 * the app record follow in the record's order.
 */
import { GlobalBlockingAlertManagerComponent } from '#alerts/blocking_alerts/global_blocking_alert_manager_component.tsx';
import { GlobalModalDateTimePickerComponent } from '#alerts/date_time_picker/global_modal_date_time_picker_component.tsx';
import { GlobalToastMessageManagerComponent } from '#alerts/toasts/global_toast_message_manager_component.tsx';
import { ListenerBoundary } from '#app/listener_boundary.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalBackButtonListenerComponent } from '#design_system/navigators/global_back_button_listener_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import type { AppRecord } from '#frame/app_record_types.ts';
import { GlobalAppStateListenerComponent } from '#platform/app_listeners/global_app_state_listener_component.tsx';
import { GlobalAppearanceListenerComponent } from '#platform/app_listeners/global_appearance_listener_component.tsx';
import { GlobalKeyboardListenerComponent } from '#platform/app_listeners/global_keyboard_listener_component.tsx';
import { GlobalHeartbeatComponent } from '#platform/app_listeners/heartbeat_component.tsx';

/** The listeners of every app, then the installed app's own. */
function ListenerManager({ app }: { readonly app: AppRecord }) {
  // These are only elements: no listener runs until React renders it inside its boundary. A record
  // without listeners adds none. Keys share one list, so an app listener needs a displayName or
  // name that differs from the others and from the fixed keys, such as "toasts".
  const listeners = [
    <GlobalBackButtonListenerComponent key="backButton" />,
    <GlobalModalDateTimePickerComponent key="dateTimePicker" />,
    <GlobalToastMessageManagerComponent key="toasts" />,
    <GlobalBlockingAlertManagerComponent key="alerts" appViews={app.alertViews} />,
    <GlobalKeyboardListenerComponent key="keyboard" />,
    <GlobalAppStateListenerComponent key="appState" />,
    <GlobalAppearanceListenerComponent key="appearance" />,
    <GlobalHeartbeatComponent key="heartbeat" />,
    ...(app.listeners ?? []).map((Listener) => <Listener key={Listener.displayName ?? Listener.name} />),
  ];
  // The key is repeated on the boundary because React matches the outermost element of a list.
  // While it stays the same, the boundary keeps its failed state and the length of its next pause.
  return (
    <GlobalLazyComponent>
      {listeners.map((listener) => (
        <ListenerBoundary key={listener.key}>{listener}</ListenerBoundary>
      ))}
    </GlobalLazyComponent>
  );
}

export const GlobalListenerManagerComponent = makeDumbComponent({
  name: 'GlobalListenerManager',
  component: ListenerManager,
  mocks: {},
});
