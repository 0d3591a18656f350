/** Where the driver is among the fields of the working copy. The route says it. */
import { createSelector } from '#core/store/selectors.ts';
import { selectDriverDocumentsCurrentDocument } from '#driver/documents/driver_documents_selectors.ts';
import { findSectionOf, getTotalDriverDocumentFields } from '#driver/documents/model/conditional_sections.ts';
import type { ConsolidatedField } from '#driver/documents/model/document_types.ts';
import { SignatureSubField } from '#driver/documents/model/document_types.ts';
import {
  selectDriverDocumentsCurrentFieldSubIndex,
  selectDriverDocumentsCurrentMultiStepIndex,
} from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { selectDriverHasDocumentConditionalFields } from '#frame/feature_flags/driver_features_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

export const selectDriverDocumentsCurrentDocumentCurrentField = createSelector(
  'selectDriverDocumentsCurrentDocumentCurrentField',
  selectDriverDocumentsCurrentDocument,
  selectDriverDocumentsCurrentMultiStepIndex,
  (document, index) => document?.fields[index],
);

/** A field of a section has the number of the step before it. */
export const selectDriverDocumentCurrentDocumentWizardFlowNumerator = createSelector(
  'selectDriverDocumentCurrentDocumentWizardFlowNumerator',
  selectDriverDocumentsCurrentDocument,
  selectDriverDocumentsCurrentMultiStepIndex,
  (document, index) => {
    if (!document) return index + 1;
    const inSections = document.fields.filter(
      (_, at) => at <= index && findSectionOf(document.conditionalFieldSections, at),
    );
    return index + 1 - inSections.length;
  },
);

export const selectDriverDocumentsCurrentDocumentTotalFields = createSelector(
  'selectDriverDocumentsCurrentDocumentTotalFields',
  selectDriverDocumentsCurrentDocument,
  selectDriverHasDocumentConditionalFields,
  (document, hasSections) => {
    if (!document) return 0;
    return hasSections ? getTotalDriverDocumentFields(document) : document.fields.length;
  },
);

export const selectDriverDocumentsCurrentDocumentIsInitialField = createSelector(
  'selectDriverDocumentsCurrentDocumentIsInitialField',
  selectDriverDocumentsCurrentMultiStepIndex,
  selectDriverDocumentsCurrentFieldSubIndex,
  (index, subIndex) => index === 0 && subIndex === 0,
);

export const selectDriverDocumentsCurrentDocumentIsFinalField = createSelector(
  'selectDriverDocumentsCurrentDocumentIsFinalField',
  selectDriverDocumentsCurrentMultiStepIndex,
  selectDriverDocumentsCurrentFieldSubIndex,
  selectDriverDocumentsCurrentDocumentCurrentField,
  selectDriverDocumentsCurrentDocument,
  (index, subIndex, field, document) =>
    index + 1 === document?.fields.length &&
    (field?.type !== 'signatureFieldType' || subIndex === SignatureSubField.signature),
);

export const selectDriverSaveSignatureConditions = createSelector(
  'selectDriverSaveSignatureConditions',
  selectDriverDocumentsCurrentDocumentCurrentField,
  selectDriverDocumentsCurrentFieldSubIndex,
  (field, subIndex) => subIndex === SignatureSubField.signature && hasUnacceptedDrawing(field),
);

export const selectDriverDocumentsAdvanceButtonLabel = createSelector(
  'selectDriverDocumentsAdvanceButtonLabel',
  selectDriverSaveSignatureConditions,
  selectDriverDocumentsCurrentDocumentIsFinalField,
  (acceptsSignature, isFinal) => {
    if (acceptsSignature) return 'reusable-verb-accept';
    return isFinal ? 'reusable-adj-done' : 'reusable-adverb-next';
  },
);

export function hasUnacceptedDrawing(field: ConsolidatedField | undefined): boolean {
  return field?.type === 'signatureFieldType' && !field.value.uuid && Boolean(field.signatureBase64);
}

export const selectDriverDocumentsIsOnMultiStepPage = createSelector(
  'selectDriverDocumentsIsOnMultiStepPage',
  selectDriverCurrentPath,
  (pattern) => pattern === KorvaneDriverPaths.documentMultiStepInput,
);
