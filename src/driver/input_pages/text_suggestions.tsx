/*
 * Lists suggested texts under a header, each as a row that can be pressed. It neither filters nor
 * remembers anything: the caller decides which texts are passed in and what a press does.
 */
import { StyleSheet } from 'react-native';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface TextSuggestionsProps extends ThemedProps {
  readonly suggestions: readonly string[];
  /**
   * Gets the suggestion as it is spelled in the list, whatever upper or lower case was typed to
   * find it.
   */
  readonly onSelect: (suggestion: string) => void;
}

/** Texts that can be taken as they are. */
export function TextSuggestions({ suggestions, onSelect, theme }: TextSuggestionsProps) {
  const themedStyles = styles[theme];
  // The text serves as the React key, so duplicates have to go first. The set keeps the first of
  // each in order: "A", "B", "A" becomes "A", "B", while "a" and "A" stay apart. Suggestions are
  // shown as they are and not looked up as translation keys, unlike the header.
  return (
    <>
      <GlobalViewComponent style={themedStyles.header}>
        <GlobalTextComponent
          fontColor={themedColors[theme].gray800}
          fontSize="regular"
          fontWeight="bold"
          id="reusable-noun-suggestions"
          testID="globalInputTextPage-form-input-suggestions-header"
        />
      </GlobalViewComponent>
      {[...new Set(suggestions)].map((suggestion) => (
        <GlobalTouchableComponent
          key={suggestion}
          onPress={() => onSelect(suggestion)}
          style={themedStyles.suggestion}
          testID="globalInputTextPage-suggestion"
        >
          <GlobalTextComponent dangerouslyInjectUntranslatedText={suggestion} fontSize="regular" />
        </GlobalTouchableComponent>
      ))}
    </>
  );
}

/**
 * Built for each theme, so the component picks its set with `styles[theme]`.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    header: {
      backgroundColor: colors.gray100,
      borderBottomWidth: borderWidths.small,
      borderColor: colors.gray300,
      marginTop: distances.regular,
      paddingHorizontal: distances.large,
      paddingVertical: distances.xs,
    },
    suggestion: {
      backgroundColor: colors.white,
      borderBottomWidth: borderWidths.small,
      borderColor: colors.gray300,
      padding: distances.large,
    },
  }),
);
