/** Pages of their own and everything that can lie over them, for `overlays.e2e.ts`. */
import { View } from 'react-native';
import {
  globalEnqueueBannerBlockingAlert,
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
  globalEnqueueRatingBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { GlobalBlockingAlertManagerComponent } from '#alerts/blocking_alerts/global_blocking_alert_manager_component.tsx';
import {
  mockBannerAlert,
  mockBlockingBaseAlert,
  mockBlockingBigButtonAlert,
  mockBlockingRatingAlert,
} from '#alerts/blocking_alerts/mock_blocking_alerts_actions.ts';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import { GlobalModalDateTimePickerComponent } from '#alerts/date_time_picker/global_modal_date_time_picker_component.tsx';
import { GlobalSystemMessagesComponent } from '#alerts/system_messages/global_system_messages_component.tsx';
import { createMockDriverSystemMessages } from '#alerts/system_messages/system_message_mocks.ts';
import { globalUpdateSystemMessages } from '#alerts/system_messages/system_messages_actions.ts';
import { GlobalToastMessageManagerComponent } from '#alerts/toasts/global_toast_message_manager_component.tsx';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { ToastMessage } from '#alerts/toasts/toast_messages_state.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import { wrapActionWithMetadata } from '#core/store/actions.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { GlobalBackButtonListenerComponent } from '#design_system/navigators/global_back_button_listener_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ColorName } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { queries } from '#documents/operations.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { globalNavigate, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makeMatcher } from '#navigation/route_matching.ts';
import { GlobalAppearanceListenerComponent } from '#platform/app_listeners/global_appearance_listener_component.tsx';
import { GlobalHeartbeatComponent } from '#platform/app_listeners/heartbeat_component.tsx';
import { createTestStore } from '#test/apps/every_app.ts';
import { makeTestModal, makeTestNavigator, makeTestScreen } from '#test/screens/test_screen.tsx';

/**
 * The buttons, the openers and the screen all work on this one store, so a call from a test has
 * the same effect as a press in the page.
 */
const store = createTestStore();
/**
 * The last part of the second route may be left out: "/second" is the bare page, and
 * "/second/menu" is the same page with the drawer over it.
 */
const match = makeMatcher(['/first', '/second/:modal?', '/third'], '/first');

/**
 * "Back", "Close" and "Done" all run this, so each press that counts goes back one step. That is
 * how a test can tell whether a press on something leaving was ignored.
 */
const goBack = () => store.dispatch(popNavigationCallback());

/**
 * The component names `Modal`, which is defined further down. That works because it is first
 * rendered when the screen is made at the end of the module. The test ids are put together from
 * page and label, as in "Second-Back".
 */
function makePage(name: string, color: ColorName) {
  const Page = withTheme(({ theme }: ThemedProps) => (
    <View style={{ flex: 1, padding: 24, gap: 12, backgroundColor: themedColors[theme][color] }}>
      <GlobalSystemMessagesComponent />
      <GlobalTextComponent>{`${name} page`}</GlobalTextComponent>
      {['Back', 'Close'].map((label) => (
        <GlobalButtonComponent key={label} label={label} onPress={goBack} testID={`${name}-${label}`} />
      ))}
      {name === 'Second' && (
        <>
          <GlobalButtonComponent label="More" onPress={() => open('menu')} testID="Second-More" />
          <Modal />
        </>
      )}
    </View>
  ));
  Page.displayName = name;
  return Page;
}

/**
 * Going back from "/second/menu" leads to "/second", so "Done" closes the drawer and leaves its
 * page standing.
 */
const Menu = () => (
  <View style={{ padding: 48, gap: 12 }}>
    <GlobalTextComponent>The menu</GlobalTextComponent>
    <GlobalButtonComponent label="Done" onPress={goBack} testID="menu-Done" />
  </View>
);
/**
 * The key is what the `:modal` part of the route holds: "/second/menu" shows `Menu`.
 */
const Modal = makeTestModal(match, { menu: Menu });
/**
 * The keys repeat the patterns given to `makeMatcher` and have to change together with them.
 */
const Navigator = makeTestNavigator(match, {
  '/first': makePage('First', 'background'),
  '/second/:modal?': makePage('Second', 'gray200'),
  '/third': makePage('Third', 'background'),
});

/**
 * The given fields come last and win over the defaults. The error toast, for example, replaces
 * icon and title but stays sticky and dismissable, and the tests close each toast by its dismiss
 * control.
 */
const toast = (fields: Partial<ToastMessage>) =>
  globalCreateToastMessage({ icon: 'check', title: 'Document saved', sticky: true, isDismissable: true, ...fields });
/**
 * Months count from zero in `Date.UTC`, so this is 10 June 2024, 13:30 UTC, which is 9:30 in the
 * morning in New York. A fixed moment makes the picker look the same in every run.
 */
const pick = (mode: 'date' | 'time' | 'datetime') =>
  globalShowDateTimePicker({ mode, selectedMs: Date.UTC(2024, 5, 10, 13, 30), timezone: 'America/New_York' });

/**
 * Functions and not finished actions, so that each opening makes its action anew, even when a test
 * opens the same thing twice.
 */
const openers = {
  // The mock is already a whole payload, so it is joined with the creator's type. `question` calls
  // the creator itself, with the fields that a caller would give.
  base: () => wrapActionWithMetadata({ type: globalEnqueueBaseBlockingAlert.acType, payload: mockBlockingBaseAlert }),
  question: () =>
    globalEnqueueBaseBlockingAlert({
      title: 'Delete this document?',
      primaryButtonText: 'Delete',
      cancelButtonText: { id: 'reusable-verb-cancel' },
    }),
  bigButton: () =>
    wrapActionWithMetadata({ type: globalEnqueueBigButtonBlockingAlert.acType, payload: mockBlockingBigButtonAlert }),
  banner: () => wrapActionWithMetadata({ type: globalEnqueueBannerBlockingAlert.acType, payload: mockBannerAlert }),
  rating: () =>
    wrapActionWithMetadata({ type: globalEnqueueRatingBlockingAlert.acType, payload: mockBlockingRatingAlert }),
  toast: () => toast({}),
  errorToast: () => toast({ icon: 'error', title: 'Not sent', message: 'It will be tried again.', bottom: true }),
  drivingToast: () => toast({ icon: 'hos-drive', title: 'You are driving' }),
  outage: () => globalUpdateSystemMessages({ messages: [{ title: 'Outage', message: 'The live map is delayed.' }] }),
  // Hands the store a result as if the query had been answered, so the messages need no cloud.
  messages: () =>
    globalUpdateWithSubscribedState({
      query: queries.DriverAppSystemMessagesQuery,
      result: { driverAppSystemMessages: { messages: createMockDriverSystemMessages(2, true) } },
    }),
  date: () => pick('date'),
  time: () => pick('time'),
  dateAndTime: () => pick('datetime'),
  secondPage: () => globalNavigate('/second'),
  // Names page and drawer in one route, so it also works when the second page is not open yet.
  menu: () => globalNavigate('/second/menu'),
  thirdPage: () => globalNavigate('/third'),
  // Only switches night on, and nothing here switches it off. A test that wants both looks has to
  // go through the day first.
  night: () => globalToggleOn('isNightModeOverrideEnabled'),
} as const satisfies Record<string, () => Dispatchable>;

/**
 * Taken from the keys above, so a new opener is at once a name that tests can use, and a misspelt
 * one does not compile. `satisfies` checks the openers without widening their keys to any string.
 */
export type Overlay = keyof typeof openers;

function open(overlay: Overlay): void {
  store.dispatch(openers[overlay]());
}

// The managers of alerts, toasts and pickers stand beside the navigator and not inside a page, so
// what they show does not go away with the page under it. System messages are the exception: each
// page draws its own.
makeTestScreen(store)(
  <>
    <GlobalHeartbeatComponent />
    <GlobalAppearanceListenerComponent />
    <Navigator />
    <GlobalBackButtonListenerComponent />
    <GlobalModalDateTimePickerComponent />
    <GlobalToastMessageManagerComponent />
    <GlobalBlockingAlertManagerComponent />
  </>,
);

const overlaysPage = { open };
export type OverlaysPage = typeof overlaysPage;
// The constants of a module are not visible from outside, so what the tests call through
// `evaluate` must be put on the global object. The tests import only the types, which keeps this
// rendering code out of their own process.
Object.assign(globalThis, { overlaysPage });
