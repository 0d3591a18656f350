/*
 * Lays out the shell of an input page: a bar with a back button, a scrolling area for the page's
 * own content, and a submit button below it. It keeps no state; title, handlers and the button's
 * state come from the page that uses it. The spacing of the input and its notes, and the colors of
 * those notes, are exported from here so that the pages look alike.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { GlobalButtonProps } from '#design_system/buttons/buttons_types.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import type { GlobalNavbarProps } from '#design_system/navigation_bars/navigation_bars_types.ts';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { createThemedObject, readableColors } from '#design_system/themes/themed_object_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';

interface InputPageFrameProps {
  readonly testID: string;
  readonly title: string;
  readonly navbarColor?: GlobalNavbarProps['color'];
  readonly onBack: () => void;
  /**
   * Passed on unchanged, so it is up to the page to disable the button while its input isn't
   * acceptable.
   */
  readonly submitButton: GlobalButtonProps;
  readonly children?: ReactNode;
}

/** What the pages for one text and for one number have in common. */
export function InputPageFrame(props: InputPageFrameProps) {
  // Taps persist so that a press on a suggestion counts at once while the keyboard is open,
  // instead of being spent on closing it. The button sits outside the scroll view and doesn't
  // scroll away with long content.
  return (
    <GlobalPageComponent testID={props.testID}>
      <GlobalNavbarComponent
        color={props.navbarColor}
        leftButton="<"
        leftButtonOnPress={props.onBack}
        title={props.title}
      />
      <GlobalKeyboardAvoidingViewComponent>
        <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="always">
          {props.children}
        </ScrollView>
        <GlobalButtonDrawerComponent primary={props.submitButton} />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * Lets short content fill the height of the scroll view, which a child with a flex of one needs to
 * stretch; longer content still grows and scrolls.
 */
const styles = StyleSheet.create({ content: { flexGrow: 1 } });

export const inputPageStyles = StyleSheet.create({
  input: { margin: distances.regular, marginBottom: 0 },
  metadata: {
    columnGap: distances.xxs,
    flexDirection: 'row',
    flexWrap: 'wrap',
    paddingHorizontal: distances.regular,
    paddingVertical: distances.small,
  },
});

/**
 * Looked up by theme first, as in `validatorTextColors[theme].validatorText`.
 */
export const validatorTextColors = createThemedObject((_colors, _dayColors, theme) => ({
  validatorText: readableColors[theme].gray800,
  validatorTextError: readableColors[theme].red,
}));
