/*
 * Lets the manager search the message channels and open one of them. The typed text goes to the
 * store through onChangeSearch, and the query, the results and the loading flag come back from
 * there through selectors, so the page holds no copy of its own. Reaching the end of the list asks
 * for more results. The keyboard is put away both when a channel is opened and when the page goes.
 */
import { useCallback, useEffect } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import { screenKeyboard } from '#device/input/keyboard.ts';
import {
  fleetMessagesChangeInboxSearchQuery,
  fleetMessagesInboxSearchLoadMoreItems,
} from '#fleet/messages/fleet_messages_actions.ts';
import type { FleetMessageChannelListItem } from '#fleet/messages/fleet_messages_types.ts';
import { ChannelList } from '#fleet/messages/inbox/channel_list.tsx';
import {
  selectFleetMessagesInboxSearchIsLoading,
  selectFleetMessagesInboxSearchQuery,
  selectFleetMessagesInboxSearchResults,
} from '#fleet/messages/inbox/messages_inbox_selectors.ts';
import { mockFleetMessagesInboxSearchState } from '#fleet/messages/inbox/messages_inbox_state.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFleetMessageChannel } from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly searchQuery: string;
  readonly results: readonly FleetMessageChannelListItem[];
  readonly isLoading: boolean;
  readonly onChangeSearch: (text: string) => void;
  readonly onLoadMore: () => void;
  readonly onOpenChannel: (driverId: number) => void;
  readonly onGoBack: () => void;
}

function FleetMessagesInboxSearchPage(props: Props) {
  const { searchQuery, onChangeSearch, onOpenChannel, translate } = props;
  // The empty dependency list makes this cleanup run only when the page unmounts, so the keyboard
  // goes with it whichever way the page is left.
  useEffect(() => () => screenKeyboard.current.dismiss(), []);
  // Keeps its identity for as long as onOpenChannel does, so typing in the search bar doesn't hand
  // the list a new callback at each render.
  const openChannel = useCallback(
    (driverId: number) => {
      // Opening a channel need not unmount this page, so the cleanup above can't be relied on
      // here.
      screenKeyboard.current.dismiss();
      onOpenChannel(driverId);
    },
    [onOpenChannel],
  );
  // The query is kept in the store, which outlives the page. Without the empty text, the next
  // visit would begin with the old query and its results.
  const leave = () => {
    onChangeSearch('');
    props.onGoBack();
  };
  // While the query is empty nothing has been searched for, so the list gets no text for its empty
  // state. With "Maria" typed and nothing found, it gets the "no messages" text.
  return (
    <GlobalPageComponent testID="FleetMessagesInboxSearchPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={leave}
        noborder
        title={translate('messages-label-searchMessages')}
      />
      <GlobalKeyboardAvoidingViewComponent>
        <GlobalSearchBarComponent
          hasBorders
          onChangeSearch={onChangeSearch}
          onClearSearch={() => onChangeSearch('')}
          placeholder={{ id: 'messages-placeholder-searchText' }}
          searchQuery={searchQuery}
          testID="fleet-messages-search-bar"
        />
        <ChannelList
          data={props.results}
          emptyDataDisplayText={searchQuery === '' ? undefined : translate('messages-label-noMessages')}
          isLoading={props.isLoading}
          onEndReached={props.onLoadMore}
          onOpenChannel={openChannel}
          perfMeasurementId="FleetMessagesInboxSearchPage"
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * The results selector has already put in "You" and the redaction text, so the page passes the
 * channels on as they are.
 */
export const FleetMessagesInboxSearchPageComponent = makeConnectedComponent({
  name: 'FleetMessagesInboxSearchPage',
  component: withTranslate(FleetMessagesInboxSearchPage),
  selectors: {
    searchQuery: selectFleetMessagesInboxSearchQuery,
    results: selectFleetMessagesInboxSearchResults,
    isLoading: selectFleetMessagesInboxSearchIsLoading,
  },
  mapDispatchToProps: {
    onChangeSearch: fleetMessagesChangeInboxSearchQuery,
    onLoadMore: fleetMessagesInboxSearchLoadMoreItems,
    onOpenChannel: navigateToFleetMessageChannel,
    onGoBack: popNavigationCallback,
  },
  mocks: {
    searchQuery: [mockFleetMessagesInboxSearchState.inboxSearchQuery, ''],
    results: [mockFleetMessagesInboxSearchState.messageChannels, []],
    isLoading: [false, true],
  },
});
