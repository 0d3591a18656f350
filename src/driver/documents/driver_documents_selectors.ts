import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import type { FieldTypeFeaturesConfiguration } from '#driver/documents/model/document_types.ts';
import { selectDriverDocumentTemplateSelectDispatchJobId } from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverRouteHistory } from '#driver/routes/driver_route_selectors.ts';
import {
  selectDriverCurrentDispatchJobId,
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardName,
  selectDriverCurrentWizardNode,
} from '#driver/wizards/driver_wizards_selectors.ts';
import { WizardNodeName } from '#driver/wizards/wizard_node_constants.ts';
import { DriverWizardTypes } from '#driver/wizards/wizard_type_constants.ts';
import {
  selectDriverHasDeviceRegionBasedDecimalSeparator,
  selectDriverHasDocumentBarcodeField,
  selectDriverHasScannedDocumentField,
  selectDriverHasUseCommaAsDecimalSeparator,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { selectGlobalDeviceDecimalSeparator } from '#frame/phone/device_info_selectors.ts';
import { withDecimalSign } from '#localization/measure_texts.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

export const selectDriverDocuments = createSelector(
  'selectDriverDocuments',
  selectState,
  ({ driverDocuments }) => driverDocuments,
);

/** The stop whose wizard is running. */
const selectDriverDocumentDispatchJobIdOfWizard = createSelector(
  'selectDriverDocumentDispatchJobIdOfWizard',
  selectDriverCurrentWizardName,
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentDispatchJobId,
  (wizardName, isActive, jobId) =>
    wizardName === DriverWizardTypes.driverStopArrivalWizard && isActive && jobId ? jobId : undefined,
);

export const selectDriverDocumentsDriver = createSelector(
  'selectDriverDocumentsDriver',
  selectDriverDocuments,
  ({ driver }) => driver,
);

export const selectDriverDocumentsDocuments = createSelector(
  'selectDriverDocumentsDocuments',
  selectDriverDocumentsDriver,
  (driver) => driver?.driverDocuments,
);

export const selectDriverDocumentsLatestDocumentMutationId = createSelector(
  'selectDriverDocumentsLatestDocumentMutationId',
  selectDriverDocuments,
  ({ latestDocumentMutationId }) => latestDocumentMutationId,
);

export const selectDriverDocumentsCurrentDocument = createSelector(
  'selectDriverDocumentsCurrentDocument',
  selectDriverDocuments,
  ({ currentDocument }) => currentDocument,
);

export const selectDriverDocumentsCurrentDocumentTemplateName = createSelector(
  'selectDriverDocumentsCurrentDocumentTemplateName',
  selectDriverDocumentsCurrentDocument,
  (document) => document?.templateName,
);

export const selectDriverDocumentsCurrentDocumentName = createSelector(
  'selectDriverDocumentsCurrentDocumentName',
  selectDriverDocumentsCurrentDocument,
  (document) => document?.name,
);

export const selectDriverDocumentsCurrentDocumentHasBeenSubmitted = createSelector(
  'selectDriverDocumentsCurrentDocumentHasBeenSubmitted',
  selectDriverDocumentsCurrentDocument,
  (document) => Boolean(document?.driverCreatedAtMs),
);

export const selectDriverDocumentsCurrentDocumentInitialMedia = createSelector(
  'selectDriverDocumentsCurrentDocumentInitialMedia',
  selectDriverDocumentsCurrentDocument,
  (document) => document?.initialMediaUuids ?? EMPTY_ARRAY,
);

/** Reads the uuid alone: a keystroke must not search the list. */
export const selectDriverDocumentsStoredCopyOfCurrentDocument = createSelector(
  'selectDriverDocumentsStoredCopyOfCurrentDocument',
  selectDriverDocumentsDocuments,
  (state: RootState) => selectDriverDocumentsCurrentDocument(state)?.uuid,
  (documents, uuid) => documents?.find((document) => document.uuid === uuid),
);

/** An alert may have led from a wizard's document to another one, which doesn't do its step. */
export const selectDriverCurrentDocumentIsOfWizardNode = createSelector(
  'selectDriverCurrentDocumentIsOfWizardNode',
  selectDriverDocumentsCurrentDocument,
  selectDriverCurrentWizardNode,
  selectDriverCurrentWizardName,
  selectDriverCurrentDispatchJobId,
  (document, node, wizardName, jobId) =>
    document !== null &&
    !document.uuid &&
    node?.name === WizardNodeName.SubmitDocument &&
    document.templateName === node.documentTemplateName &&
    (wizardName !== DriverWizardTypes.driverStopArrivalWizard || !jobId || document.dispatchJobId === jobId),
);

/**
 * Whether the driver is on one of the document's pages, or in the task that waits for it. After a restart it has no
 * page before the sign-in is over.
 */
const selectDriverCurrentDocumentIsOpen = createSelector(
  'selectDriverCurrentDocumentIsOpen',
  selectDriverAuthState,
  selectDriverRouteHistory,
  selectDriverCurrentDocumentIsOfWizardNode,
  (status, history, isOfNode) =>
    status !== DriverAuthStatus.signedIn ||
    isOfNode ||
    history.some(({ path }) => path === KorvaneDriverPaths.documentSummary),
);

/**
 * A document whose task the driver has skipped, or whose stop he has left, must not stand before him at the next start.
 */
export const selectDriverPersistableDocuments = createSelector(
  'selectDriverPersistableDocuments',
  selectDriverDocuments,
  selectDriverCurrentDocumentIsOpen,
  (state, isOpen) => (isOpen || !state.currentDocument ? state : { ...state, currentDocument: null }),
);

export const selectDriverCurrentDocumentIsWizardStep = createSelector(
  'selectDriverCurrentDocumentIsWizardStep',
  selectDriverCurrentDocumentIsOfWizardNode,
  selectDriverCurrentWizardIsActive,
  (isOfNode, isActive) => isOfNode && isActive,
);

/**
 * A stop's document ends the step also when the driver begins it on the stop's page: he would be asked for it once
 * more.
 */
export const selectDriverCurrentDocumentEndsWizardStep = createSelector(
  'selectDriverCurrentDocumentEndsWizardStep',
  selectDriverCurrentDocumentIsOfWizardNode,
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardName,
  (isOfNode, isActive, name) => isOfNode && (isActive || name === DriverWizardTypes.driverStopArrivalWizard),
);

export const selectDriverDocumentsTemplates = createSelector(
  'selectDriverDocumentsTemplates',
  (state: RootState) => selectDriverDocuments(state).organization,
  (organization) => organization?.driverDocumentTemplates.toSorted((a, b) => a.name.localeCompare(b.name)),
);

export const selectDriverDocumentFieldTypeFeatures = createSelector(
  'selectDriverDocumentFieldTypeFeatures',
  selectDriverHasScannedDocumentField,
  selectDriverHasDocumentBarcodeField,
  (hasScans, hasBarcodes): FieldTypeFeaturesConfiguration => ({
    ScannedDocument: Boolean(hasScans),
    Barcode: Boolean(hasBarcodes),
  }),
);

export const selectDriverNumberFieldDecimalSeparator = createSelector(
  'selectDriverNumberFieldDecimalSeparator',
  selectDriverHasUseCommaAsDecimalSeparator,
  selectDriverHasDeviceRegionBasedDecimalSeparator,
  selectGlobalDeviceDecimalSeparator,
  selectDriverLanguage,
  (usesComma, followsDevice, ofDevice, language) => {
    if (usesComma) return ',';
    return (followsDevice && ofDevice) || withDecimalSign('.', language);
  },
);

/** The stop for which a document that is begun now is made. */
export const selectDriverDocumentDispatchJobId = createSelector(
  'selectDriverDocumentDispatchJobId',
  selectDriverDocumentDispatchJobIdOfWizard,
  selectDriverDocumentTemplateSelectDispatchJobId,
  (jobOfWizard, jobOfPage) => jobOfWizard ?? jobOfPage,
);
