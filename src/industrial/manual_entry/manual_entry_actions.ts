/*
 * Declares the actions through which the manual entry pages report what the operator does:
 * choosing an asset, changing or checking a field, confirming, submitting or cancelling. The ones
 * with a payload carry an example of it under `eg`, built from the shared mocks. A field is
 * checked by a round trip: the validate action brings value, formula and variables, and the
 * command that takes this payload answers with the update action, but only if the verdict has
 * changed.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { ManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import {
  mockManualEntryAssetUuid,
  mockManualEntryState,
  mockManualEntryUser,
} from '#industrial/manual_entry/manual_entry_state.ts';
import type {
  FormulaScope,
  ManualEntryFieldValue,
  ManualEntrySubmissionPayload,
} from '#industrial/manual_entry/manual_entry_types.ts';
import { ManualEntryFieldType } from '#industrial/manual_entry/manual_entry_types.ts';
import { getOrgId1 } from '#mocks/mock_identities_constants.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';

/**
 * The reading 118 stands in both halves under the same machine input, 11: as a point and as the
 * entered value.
 */
const mockSubmission: ManualEntrySubmissionPayload = {
  points: [{ machineInputId: 11, dataInput: null, proto: { intValue: 118, doubleValue: 118, protoValue: null } }],
  values: { 11: { dataInputId: 11, doubleValue: 118, leaveBlank: false } },
  createdAtMs: jan_2_2019_12pm_Utc,
  assetUuid: mockManualEntryAssetUuid,
  createdBy: mockManualEntryUser,
  orgId: getOrgId1(),
};

export const manualEntryAssetSelected = makeSimpleActionCreator<{ readonly uuid: string }>(
  'MANUAL_ENTRY_ASSET_SELECTED',
  { eg: { uuid: mockManualEntryAssetUuid } },
);

/** The operator submits the form. The submission itself and the way back to its asset follow. */
export const manualEntryCreateSubmissionAndNavigate = makeSimpleActionCreator<ManualEntrySubmissionPayload>(
  'MANUAL_ENTRY_CREATE_SUBMISSION_AND_NAVIGATE',
  { eg: mockSubmission },
);

/** The submission is laid over each download until the backend has it. */
export const manualEntryCreateSubmission = makeSimpleActionCreator<ManualEntrySubmissionPayload>(
  'MANUAL_ENTRY_CREATE_SUBMISSION',
  { eg: mockSubmission },
);

/**
 * The payload is a complete ManualEntryState, not a part to be merged.
 */
export const manualEntryReplaceManualEntryState = makeSimpleActionCreator<ManualEntryState>(
  'MANUAL_ENTRY_REPLACE_MANUAL_ENTRY_STATE',
  { eg: mockManualEntryState },
);

/**
 * One change to one field of the form, found by its dataInputId.
 */
export interface ManualEntryFieldUpdate {
  readonly dataInputId: number;
  readonly fieldType: string;
  /**
   * Undefined and the empty text both count as missing. The check gives no verdict on them.
   */
  readonly fieldValue: ManualEntryFieldValue;
  /** Undefined leaves the verdict as before. */
  readonly failedValidation?: boolean;
}

export const manualEntryUpdateFieldOfSubmission = makeSimpleActionCreator<ManualEntryFieldUpdate>(
  'MANUAL_ENTRY_UPDATE_FIELD_OF_SUBMISSION',
  { eg: { dataInputId: 11, fieldType: ManualEntryFieldType.number, fieldValue: 118 } },
);

/**
 * The earlier verdict is left out on purpose. The command lays this payload over the stored field,
 * and a verdict in it would hide the stored one, with which the new result has to be compared.
 */
export interface ManualEntryFieldValidation extends Omit<ManualEntryFieldUpdate, 'failedValidation'> {
  readonly validationFormula: string;
  /**
   * Values for the names in the formula other than x, which the check sets from the field value
   * itself. If one of them is undefined, the check ends without a verdict.
   */
  readonly variables: FormulaScope;
}

/**
 * In the example x is 118 and y is 100, so 'x >= y' holds and the value passes. With 90 it would
 * fail.
 */
export const manualEntryValidateFieldOfSubmission = makeSimpleActionCreator<ManualEntryFieldValidation>(
  'MANUAL_ENTRY_VALIDATE_FIELD_OF_SUBMISSION',
  {
    eg: {
      dataInputId: 11,
      fieldType: ManualEntryFieldType.number,
      fieldValue: 118,
      validationFormula: 'x >= y',
      variables: { y: 100 },
    },
  },
);

/** Leads on to the confirmation if every value of the form keeps its limits. */
export const manualEntryOnConfirmCreateSubmission = makePayloadlessActionCreator(
  'MANUAL_ENTRY_ON_CONFIRM_CREATE_SUBMISSION',
);

export const manualEntryClearUserInputtedValues = makePayloadlessActionCreator(
  'MANUAL_ENTRY_CLEAR_USER_INPUTTED_VALUES',
);
export const manualEntryOnCancelCreateSubmission = makePayloadlessActionCreator(
  'MANUAL_ENTRY_ON_CANCEL_CREATE_SUBMISSION',
);
