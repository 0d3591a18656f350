/*
 * Derives from the manual entry state what the asset pages show: the list of assets, the current
 * asset with its submissions and its form, and one earlier submission laid out for reading. The
 * selectors build on each other, from the raw assets to those with a form, on to the current one,
 * and from there to its configs, sections and points. The current asset is found by the uuid in
 * the state, the open submission by the timestamp from the route. If either is not found, null or
 * an empty collection is passed on, so the later steps still work.
 */
import { createSelector, EMPTY_ARRAY, EMPTY_OBJECT, selectState } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { byName } from '#core/values/lists.ts';
import { selectGlobalToggles } from '#frame/toggles/toggles_selectors.ts';
import type { ManualEntrySectionLayout } from '#industrial/manual_entry/manual_entry_fields.ts';
import { makeSectionLayouts, makeSubmittedField } from '#industrial/manual_entry/manual_entry_fields.ts';
import { selectManualEntrySelectedAssetSubmissionTs } from '#industrial/manual_entry/manual_entry_route_selectors.ts';
import type {
  ManualEntryAsset,
  ManualEntryConfig,
  ManualEntryPoint,
  ManualEntrySection,
} from '#industrial/manual_entry/manual_entry_types.ts';
import type { ManualEntryDataInputs } from '#industrial/manual_entry/new_submission.ts';

/**
 * The toggle may be undefined, which counts as closed.
 */
export const selectManualEntryIsShowingManualEntrySettings = createSelector(
  'selectManualEntryIsShowingManualEntrySettings',
  selectGlobalToggles,
  (toggles) => toggles.isShowingManualEntrySettings ?? false,
);

/**
 * Returns the slice whole. The app logic registers this selector as the stored form, so whatever
 * is added to the slice is handed to storage as well.
 */
export const selectManualEntryPersistableManualEntrySubmissions = createSelector(
  'selectManualEntryPersistableManualEntrySubmissions',
  selectState,
  ({ manualEntry }) => manualEntry,
);

export const selectManualEntryCurrentUser = createSelector(
  'selectManualEntryCurrentUser',
  selectState,
  ({ manualEntry }) => manualEntry.currentUser,
);

export const selectManualEntryCurrentAssetUuid = createSelector(
  'selectManualEntryCurrentAssetUuid',
  selectState,
  ({ manualEntry }) => manualEntry.currentAssetUuid,
);

/**
 * The state may hold no assets. The shared empty array then keeps the result identical between
 * calls, where a new [] would look like a change to the selectors built on it.
 */
export const selectManualEntryAssetsUnfiltered = createSelector(
  'selectManualEntryAssetsUnfiltered',
  selectState,
  ({ manualEntry }): readonly ManualEntryAsset[] => manualEntry.assets ?? EMPTY_ARRAY,
);

/** A cached result doesn't fill the list, so only a fresh one can say that there are no assets. */
export const selectManualEntryIsSubscriptionLoading = createSelector(
  'selectManualEntryIsSubscriptionLoading',
  selectState,
  ({ subscriptions }) => subscriptions.BrixManualEntry?.state !== 'subscribed',
);

/**
 * The times 10, 30 and 20 give 30, so the order of the submissions doesn't matter. Without
 * submissions the result is null, and the test is needed because `reduce` throws on an empty array
 * without a start value. For sorting, null becomes -Infinity: such assets come last, and among
 * themselves they are equal and go by name.
 */
function latestSubmissionMs({ assetManualEntrySubmissions }: ManualEntryAsset): number | null {
  const times = assetManualEntrySubmissions.map(({ timestamp }) => timestamp);
  return times.length > 0 ? times.reduce((a, b) => Math.max(a, b)) : null;
}

/** The assets that have a form. The one that somebody filled in last comes first. */
export const selectManualEntryAssets = createSelector(
  'selectManualEntryAssets',
  selectManualEntryAssetsUnfiltered,
  (assets): readonly ManualEntryAsset[] =>
    assets
      .filter(({ assetManualEntryConfigs }) => assetManualEntryConfigs.length > 0)
      .map((asset) => ({ asset, latestMs: latestSubmissionMs(asset) ?? -Infinity }))
      .sort((a, b) => (a.latestMs === b.latestMs ? byName(a.asset, b.asset) : b.latestMs > a.latestMs ? 1 : -1))
      .map(({ asset }) => asset),
);

export interface ManualEntryAssetListItem {
  readonly assetName: string;
  /** The names of what the asset belongs to. */
  readonly assetPath: string | null;
  /**
   * Null if the asset has no submissions. The row then shows no date.
   */
  readonly lastSubmissionTs: number | null;
  readonly uuid: string;
}

export const selectManualEntryAssetNames = createSelector(
  'selectManualEntryAssetNames',
  selectManualEntryAssets,
  (assets): readonly ManualEntryAssetListItem[] =>
    assets.map((asset) => ({
      assetName: asset.name,
      assetPath: asset.ancestorAssets.map(({ name }) => name).join(' / ') || null,
      lastSubmissionTs: latestSubmissionMs(asset),
      uuid: asset.uuid,
    })),
);

