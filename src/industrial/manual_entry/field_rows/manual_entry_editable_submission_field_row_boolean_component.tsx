import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { EmptyCheckboxMark } from '#design_system/icons/empty_marks.tsx';
import { SvgCheckboxChecked } from '#design_system/icons/svg_glyphs.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { fieldRowMocks } from '#industrial/manual_entry/field_rows/field_row_mocks.ts';
import type { ManualEntryFieldRowProps } from '#industrial/manual_entry/field_rows/field_row_types.ts';

function ManualEntryEditableSubmissionFieldRowBoolean(props: ManualEntryFieldRowProps & ThemedProps) {
  const { fieldName, fieldValue, previousRef, dataInputId, onChange, theme } = props;
  const { black, gray800 } = themedColors[theme];
  return (
    <GlobalTouchableComponent
      aria-checked={Boolean(fieldValue)}
      disabled={previousRef}
      onPress={() => onChange(fieldValue ? 0 : 1)}
      role="checkbox"
      style={styles.row}
      testID={`manual-entry-field-${dataInputId}`}
    >
      <GlobalViewComponent style={styles.name}>
        <GlobalTextComponent fontColor={previousRef ? gray800 : black} fontSize="regular" fontWeight="medium">
          {fieldName}
        </GlobalTextComponent>
      </GlobalViewComponent>
      {fieldValue ? <SvgCheckboxChecked height={24} width={24} /> : <EmptyCheckboxMark side={24} />}
    </GlobalTouchableComponent>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: distances.regular,
    paddingHorizontal: distances.regular,
    paddingVertical: distances.regular,
  },
  name: { flex: 1 },
});

export const ManualEntryEditableSubmissionFieldRowBooleanComponent = makeDumbComponent<ManualEntryFieldRowProps>({
  name: 'ManualEntryEditableSubmissionFieldRowBoolean',
  component: withTheme(ManualEntryEditableSubmissionFieldRowBoolean),
  mocks: { ...fieldRowMocks, fieldName: ['Area clean'], fieldType: ['Boolean'], fieldValue: [1, 0, undefined] },
});
