/** The form for a vehicle's name, plate, odometer, VIN and tags. The installer and a vehicle's own sheet each bind it. */

import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { Locale } from '#core/texts/locale_constants.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalDistanceTextInputComponent } from '#design_system/text_inputs/global_distance_text_input_component.tsx';
import { GlobalInputWithLabel } from '#design_system/text_inputs/global_input_with_label_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { globalDistanceGetUnit } from '#localization/distances.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * The form is fully controlled: it shows these values and reports each change, so whoever binds it
 * must feed the change back, or the typing won't show.
 */
export interface VehicleDetailsFormProps {
  readonly name: string;
  readonly onNameChange: (name: string) => void;
  /**
   * Empty for a vehicle without a plate; null has to be converted before it gets here.
   */
  readonly license: string;
  readonly onChangeLicense: (license: string) => void;
  readonly vin: string;
  readonly onChangeVin: (vin: string) => void;
  /**
   * In meters whatever the locale; the input converts to the unit shown. Undefined is an empty
   * field, which is not the same as a reading of 0.
   */
  readonly odometerMeters?: number | undefined;
  /**
   * Receives undefined when the field is cleared.
   */
  readonly onChangeOdometerMeters: (meters?: number) => void;
  /**
   * When false, the odometer field is left out altogether, not just disabled.
   */
  readonly shouldShowOdometer: boolean;
  /**
   * The id alone settles the unit, both in the label and in the input.
   */
  readonly locale: Pick<Locale, 'id'>;
  /**
   * Only their number is shown here; picking happens on the page that goToTagSelect opens.
   */
  readonly tagIds: ReadonlySet<number>;
  readonly goToTagSelect: () => void;
  /**
   * Called on every press of the button. The form checks nothing itself, so an invalid VIN or a
   * missing reading is for the receiver to catch.
   */
  readonly onSubmit: () => void;
  readonly onGoBack: () => void;
  /**
   * Text that is already translated, not a key. Without it the title is the one for adding a
   * vehicle's details.
   */
  readonly titleOverride?: string | undefined;
}

/**
 * Theme and translate come from the wrappers at the end, so those who bind the form needn't supply
 * them.
 */
type Props = VehicleDetailsFormProps & ThemedProps & Pick<TranslateProps, 'translate'>;

/**
 * The button drawer sits beside the ScrollView, not in it, so it stays in view while the fields
 * scroll, and within the keyboard-avoiding view, so it isn't covered while typing. Taps persist as
 * "handled" so that a clear icon works at the first tap with the keyboard open, instead of only
 * closing it.
 */
