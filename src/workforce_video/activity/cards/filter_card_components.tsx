/** What every filter card is built of. */

import type { ReactNode } from 'react';
import { ScrollView, Switch } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { workforceVideoFilterCardStyles } from '#workforce_video/activity/cards/filter_card_styles_constants.ts';
import { SvgWorkforceVideoMulticam } from '#workforce_video/layout/sites_glyphs.tsx';

/**
 * The styles of all themes. Each component below picks its own with the theme prop when it
 * renders, so nothing here is tied to one theme.
 */
const styles = workforceVideoFilterCardStyles;
/**
 * Fills the handler props in the mocks, where a press has nothing to do.
 */
const noop = () => {};

interface HeaderProps {
  readonly icon: ReactNode;
  readonly title: string;
  /**
   * The header does not know what clearing means. Each card passes a callback that resets its own
   * copy of the filter, and nothing reaches the store until "Show events" is pressed.
   */
  readonly onPressClearButton: () => void;
}

/**
 * The title's wrapper takes up all the spare width, which pushes the Clear button to the far end
 * however short the title is.
 */
function Header({ icon, title, onPressClearButton, theme }: HeaderProps & ThemedProps) {
  return (
    <GlobalViewComponent style={styles[theme].header}>
      {icon}
      <GlobalViewComponent style={flexOne}>
        <GlobalTextComponent fontSize="xxl" fontWeight="medium">
          {title}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalTouchableComponent onPress={onPressClearButton} style={styles[theme].clear} testID="activity-card-clear">
        <GlobalTextComponent fontWeight="bold">Clear</GlobalTextComponent>
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

export const WorkforceVideoActivityFilterCardHeaderComponent = makeDumbComponent<HeaderProps>({
  name: 'WorkforceVideoActivityFilterCardHeader',
  component: withTheme(Header),
  mocks: { icon: [<SvgWorkforceVideoMulticam key="icon" />], title: ['Cameras'], onPressClearButton: [noop] },
});

interface ContentProps {
  readonly children?: ReactNode;
}

/** The content scrolls where the screen is too low for the card. */
function Content({ children, theme }: ContentProps & ThemedProps) {
  // The cards place the header and footer beside this scroll view and not inside it, so they do
  // not move when the content scrolls. With "handled", a tap that a child takes does its work even
  // while a keyboard is up, where the default would spend that first tap on dismissing the
  // keyboard.
  return (
    <ScrollView contentContainerStyle={styles[theme].content} keyboardShouldPersistTaps="handled">
      {children}
    </ScrollView>
  );
}

export const WorkforceVideoActivityFilterCardContentComponent = makeDumbComponent<ContentProps>({
  name: 'WorkforceVideoActivityFilterCardContent',
  component: withTheme(Content),
  mocks: { children: [<GlobalPlaceholderComponent key="content" description="content" />] },
});

interface FooterProps {
  /**
   * Expected to store the card's copy and then close the card, as this button does neither by
   * itself.
   */
  readonly onPressShowEventsButton: () => void;
}

/**
 * The button's background is the theme's black and its label the theme's white. Both are taken
 * from the theme, so they must be changed as a pair to keep the label readable.
 */
function Footer({ onPressShowEventsButton, theme }: FooterProps & ThemedProps) {
  return (
    <GlobalViewComponent style={styles[theme].footer}>
      <GlobalTouchableComponent
        onPress={onPressShowEventsButton}
        style={styles[theme].showEvents}
        testID="activity-card-show-events"
      >
        <GlobalTextComponent fontColor={themedColors[theme].white} fontSize="xl">
          Show events
        </GlobalTextComponent>
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

export const WorkforceVideoActivityFilterCardFooterComponent = makeDumbComponent<FooterProps>({
  name: 'WorkforceVideoActivityFilterCardFooter',
  component: withTheme(Footer),
  mocks: { onPressShowEventsButton: [noop] },
});

interface ToggleProps {
  readonly value: boolean;
  /**
   * Receives the state that the switch is asked to take. A caller may ignore it and toggle its own
   * value, as the motion card does.
   */
  readonly onChangeSwitchValue: (isOn: boolean) => void;
  /**
   * Used twice, as the visible text and as the switch's accessibility label, because the text
   * stands beside the switch and is not linked to it.
   */
  readonly description: string;
}

/**
 * The switch is controlled: it shows the value prop, so a press that does not lead to a new value
 * from the parent leaves it where it was.
 */
function ToggleSwitch({ value, onChangeSwitchValue, description, theme }: ToggleProps & ThemedProps) {
  // The thumb is white in both positions, so the track alone shows the state by color: neutral300
  // when off, black when on.
  const { white, black, neutral300, gray500 } = themedColors[theme];
  return (
    <GlobalViewComponent style={styles[theme].toggle}>
      <Switch
        accessibilityLabel={description}
        onValueChange={onChangeSwitchValue}
        testID="activity-card-switch"
        thumbColor={white}
        trackColor={{ false: neutral300, true: black }}
        value={value}
      />
      <GlobalTextComponent fontColor={gray500}>{description}</GlobalTextComponent>
    </GlobalViewComponent>
  );
}

export const WorkforceVideoActivityFilterCardToggleSwitchComponent = makeDumbComponent<ToggleProps>({
  name: 'WorkforceVideoActivityFilterCardToggleSwitch',
  component: withTheme(ToggleSwitch),
  mocks: { value: [false, true], onChangeSwitchValue: [noop], description: ['Must include motion'] },
});
