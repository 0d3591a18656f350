import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth, heights } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { screenKeyboard } from '#device/input/keyboard.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { selectFleetMessagesCurrentChannelDraftText } from '#fleet/messages/channel/message_channel_selectors.ts';
import {
  fleetMessagesCreateSingleMessage,
  fleetMessagesUpdateSingleDraftMessageText,
} from '#fleet/messages/fleet_messages_actions.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  readonly draftText: string | null;
  readonly onChangeText: (text: string) => void;
  readonly onSend: () => void;
}

function FleetMessageInput({ draftText, onChangeText, onSend, theme, translate }: Props) {
  const colors = themedColors[theme];
  const send = () => {
    screenKeyboard.current.dismiss();
    onSend();
  };
  return (
    <GlobalViewComponent style={styles[theme].bar}>
      <GlobalViewComponent style={flexOne}>
        <GlobalTextInputComponent
          blurOnSubmit={false}
          multiline
          onChangeText={onChangeText}
          placeholder={translate('messages-placeholder-sendMessage')}
          returnKeyType={deviceIdentity.current.operatingSystem === 'ios' ? 'default' : 'none'}
          testID="fleet-message-input"
          value={draftText ?? ''}
        />
      </GlobalViewComponent>
      <GlobalTouchableComponent
        disabled={!draftText}
        onPress={send}
        style={styles[theme].send}
        testID="fleet-message-input-send-button"
      >
        <GlobalTextComponent
          fontColor={draftText ? colors.blue : colors.gray500}
          fontSize="regular"
          fontWeight="bold"
          id="reusable-verb-send"
        />
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

export const FleetMessageInputComponent = makeConnectedComponent({
  name: 'FleetMessageInput',
  component: withTranslate(withTheme(FleetMessageInput)),
  selectors: { draftText: selectFleetMessagesCurrentChannelDraftText },
  mapDispatchToProps: {
    onChangeText: fleetMessagesUpdateSingleDraftMessageText,
    onSend: fleetMessagesCreateSingleMessage,
  },
  mocks: { draftText: ['Call me when you are unloaded.', ''] },
});

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      alignItems: 'flex-end',
      paddingVertical: distances.xs,
      paddingLeft: distances.xs,
      borderTopColor: colors.gray200,
      borderTopWidth: hairlineWidth,
    },
    send: { justifyContent: 'center', height: heights.medium, paddingHorizontal: distances.regular },
  }),
);
