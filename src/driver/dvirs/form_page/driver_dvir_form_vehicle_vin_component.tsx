/*
 * Shows the vehicle's VIN in a labelled text input and sends each change of the text to the store.
 * The text, the permission to edit it and the form's errors come from three selectors, so the
 * input shows what the store holds. Nothing is validated here: the error set only decides whether
 * the message appears.
 */
import type { Ref } from 'react';
import type { View } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalInputWithLabel } from '#design_system/text_inputs/global_input_with_label_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import { driverSetDvirVin } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverDvirFormVehicleVin } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { selectDriverDvirFormVinIsEditable } from '#driver/dvirs/form/dvir_target_selectors.ts';
import { selectDriverDvirFormErrors } from '#driver/dvirs/form/dvir_validation_selectors.ts';
import { DriverDvirFormError } from '#driver/dvirs/model/dvir_constants.ts';

interface Props {
  readonly vin: string | undefined;
  readonly editable: boolean;
  /**
   * May hold errors of other fields too: with `missingOdometer` alone, `errorId` stays undefined
   * here.
   */
  readonly formErrors: ReadonlySet<DriverDvirFormError>;
  readonly onChangeVin: (vin: string) => void;
  /**
   * Goes to the labelled wrapper and not to the text input, so its holder reaches the whole field.
   * It is neither selected nor mapped below: the parent has to pass it.
   */
  readonly forwardRef?: Ref<View> | undefined;
}

/**
 * The default gives the input a string while no VIN is stored.
 */
function DriverDvirFormVehicleVin({ vin = '', editable, formErrors, onChangeVin, forwardRef }: Props) {
  return (
    <GlobalInputWithLabel
      errorId={formErrors.has(DriverDvirFormError.invalidVin) ? 'dvir-alerts-invalidVin' : undefined}
      forwardRef={forwardRef}
      input={
        <GlobalTextInputComponent
          autoCapitalize="characters"
          autoCorrect={false}
          disabled={!editable}
          editable={editable}
          onChangeText={onChangeVin}
          testID="driver-dvir-vin"
          value={vin}
        />
      }
      labelId="dvir-label-vehicleVin"
    />
  );
}

export const DriverDvirFormVehicleVinComponent = makeConnectedComponent({
  name: 'DriverDvirFormVehicleVin',
  component: DriverDvirFormVehicleVin,
  selectors: {
    vin: selectDriverDvirFormVehicleVin,
    editable: selectDriverDvirFormVinIsEditable,
    formErrors: selectDriverDvirFormErrors,
  },
  mapDispatchToProps: { onChangeVin: driverSetDvirVin },
  mocks: {
    vin: ['1M8GDM9AXKP042788'],
    editable: [true, false],
    formErrors: [new Set<DriverDvirFormError>(), new Set([DriverDvirFormError.invalidVin])],
  },
});
