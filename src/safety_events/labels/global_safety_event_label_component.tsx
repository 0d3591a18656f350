/*
 * Draws the label of a safety event as a colored dot with a name, and on request a count of the
 * event's further labels. `findTextKey` chooses the translation key from the props, and the
 * component translates it and places the count either behind the name or in a second box. Theme
 * and translate function come from the two wrappers at the end. Label configs are looked up on
 * each render, in the form that holds at that moment.
 */
import { StyleSheet } from 'react-native';
import { ownEntry } from '#core/values/own_keys.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { eventLabelStyles } from '#safety_events/labels/event_label_styles.ts';
import { safelyGetLabelConfig } from '#safety_events/labels/label_configs.ts';
import { HarshAccelTypeToSafetyBehaviorLabelType } from '#safety_events/labels/label_facts_constants.ts';

export interface GlobalSafetyEventLabelProps {
  /** The keys of the event's labels, in the event's order. */
  readonly behaviorTypes: readonly string[];
  /**
   * A key of `HarshAccelTypeToSafetyBehaviorLabelType`. It makes a difference only with
   * `getTriggerBehaviorOnly` and several labels.
   */
  readonly triggerHarshAccelType?: string | undefined;
  /** Names the label for which the event was raised, or else its first one, where several would only be counted. */
  readonly getTriggerBehaviorOnly: boolean;
  /** Counts the further labels in a second box. */
  readonly getAdditionalBehaviorNum: boolean;
  /** Counts the further labels in the first box instead. */
  readonly behaviorsInSingleString: boolean;
  /**
   * Also switches the text to the day theme's colors, whatever the current theme.
   */
  readonly enableBackground: boolean;
}

function GlobalSafetyEventLabel(props: GlobalSafetyEventLabelProps & ThemedProps & TranslateProps) {
  const { behaviorTypes, behaviorsInSingleString, enableBackground, theme } = props;
  const styles = eventLabelStyles[theme];
  const [firstType] = behaviorTypes;
  const key = findTextKey(props);
  // A label without a config has no key. Its name is then empty, but the box and an orange dot are
  // still drawn.
  const name = key ? props.translate(key, { eventCount: behaviorTypes.length }) : '';
  // Three labels give "+2". One label or none gives an empty string, which suppresses both the
  // brackets and the second box.
  const counter = behaviorTypes.length > 1 ? `+${behaviorTypes.length - 1}` : '';
  // The background is light by night too.
  const { black, gray500 } = themedColors[enableBackground ? Theme.day : theme];
  // May contain `false`, which React Native skips in a style array. The counter's box uses the
  // same array, so both boxes look alike.
  const boxStyle = [styles.eventType, enableBackground && styles.eventLabelsBackground];
  // The text is already translated or is a bare count, so it must not pass through translation
  // again.
  const drawText = (text: string) => (
    <GlobalTextComponent
      dangerouslyInjectUntranslatedText={text}
      fontColor={firstType === undefined ? gray500 : black}
      fontSize="xs"
      fontWeight="bold"
      letterSpacing="xl"
      numberOfLines={1}
      uppercase
    />
  );
  return (
    <GlobalViewComponent style={styles.eventBoxes} testID="safety-event-label">
      <GlobalViewComponent style={boxStyle}>
        {firstType !== undefined && (
          <GlobalViewComponent
            style={[styles.eventIconDefault, styles[safelyGetLabelConfig(firstType)?.labelColor ?? 'orange']]}
            testID="safety-event-label-dot"
          />
        )}
        {drawText(behaviorsInSingleString && counter ? `${name} (${counter})` : name)}
      </GlobalViewComponent>
      {!behaviorsInSingleString && props.getAdditionalBehaviorNum && counter !== '' && (
        <GlobalViewComponent style={[boxStyle, ownStyles.counter]}>{drawText(counter)}</GlobalViewComponent>
      )}
    </GlobalViewComponent>
  );
}

/** Undefined for a label that this program doesn't know. */
function findTextKey(props: GlobalSafetyEventLabelProps): string | undefined {
  const { behaviorTypes, getTriggerBehaviorOnly, triggerHarshAccelType = '' } = props;
  const [firstType] = behaviorTypes;
  if (firstType === undefined) return 'safety-label-noLabel';
  // Comes before the look at the trigger, so that several labels are summed up under one text
  // unless the caller asked for a single name.
  if (!getTriggerBehaviorOnly && behaviorTypes.length > 1) return 'safety-label-aggregatedHarshEventCount';
  const trigger = ownEntry(HarshAccelTypeToSafetyBehaviorLabelType, triggerHarshAccelType);
  // The trigger counts only while the event still carries its label. With 'haBraking', the labels
  // DefensiveDriving and Braking give Braking's name, but DefensiveDriving alone gives its own.
  return safelyGetLabelConfig(trigger && behaviorTypes.includes(trigger) ? trigger : firstType)?.mobileTranslationKey;
}

/**
 * Stands after `boxStyle` and so overrides its `flexShrink: 1`: in a narrow row the name is cut
 * short and the count stays whole.
 */
const ownStyles = StyleSheet.create({ counter: { flexShrink: 0 } });

export const GlobalSafetyEventLabelComponent = makeDumbComponent<GlobalSafetyEventLabelProps>({
  name: 'GlobalSafetyEventLabel',
  component: withTranslate(withTheme(GlobalSafetyEventLabel)),
  mocks: {
    behaviorTypes: [['Braking'], ['DefensiveDriving', 'Braking'], []],
    triggerHarshAccelType: ['haBraking', undefined],
    getTriggerBehaviorOnly: [true, false],
    getAdditionalBehaviorNum: [true, false],
    behaviorsInSingleString: [false, true],
    enableBackground: [true, false],
  },
});
