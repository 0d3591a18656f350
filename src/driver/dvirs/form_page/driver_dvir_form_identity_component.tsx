/*
 * Shows the name of the inspected vehicle or trailer in a locked field and, when the store asks
 * for it, an editable field for a trailer name. The two are separate values: the first is read
 * from the target and can't be changed here, while the second is form state that goes out through
 * an action on each edit and returns as a prop.
 */
import type { Ref } from 'react';
import type { View } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalInputWithLabel } from '#design_system/text_inputs/global_input_with_label_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import { driverSetDvirTrailerName } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverDvirFormTrailerName } from '#driver/dvirs/form/dvir_form_selectors.ts';
import {
  selectDriverDvirFormHasTrailerNameInput,
  selectDriverDvirFormTargetTypeLabelTranslationId,
  selectDriverDvirTarget,
} from '#driver/dvirs/form/dvir_target_selectors.ts';
import type { DvirTarget } from '#driver/dvirs/model/dvir_form_types.ts';
import { mockDvirTarget } from '#driver/dvirs/model/dvir_mocks.ts';

interface Props {
  /**
   * Without a target the locked field still appears, with an empty value.
   */
  readonly target: DvirTarget | undefined;
  /**
   * A translation id and not a finished text. It labels the locked field, so the label can follow
   * the type of the target.
   */
  readonly targetTypeLabelTranslationId: string;
  readonly hasTrailerNameInput: boolean;
  readonly trailerName: string | undefined;
  readonly onSetTrailerName: (name: string) => void;
  /**
   * Stays null while hasTrailerNameInput is false, since the field it would attach to is not
   * rendered. Whoever reads it has to check first.
   */
  readonly trailerNameRef?: Ref<View> | undefined;
}

/** What is being inspected. */
function DriverDvirFormIdentity(props: Props) {
  // The locked field has no change handler, so it must stay non-editable: typed text would have
  // nowhere to go.
  return (
    <>
      <GlobalInputWithLabel
        input={
          <GlobalTextInputComponent
            disabled
            editable={false}
            testID="driver-dvir-target"
            value={props.target?.instanceName ?? ''}
          />
        }
        labelId={props.targetTypeLabelTranslationId}
      />
      {props.hasTrailerNameInput && (
        <GlobalInputWithLabel
          forwardRef={props.trailerNameRef}
          input={
            <GlobalTextInputComponent
              autoCorrect={false}
              onChangeText={props.onSetTrailerName}
              testID="driver-dvir-trailer-name"
              value={props.trailerName ?? ''}
            />
          }
          labelId="dvir-label-trailerName"
        />
      )}
    </>
  );
}

export const DriverDvirFormIdentityComponent = makeConnectedComponent({
  name: 'DriverDvirFormIdentity',
  component: DriverDvirFormIdentity,
  selectors: {
    target: selectDriverDvirTarget,
    targetTypeLabelTranslationId: selectDriverDvirFormTargetTypeLabelTranslationId,
    hasTrailerNameInput: selectDriverDvirFormHasTrailerNameInput,
    trailerName: selectDriverDvirFormTrailerName,
  },
  mapDispatchToProps: { onSetTrailerName: driverSetDvirTrailerName },
  mocks: {
    target: [mockDvirTarget],
    targetTypeLabelTranslationId: ['reusable-noun-vehicle'],
    hasTrailerNameInput: [true, false],
    trailerName: ['T100'],
  },
});
