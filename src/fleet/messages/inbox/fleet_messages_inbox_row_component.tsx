/*
 * Shows one message channel as a touchable row, with the driver's name and the time of the latest
 * message on top and a one-line snippet below. The row keeps no state: what it shows comes from
 * its props, and the theme that withTheme adds picks the colours. A press hands the driver's id
 * back to the parent, which decides what to open.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface Props {
  readonly driverName: string;
  readonly driverId: number;
  readonly senderName: string;
  readonly messageText: string;
  readonly timestamp: number;
  readonly isUnread: boolean;
  /**
   * Gets the id of the pressed row, so a list can pass one function to every row. A new closure
   * per row would be a changed prop at each render, and memo would then spare nothing.
   */
  readonly onPress: (driverId: number) => void;
  readonly testID?: string | undefined;
}

function FleetMessagesInboxRow(props: Props & ThemedProps) {
  const { senderName, messageText, isUnread } = props;
  const colors = themedColors[props.theme];
  // The snippet needs both a sender and a text: "Maria Lopez" with "At dock 4 now." gives "Maria
  // Lopez: At dock 4 now.", while an empty text gives an empty line and no lone name with a colon.
  return (
    <GlobalTouchableComponent
      onPress={() => props.onPress(props.driverId)}
      style={[styles.row, { backgroundColor: colors.white }]}
      testID={props.testID}
      useHighlight
    >
      <GlobalViewComponent style={styles.top}>
        <GlobalViewComponent style={flexOne}>
          <GlobalTextComponent
            fontColor={isUnread ? colors.blue : colors.black}
            fontSize="regular"
            fontWeight={isUnread ? 'bold' : 'medium'}
            numberOfLines={1}
            testID="fleet-message-inbox-row-driver-name"
          >
            {props.driverName}
          </GlobalTextComponent>
        </GlobalViewComponent>
        <GlobalTextComponent fontColor={colors.gray800} fontSize="xs">
          {formatDateTime(props.timestamp, 'LLL')}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalTextComponent
        fontColor={isUnread ? colors.black : colors.gray800}
        fontSize="small"
        fontWeight={isUnread ? 'medium' : 'normal'}
        numberOfLines={1}
        testID="fleet-message-inbox-row-snippet"
      >
        {senderName && messageText ? `${senderName}: ${messageText}` : ''}
      </GlobalTextComponent>
    </GlobalTouchableComponent>
  );
}

/**
 * Since memo is outermost, it compares the props the parent passes, before withTheme adds the
 * theme.
 */
export const FleetMessagesInboxRowComponent = makeDumbComponent<Props>({
  name: 'FleetMessagesInboxRow',
  component: memo(withTheme(FleetMessagesInboxRow)),
  mocks: {
    driverName: ['Maria Lopez'],
    driverId: [1001],
    senderName: ['Maria Lopez', 'You'],
    messageText: ['At dock 4 now.', ''],
    timestamp: [1_717_419_900_000],
    isUnread: [true, false],
    onPress: [() => {}],
  },
});

const styles = StyleSheet.create({
  // Rows begin as far in as the dividers between them.
  row: { gap: distances.xxs, paddingHorizontal: distances.xl, paddingVertical: distances.regular },
  top: { flexDirection: 'row', alignItems: 'center', gap: distances.xs },
});
