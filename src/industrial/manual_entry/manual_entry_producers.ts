/*
 * Rebuilds the manual entry state from stored data of unknown shape when the app has loaded.
 * restoreManualEntryState names a check for each field it takes over, and the guards below it
 * nest: an asset asks about its configs and submissions, these about their data inputs, and so on
 * down to mappings and variables. Entered values are kept only together with a user who could be
 * read.
 */
import {
  isFiniteNumber,
  isListOf,
  isRecord,
  isText,
  readBy,
  restoreFields,
  restoreList,
  soundTableOf,
} from '#frame/persistence/restored_values.ts';
import type { ManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import { initialManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import type {
  ManualEntryAsset,
  ManualEntryConfig,
  ManualEntryDescribedDataInput,
  ManualEntryPoint,
  ManualEntrySubmission,
  ManualEntrySubmissionValue,
  ManualEntryUser,
} from '#industrial/manual_entry/manual_entry_types.ts';

/** An unfinished submission survives the app, and so does the form that it is made with. */
export function restoreManualEntryState(state: ManualEntryState, stored: unknown): ManualEntryState {
  // Without a stored record, as on a first start, the current state stays as it is.
  if (!isRecord(stored)) return state;
  // The initial state is the base here, not the state passed in. Assets that aren't an array, null
  // included, are read as undefined, and the reader of isInterrupted answers true without looking
  // at the stored value.
  const restored = restoreFields(initialManualEntryState, stored, {
    currentUser: isUser,
    assets: readBy((assets) => (Array.isArray(assets) ? restoreList(assets, isAsset) : undefined)),
    currentAssetUuid: isText,
    newManualEntrySubmissionValues: soundTableOf(isEnteredValue),
    enteredAtMs: isFiniteNumber,
    isInterrupted: readBy(() => true),
  });
  // Where the stored user can't be read, nobody knows whose values these are.
  return restored.currentUser ? restored : { ...restored, newManualEntrySubmissionValues: {} };
}

// These check the fields that the selectors read without asking.

function isNullOr<T>(isValue: (value: unknown) => value is T) {
  // Accepts null but not undefined, so a missing key fails. Callers for which a missing key is
  // fine add "?? null" first.
  return (value: unknown): value is T | null => value === null || isValue(value);
}

function isUser(value: unknown): value is ManualEntryUser {
  return isRecord(value) && isFiniteNumber(value.id) && isText(value.displayName);
}

function isEnteredValue(value: unknown): value is ManualEntrySubmissionValue {
  if (!isRecord(value) || !isFiniteNumber(value.dataInputId)) return false;
  // The defaults replace undefined only. A value with just a stringValue passes, since its
  // doubleValue counts as 0, while a doubleValue stored as null doesn't.
  const { doubleValue = 0, stringValue = '' } = value;
  return isFiniteNumber(doubleValue) && isText(stringValue);
}

/**
 * Configs and submissions are checked in depth because forms and history are built from them. Of
 * the ancestors it asks only that they are records.
 */
function isAsset(value: unknown): value is ManualEntryAsset {
  return (
    isRecord(value) &&
    isText(value.uuid) &&
    isText(value.name) &&
    isListOf(isRecord)(value.ancestorAssets) &&
    isListOf(isConfig)(value.assetManualEntryConfigs) &&
    isListOf(isSubmission)(value.assetManualEntrySubmissions)
  );
}

/**
 * makeSectionLayouts uses sectionIndex as a position in an array, sectionName as a map key and
 * sectionId for sorting, so all three must have the right type.
 */
function isConfig(value: unknown): value is ManualEntryConfig {
  if (!isRecord(value) || !isRecord(value.configProto)) return false;
  // lastPoint is asked for here and not in isDescribedDataInput, because the data inputs of
  // submitted points pass that check without one. Null has to be ruled out first, since "in"
  // throws on it.
  const { dataInput } = value;
  return (
    isFiniteNumber(value.machineInputId) &&
    isFiniteNumber(value.configProto.sectionId) &&
    isFiniteNumber(value.configProto.sectionIndex) &&
    isText(value.configProto.sectionName) &&
    isNullOr(isDescribedDataInput)(dataInput) &&
    (dataInput === null || ('lastPoint' in dataInput && Array.isArray(dataInput.lastPoint)))
  );
}

/**
 * lastMapping must be there, if only as null, while its mappingConfig may be missing. The texts
 * are required because describeField and the formatting use them without a fallback.
 */
function isDescribedDataInput(value: unknown): value is ManualEntryDescribedDataInput {
  return (
    isRecord(value) &&
    isText(value.name) &&
    isText(value.type) &&
    isText(value.displayUnits) &&
    isNullOr(isRecord)(value.lastMapping) &&
    isNullOr(isMappingConfig)(value.lastMapping?.mappingConfig ?? null)
  );
}

/**
 * validationConfig must be null or a record, so a missing one fails. Missing variables count as an
 * empty list, and enumOptions may be missing, null or a list of texts.
 */
function isMappingConfig(value: unknown): value is object {
  if (!isRecord(value) || !isNullOr(isRecord)(value.validationConfig)) return false;
  const { variables = [], validationConfig } = value;
  return isListOf(isVariable)(variables) && isNullOr(isListOf(isText))(validationConfig?.enumOptions ?? null);
}

/**
 * A variable may have null for its data input, but one that is present needs an array of last
 * points.
 */
function isVariable(value: unknown): value is object {
  if (!isRecord(value) || !isNullOr(isRecord)(value.dataInput)) return false;
  return value.dataInput === null || Array.isArray(value.dataInput.lastPoint);
}

function isSubmission(value: unknown): value is ManualEntrySubmission {
  return (
    isRecord(value) && isText(value.submissionId) && isFiniteNumber(value.timestamp) && isListOf(isPoint)(value.points)
  );
}

function isPoint(value: unknown): value is ManualEntryPoint {
  return isRecord(value) && isFiniteNumber(value.machineInputId) && isNullOr(isDescribedDataInput)(value.dataInput);
}
