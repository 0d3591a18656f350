/*
 * Draws the frame that the pages of the roadside lock have in common, and a text link to go with
 * it. A page passes the ids of its texts, its two navigation handlers, its content and perhaps a
 * button. The frame puts the navbar on top, the texts and the content in a scrolling middle, and
 * the button in a drawer beneath. It keeps no state, so what it shows and what a press does are up
 * to the page.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { GlobalButtonProps } from '#design_system/buttons/buttons_types.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { FontWeight } from '#design_system/tokens/type_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * Exported so that each page can extend its own props with it. The transfer is the same action on
 * all three, but goBack differs: the page that asks for the PIN returns to the report, while the
 * other two pop the navigation.
 */
export interface LockPageActions {
  readonly goBack: () => void;
  readonly transfer: () => void;
}

interface LockPageProps extends LockPageActions, ThemedProps, TranslateProps {
  readonly testID: string;
  /**
   * Only the page about a forgotten PIN passes this; the others get the default title.
   */
  readonly titleId?: TranslationKey;
  readonly headingId: TranslationKey;
  readonly textId: TranslationKey;
  /** At the bottom. */
  readonly button: GlobalButtonProps | undefined;
  readonly children: ReactNode;
}

/** What the three pages of the lock share. */
function LockPageFrame({
  titleId = 'roadside-label-roadsideInspection',
  button,
  theme,
  translate,
  ...props
}: LockPageProps) {
  // With the keyboard up, `handled` lets a tap on a link or a box in the scroll view work the
  // first time, where the default would spend it on closing the keyboard. The drawer lies outside
  // the scroll view, so its button doesn't scroll away with the content.
  return (
    <GlobalPageComponent testID={props.testID}>
      <GlobalKeyboardAvoidingViewComponent>
        <GlobalNavbarComponent
          leftButton="<"
          leftButtonOnPress={props.goBack}
          rightButton={translate('reusable-prompt-transfer')}
          rightButtonOnPress={props.transfer}
          title={translate(titleId)}
        />
        <ScrollView contentContainerStyle={styles.body} keyboardShouldPersistTaps="handled">
          <GlobalViewComponent style={styles.texts}>
            <GlobalTextComponent fontSize="xl" fontWeight="bold" id={props.headingId} textAlign="center" />
            <GlobalTextComponent
              fontColor={themedColors[theme].neutral500}
              fontSize="regular"
              id={props.textId}
              textAlign="center"
            />
          </GlobalViewComponent>
          {props.children}
        </ScrollView>
        {button && <GlobalButtonDrawerComponent primary={button} />}
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * The wrappers add `theme` and `translate`. The frame needs the latter because the navbar is given
 * finished strings, while the text components take ids.
 */
export const LockPage = withTranslate(withTheme(LockPageFrame));

interface LinkProps extends ThemedProps {
  readonly id: TranslationKey;
  readonly fontWeight: FontWeight;
  readonly onPress: () => void;
  readonly testID: string;
}

export const LockPageLink = withTheme(({ id, fontWeight, onPress, testID, theme }: LinkProps) => (
  <GlobalTouchableComponent onPress={onPress} style={styles.link} testID={testID}>
    <GlobalTextComponent
      fontColor={themedColors[theme].blue500}
      fontSize="regular"
      fontWeight={fontWeight}
      id={id}
      textAlign="center"
    />
  </GlobalTouchableComponent>
));

/**
 * Declared after the components that use it, which works because they read it when they render,
 * not while the module loads.
 */
const styles = StyleSheet.create({
  body: { alignSelf: 'center', gap: distances.xl, width: '100%', maxWidth: 548, padding: distances.xl },
  texts: { gap: distances.xs },
  link: { alignSelf: 'center', padding: distances.small },
});