/**
 * Searches only the assets that have a form. If the current asset loses its last config, the
 * result is null, just as when no asset is chosen.
 */
export const selectManualEntryCurrentAsset = createSelector(
  'selectManualEntryCurrentAsset',
  selectManualEntryCurrentAssetUuid,
  selectManualEntryAssets,
  (currentUuid, assets) => assets.find(({ uuid }) => uuid === currentUuid) ?? null,
);

export const selectManualEntryCurrentAssetName = createSelector(
  'selectManualEntryCurrentAssetName',
  selectManualEntryCurrentAsset,
  (asset) => asset?.name ?? null,
);

/**
 * One entry in the list of an asset. The selector below gets the order by reversing, not by
 * sorting, so it relies on the state holding the oldest first. It reverses the new array that
 * `map` made, since `reverse` works in place and would otherwise turn the state around.
 */
export interface ManualEntrySubmissionListItem {
  readonly submissionId: string;
  readonly timestamp: number;
}

/** The latest first. */
export const selectManualEntryAssetSubmissions = createSelector(
  'selectManualEntryAssetSubmissions',
  selectManualEntryCurrentAsset,
  (asset): readonly ManualEntrySubmissionListItem[] =>
    (asset?.assetManualEntrySubmissions ?? EMPTY_ARRAY)
      .map(({ submissionId, timestamp }) => ({ submissionId, timestamp }))
      .reverse(),
);

// The form of the asset.

export const selectManualEntrySelectedAssetManualEntryConfigs = createSelector(
  'selectManualEntrySelectedAssetManualEntryConfigs',
  selectManualEntryCurrentAsset,
  (asset): readonly ManualEntryConfig[] => asset?.assetManualEntryConfigs ?? EMPTY_ARRAY,
);

/**
 * A layout holds the ids of the inputs in each section and not their values. That is why the same
 * layouts can also arrange the points of an earlier submission.
 */
export const selectManualEntrySelectedAssetManualEntryConfigSections = createSelector(
  'selectManualEntrySelectedAssetManualEntryConfigSections',
  selectManualEntrySelectedAssetManualEntryConfigs,
  (configs): readonly ManualEntrySectionLayout[] => makeSectionLayouts(configs),
);

/**
 * Keyed by machineInputId. Configs without a data input are left out, and if two share an id, the
 * later one wins.
 */
export const selectManualEntryLastDataInputValues = createSelector(
  'selectManualEntryLastDataInputValues',
  selectManualEntrySelectedAssetManualEntryConfigs,
  (configs): ManualEntryDataInputs =>
    Object.fromEntries(
      configs.flatMap(({ machineInputId, dataInput }) => (dataInput ? [[machineInputId, dataInput]] : [])),
    ),
);

// The earlier submission that is open.

export const selectManualEntrySelectedAssetSubmission = createSelector(
  'selectManualEntrySelectedAssetSubmission',
  selectManualEntryCurrentAsset,
  selectManualEntrySelectedAssetSubmissionTs,
  (asset, submissionTs) =>
    asset?.assetManualEntrySubmissions.find(({ timestamp }) => timestamp === submissionTs) ?? null,
);

/**
 * Null if the asset has no submission with the timestamp from the route.
 */
export const selectManualEntrySelectedAssetSubmissionTimestamp = createSelector(
  'selectManualEntrySelectedAssetSubmissionTimestamp',
  selectManualEntrySelectedAssetSubmission,
  (submission) => submission?.timestamp ?? null,
);

/**
 * Turns the list of points into a record by machineInputId, so that each id of a layout can be
 * looked up directly.
 */
export const selectManualEntrySelectedAssetSubmissionPoints = createSelector(
  'selectManualEntrySelectedAssetSubmissionPoints',
  selectManualEntrySelectedAssetSubmission,
  (submission): Readonly<Record<number, ManualEntryPoint>> =>
    submission ? Object.fromEntries(submission.points.map((point) => [point.machineInputId, point])) : EMPTY_OBJECT,
);

/** Laid out by the asset's present form. */
export const selectManualEntrySelectedAssetSubmissionSimplified = createSelector(
  'selectManualEntrySelectedAssetSubmissionSimplified',
  selectManualEntrySelectedAssetSubmissionPoints,
  selectManualEntrySelectedAssetManualEntryConfigSections,
  selectManualEntryLastDataInputValues,
  (points, layouts, dataInputs): readonly ManualEntrySection[] =>
    layouts.map(({ sectionName, sectionId, dataInputs: ids }) => ({
      sectionName,
      sectionId,
      fields: ids.flatMap((id) => {
        // The data input kept with the point goes first, and the one of the present form only
        // fills in. If point 11 has `dataInput: null`, the form's input for 11 is used.
        const dataInput = points[id]?.dataInput ?? dataInputs[id];
        // An id without any data input is dropped. An id that has one in the form but no point in
        // the submission stays, and its field is made with an undefined point.
        return dataInput ? [makeSubmittedField(dataInput, points[id])] : [];
      }),
    })),
  // Each download makes new sections, mostly with the same texts.
  { outputsAreEqual: deepEquals },
);
