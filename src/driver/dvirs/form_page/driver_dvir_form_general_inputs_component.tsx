/*
 * Shows the text fields for the location, the licence plate and, where it applies, the odometer.
 * The fields keep no state of their own: values come in through selectors, and each change is
 * dispatched as an action that brings the new value back as a prop. The distance stays in metres
 * in the props and the actions, and the locale decides how it is labelled and checked. The parent
 * supplies a ref per field, so that it can find the field on the page.
 */
import type { Ref } from 'react';
import type { View } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalDistanceTextInputComponent } from '#design_system/text_inputs/global_distance_text_input_component.tsx';
import { GlobalInputWithLabel } from '#design_system/text_inputs/global_input_with_label_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import {
  driverSetDvirLicensePlate,
  driverSetDvirLocation,
  driverSetDvirOdometerMeters,
} from '#driver/dvirs/form/dvir_form_actions.ts';
import {
  selectDriverDvirFormLicensePlate,
  selectDriverDvirFormLocation,
  selectDriverDvirFormOdometerMeters,
} from '#driver/dvirs/form/dvir_form_selectors.ts';
import {
  selectDriverDvirDistanceLocaleId,
  selectDriverDvirLicensePlateIsRequired,
  selectDriverDvirLocationIsRequired,
} from '#driver/dvirs/form/dvir_settings_selectors.ts';
import {
  selectDriverDvirHasOdometerInput,
  selectDriverDvirOdometerIsRequired,
} from '#driver/dvirs/form/dvir_target_selectors.ts';
import { isPossibleOdometerReading } from '#driver/dvirs/model/dvir_rules.ts';
import { globalDistanceGetUnit } from '#localization/distances.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  /**
   * The texts may be undefined until they are set. The inputs then receive an empty string, so
   * their value is a string on each render.
   */
  readonly location: string | undefined;
  readonly locationRequired: boolean;
  readonly licensePlate: string | undefined;
  readonly licensePlateRequired: boolean;
  /**
   * In metres, whatever unit the label names. Undefined means no reading, and unlike the texts it
   * goes to the distance input unchanged.
   */
  readonly odometerMeters: number | undefined;
  /**
   * Decides whether the odometer field exists at all. odometerRequired has no visible effect while
   * this is false.
   */
  readonly hasOdometerInput: boolean;
  readonly odometerRequired: boolean;
  /**
   * Feeds the unit in the label, the distance input and the plausibility check alike. All three
   * need the same locale, or a reading could be typed in one unit and judged by the rules of
   * another.
   */
  readonly localeId: string;
  readonly onChangeLocation: (location: string) => void;
  readonly onChangeLicensePlate: (licensePlate: string) => void;
  /**
   * Takes undefined as well as a number, so the input can report that there is no reading.
   */
  readonly onChangeOdometerMeters: (meters: number | undefined) => void;
  /**
   * These refs come from the parent and not from the store. Each goes to the labelled wrapper, so
   * a measurement starts at the label and not at the text box. The odometer's ref stays null while
   * its field is not rendered, which the caller must expect.
   */
  readonly locationRef?: Ref<View> | undefined;
  readonly licensePlateRef?: Ref<View> | undefined;
  readonly odometerRef?: Ref<View> | undefined;
}

function DriverDvirFormGeneralInputs(props: Props) {
  const { localeId, translate } = props;
  // The plate field asks for capitals and turns autocorrection off, as a plate is not a dictionary
  // word. autoCapitalize only steers the keyboard, so nothing here turns lower-case letters into
  // capitals before they are dispatched.
  return (
    <>
      <GlobalInputWithLabel
        forwardRef={props.locationRef}
        input={
          <GlobalTextInputComponent
            onChangeText={props.onChangeLocation}
            testID="driver-dvir-location"
            value={props.location ?? ''}
          />
        }
        isRequired={props.locationRequired}
        labelId="dvir-label-vehicleLocation"
      />
      <GlobalInputWithLabel
        forwardRef={props.licensePlateRef}
        input={
          <GlobalTextInputComponent
            autoCapitalize="characters"
            autoCorrect={false}
            onChangeText={props.onChangeLicensePlate}
            testID="driver-dvir-license-plate"
            value={props.licensePlate ?? ''}
          />
        }
        isRequired={props.licensePlateRequired}
        labelId="dvir-label-vehicleLicensePlate"
      />
      {props.hasOdometerInput && (
        <GlobalInputWithLabel
          forwardRef={props.odometerRef}
          input={
            <GlobalDistanceTextInputComponent
              isPossible={(meters) => isPossibleOdometerReading(meters, localeId)}
              locale={localeId}
              onChangeNum={props.onChangeOdometerMeters}
              testID="driver-dvir-odometer"
              valueMeters={props.odometerMeters}
            />
          }
          isRequired={props.odometerRequired}
          label={translate('dvir-label-odometerReading', { unit: globalDistanceGetUnit(localeId) })}
        />
      )}
    </>
  );
}

/**
 * The refs are not among the selectors, so they remain for the parent to pass. The mock reading of
 * 500_000_000 metres is 500,000 km, or roughly 310,686 miles.
 */
export const DriverDvirFormGeneralInputsComponent = makeConnectedComponent({
  name: 'DriverDvirFormGeneralInputs',
  component: withTranslate(DriverDvirFormGeneralInputs),
  selectors: {
    location: selectDriverDvirFormLocation,
    locationRequired: selectDriverDvirLocationIsRequired,
    licensePlate: selectDriverDvirFormLicensePlate,
    licensePlateRequired: selectDriverDvirLicensePlateIsRequired,
    odometerMeters: selectDriverDvirFormOdometerMeters,
    hasOdometerInput: selectDriverDvirHasOdometerInput,
    odometerRequired: selectDriverDvirOdometerIsRequired,
    localeId: selectDriverDvirDistanceLocaleId,
  },
  mapDispatchToProps: {
    onChangeLocation: driverSetDvirLocation,
    onChangeLicensePlate: driverSetDvirLicensePlate,
    onChangeOdometerMeters: driverSetDvirOdometerMeters,
  },
  mocks: {
    location: ['Joliet, IL'],
    locationRequired: [false, true],
    licensePlate: ['KV 017'],
    licensePlateRequired: [false, true],
    odometerMeters: [500_000_000, undefined],
    hasOdometerInput: [true, false],
    odometerRequired: [false, true],
    localeId: ['us', 'ca'],
  },
});
