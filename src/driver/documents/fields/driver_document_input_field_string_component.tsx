/*
 * Edits a text field of a document in a single clearable input. The value shown is the one in
 * `field`, and typed text goes to the update action unchanged, so neither trimming nor checking
 * happens on the way.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { driverDocumentStringFieldUpdate } from '#driver/documents/fields/document_field_actions.ts';
import { ClearableInput, FieldFrame } from '#driver/documents/fields/field_parts.tsx';
import type { StringField } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly field: StringField;
  /**
   * Runs on each change of the text, and with an empty string when the clear icon is pressed.
   */
  readonly handleStringInput: (text: string) => void;
}

function DriverDocumentInputFieldString({ field, handleStringInput, translate }: Props) {
  // The label comes from the field itself and is only filled into the translated phrase, not
  // translated.
  const placeholder = translate('reusable-phrase-enter-value', { value: field.details.label });
  return (
    <FieldFrame details={field.details}>
      <ClearableInput autoFocus onChangeText={handleStringInput} placeholder={placeholder} value={field.value.value} />
    </FieldFrame>
  );
}

export const DriverDocumentInputFieldStringComponent = makeConnectedComponent({
  name: 'DriverDocumentInputFieldString',
  component: withTranslate(DriverDocumentInputFieldString),
  selectors: {},
  mapDispatchToProps: { handleStringInput: driverDocumentStringFieldUpdate },
  mocks: { field: [mockDocumentFields.string] },
});
