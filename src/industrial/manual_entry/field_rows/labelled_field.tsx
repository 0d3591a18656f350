import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { FieldLabelContext, useFieldLabel } from '#device/input/field_label.ts';

interface LabelledFieldProps {
  readonly name: string;
  readonly hasFailed?: boolean;
  readonly children: ReactNode;
}

/** The color of every text about a value that is refused. */
export const failedValidationTextColor = 'rgb(187, 34, 0)';

/** A field's name above its input. */
export function LabelledField({ name, hasFailed = false, children }: LabelledFieldProps) {
  const fieldLabel = useFieldLabel({ isRefused: hasFailed });
  return (
    <GlobalViewComponent style={styles.row}>
      <GlobalViewComponent nativeID={fieldLabel.id}>
        <GlobalTextComponent
          fontColor={hasFailed ? failedValidationTextColor : undefined}
          fontSize="regular"
          fontWeight={hasFailed ? 'bold' : 'medium'}
        >
          {name}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <FieldLabelContext value={fieldLabel}>{children}</FieldLabelContext>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  row: { gap: distances.xs, paddingHorizontal: distances.regular, paddingVertical: distances.small },
});
