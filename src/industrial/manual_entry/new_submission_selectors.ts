/*
 * Derives from the store what an operator is about to submit. Configured sections, last known
 * values and the user's edits are merged into editable sections; the values to send come from
 * these, and the points from the values. The payload joins both with the asset, the user and the
 * organization, and lacks its time of creation, which whoever submits has to add.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import {
  selectManualEntryCurrentAsset,
  selectManualEntryCurrentUser,
  selectManualEntryLastDataInputValues,
  selectManualEntrySelectedAssetManualEntryConfigSections,
} from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import type { ManualEntrySubmissionPayload } from '#industrial/manual_entry/manual_entry_types.ts';
import {
  makeEditableSections,
  makeSubmissionPoints,
  makeValuesToSend,
} from '#industrial/manual_entry/new_submission.ts';
import { selectManualEntryCurrentOrgId } from '#organizations/organizations_selectors.ts';

/**
 * The edits as the state holds them, before they are merged with the configuration or with earlier
 * readings.
 */
export const selectManualEntryUserEditedSubmissionValues = createSelector(
  'selectManualEntryUserEditedSubmissionValues',
  selectState,
  ({ manualEntry }) => manualEntry.newManualEntrySubmissionValues,
);

/** The form as it is filled in so far. */
export const selectManualEntryNewSubmissionSimplified = createSelector(
  'selectManualEntryNewSubmissionSimplified',
  selectManualEntrySelectedAssetManualEntryConfigSections,
  selectManualEntryLastDataInputValues,
  selectManualEntryUserEditedSubmissionValues,
  makeEditableSections,
);

/**
 * One failed field is enough. A field without a verdict doesn't count as failed, and a form
 * without sections has no invalid values, as `some` gives false for an empty list.
 */
export const selectManualEntryHasInvalidUserValues = createSelector(
  'selectManualEntryHasInvalidUserValues',
  selectManualEntryNewSubmissionSimplified,
  (sections) => sections.some(({ fields }) => fields.some(({ failedValidation }) => failedValidation)),
);

/**
 * The inputs reach `makeValuesToSend` in the order in which they stand here, so a change to its
 * parameters has to be followed in this list.
 */
export const selectManualEntryNewSubmissionValues = createSelector(
  'selectManualEntryNewSubmissionValues',
  selectManualEntryNewSubmissionSimplified,
  selectManualEntryLastDataInputValues,
  selectManualEntryUserEditedSubmissionValues,
  makeValuesToSend,
);

/**
 * Takes the configured sections, not the filled-in ones: what was entered gets here by way of the
 * values above, so `values` and `points` of a payload tell of the same readings.
 */
export const selectManualEntryNewSubmissionValuesAsPoints = createSelector(
  'selectManualEntryNewSubmissionValuesAsPoints',
  selectManualEntrySelectedAssetManualEntryConfigSections,
  selectManualEntryLastDataInputValues,
  selectManualEntryNewSubmissionValues,
  makeSubmissionPoints,
);

/** Null while it isn't known who makes the submission, or about which asset and organization. */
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
