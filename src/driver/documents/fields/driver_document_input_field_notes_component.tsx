/*
 * Edits a document's notes in a single clearable input. Typed text goes straight to the update
 * action, and the input shows what `field` holds, with no local copy in between.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { driverDocumentNotesFieldUpdate } from '#driver/documents/fields/document_field_actions.ts';
import { ClearableInput, FieldFrame } from '#driver/documents/fields/field_parts.tsx';
import type { NotesField } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly field: NotesField;
  readonly handleNotesInput: (text: string) => void;
}

function DriverDocumentInputFieldNotes({ field, handleNotesInput, translate }: Props) {
  // Used for the heading and inside the placeholder, so the two name the field alike.
  const label = translate('reusable-label-notes');
  const placeholder = translate('reusable-phrase-enter-value', { value: label });
  // `label` has to come after the spread, since the later key wins: the other way round, a label
  // in the field's own details would replace the translated one.
  return (
    <FieldFrame details={{ ...field.details, label }}>
      <ClearableInput autoFocus onChangeText={handleNotesInput} placeholder={placeholder} value={field.value.value} />
    </FieldFrame>
  );
}

export const DriverDocumentInputFieldNotesComponent = makeConnectedComponent({
  name: 'DriverDocumentInputFieldNotes',
  component: withTranslate(DriverDocumentInputFieldNotes),
  selectors: {},
  mapDispatchToProps: { handleNotesInput: driverDocumentNotesFieldUpdate },
  mocks: { field: [mockDocumentFields.notes] },
});
