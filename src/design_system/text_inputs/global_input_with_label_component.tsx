/*
 * Stacks an optional required mark, a label with an optional error, and whatever input the caller
 * passes in. The view around the label carries the id from useFieldLabel as its nativeID, and the
 * same record goes through FieldLabelContext to the input, so a field that reads the context can
 * refer back to this label. The theme, which withTheme supplies, decides the red of the mark and
 * of the error.
 */
import type { ReactNode, Ref } from 'react';
import type { StyleProp, View, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { FieldLabelContext, useFieldLabel } from '#device/input/field_label.ts';

interface Props {
  /** Already translated; wins over `labelId`. */
  readonly label?: string | undefined;
  readonly labelId?: string | undefined;
  readonly isRequired?: boolean | undefined;
  readonly errorId?: string | undefined;
  /**
   * Rendered inside the label's context, so a field nested deeper in this node can read the label
   * as well.
   */
  readonly input: ReactNode;
  readonly forwardRef?: Ref<View> | undefined;
  /** Takes the place of the margins. */
  readonly containerStyle?: StyleProp<ViewStyle>;
  readonly testID?: string | undefined;
}

function InputWithLabel({ label, labelId, errorId, theme, ...props }: Props & ThemedProps) {
  const { red } = readableColors[theme];
  // The flags follow the same props that draw the mark and the error, so what is seen and what the
  // field is told can't drift apart: 'dvir-alerts-invalidVin' makes isRefused true, while
  // undefined or an empty id makes it false and draws no message.
  const fieldLabel = useFieldLabel({ isRequired: Boolean(props.isRequired), isRefused: Boolean(errorId) });
  return (
    <GlobalViewComponent
      forwardRef={props.forwardRef}
      style={props.containerStyle ?? styles.container}
      testID={props.testID}
    >
      {props.isRequired && <GlobalTextComponent fontColor={red} fontSize="small" id="reusable-verb-required" />}
      <GlobalViewComponent nativeID={fieldLabel.id} style={styles.label}>
        <GlobalTextComponent fontSize="regular" fontWeight="medium" id={labelId}>
          {label}
        </GlobalTextComponent>
        {errorId && <GlobalTextComponent fontColor={red} fontSize="small" id={errorId} />}
      </GlobalViewComponent>
      <FieldLabelContext value={fieldLabel}>{props.input}</FieldLabelContext>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  container: { marginBottom: distances.large, marginHorizontal: distances.large },
  label: { marginBottom: distances.xs },
});

export const GlobalInputWithLabel = makeDumbComponent<Props>({
  name: 'GlobalInputWithLabel',
  component: withTheme(InputWithLabel),
  mocks: {
    label: [undefined, 'Odometer (km)'],
    labelId: ['dvir-label-vehicleVin'],
    isRequired: [false, true],
    errorId: [undefined, 'dvir-alerts-invalidVin'],
    input: [<GlobalTextInputComponent key="input" value="1M8GDM9AXKP042788" />],
  },
});
