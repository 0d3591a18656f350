/*
 * Draws the small badge that names the coaching state of an event in the inbox. The state's string
 * picks two things independently: the translated label from the list of coaching states, and the
 * colors from a table built per theme. Two states get no badge at all. The color table is also
 * available to other modules through an exported function.
 */
import type { ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { ownEntry } from '#core/values/own_keys.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { Theme, ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { COACHING_STATES, MANUAL_REVIEW_COACHING_STATE } from '#fleet/safety/review_state/coaching_state_constants.ts';

interface Props {
  /**
   * Any string is accepted, so a state unknown to the tables has to be expected.
   */
  readonly coachingState: string;
}

/**
 * These return before any lookup. INVALID has an entry in the color table nevertheless, which only
 * callers of the exported function get to see.
 */
const statesWithoutBadge: readonly string[] = ['INVALID', MANUAL_REVIEW_COACHING_STATE.value];

function FleetSafetyInboxCoachingStateBadge({ coachingState, theme }: Props & ThemedProps) {
  if (statesWithoutBadge.includes(coachingState)) return null;
  // May be undefined for a state that the table lacks. The badge is then still drawn, with its
  // padding but without border or fill.
  const look = ownEntry(getCoachingStateDisplayStylesMap(theme), coachingState);
  return (
    <GlobalViewComponent style={[styles.badge, look?.box]} testID="fleet-safety-inbox-coaching-state-badge">
      <GlobalTextComponent
        fontColor={look?.textColor}
        fontSize="xs"
        fontWeight="medium"
        id={COACHING_STATES.find(({ value }) => value === coachingState)?.mobileTranslationKey ?? ''}
        textAlign="center"
        uppercase
      />
    </GlobalViewComponent>
  );
}

/**
 * Box and text are kept apart because they go to different components: the box is a view style,
 * the text color a property of the label.
 */
interface BadgeLook {
  readonly box: ViewStyle;
  readonly textColor: string;
}

/**
 * Reads `looks`, which is declared further down. That works because the function runs only after
 * the module has been loaded; calling it while the module loads would throw.
 */
export function getCoachingStateDisplayStylesMap(theme: Theme): Readonly<Record<string, BadgeLook>> {
  return looks[theme];
}

/**
 * Built from each theme's own colors, so one state can look different in each theme. The keys are
 * the raw state strings and must match them exactly.
 */
const looks = createThemedObject(({ black, white, whiteOnBlue, green, gray800 }) => {
  // Sets a border and no fill. NEEDS_COACHING, for example, gets a green border with green text.
  const outlined = (borderColor: string, textColor: string) => ({
    box: { borderColor, borderWidth: borderWidths.small },
    textColor,
  });
  // Sets a fill and no border. COACHED, for example, is green with `whiteOnBlue` text, which tells
  // it apart from the outlined NEEDS_COACHING.
  const filled = (backgroundColor: string, textColor: string) => ({ box: { backgroundColor }, textColor });
  return {
    ARCHIVED: outlined(green, green),
    AUTO_DISMISSED: outlined(gray800, black),
    BETA: outlined(gray800, black),
    COACHED: filled(green, whiteOnBlue),
    DISMISSED: outlined(gray800, black),
    INVALID: outlined(gray800, black),
    MANUAL_REVIEW: outlined(black, black),
    NEEDS_COACHING: outlined(green, green),
    NEEDS_RECOGNITION: outlined(green, green),
    NEEDS_REVIEW: outlined(black, black),
    RECOGNIZED: filled(black, white),
    REVIEWED: filled(black, white),
  };
});

/**
 * The part that is the same in all states and themes. The look comes after it in the style array
 * and would win if both set the same property.
 */
const styles = StyleSheet.create({
  badge: {
    marginTop: distances.xs,
    paddingHorizontal: distances.xs,
    paddingVertical: distances.xxs,
    borderRadius: borderRadii.medium,
  },
});

export const FleetSafetyInboxCoachingStateBadgeComponent = makeDumbComponent<Props>({
  name: 'FleetSafetyInboxCoachingStateBadge',
  component: withTheme(FleetSafetyInboxCoachingStateBadge),
  mocks: { coachingState: ['COACHED', 'NEEDS_COACHING', 'REVIEWED', 'DISMISSED', 'NEEDS_REVIEW'] },
});
