/** Whose values stand in the form, and in which: several people use one phone, for several assets and organizations. */
import type { ManualEntryFieldUpdate, ManualEntryFieldVerdict } from '#industrial/manual_entry/manual_entry_actions.ts';
import { describeField, readingUnitsOf } from '#industrial/manual_entry/manual_entry_fields.ts';
import type { ManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import { initialManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import type { ManualEntrySubmissionValue, ManualEntryUser } from '#industrial/manual_entry/manual_entry_types.ts';

/** More would make each write to the disk long. */
const MAX_FORMER_ORGS = 3;

/** The next user finds nothing of this one, who finds his half-filled forms again. */
export function withoutUser(state: ManualEntryState): ManualEntryState {
  const { currentUser, newManualEntrySubmissionValues, valuesOfOtherUsers } = state;
  const hasValues = Object.keys(newManualEntrySubmissionValues).length > 0;
  return {
    ...initialManualEntryState,
    valuesOfOtherUsers:
      currentUser && hasValues
        ? { ...valuesOfOtherUsers, [currentUser.id]: newManualEntrySubmissionValues }
        : valuesOfOtherUsers,
  };
}

export function withUser(state: ManualEntryState, user: ManualEntryUser | null): ManualEntryState {
  const { currentUser } = state;
  if (!user || user.id === currentUser?.id) return state;
  const { valuesOfOtherUsers, ...former } = currentUser ? withoutUser(state) : state;
  const { [user.id]: own, ...others } = valuesOfOtherUsers;
  return {
    ...former,
    currentUser: user,
    newManualEntrySubmissionValues: { ...own, ...former.newManualEntrySubmissionValues },
    valuesOfOtherUsers: others,
  };
}

/** The disk couldn't be read at the start: what it held joins what has been typed since. */
export function withEarlierRun(state: ManualEntryState, earlier: ManualEntryState): ManualEntryState {
  const joined = { ...earlier, valuesOfOtherUsers: { ...earlier.valuesOfOtherUsers, ...state.valuesOfOtherUsers } };
  if (!state.currentUser) return joined;
  const { valuesOfOtherUsers } = withoutUser(joined);
  return withUser({ ...state, currentUser: null, valuesOfOtherUsers }, state.currentUser);
}

/** Else the former organization's assets would stand under the new one's name, and a reading be sent to it. */
export function withOrg(state: ManualEntryState, orgId: number | undefined): ManualEntryState {
  const { assets } = state;
  const formerOrgId = assets?.find(({ assetManualEntryConfigs }) => assetManualEntryConfigs.length > 0)
    ?.assetManualEntryConfigs[0]?.orgId;
  // Chosen once more, the organization may have nothing new to send.
  if (formerOrgId !== undefined && formerOrgId === orgId) return state;
  const others = state.formerOrgs.filter((org) => org.orgId !== orgId && org.orgId !== formerOrgId);
  const former = assets && formerOrgId !== undefined ? [{ orgId: formerOrgId, assets }] : [];
  return {
    ...state,
    assets: state.formerOrgs.find((org) => org.orgId === orgId)?.assets ?? null,
    currentAssetUuid: null,
    formerOrgs: [...former, ...others].slice(0, MAX_FORMER_ORGS),
  };
}

export function withEnteredValue(state: ManualEntryState, update: ManualEntryFieldUpdate): ManualEntryState {
  const { dataInputId, fieldValue } = update;
  const isBlank = fieldValue === undefined;
  const dataInput = findDataInput(state, dataInputId);
  const former = state.newManualEntrySubmissionValues[dataInputId];
  return withValue(state, {
    dataInputId,
    doubleValue: typeof fieldValue === 'number' ? fieldValue : undefined,
    stringValue: typeof fieldValue === 'string' ? fieldValue : undefined,
    leaveBlank: isBlank,
    fieldType: dataInput && describeField(dataInput).fieldType,
    isProposed: update.isProposed,
    displayUnits: dataInput && typeof fieldValue === 'number' ? readingUnitsOf(dataInput) : undefined,
    // Nothing is checked in an emptied field, so a former verdict would stay, and keep the submission from being sent.
    failedValidation: isBlank ? undefined : (update.failedValidation ?? former?.failedValidation),
    judged: former?.judged,
  });
}

export function withVerdict(state: ManualEntryState, verdict: ManualEntryFieldVerdict): ManualEntryState {
  return withValue(state, { ...state.newManualEntrySubmissionValues[verdict.dataInputId], ...verdict });
}

/** Forms of other assets stay as far as they have got. */
export function withoutValuesOfCurrentAsset(state: ManualEntryState): ManualEntryState {
  const { currentAssetUuid, newManualEntrySubmissionValues } = state;
  const kept = Object.entries(newManualEntrySubmissionValues).filter(
    ([, { assetUuid = currentAssetUuid }]) => assetUuid !== currentAssetUuid,
  );
  return { ...state, newManualEntrySubmissionValues: Object.fromEntries(kept) };
}

function withValue(state: ManualEntryState, value: ManualEntrySubmissionValue): ManualEntryState {
  const entered = { ...value, assetUuid: state.currentAssetUuid ?? undefined };
  return {
    ...state,
    newManualEntrySubmissionValues: { ...state.newManualEntrySubmissionValues, [value.dataInputId]: entered },
  };
}

function findDataInput({ assets, currentAssetUuid }: ManualEntryState, dataInputId: number) {
  const asset = assets?.find(({ uuid }) => uuid === currentAssetUuid);
  const config = asset?.assetManualEntryConfigs.find(({ machineInputId }) => machineInputId === dataInputId);
  return config?.dataInput ?? undefined;
}
