/*
 * Draws one alert as a card: a badge with the resolution and the time in the top row, then the
 * description, the source, the recipients and a view label. It holds no state and decides nothing
 * about navigation: the texts come ready made, and the caller's onPress covers the whole card.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

export interface FleetAlertsInboxItemProps {
  /**
   * Goes into the test id only; the time shown is occurrenceTimeLabel. Cards of alerts that
   * happened in the same millisecond get the same test id.
   */
  readonly happenedAtMs: number;
  readonly isResolved: boolean;
  readonly occurrenceTimeLabel: string;
  readonly descriptionLabel: string;
  readonly entityLabel: string;
  /**
   * The empty text leaves out the whole line.
   */
  readonly recipientLabel: string;
  /**
   * Decides only whether the view label is drawn. What a press does depends on onPress, which the
   * page works out separately.
   */
  readonly viewable: boolean;
  /**
   * Undefined where the alert has no page to open; it's passed on to the touchable as it is.
   */
  readonly onPress?: (() => void) | undefined;
}

function FleetAlertsInboxItem(props: FleetAlertsInboxItemProps & ThemedProps) {
  const { isResolved, recipientLabel } = props;
  const colors = themedColors[props.theme];
  // The source and the recipients share this small grey text. It's called as a function that
  // returns an element, not used as a component, so its being created anew at each render doesn't
  // make React mount the text again.
  const note = (text: string, testID: string) => (
    <GlobalTextComponent fontColor={colors.gray800} fontSize="small" testID={testID}>
      {text}
    </GlobalTextComponent>
  );
  // The view label is given no handler of its own, as the press belongs to the card. Colours are
  // set inline because they follow the theme, while the sheet below holds what is the same in
  // every theme.
  return (
    <GlobalTouchableComponent
      onPress={props.onPress}
      style={[styles.card, { backgroundColor: colors.white }]}
      testID={`fleet-alerts-inbox-item-touchable-row-${props.happenedAtMs}`}
    >
      <GlobalViewComponent style={styles.top}>
        <GlobalViewComponent style={styles.resolution}>
          <GlobalViewComponent style={[styles.badge, { backgroundColor: isResolved ? colors.amber : colors.red }]}>
            <GlobalIconComponent color={colors.whiteOnBlue} name="near-me" set="MaterialIcon" size={12} />
          </GlobalViewComponent>
          <GlobalTextComponent
            fontSize="small"
            id={isResolved ? 'reusable-adjectiveSentenceCase-resolved' : 'reusable-adjectiveSentenceCase-alerting'}
            testID="fleet-alerts-inbox-item-resolution-label"
          />
        </GlobalViewComponent>
        <GlobalTextComponent
          fontColor={colors.gray800}
          fontSize="xs"
          testID="fleet-alerts-inbox-item-occurence-time-label"
        >
          {props.occurrenceTimeLabel}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalTextComponent fontSize="regular" fontWeight="medium" testID="fleet-alerts-inbox-item-description-label">
        {props.descriptionLabel}
      </GlobalTextComponent>
      {note(props.entityLabel, 'fleet-alerts-inbox-item-entity-label')}
      {recipientLabel !== '' && note(recipientLabel, 'fleet-alerts-inbox-item-recipient-label')}
      {props.viewable && (
        <GlobalTextComponent
          fontColor={colors.blue}
          fontSize="regular"
          fontWeight="medium"
          id="reusable-verb-view"
          testID="fleet-alerts-inbox-item-view-button"
        />
      )}
    </GlobalTouchableComponent>
  );
}

/**
 * The mocks cover both resolutions, a card without recipients and one without a handler.
 */
export const FleetAlertsInboxItemComponent = makeDumbComponent<FleetAlertsInboxItemProps>({
  name: 'FleetAlertsInboxItem',
  component: withTheme(FleetAlertsInboxItem),
  mocks: {
    happenedAtMs: [1_717_419_600_000],
    isResolved: [false, true],
    occurrenceTimeLabel: ['Today, 9:41 AM'],
    descriptionLabel: ['Engine idling for more than 30 minutes'],
    entityLabel: ['Source: Unit 102'],
    recipientLabel: ['Sent to Ines Carter', ''],
    viewable: [true, false],
    onPress: [() => {}, undefined],
  },
});

/**
 * The top row may wrap: where the resolution and the time don't fit side by side, the time moves
 * to a line below.
 */
const styles = StyleSheet.create({
  card: {
    gap: distances.xxs,
    marginHorizontal: distances.small,
    marginBottom: distances.small,
    padding: distances.regular,
    borderRadius: borderRadii.large,
  },
  top: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: distances.xs,
    marginBottom: distances.xxs,
  },
  resolution: { flexDirection: 'row', alignItems: 'center', gap: distances.xs },
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: iconSizes.medium,
    height: iconSizes.medium,
    borderRadius: borderRadii.round,
  },
});
