/** Each move between the fields is a navigation: the slice stays as it is. */

import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions } from '#core/store/commands.ts';
import type { DriverDocumentsState } from '#driver/documents/driver_documents_state.ts';
import type { ConsolidatedField, SignatureField } from '#driver/documents/model/document_types.ts';
import { SignatureSubField } from '#driver/documents/model/document_types.ts';
import type { DocumentStep } from '#driver/documents/steps/document_step_actions.ts';
import {
  driverDocumentFieldSelected,
  driverHandleCurrentDocumentNextField,
  driverHandleCurrentDocumentPreviousField,
} from '#driver/documents/steps/document_step_actions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, globalPopNavigationTo } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

export function reduceDocumentSteps(
  state: DriverDocumentsState,
  action: Action,
): ReducerResult<DriverDocumentsState> | undefined {
  const fields = state.currentDocument?.fields;
  if (!fields) return undefined;
  if (driverDocumentFieldSelected.guard(action)) return withActions(state, goToField(action.payload.fieldIndex));
  if (driverHandleCurrentDocumentPreviousField.guard(action)) return withActions(state, goBack(fields, action.payload));
  if (driverHandleCurrentDocumentNextField.guard(action)) return withActions(state, goOn(fields, action.payload));
  return undefined;
}

function goBack(
  fields: readonly ConsolidatedField[],
  { multiStepIndex: index, fieldSubIndex, hasDocumentConditionalFields }: DocumentStep,
): Action {
  if (findUnsigned(fields[index]) && fieldSubIndex === SignatureSubField.signature)
    return goToField(index, SignatureSubField.name);
  if (index === 0) return goToSummary();
  const shown = fields.findLastIndex(({ driverCanViewField }, at) => at < index && driverCanViewField);
  return goToField(hasDocumentConditionalFields && shown >= 0 ? shown : index - 1);
}

function goOn(
  fields: readonly ConsolidatedField[],
  { multiStepIndex: index, fieldSubIndex, hasDocumentConditionalFields }: DocumentStep,
): Action {
  if (findUnsigned(fields[index])?.value.name && fieldSubIndex === SignatureSubField.name)
    return goToField(index, SignatureSubField.signature);
  const next = fields.findIndex(
    ({ driverCanViewField }, at) => at > index && (driverCanViewField || !hasDocumentConditionalFields),
  );
  return next < 0 ? goToSummary() : goToField(next);
}

function findUnsigned(field: ConsolidatedField | undefined): SignatureField | undefined {
  return field?.type === 'signatureFieldType' && !field.value.uuid ? field : undefined;
}

function goToField(multiStepIndex: number, fieldSubIndex?: number): Action {
  return globalNavigate(
    makePath(KorvaneDriverPaths.documentMultiStepInput, {
      multiStepIndex,
      ...(fieldSubIndex !== undefined && { fieldSubIndex }),
    }),
  );
}

function goToSummary(): Action {
  return globalPopNavigationTo(KorvaneDriverPaths.documentSummary);
}
