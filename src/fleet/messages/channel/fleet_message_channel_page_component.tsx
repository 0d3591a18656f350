import { useCallback, useEffect, useState } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalMessageBubbleComponent } from '#design_system/messages/global_message_bubble_component.tsx';
import { nameOfMessage } from '#design_system/messages/message_keys.ts';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { FleetMessageInputComponent } from '#fleet/messages/channel/fleet_message_input_component.tsx';
import type { FleetMessageChannelBubble } from '#fleet/messages/channel/message_bubbles.ts';
import type { FleetMessageChannelView } from '#fleet/messages/channel/message_channel_selectors.ts';
import { selectFleetMessageChannelMessages } from '#fleet/messages/channel/message_channel_selectors.ts';
import {
  fleetMessageChannelPageDidMount,
  fleetMessageChannelPageWillUnmount,
} from '#fleet/messages/fleet_messages_actions.ts';
import { selectFleetMessageChannelDriverId } from '#fleet/messages/fleet_messages_subscriptions_selectors.ts';
import { useWhenLeft } from '#fleet/navigation/use_when_left.tsx';
import { selectFleetViewerCanDriverMessageWrite } from '#frame/feature_flags/fleet_permissions_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  /** -1 once the route has moved on, while the page slides away. */
  readonly driverId: number;
  readonly channel: FleetMessageChannelView | null;
  readonly viewerCanDriverMessageWrite: boolean;
  readonly onMount: (page: { readonly driverId: number }) => void;
  readonly onLeave: (page: { readonly driverId: number }) => void;
  readonly onGoBack: () => void;
}

function FleetMessageChannelPage(props: Props) {
  const { channel, onMount, onLeave, translate } = props;
  const [driverId, setDriverId] = useState(props.driverId);
  if (props.driverId !== -1 && props.driverId !== driverId) setDriverId(props.driverId);
  useWhenLeft(
    KorvaneFleetPaths.messageChannel,
    useCallback(() => onLeave({ driverId }), [driverId, onLeave]),
  );
  useEffect(() => onMount({ driverId }), [driverId, onMount]);

  return (
    <GlobalPageComponent testID="FleetMessageChannelPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onGoBack}
        title={channel?.name || translate('reusable-verb-loading')}
      />
      {channel?.name ? (
        <GlobalKeyboardAvoidingViewComponent>
          <GlobalFlatListComponent
            data={channel.messages}
            emptyDataDisplayText={translate('messages-label-noMessages')}
            inverted
            keyExtractor={keyOf}
            renderItem={drawBubble}
            testID="fleet-message-channel-list"
            windowSize={5}
          />
          {props.viewerCanDriverMessageWrite && <FleetMessageInputComponent />}
        </GlobalKeyboardAvoidingViewComponent>
      ) : (
        <GlobalViewComponent style={centerContents}>
          <GlobalSpinnerComponent />
        </GlobalViewComponent>
      )}
    </GlobalPageComponent>
  );
}

const keyOf = ({ listKey }: FleetMessageChannelBubble) => listKey;

function drawBubble({ item }: { readonly item: FleetMessageChannelBubble }) {
  return (
    <GlobalViewComponent testID={`fleet-message-channel-bubble-${nameOfMessage(item)}`}>
      <GlobalMessageBubbleComponent {...item} />
    </GlobalViewComponent>
  );
}

const mockBubble: FleetMessageChannelBubble = {
  isSent: true,
  isSentByCurrentUser: true,
  timeLabel: 'Today, 9:41 AM',
  senderName: 'Ines Carter',
  messageBody: [{ text: 'Use dock 4.' }],
  includeUnreadMarker: false,
  lastReadReceipt: 'June 3, 2024 9:43 AM',
  createdAtMs: 1_717_419_600_000,
  listKey: 'first',
};

export const FleetMessageChannelPageComponent = makeConnectedComponent({
  name: 'FleetMessageChannelPage',
  component: withTranslate(FleetMessageChannelPage),
  selectors: {
    driverId: selectFleetMessageChannelDriverId,
    channel: selectFleetMessageChannelMessages,
    viewerCanDriverMessageWrite: selectFleetViewerCanDriverMessageWrite,
  },
  mapDispatchToProps: {
    onMount: fleetMessageChannelPageDidMount,
    onLeave: fleetMessageChannelPageWillUnmount,
    onGoBack: popNavigationCallback,
  },
  mocks: {
    driverId: [1001],
    channel: [
      { driverId: 1001, name: 'Maria Lopez', messages: [mockBubble] },
      { driverId: 1001, name: 'Maria Lopez', messages: [] },
      null,
    ],
    viewerCanDriverMessageWrite: [true, false],
  },
});
