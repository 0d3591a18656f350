import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { RowIconButton } from '#driver/assignments/pages/row_icon_button.tsx';

interface Props {
  readonly label: string;
  readonly selected: boolean;
  /** Of the tick button. */
  readonly onPress: () => void;
}

function DriverAssignmentsReviewRow({ label, selected, onPress, theme }: Props & ThemedProps) {
  const { blue, gray800 } = themedColors[theme];
  return (
    <GlobalRowComponent
      header={label}
      headerFontWeight="normal"
      rightContent={
        <RowIconButton
          aria-checked={selected}
          color={selected ? blue : gray800}
          icon={selected ? 'check-circle' : 'radio-button-unchecked'}
          onPress={onPress}
          role="checkbox"
          spokenName={label}
          testID={`driver-assignments-review-tick-${label}`}
        />
      }
    />
  );
}

export const DriverAssignmentsReviewRowComponent = makeDumbComponent<Props>({
  name: 'DriverAssignmentsReviewRow',
  component: withTheme(DriverAssignmentsReviewRow),
  mocks: { label: ['Reefer 4'], selected: [false, true], onPress: [() => {}] },
});
