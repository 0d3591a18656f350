/*
 * Draws the page on which a message to the selected recipients is written and sent. The draft
 * lives in the store: typed text goes out through onChangeText and comes back as draftText.
 * Sending only dispatches an action; the compose reducer sends the message, closes the pages on
 * success, and holds the buttons back through isPending until the answer is there.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextAreaComponent } from '#design_system/text_inputs/global_text_area_component.tsx';
import { screenKeyboard } from '#device/input/keyboard.ts';
import {
  selectFleetMessagesCurrentBatchDraftText,
  selectFleetMessagesIsBatchMessagePending,
  selectFleetMessagesSelectionNumRecipients,
} from '#fleet/messages/compose/messages_compose_selectors.ts';
import { mockFleetMessagesComposeState } from '#fleet/messages/compose/messages_compose_state.ts';
import {
  fleetMessagesComposePageWillUnmount,
  fleetMessagesCreateBatchMessage,
  fleetMessagesUpdateBatchDraftMessageText,
} from '#fleet/messages/fleet_messages_actions.ts';
import { useWhenLeft } from '#fleet/navigation/use_when_left.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly draftText: string;
  /**
   * With 0 the send button is disabled. The page shows neither this number nor the names of the
   * recipients.
   */
  readonly numRecipients: number;
  /**
   * True while the message sent from here awaits its answer. Both buttons of the navbar are then
   * disabled.
   */
  readonly isPending: boolean;
  readonly onChangeText: (text: string) => void;
  readonly onSend: () => void;
  /**
   * Follows the leaving of the page, whereas onGoBack asks for it.
   */
  readonly onLeave: () => void;
  readonly onGoBack: () => void;
}

function FleetMessagesComposePage(props: Props) {
  const { draftText, isPending, translate } = props;
  // On this action the reducer clears the draft, the pending uuid and the failed batch, so the
  // next visit begins empty. Batches already sent stay in the store, and their answers are still
  // reported.
  useWhenLeft(KorvaneFleetPaths.messagesCompose, props.onLeave);
  const send = () => {
    // The page stays open until the answer comes, so the keyboard wouldn't go away by itself
    // through leaving.
    screenKeyboard.current.dismiss();
    props.onSend();
  };
  // The conditions on the send button have counterparts behind it: the command ends without a
  // message if the text or the selection is empty, and the reducer ignores another send while one
  // is pending.
  return (
    <GlobalPageComponent testID="FleetMessagesComposePage">
      <GlobalNavbarComponent
        leftButton="x"
        leftButtonDisabled={isPending}
        leftButtonOnPress={props.onGoBack}
        rightButton={translate('reusable-verb-send')}
        rightButtonDisabled={draftText === '' || props.numRecipients === 0 || isPending}
        rightButtonOnPress={send}
        title={translate('messages-label-compose')}
      />
      <GlobalKeyboardAvoidingViewComponent>
        <GlobalTextAreaComponent
          autoFocus
          onChange={props.onChangeText}
          placeholder={translate('messages-placeholder-writeMessage')}
          testID="fleet-message-compose-text-body"
          value={draftText}
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * The recipients come from the store and not from a parameter of the page, so whoever opens it
 * must have set the selection before. withTranslate adds translate, which is why no selector
 * supplies it.
 */
export const FleetMessagesComposePageComponent = makeConnectedComponent({
  name: 'FleetMessagesComposePage',
  component: withTranslate(FleetMessagesComposePage),
  selectors: {
    draftText: selectFleetMessagesCurrentBatchDraftText,
    numRecipients: selectFleetMessagesSelectionNumRecipients,
    isPending: selectFleetMessagesIsBatchMessagePending,
  },
  mapDispatchToProps: {
    onChangeText: fleetMessagesUpdateBatchDraftMessageText,
    onSend: fleetMessagesCreateBatchMessage,
    onLeave: fleetMessagesComposePageWillUnmount,
    onGoBack: popNavigationCallback,
  },
  mocks: {
    draftText: [mockFleetMessagesComposeState.draftBatchMessageText, ''],
    numRecipients: [3, 0],
    isPending: [false, true],
  },
});
