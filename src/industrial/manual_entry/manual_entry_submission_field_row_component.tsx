/*
 * Draws one read-only field of a submission as a row, with a layout chosen by the field's type. A
 * text stands below its name, a boolean becomes a checkbox mark, and the other known types put the
 * value to the right of the name. The values arrive ready for display, so nothing is formatted
 * here. The row also rounds its lower corners when it is told that it ends a card.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { EmptyCheckboxMark } from '#design_system/icons/empty_marks.tsx';
import { SvgCheckboxChecked } from '#design_system/icons/svg_glyphs.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { ManualEntryField } from '#industrial/manual_entry/manual_entry_types.ts';
import { ManualEntryFieldType } from '#industrial/manual_entry/manual_entry_types.ts';

interface Props extends Pick<ManualEntryField, 'fieldName' | 'fieldType' | 'fieldValue' | 'previousRef'> {
  /** Whether the field ends a card. */
  readonly isLastField: boolean;
}

function ManualEntrySubmissionFieldRow(props: Props & ThemedProps) {
  const { fieldName, fieldType, fieldValue, previousRef, isLastField, theme } = props;
  const { gray800, black } = themedColors[theme];
  // A field that shows a former value has its name in gray, which sets it apart from what was
  // entered in this submission.
  const color = previousRef ? gray800 : black;
  const name = (
    <GlobalTextComponent fontColor={color} fontSize="regular" fontWeight="medium">
      {fieldName}
    </GlobalTextComponent>
  );
  // When `isLastField` is false the second entry is false too, which a React Native style list
  // ignores.
  const rowStyle = [fieldStyles[theme].row, isLastField && styles.endOfCard];
  switch (fieldType) {
    case ManualEntryFieldType.text:
      return (
        <GlobalViewComponent style={rowStyle}>
          {name}
          <GlobalTextComponent fontColor={gray800} fontSize="small" fontWeight="medium">
            {fieldValue}
          </GlobalTextComponent>
        </GlobalViewComponent>
      );
    case ManualEntryFieldType.boolean: {
      // The value is an index into `checkboxes`: "" and "0" give the empty mark, "1" the checked
      // one. "2" or a word finds no element, and then the whole row is left out, name included.
      const checkbox = checkboxes[fieldValue === '' ? 0 : Number.parseInt(fieldValue, 10)];
      if (!checkbox) return null;
      return (
        <GlobalTouchableComponent
          aria-checked={fieldValue !== '' && fieldValue !== '0'}
          role="checkbox"
          style={[rowStyle, styles.line]}
        >
          <GlobalViewComponent style={styles.name}>{name}</GlobalViewComponent>
          {checkbox}
        </GlobalTouchableComponent>
      );
    }
    // These four share one layout because their values are already short texts, such as "118 PSI"
    // or "06:10".
    case ManualEntryFieldType.number:
    case ManualEntryFieldType.enum:
    case ManualEntryFieldType.date:
    case ManualEntryFieldType.time:
      return (
        <GlobalViewComponent style={[rowStyle, styles.line]}>
          <GlobalViewComponent style={styles.name}>{name}</GlobalViewComponent>
          <GlobalViewComponent style={styles.value}>
            <GlobalTextComponent fontColor={color} fontSize="xl" fontWeight="medium" textAlign="right">
              {fieldValue}
            </GlobalTextComponent>
          </GlobalViewComponent>
        </GlobalViewComponent>
      );
    // `fieldType` is a plain string, so a type that isn't in `ManualEntryFieldType` can arrive and
    // must not break the card.
    default:
      return null;
  }
}

/**
 * The order matters, since the parsed field value picks the element: 0 is unchecked, 1 is checked.
 */
const checkboxes = [<EmptyCheckboxMark key="no" side={24} />, <SvgCheckboxChecked key="yes" height={24} width={24} />];

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between', gap: distances.regular },
  name: { flexShrink: 1 },
  // A long name goes on in the next line before a value and its units come apart.
  value: { flexShrink: 0, maxWidth: '70%' },
  endOfCard: { borderBottomLeftRadius: borderRadii.large, borderBottomRightRadius: borderRadii.large },
});

/**
 * Only the background depends on the theme; the styles that don't are kept in `styles`.
 */
const fieldStyles = createThemedObject(({ white }) =>
  StyleSheet.create({
    row: { backgroundColor: white, paddingHorizontal: distances.regular, paddingVertical: distances.small },
  }),
);

export const ManualEntrySubmissionFieldRowComponent = makeDumbComponent<Props>({
  name: 'ManualEntrySubmissionFieldRow',
  component: withTheme(ManualEntrySubmissionFieldRow),
  mocks: {
    fieldName: ['Condition'],
    fieldType: ['Boolean', 'Text', 'Date', 'Enum', 'Number', 'Time'],
    fieldValue: ['1', '0', 'Good', 'January 2, 2019', '118 PSI'],
    previousRef: [false],
    isLastField: [false],
  },
});
