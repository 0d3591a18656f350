import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, hairlineWidth, heights } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import {
  driverMessagesCreateMessage,
  driverMessagesUpdateNewMessageValue,
} from '#driver/messages/driver_messages_actions.ts';
import {
  selectDriverMessagesNewMessagePending,
  selectDriverMessagesNewMessageValue,
} from '#driver/messages/driver_messages_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  readonly newMessageValue: string;
  readonly newMessagePending: boolean;
  readonly updateNewMessageValue: (text: string) => void;
  readonly sendMessage: () => void;
}

function DriverMessageInput({
  newMessageValue,
  newMessagePending,
  updateNewMessageValue,
  sendMessage,
  theme,
  translate,
}: Props) {
  const colors = themedColors[theme];
  const hasText = newMessageValue !== '';
  return (
    <GlobalViewComponent style={styles[theme].bar}>
      <GlobalViewComponent style={flexOne}>
        <GlobalTextInputComponent
          blurOnSubmit
          editable={!newMessagePending}
          enablesReturnKeyAutomatically
          onChangeText={updateNewMessageValue}
          onSubmitEditing={sendMessage}
          placeholder={translate('messages-placeholder-writeMessage')}
          returnKeyType="send"
          testID="driver-messages-input"
          value={newMessageValue}
        />
      </GlobalViewComponent>
      <GlobalTouchableComponent
        disabled={!hasText || newMessagePending}
        onPress={sendMessage}
        style={[styles[theme].send, { backgroundColor: hasText ? colors.blue : colors.gray500 }]}
        testID="driver-messages-send"
      >
        {newMessagePending ? (
          <GlobalSpinnerComponent fill={colors.whiteOnBlue} />
        ) : (
          <GlobalTextComponent
            fontSize="regular"
            fontColor={colors.whiteOnBlue}
            fontWeight="bold"
            id="reusable-verb-send"
          />
        )}
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

export const DriverMessageInputComponent = makeConnectedComponent({
  name: 'DriverMessageInput',
  component: withTranslate(withTheme(DriverMessageInput)),
  selectors: {
    newMessageValue: selectDriverMessagesNewMessageValue,
    newMessagePending: selectDriverMessagesNewMessagePending,
  },
  mapDispatchToProps: {
    updateNewMessageValue: driverMessagesUpdateNewMessageValue,
    sendMessage: () => driverMessagesCreateMessage(),
  },
  mocks: { newMessageValue: ['At dock 4 now.', ''], newMessagePending: [false, true] },
});

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: distances.xs,
      padding: distances.xs,
      borderTopColor: colors.gray200,
      borderTopWidth: hairlineWidth,
    },
    send: {
      alignItems: 'center',
      justifyContent: 'center',
      minWidth: heights.xl,
      height: heights.medium,
      paddingHorizontal: distances.small,
      borderRadius: borderRadii.medium,
    },
  }),
);
