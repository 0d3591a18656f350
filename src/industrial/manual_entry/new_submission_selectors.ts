import { createSelector, selectState } from '#core/store/selectors.ts';
import {
  selectManualEntryCurrentAsset,
  selectManualEntryCurrentAssetUuid,
  selectManualEntryCurrentUser,
  selectManualEntryLastDataInputValues,
  selectManualEntrySelectedAssetManualEntryConfigSections,
} from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import type { ManualEntrySubmissionPayload } from '#industrial/manual_entry/manual_entry_types.ts';
import {
  keepValuesOfAsset,
  makeEditableSections,
  makeSubmissionPoints,
  makeValuesToSend,
} from '#industrial/manual_entry/new_submission.ts';
import { judgeField } from '#industrial/manual_entry/value_verdicts.ts';
import { selectManualEntryCurrentOrgId } from '#organizations/organizations_selectors.ts';

export const selectManualEntryUserEditedSubmissionValues = createSelector(
  'selectManualEntryUserEditedSubmissionValues',
  selectState,
  ({ manualEntry }) => manualEntry.newManualEntrySubmissionValues,
);

const selectEnteredValues = createSelector(
  'selectManualEntryValuesOfCurrentAsset',
  selectManualEntryUserEditedSubmissionValues,
  selectManualEntryCurrentAssetUuid,
  keepValuesOfAsset,
);

/** The form as it is filled in so far. */
export const selectManualEntryNewSubmissionSimplified = createSelector(
  'selectManualEntryNewSubmissionSimplified',
  selectManualEntrySelectedAssetManualEntryConfigSections,
  selectManualEntryLastDataInputValues,
  selectEnteredValues,
  makeEditableSections,
);

/** What was entered for another asset doesn't count. */
export const selectManualEntryHasInvalidUserValues = createSelector(
  'selectManualEntryHasInvalidUserValues',
  selectManualEntryNewSubmissionSimplified,
  (sections) => sections.some(({ fields }) => fields.some(({ failedValidation }) => failedValidation)),
);

/** By the limits in force now: the office may change them while the operator reads his values once more. */
export const selectManualEntryHasRefusedValues = createSelector(
  'selectManualEntryHasRefusedValues',
  selectManualEntryNewSubmissionSimplified,
  (sections) =>
    sections.some(({ fields }) => fields.some((field) => field.failedValidation || judgeField(field) === false)),
);

export const selectManualEntryNewSubmissionValues = createSelector(
  'selectManualEntryNewSubmissionValues',
  selectManualEntryNewSubmissionSimplified,
  selectManualEntryLastDataInputValues,
  selectEnteredValues,
  makeValuesToSend,
);

export const selectManualEntryNewSubmissionValuesAsPoints = createSelector(
  'selectManualEntryNewSubmissionValuesAsPoints',
  selectManualEntrySelectedAssetManualEntryConfigSections,
  selectManualEntryLastDataInputValues,
  selectManualEntryNewSubmissionValues,
  makeSubmissionPoints,
);

/** Nothing while it isn't known whose submission it is, or what about. */
export const selectManualEntryNewSubmissionPayload = createSelector(
  'selectManualEntryNewSubmissionPayload',
  selectManualEntryCurrentAsset,
  selectManualEntryCurrentUser,
  selectManualEntryCurrentOrgId,
  selectManualEntryNewSubmissionValues,
  selectManualEntryNewSubmissionValuesAsPoints,
  (asset, user, orgId, values, points): Omit<ManualEntrySubmissionPayload, 'createdAtMs'> | null =>
    asset && user && orgId !== null
      ? { points: Object.values(points), values, assetUuid: asset.uuid, orgId, createdBy: { ...user } }
      : null,
);
