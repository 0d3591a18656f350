/*
 * Shows the inbox: a navbar that leads to the search, the list of channels, a notice about new
 * messages and a button to compose one. The page keeps no state of its own in view here; its data
 * comes from the store through selectors, and every press or scroll event goes back as a
 * dispatched action. `useNewRowsAbove` sits between the two, linking the count of new messages
 * with the list's scrolling and with the notice.
 */
import { StyleSheet } from 'react-native';
import { GlobalFloatingActionButtonComponent } from '#design_system/buttons/global_floating_action_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { useNewRowsAbove } from '#design_system/lists/new_rows_above.ts';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalFloatingContentNotificationButtonComponent } from '#design_system/notices/global_floating_content_notification_button_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { FleetAboveTooltipComponent } from '#fleet/bottom_nav/fleet_above_tooltip_component.tsx';
import {
  fleetMessagesInboxLoadMoreItems,
  fleetMessagesInboxViewedNewMessages,
  fleetNavigateToComposeMessage,
} from '#fleet/messages/fleet_messages_actions.ts';
import type { FleetMessageChannelListItem } from '#fleet/messages/fleet_messages_types.ts';
import { ComposeFlowSource } from '#fleet/messages/fleet_messages_types.ts';
import { ChannelList, keyOfChannel } from '#fleet/messages/inbox/channel_list.tsx';
import {
  selectFleetMessagesInboxIsLoading,
  selectFleetMessagesInboxItems,
  selectFleetMessagesNumNewElements,
} from '#fleet/messages/inbox/messages_inbox_selectors.ts';
import { mockFleetMessagesInboxState } from '#fleet/messages/inbox/messages_inbox_state.ts';
import { selectFleetViewerCanDriverMessageChannelWrite } from '#frame/feature_flags/fleet_permissions_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToFleetMessageChannel } from '#navigation/navigate_to_fleet_actions.ts';
import { opens } from '#navigation/navigation_actions.ts';

/**
 * The first four come from the selectors and the callbacks from `mapDispatchToProps` at the
 * bottom, so a name changed here must change there too. Theme and translation come from the
 * wrappers around the page.
 */
interface Props extends ThemedProps, TranslateProps {
  readonly isLoading: boolean;
  /**
   * Set to 0 whenever the state is built afresh from a query result.
   */
  readonly numNewElements: number;
  readonly channels: readonly FleetMessageChannelListItem[];
  readonly viewerCanDriverMessageChannelWrite: boolean;
  /**
   * Passed to the list as `onEndReached`, so it fires as the user nears the end and not on a
   * press. It carries no cursor.
   */
  readonly onLoadMore: () => void;
  /**
   * Given to the hook as `onSeen`; no button on this page calls it directly.
   */
  readonly onViewedNewMessages: () => void;
  /**
   * Gets the driver's id, not the channel's paging cursor.
   */
  readonly onOpenChannel: (driverId: number) => void;
  readonly onOpenSearch: () => void;
  readonly onCompose: () => void;
}

/**
 * The notice takes its singular text only for exactly 1, so 2 or more use the plural. Pressing it
 * calls the hook's `scrollToTop`; marking messages as viewed goes through `onSeen` instead. The
 * compose button is drawn only for viewers who may write to drivers, while reading and searching
 * don't depend on that permission here.
 */
function FleetMessagesInboxPage(props: Props) {
  const { numNewElements, translate } = props;
  const colors = themedColors[props.theme];
  // The key function is the one the list itself uses, so the hook and the list agree on which row
  // is which. The returned `listProps` must reach the list, as they are the hook's link to it.
  // They are spread before the page's own props, so a prop of the same name set later on the list
  // would replace the hook's.
  const { showsPill, scrollToTop, listProps } = useNewRowsAbove({
    rows: props.channels,
    keyOf: keyOfChannel,
    newCount: numNewElements,
    onSeen: props.onViewedNewMessages,
  });
  return (
    <GlobalPageComponent testID="FleetMessagesListPage">
      <GlobalNavbarComponent
        leftButton="search"
        leftButtonOnPress={props.onOpenSearch}
        leftButtonType="icon"
        title={translate('messages-label-messages')}
      />
      <GlobalViewComponent style={[flexOne, { backgroundColor: colors.gray200 }]}>
        {showsPill && (
          <GlobalFloatingContentNotificationButtonComponent
            label={translate(
              numNewElements === 1 ? 'messages-label-newMessagesSingular' : 'messages-label-newMessagesPlural',
              { numNewMessages: numNewElements },
            )}
            materialIcon="arrow-upward"
            onPress={scrollToTop}
          />
        )}
        <ChannelList
          {...listProps}
          emptyDataDisplayText={translate('messages-label-noMessages')}
          isLoading={props.isLoading}
          onEndReached={props.onLoadMore}
          onOpenChannel={props.onOpenChannel}
          perfMeasurementId="FleetMessagesInboxPage"
          rowTestIdPrefix="fleet-inbox-page-message-row-"
          testID="fleet-messages-inbox-list"
        />
        {props.viewerCanDriverMessageChannelWrite && (
          <FleetAboveTooltipComponent style={styles.compose}>
            <GlobalFloatingActionButtonComponent
              backgroundColor={colors.blue}
              labelColor={colors.whiteOnBlue}
              materialIcon="add"
              onPress={props.onCompose}
              size="medium"
              testID="fleet-messages-inbox-new-message-button"
            />
          </FleetAboveTooltipComponent>
        )}
      </GlobalViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * Connects the page to the store. The action creators are handed over as they are where the
 * callback's arguments already match the payload, as with the driver's id for `onOpenChannel`;
 * composing needs a payload of its own and so gets a small function.
 */
export const FleetMessagesInboxPageComponent = makeConnectedComponent({
  name: 'FleetMessagesInboxPage',
  component: withTranslate(withTheme(FleetMessagesInboxPage)),
  selectors: {
    isLoading: selectFleetMessagesInboxIsLoading,
    numNewElements: selectFleetMessagesNumNewElements,
    channels: selectFleetMessagesInboxItems,
    viewerCanDriverMessageChannelWrite: selectFleetViewerCanDriverMessageChannelWrite,
  },
  mapDispatchToProps: {
    onLoadMore: fleetMessagesInboxLoadMoreItems,
    onViewedNewMessages: fleetMessagesInboxViewedNewMessages,
    onOpenChannel: navigateToFleetMessageChannel,
    onOpenSearch: opens(KorvaneFleetPaths.messagesInboxSearch),
    // Ignores whatever the press passes along and sends a fixed payload: no recipients yet, and
    // source 1, the flow in which they are picked first.
    onCompose: () => fleetNavigateToComposeMessage({ recipientIds: [], source: ComposeFlowSource.MessagesInbox }),
  },
  mocks: {
    isLoading: [false, true],
    numNewElements: [0],
    channels: [mockFleetMessagesInboxState.messageChannels, []],
    viewerCanDriverMessageChannelWrite: [true, false],
  },
});

/**
 * Absolute placement takes the button out of the layout, so it floats over the list's lower right
 * corner and the list keeps its full height.
 */
const styles = StyleSheet.create({
  compose: { position: 'absolute', right: distances.regular, bottom: distances.regular },
});
