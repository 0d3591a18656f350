import { driverAuthSuccess, driverFinishSigninFlow } from '#accounts/driver_auth_actions.ts';
import { guardMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import type { Reducer, ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { deviceRandom } from '#device/system/random.ts';
import { mutations, queries } from '#documents/operations.ts';
import {
  driverChangeViewingDriverId,
  driverReplaceDriverAuthViewingDriver,
} from '#driver/current_drivers/co_driver_actions.ts';
import { submitDocument } from '#driver/documents/document_submission_reducer.ts';
import {
  driverAsyncGetMedia,
  driverCancelDocumentSummary,
  driverClearCurrentDocument,
  driverDocumentSelected,
  driverDocumentSubmitted,
  driverDocumentTemplateSelected,
  driverReplaceDriverDocumentsState,
  showDocumentAlert,
} from '#driver/documents/driver_documents_actions.ts';
import type { DriverDocumentsState } from '#driver/documents/driver_documents_state.ts';
import { initialDriverDocumentsState } from '#driver/documents/driver_documents_state.ts';
import { reduceDocumentFields } from '#driver/documents/fields/document_field_reducer.ts';
import { isCurrentDocument, readDocumentsQueryResult } from '#driver/documents/model/document_checks.ts';
import { UnopenableDocumentError } from '#driver/documents/model/document_fields.ts';
import {
  generateCurrentDocumentFromGraphqlDocument,
  generateCurrentDocumentFromTemplate,
} from '#driver/documents/model/document_opening.ts';
import { sayTheSame } from '#driver/documents/model/document_submissions.ts';
import { reduceDocumentPictures } from '#driver/documents/pictures/document_pictures_reducer.ts';
import { driverFindLostPicturesCommand } from '#driver/documents/pictures/lost_pictures_commands.ts';
import { driverReopenDocumentCommand } from '#driver/documents/reopen_document_commands.ts';
import { reduceDocumentSteps } from '#driver/documents/steps/document_step_reducer.ts';
import { driverExecuteNextWizardNode, driverPauseWizard } from '#driver/wizards/driver_wizards_actions.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import { isFiniteNumber, isRecord, isText, readBy, restoreFields } from '#frame/persistence/restored_values.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToDriverDocumentSummaryPage } from '#navigation/navigate_to_driver_actions.ts';
import { globalForgetPages, globalPopNavigation, globalReplaceNavigation } from '#navigation/navigation_actions.ts';

type State = DriverDocumentsState;

export const driverDocumentsReducer: Reducer<State> = (state, action) =>
  reduceList(state, action) ??
  reduceWorkingCopy(state, action) ??
  reduceDocumentSteps(state, action) ??
  reduceDocumentFields(state, action) ??
  reduceDocumentPictures(state, action) ??
  state;

function reduceList(state: State, action: Action): ReducerResult<State> | undefined {
  if (globalResetStateOnSignout.guard(action)) return initialDriverDocumentsState;
  if (globalLoaded.guard(action)) return restore(state, action.payload);
  if (guardSubscribedUpdateAction(queries.BrixDriverDriverDocuments, action)) {
    return withQueuedSubmissions(state, mapDownloadToState(action.payload.result, state.viewedDriverId));
  }
  if (driverReplaceDriverDocumentsState.guard(action)) {
    return { ...state, driver: action.payload.driver, organization: action.payload.organization };
  }
  if (
    guardMutationSuccess(mutations.BrixDriverCreateDriverDocument, action) ||
    guardMutationSuccess(mutations.BrixDriverUpdateDriverDocument, action)
  ) {
    return { ...state, latestDocumentMutationId: deviceRandom.current.uuid() };
  }
  if (driverFinishSigninFlow.guard(action))
    return withSilentSideEffect(
      withSilentSideEffect(state, driverReopenDocumentCommand),
      driverFindLostPicturesCommand,
    );
  if (driverAuthSuccess.guard(action)) return viewDriver(state, action.payload.driverId);
  if (driverChangeViewingDriverId.guard(action)) return viewDriver(state, action.payload);
  if (driverReplaceDriverAuthViewingDriver.guard(action)) return viewDriver(state, action.payload.viewingDriverId);
  return undefined;
}

function restore(state: State, { driverDocuments: stored, driverAuth }: StoredRecord): State {
  if (!isRecord(stored)) return state;
  // Former versions didn't say whose the documents are: they were those of the driver who was viewed.
  const viewedDriverId = isRecord(driverAuth) ? driverAuth.viewingDriverId : undefined;
  return restoreFields(
    initialDriverDocumentsState,
    { viewedDriverId, ...stored },
    {
      driver: readBy((driver) => readDocumentsQueryResult({ driver }).driver ?? undefined),
      organization: readBy((organization) => readDocumentsQueryResult({ organization }).organization),
      viewedDriverId: isFiniteNumber,
      currentDocument: isCurrentDocument,
      latestDocumentMutationId: isText,
    },
  );
}

/** The answer for the driver who was viewed a moment ago may still arrive. */
function mapDownloadToState(result: StoredRecord, viewedDriverId: number | null): State {
  const { driver, organization } = readDocumentsQueryResult(result);
  const own = driver && {
    driverDocuments: driver.driverDocuments.filter(({ driverId }) => isViewed(driverId, viewedDriverId)),
  };
  return { ...initialDriverDocumentsState, viewedDriverId, driver: own, organization };
}

function isViewed(driverId: number | undefined, viewedDriverId: number | null): boolean {
  return viewedDriverId === null || driverId === viewedDriverId;
}

/** The templates are the organization's, and stay. */
function viewDriver(state: State, viewedDriverId: number | null): ReducerResult<State> {
  if (viewedDriverId === state.viewedDriverId) return state;
  const emptied = {
    ...state,
    viewedDriverId,
    currentDocument: null,
    driver: initialDriverDocumentsState.driver,
  };
  return withActions(withQueuedSubmissions(emptied, emptied), forgetDocument);
}

function withQueuedSubmissions(state: State, downloadedState: State): ReducerResult<State> {
  return withOptimisticUpdate(state, {
    queueId: QueueId.driverDocuments,
    query: queries.BrixDriverDriverDocuments,
    downloadedState,
    reducer: (list, queued) =>
      driverDocumentSubmitted.guard(queued) && isViewed(queued.payload.driverId, list.viewedDriverId)
        ? submitDocument(list, queued)
        : list,
    replacerAction: (replayed) => driverReplaceDriverDocumentsState(preferDownloaded(replayed, downloadedState)),
    stateKey: 'driverDocuments',
  });
}

/** Two edits that have both arrived end in the app's copy of the second, which doesn't know that its pictures are up. */
function preferDownloaded(replayed: State, downloaded: State): State {
  if (!replayed.driver) return replayed;
  const originals = new Map(downloaded.driver?.driverDocuments.map((document) => [document.uuid, document]));
  const driverDocuments = replayed.driver.driverDocuments.map((document) => {
    const original = originals.get(document.uuid);
    return original && original !== document && sayTheSame(original, document) ? original : document;
  });
  return { ...replayed, driver: { driverDocuments } };
}

/** An alert may have led here from a field of a document that was open: the working copy is another one now. */
const forgetSteps = globalForgetPages([KorvaneDriverPaths.documentMultiStepInput]);

/** The pages of one driver's document hold nothing for the other. */
const forgetDocument = globalForgetPages([
  KorvaneDriverPaths.documentSummary,
  KorvaneDriverPaths.documentMultiStepInput,
]);

function reduceWorkingCopy(state: State, action: Action): ReducerResult<State> | undefined {
  if (driverDocumentSelected.guard(action)) {
    const { uuid, fieldTypeFeaturesConfiguration: features } = action.payload;
    try {
      const documents = state.driver?.driverDocuments ?? [];
      const currentDocument = generateCurrentDocumentFromGraphqlDocument(uuid, documents, features);
      return withActions(
        { ...state, currentDocument },
        driverAsyncGetMedia({ currentDocument }),
        forgetSteps,
        navigateToDriverDocumentSummaryPage(),
      );
    } catch (error) {
      return withActions(state, showWhyUnopenable(error));
    }
  }
  if (driverDocumentTemplateSelected.guard(action)) {
    const {
      template,
      dispatchJobId,
      fieldTypeFeaturesConfiguration: features,
      isWizard,
      currentWizardNodeIsRequired,
    } = action.payload;
    try {
      const blank = generateCurrentDocumentFromTemplate(template, features);
      return withActions(
        { ...state, currentDocument: { ...blank, dispatchJobId } },
        forgetSteps,
        globalReplaceNavigation(KorvaneDriverPaths.documentSummary),
      );
    } catch (error) {
      const wizardStep = currentWizardNodeIsRequired ? driverPauseWizard() : driverExecuteNextWizardNode({});
      return withActions(state, ...(isWizard ? [wizardStep] : []), showWhyUnopenable(error));
    }
  }
  if (driverDocumentSubmitted.guard(action)) return submitDocument(state, action);
  if (driverCancelDocumentSummary.guard(action))
    return withActions(state, globalPopNavigation(), driverClearCurrentDocument());
  if (driverClearCurrentDocument.guard(action))
    return state.currentDocument ? { ...state, currentDocument: null } : state;
  return undefined;
}

function showWhyUnopenable(error: unknown): Dispatchable {
  return showDocumentAlert(error instanceof UnopenableDocumentError ? error.errorMessageTranslationKey : undefined);
}
