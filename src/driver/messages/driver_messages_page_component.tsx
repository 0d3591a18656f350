import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { withMessageKeys } from '#design_system/messages/message_keys.ts';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { DriverMessageInputComponent } from '#driver/messages/driver_message_input_component.tsx';
import { DriverMessageRowComponent } from '#driver/messages/driver_message_row_component.tsx';
import type { MessageForBubble } from '#driver/messages/driver_messages_selectors.ts';
import { selectDriverMessagesMessagesForMessageBubble } from '#driver/messages/driver_messages_selectors.ts';
import { makeMockMessages } from '#driver/messages/mock_driver_messages.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';

interface Props extends TranslateProps {
  readonly driverMessages: readonly MessageForBubble[];
  readonly onGoBack: () => void;
}

export function DriverMessagesPage({ driverMessages, onGoBack, translate }: Props) {
  return (
    <GlobalPageComponent testID="DriverMessagesPage">
      <GlobalNavbarComponent leftButton="x" leftButtonOnPress={onGoBack} title={translate('messages-label-messages')} />
      <GlobalKeyboardAvoidingViewComponent>
        <GlobalLazyComponent placeholder={<GlobalEmptyStateComponent label={translate('reusable-verb-loading')} />}>
          <GlobalInteractableComponent interactionId={KorvaneDriverPaths.messages} />
          <GlobalFlatListComponent
            data={driverMessages}
            emptyDataDisplayText={translate('driverMessages-messagesPage-noMessages')}
            initialNumToRender={3}
            inverted
            keyExtractor={keyOf}
            renderItem={drawMessage}
            testID="driver-messages-list"
            windowSize={5}
          />
        </GlobalLazyComponent>
        <DriverMessageInputComponent />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

const keyOf = ({ listKey }: MessageForBubble) => listKey;
const drawMessage = ({ item }: { readonly item: MessageForBubble }) => <DriverMessageRowComponent {...item} />;

export const DriverMessagesPageComponent = makeConnectedComponent({
  name: 'DriverMessagesPage',
  component: withTranslate(DriverMessagesPage),
  selectors: { driverMessages: selectDriverMessagesMessagesForMessageBubble },
  mapDispatchToProps: { onGoBack: popNavigationCallback },
  mocks: {
    driverMessages: [
      withMessageKeys(makeMockMessages(3, 1)).map((message) => ({
        ...message,
        isSentByCurrentUser: Boolean(message.senderDriverId),
        includeUnreadMarker: false,
      })),
      [],
    ],
  },
});
