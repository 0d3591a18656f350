/*
 * Draws the notes on length below the text field: how many characters remain up to the limit, and
 * how many are required. Both work from a count that may leave out leading blanks, so they can
 * differ from what decides whether the text is accepted.
 */
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { inputPageStyles, validatorTextColors } from '#driver/input_pages/input_page_frame.tsx';
import { countCharacters } from '#driver/input_pages/text_form_rules.ts';
import type { TextFormDetails } from '#frame/forms/active_input_form_state.ts';

interface TextMetadataProps extends TextFormDetails, ThemedProps {
  readonly text: string;
}

/** How many characters may still follow, and how many there have to be. */
export function TextMetadata(props: TextMetadataProps) {
  // A missing limit or minimum becomes 0, so one comparison covers both "none" and 0.
  const { characterLimit: limit = 0, characterMin: minimum = 0, theme } = props;
  const { validatorText, validatorTextError } = validatorTextColors[theme];
  const count = countCharacters(props.text, props.ignoreLeadingWhiteSpaceInCharCount);
  // The minimum is dropped once the limit is reached. With a limit of 8 and a minimum of 5, 3
  // characters show 5 remaining and the minimum, 8 show only 0 remaining, and 9 show -1 in the
  // error color.
  return (
    <GlobalViewComponent style={inputPageStyles.metadata}>
      {limit > 0 && (
        <GlobalTextComponent
          fontColor={count > limit ? validatorTextError : validatorText}
          id={props.characterLimitTranslatorKey ?? 'reusable-label-charactersRemaining'}
          variables={{ characterCount: limit - count }}
        />
      )}
      {minimum > 0 && (limit === 0 || count < limit) && (
        <GlobalTextComponent
          fontColor={validatorText}
          id={limit > 0 ? 'reusable-label-parenthesisMinimum' : 'reusable-label-charactersMinimum'}
          variables={{ count: minimum }}
        />
      )}
    </GlobalViewComponent>
  );
}
