import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ClearableInput, FieldFrame } from '#driver/documents/fields/field_parts.tsx';
import type { SignatureField } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly field: SignatureField;
  readonly handleNameInput: (text: string) => void;
}

function DriverDocumentInputFieldSignatureName({ field, handleNameInput, translate }: Props) {
  return (
    <FieldFrame details={field.details}>
      <ClearableInput
        autoCapitalize="words"
        autoFocus
        onChangeText={handleNameInput}
        placeholder={translate('driverDocuments-pageTitle-enterName')}
        value={field.value.name}
      />
    </FieldFrame>
  );
}

export const DriverDocumentInputFieldSignatureNameComponent = makeDumbComponent({
  name: 'DriverDocumentInputFieldSignatureName',
  component: withTranslate(DriverDocumentInputFieldSignatureName),
  mocks: { field: [mockDocumentFields.signature], handleNameInput: [() => {}] },
});