function FleetInstallerVehicleDetailsPage(props: Props) {
  const { translate } = props;
  return (
    <GlobalPageComponent orientationLock="portrait" testID="fleet-installer-vehicle-details-page">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={props.onGoBack} title="" />
      <GlobalKeyboardAvoidingViewComponent style={flexOne}>
        <ScrollView keyboardShouldPersistTaps="handled">
          <GlobalViewComponent style={styles.block}>
            <GlobalTextComponent fontSize="xxl" fontWeight="bold" testID="fleet-installer-vehicle-details-header">
              {props.titleOverride ?? translate('fleet-installer-vehicleDetailsAddVehicleDetails')}
            </GlobalTextComponent>
          </GlobalViewComponent>
          <Fields {...props} />
          <GlobalHorizontalDividerComponent inset />
          <GlobalNavRowComponent
            header={translate('reusable-label-tags')}
            onPress={props.goToTagSelect}
            subheaders={[formatTagCount(props.tagIds.size, translate)]}
            testID="fleet-installer-vehicle-details-tagId-nav-row"
          />
        </ScrollView>
        <GlobalButtonDrawerComponent
          primary={{
            label: { id: 'reusable-adj-done' },
            onPress: props.onSubmit,
            testID: 'fleet-installer-single-input-done-button',
          }}
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * Lays out the inputs above the tag row. They come in a fragment, which adds no view of its own
 * between them and the ScrollView.
 */
function Fields(props: Props) {
  const { locale, theme, translate } = props;
  const clearIcon = (
    <GlobalIconComponent set="MaterialIcon" name="clear" size={iconSizes.medium} color={themedColors[theme].gray800} />
  );
  // What the three text inputs share: the value, its change handler and an icon that clears it.
  // The odometer can't use this, because its value is a number and is emptied with undefined.
  const textOf = (value: string, onChangeText: (text: string) => void) => ({
    value,
    onChangeText,
    IconRight: clearIcon,
    // Clearing takes the same path as typing, so the receiver sees it as an ordinary change to an
    // empty text.
    iconRightOnPress: () => onChangeText(''),
  });
  // For plate and VIN, where a correction by the keyboard would spoil a valid entry. The const
  // assertion keeps 'characters' a literal type; widened to string, it would no longer fit the
  // prop.
  const inCapitals = { autoCapitalize: 'characters', autoCorrect: false } as const;
  return (
    <>
      <Field label={translate('fleet-installer-reusable-noun-name')}>
        <GlobalTextInputComponent
          {...textOf(props.name, props.onNameChange)}
          autoCorrect
          placeholder={translate('fleet-installer-vehicleDetailsEnterName')}
          testID="fleet-installer-device-name-entry"
        />
      </Field>
      <Field label={translate('fleet-installer-vehicleDetailsLicenseNumber')}>
        <GlobalTextInputComponent
          {...textOf(props.license, props.onChangeLicense)}
          {...inCapitals}
          placeholder={translate('fleet-installer-vehicleDetailsEnterLicensePlate')}
          testID="fleet-installer-vehicle-details-license-entry"
        />
      </Field>
      {props.shouldShowOdometer && (
        <Field label={translate('dvir-label-odometerReading', { unit: globalDistanceGetUnit(locale.id) })}>
          <GlobalDistanceTextInputComponent
            autoCorrect={false}
            IconRight={clearIcon}
            iconRightOnPress={() => props.onChangeOdometerMeters(undefined)}
            locale={locale.id}
            onChangeNum={props.onChangeOdometerMeters}
            placeholder={translate('fleet-installer-vehicleDetailsEnterOdometer')}
            testID="fleet-installer-vehicle-details-odometer-input"
            valueMeters={props.odometerMeters}
          />
        </Field>
      )}
      <Field label={translate('fleet-installer-vehicleDetailsVIN')}>
        <GlobalTextInputComponent
          {...textOf(props.vin, props.onChangeVin)}
          {...inCapitals}
          placeholder={translate('fleet-installer-vehicleDetailsEnterVIN')}
          testID="fleet-installer-vin-entry"
        />
      </Field>
    </>
  );
}

/**
 * Gives each input its label and the same spacing, so that a new field needs only those two props.
 */
function Field({ label, children }: { readonly label: string; readonly children: ReactNode }) {
  return <GlobalInputWithLabel containerStyle={styles.field} input={children} label={label} />;
}

/**
 * Zero, one and more each have a text of their own: 0 gives the phrase for none selected, 1 the
 * singular without a number, and 3 the plural with n filled in as 3.
 */
function formatTagCount(n: number, translate: TranslateProps['translate']): string {
  if (n === 0) return translate('reusable-phrase-noneSelected');
  return n === 1
    ? translate('fleet-installer-vehicleDetailsTagSelectedSingular')
    : translate('fleet-installer-vehicleDetailsTagsSelectedPlural', { n });
}

/**
 * Fields and heading have the same side margin, which keeps them in line.
 */
const styles = StyleSheet.create({
  block: { margin: distances.xl },
  field: { marginBottom: distances.large, marginHorizontal: distances.xl },
});

/**
 * This is the export to bind. It adds the theme and translate props, which leaves
 * VehicleDetailsFormProps for the caller.
 */
export const WrappedFleetInstallerVehicleDetailsPage = withTranslate(withTheme(FleetInstallerVehicleDetailsPage));
