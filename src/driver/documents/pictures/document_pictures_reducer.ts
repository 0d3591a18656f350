import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import type { FetchedPictures, HandedOverPictures } from '#driver/documents/driver_documents_actions.ts';
import {
  driverAsyncGetMedia,
  driverDocumentMediaAvailable,
  driverDocumentMediaUploading,
  driverHandleMediaOnSubmission,
} from '#driver/documents/driver_documents_actions.ts';
import type { DriverDocumentsState } from '#driver/documents/driver_documents_state.ts';
import { isPictureField, mapPicturesOfInput } from '#driver/documents/model/document_fields.ts';
import type { ConsolidatedField, DocumentMediaValue } from '#driver/documents/model/document_types.ts';
import {
  driverDocumentFetchImagesCommand,
  driverDocumentHandleMediaSubmissionCommand,
} from '#driver/documents/pictures/document_pictures_commands.ts';

type State = DriverDocumentsState;

export function reduceDocumentPictures(state: State, action: Action): ReducerResult<State> | undefined {
  if (driverAsyncGetMedia.guard(action))
    return withSilentSideEffect(state, driverDocumentFetchImagesCommand(action.payload.currentDocument));
  if (driverDocumentMediaAvailable.guard(action)) {
    const document = state.currentDocument;
    if (document?.uuid !== action.payload.documentUuid) return state;
    return {
      ...state,
      currentDocument: {
        ...document,
        fields: document.fields.map((field) => withFetchedPictures(field, action.payload)),
      },
    };
  }
  if (driverHandleMediaOnSubmission.guard(action)) {
    return withSilentSideEffect(state, driverDocumentHandleMediaSubmissionCommand(action.payload.currentDocument));
  }
  if (driverDocumentMediaUploading.guard(action)) return withUploadStates(state, action.payload);
  return undefined;
}

/** A photo that was added while the others were fetched keeps its own file. */
function withFetchedPictures(
  field: ConsolidatedField,
  { photoMediaUriMapping, signatureMediaMapping }: FetchedPictures,
): ConsolidatedField {
  if (isPictureField(field)) {
    const values = field.value.values.map((picture) => {
      const uri = ownEntry(photoMediaUriMapping, picture.uuid);
      return uri ? { ...picture, uri } : picture;
    });
    return { ...field, value: { values } };
  }
  if (field.type !== 'signatureFieldType') return field;
  const fetched = ownEntry(signatureMediaMapping, field.value.uuid);
  // Only the field has a signature that was drawn just now.
  if (fetched?.error) return { ...field, error: !field.signatureBase64 };
  return fetched?.base64 ? { ...field, signatureBase64: fetched.base64, error: false } : field;
}

function withUploadStates(state: State, { documentUuid, uploads }: HandedOverPictures): State {
  if (!state.driver || uploads.length === 0) return state;
  const withState = (picture: DocumentMediaValue) => {
    const upload = uploads.find((record) => record?.uuid === picture.uuid);
    return upload ? { ...picture, state: upload.state } : picture;
  };
  const driverDocuments = state.driver.driverDocuments.map((document) =>
    document.uuid === documentUuid
      ? { ...document, fieldInputs: document.fieldInputs.map((input) => mapPicturesOfInput(input, withState)) }
      : document,
  );
  return { ...state, driver: { driverDocuments } };
}
