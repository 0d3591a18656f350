import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { RowIconButton } from '#driver/assignments/pages/row_icon_button.tsx';

interface Props {
  readonly label: string;
  /** Of the close button. */
  readonly onPress: () => void;
  readonly isDisabled?: boolean | undefined;
}

function DriverAssignmentRow({ label, onPress, isDisabled, theme }: Props & ThemedProps) {
  const color = themedColors[theme].gray800;
  return (
    <GlobalRowComponent
      header={label}
      headerFontWeight="normal"
      rightContent={
        !isDisabled && (
          <RowIconButton color={color} icon="close" onPress={onPress} testID={`driver-assignment-remove-${label}`} />
        )
      }
    />
  );
}

export const DriverAssignmentRowComponent = makeDumbComponent<Props>({
  name: 'DriverAssignmentRow',
  component: withTheme(DriverAssignmentRow),
  mocks: { label: ['Reefer 4'], onPress: [() => {}], isDisabled: [false, true] },
});
