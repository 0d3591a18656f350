/*
 * Lets the user search drivers and tags and pick who gets a message. The selection lives in the
 * store, and this page reads back only its size. The search query goes out through onChangeSearch
 * and returns as narrowed lists, which are passed on to RecipientList. Done leads to the compose
 * page with the selection kept, while the close button empties it before going back.
 */
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import {
  selectFleetDriversFromMessagesRecipientsSearchQuery,
  selectFleetMessagesRecipientsSearchQuery,
  selectFleetMessagesSelectionNumRecipients,
  selectFleetTagsFromMessagesRecipientsSearchQuery,
} from '#fleet/messages/compose/messages_compose_selectors.ts';
import type { RecipientListProps } from '#fleet/messages/compose/recipient_list.tsx';
import { RecipientList } from '#fleet/messages/compose/recipient_list.tsx';
import {
  fleetMessagesChangeRecipientSearchQuery,
  fleetMessagesClearDriverIds,
  fleetMessagesClearTagIds,
} from '#fleet/messages/fleet_messages_actions.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { opens, popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends RecipientListProps, TranslateProps {
  readonly searchQuery: string;
  /**
   * The size of the selection, not of the lists shown. A new query leaves the selection in the
   * reducer untouched, so recipients can be gathered over several searches.
   */
  readonly numRecipients: number;
  readonly onChangeSearch: (text: string) => void;
  /**
   * Tags and drivers are two separate sets in the store, so emptying the selection takes both this
   * and onClearDrivers.
   */
  readonly onClearTags: () => void;
  readonly onClearDrivers: () => void;
  /**
   * This page stays open beneath the compose page. The reducer counts on that: for a flow from the
   * inbox it closes two pages after a successful send.
   */
  readonly onDone: () => void;
  readonly onGoBack: () => void;
}

function FleetMessagesSelectRecipientsPage(props: Props) {
  const { numRecipients, onChangeSearch, translate } = props;
  // Empties the selection before going back, so that an abandoned choice doesn't linger. The
  // search query is left alone, and the reducer carries it into the next flow as well.
  const close = () => {
    props.onClearTags();
    props.onClearDrivers();
    props.onGoBack();
  };
  // Only exactly 1 takes the singular: 0 and 12 both take the plural.
  const doneKey = numRecipients === 1 ? 'messages-label-doneRecipientsSingular' : 'messages-label-doneRecipientsPlural';
  // Clearing the search sends an empty text through the same action as typing, so both ways end in
  // the same state. Done is disabled at 0, which keeps the user from reaching the compose page
  // from here without a recipient.
  return (
    <GlobalPageComponent testID="FleetMessagesRecipientSelectPage">
      <GlobalNavbarComponent
        leftButton="x"
        leftButtonOnPress={close}
        noborder
        title={translate('messages-label-selectRecipients')}
      />
      <GlobalKeyboardAvoidingViewComponent>
        <GlobalSearchBarComponent
          hasBorders
          onChangeSearch={onChangeSearch}
          onClearSearch={() => onChangeSearch('')}
          placeholder={{ id: 'messages-placeholder-searchDriverOrTag' }}
          searchQuery={props.searchQuery}
          testID="fleet-messages-recipients-search-bar"
        />
        <RecipientList drivers={props.drivers} tags={props.tags} />
        <GlobalButtonDrawerComponent
          primary={{
            label: { id: doneKey, variables: { numRecipients } },
            color: 'primary',
            isDisabled: numRecipients === 0,
            onPress: props.onDone,
            testID: 'fleet-messages-select-recipients-done-button',
          }}
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * onDone only navigates. The selection needs no handing over, since the rows have already put it
 * into the store, where the compose flow reads it. The mocked counts 0, 1 and 12 cover the
 * disabled button, the singular and the plural label.
 */
export const FleetMessagesSelectRecipientsPageComponent = makeConnectedComponent({
  name: 'FleetMessagesSelectRecipientsPage',
  component: withTranslate(FleetMessagesSelectRecipientsPage),
  selectors: {
    searchQuery: selectFleetMessagesRecipientsSearchQuery,
    drivers: selectFleetDriversFromMessagesRecipientsSearchQuery,
    tags: selectFleetTagsFromMessagesRecipientsSearchQuery,
    numRecipients: selectFleetMessagesSelectionNumRecipients,
  },
  mapDispatchToProps: {
    onChangeSearch: fleetMessagesChangeRecipientSearchQuery,
    onClearTags: fleetMessagesClearTagIds,
    onClearDrivers: fleetMessagesClearDriverIds,
    onDone: opens(KorvaneFleetPaths.messagesCompose, 'up'),
    onGoBack: popNavigationCallback,
  },
  mocks: {
    searchQuery: ['', 'o'],
    drivers: [
      [
        { id: 1001, name: 'Maria Lopez' },
        { id: 1002, name: 'Tom Becker' },
      ],
      [],
    ],
    tags: [[{ key: '8101', label: 'Joliet depot' }], []],
    numRecipients: [0, 1, 12],
  },
});
