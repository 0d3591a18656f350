/*
 * Draws one message of a channel: an optional marker for unread messages, the time, the bubble
 * with sender and text, and an optional read receipt. Two flags choose among three looks and the
 * side on which the bubble stands. The body arrives already split into parts, and `drawPart` turns
 * those with a link into text that can be pressed.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalNewMessagesHeaderComponent } from '#design_system/messages/global_new_messages_header_component.tsx';
import type { MessagePart } from '#design_system/messages/message_links.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ColorName } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { pressableText } from '#device/input/pressable_text.ts';
import { openAddressFromBackend } from '#device/system/links.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

export interface GlobalMessageBubbleProps {
  /** Whether the message went out from this side of the channel. */
  readonly isSent: boolean;
  /** Whether the current user sent it, and nobody else on this side. */
  readonly isSentByCurrentUser: boolean;
  readonly timeLabel: string;
  readonly senderName: string;
  /**
   * The parts are drawn one after another with nothing between them, so spaces and line breaks
   * have to be in their texts.
   */
  readonly messageBody: readonly MessagePart[];
  readonly includeUnreadMarker: boolean;
  /** When the other side read it; empty where that is not shown. */
  readonly lastReadReceipt: string;
}

/** The colors of the bubble and of its text. */
const looks = {
  own: { background: 'blue', text: 'whiteOnBlue' },
  colleague: { background: 'gray900', text: 'white' },
  received: { background: 'gray200', text: 'black' },
} as const satisfies Record<string, { background: ColorName; text: ColorName }>;

function GlobalMessageBubble(props: GlobalMessageBubbleProps & ThemedProps & TranslateProps) {
  const { isSent, lastReadReceipt, translate } = props;
  const colors = themedColors[props.theme];
  // Both flags are needed: with `isSent` false the message counts as received, whatever
  // `isSentByCurrentUser` says. Sent by somebody else on this side, it gets the colleague look,
  // stands on the right and shows the sender's name; only an own message shows the translated
  // pronoun instead.
  const isOwn = isSent && props.isSentByCurrentUser;
  const look = isOwn ? looks.own : looks[isSent ? 'colleague' : 'received'];
  // The looks hold names of colors, not values, so each is looked up in the current theme here and
  // for the background below.
  const textColor = colors[look.text];
  return (
    <GlobalViewComponent style={styles.message} testID="global-messageBubble">
      {props.includeUnreadMarker && <GlobalNewMessagesHeaderComponent />}
      <GlobalTextComponent fontColor={colors.gray800} fontSize="xxs" textAlign="center">
        {props.timeLabel}
      </GlobalTextComponent>
      <GlobalViewComponent style={[styles.column, isSent ? styles.right : styles.left]}>
        <GlobalViewComponent style={[styles.bubble, { backgroundColor: colors[look.background] }]}>
          <GlobalTextComponent fontColor={textColor} fontSize="small" fontWeight="bold">
            {isOwn ? translate('reusable-pronoun-me') : props.senderName}
          </GlobalTextComponent>
          <GlobalTextComponent fontSize="regular" fontColor={textColor}>
            {props.messageBody.map(drawPart)}
          </GlobalTextComponent>
        </GlobalViewComponent>
        {lastReadReceipt !== '' && (
          <GlobalViewComponent style={styles.receipt}>
            <GlobalIconComponent set="MaterialIcon" name="check" size={iconSizes.small} color={colors.green} />
            <GlobalTextComponent
              fontSize="xxs"
              id="messages-label-readReceipt"
              variables={{ readReceipt: lastReadReceipt }}
            />
          </GlobalViewComponent>
        )}
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * The result goes inside the text component of the body, so a link flows within the line like the
 * words around it. A part with no link, or with an empty one, is returned as a bare string and
 * takes on the style of the body.
 */
function drawPart({ text, link }: MessagePart, index: number): ReactNode {
  if (!link) return text;
  // What only looks like an address opens nothing.
  const open = () => void openAddressFromBackend(link).catch(() => undefined);
  // The position is the key, since the same address may occur twice in one message.
  return (
    <Text key={index} {...pressableText(open, 'link')} style={styles.link}>
      {text}
    </Text>
  );
}

/**
 * The two flags are listed independently, so they can also be combined as not sent but by the
 * current user, which is drawn as received. The body has one value, made of a plain part and a
 * link.
 */
export const GlobalMessageBubbleComponent = makeDumbComponent<GlobalMessageBubbleProps>({
  name: 'GlobalMessageBubble',
  component: withTranslate(withTheme(GlobalMessageBubble)),
  mocks: {
    isSent: [false, true],
    isSentByCurrentUser: [true, false],
    timeLabel: ['Today, 9:41 AM'],
    senderName: ['Ines Carter'],
    messageBody: [
      [{ text: 'The map of the yard is at ' }, { text: 'example.com/yard', link: 'http://example.com/yard' }],
    ],
    includeUnreadMarker: [false, true],
    lastReadReceipt: ['', '9:43 AM'],
  },
});

/**
 * These styles are set after the component is defined, which works because they are read only when
 * it renders. The column, not the bubble, is limited to 90% and aligned to a side, so the receipt
 * keeps to the same side as its bubble and ends at the column's right edge.
 */
const styles = StyleSheet.create({
  message: { gap: distances.xxs, paddingHorizontal: distances.regular, paddingVertical: distances.xs },
  column: { maxWidth: '90%', gap: distances.xxs },
  left: { alignSelf: 'flex-start' },
  right: { alignSelf: 'flex-end' },
  bubble: { paddingHorizontal: distances.small, paddingVertical: distances.xs, borderRadius: borderRadii.large },
  link: { textDecorationLine: 'underline' },
  receipt: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: distances.xxs },
});
