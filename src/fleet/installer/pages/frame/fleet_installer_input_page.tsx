/*
 * Provides the common frame for installer pages that ask for one thing: navbar, heading, the
 * caller's content and a button drawer. The caller owns the state and the callbacks; this
 * component only lays them out and fills in defaults. Content scrolls inside a view that avoids
 * the keyboard, while the drawer sits outside the scroll area and so does not scroll away with it.
 */
import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import type { GlobalNavbarProps } from '#design_system/navigation_bars/navigation_bars_types.ts';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { InstallerHeading, singleInputTestIDs } from '#fleet/installer/pages/frame/installer_heading.tsx';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslatableText } from '#localization/translate.ts';
import { withTranslate } from '#localization/with_translate.tsx';

export interface FleetInstallerInputPageProps {
  /** Laid over the default, a back arrow without a title. */
  readonly navBarProps?: GlobalNavbarProps | undefined;
  /**
   * Translated by this page, unlike the description, which must arrive as finished text.
   */
  readonly header: TranslatableText;
  readonly description: string;
  readonly inputNode: ReactNode;
  readonly onGoBack: () => void;
  readonly onSubmit: () => void;
  /**
   * Falls back to the translated word for done if left out.
   */
  readonly buttonLabel?: TranslatableText | undefined;
  readonly submitIsDisabled?: boolean | undefined;
  readonly primaryIsLoading?: boolean | undefined;
  /** The second button needs both its label and its action. */
  readonly secondaryButtonLabel?: string | undefined;
  /**
   * Given without a label, or with an empty one, it has no effect and no second button appears.
   */
  readonly secondaryButtonOnPress?: (() => void) | undefined;
}

/**
 * Callers of the wrapped export pass only the page props; the theme and translateProp are added by
 * the wrappers.
 */
type Props = FleetInstallerInputPageProps & ThemedProps & Pick<TranslateProps, 'translateProp'>;

/** A heading, free content under it, and one or two buttons. */
export function _FleetInstallerInputPage(props: Props) {
  // Short names let the pair be tested together and then passed on as shorthand properties further
  // down.
  const { secondaryButtonLabel: label, secondaryButtonOnPress: onPress, theme } = props;
  // The order of the navbar props matters: navBarProps is spread last, so a caller can replace the
  // arrow, the title and even the back action given by onGoBack. The fixed test ids on the heading
  // and buttons are the same for all pages using this frame, so a test must tell those pages apart
  // by other content.
  return (
    <GlobalPageComponent orientationLock="portrait" testID="fleet-installer-input-page">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={props.onGoBack} title="" {...props.navBarProps} />
      <GlobalKeyboardAvoidingViewComponent style={fleetInstallerCommonStyles[theme].pageWithDoneButtonContainer}>
        <ScrollView>
          <InstallerHeading
            {...singleInputTestIDs}
            description={props.description}
            header={props.translateProp(props.header)}
            theme={theme}
          />
          {props.inputNode}
        </ScrollView>
        <GlobalButtonDrawerComponent
          primary={{
            label: props.buttonLabel ?? { id: 'reusable-adj-done' },
            isDisabled: props.submitIsDisabled,
            isLoading: props.primaryIsLoading,
            onPress: props.onSubmit,
            testID: 'fleet-installer-single-input-done-button',
          }}
          secondary={
            label && onPress ? { label, onPress, testID: 'fleet-installer-single-input-secondary-button' } : undefined
          }
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * This is the form other pages should render; the bare component above expects theme and
 * translateProp to be handed to it.
 */
export const FleetInstallerInputPage = withTranslate(withTheme(_FleetInstallerInputPage));
