/*
 * Lists a field's options as radio rows. Which row is checked comes from the `selected` flag of
 * its option; a press reports the row to the update action and changes nothing here until a new
 * `field` comes in.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { EmptyRadioMark } from '#design_system/icons/empty_marks.tsx';
import { SvgRadioChecked } from '#design_system/icons/svg_glyphs.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { driverDocumentOptionSelectFieldUpdate } from '#driver/documents/fields/document_field_actions.ts';
import { FieldFrame } from '#driver/documents/fields/field_parts.tsx';
import type { OptionSelectField } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';

interface Props {
  readonly field: OptionSelectField;
  /**
   * Gets the position in `optionValues`, not the text: with the options "Yes", "No", "Yes", a
   * press on the last one reports 2.
   */
  readonly onOptionSelectRowPressed: (index: number) => void;
}

function DriverDocumentInputFieldOptionSelect({ field, onOptionSelectRowPressed }: Props) {
  // Without options just the heading is left. Rows are checked independently of one another, so
  // nothing here holds the choice to one: that rests on the flags in `field`.
  return (
    <FieldFrame details={field.details} hasMargins={false}>
      {field.value.optionValues.map(({ value, selected }, index) => (
        <GlobalRowComponent
          // biome-ignore lint/suspicious/noArrayIndexKey: two options may have one text, and none moves
          key={index}
          aria-checked={selected}
          header={value}
          onPress={() => onOptionSelectRowPressed(index)}
          role="radio"
          rightContent={selected ? <SvgRadioChecked testID="driver-document-option-chosen" /> : <EmptyRadioMark />}
          testID={`driver-document-option-${index}`}
        />
      ))}
    </FieldFrame>
  );
}

export const DriverDocumentInputFieldOptionSelectComponent = makeConnectedComponent({
  name: 'DriverDocumentInputFieldOptionSelect',
  component: DriverDocumentInputFieldOptionSelect,
  selectors: {},
  mapDispatchToProps: { onOptionSelectRowPressed: driverDocumentOptionSelectFieldUpdate },
  mocks: { field: [mockDocumentFields.optionSelect] },
});
