/*
 * Derives from the live CurrentUser subscription who is signed in, the user's details, and the
 * organizations open to each app. Everything starts at selectGlobalCurrentUser; the organization
 * list is then filtered by an access flag, and the app-access answers only ask whether anything is
 * left.
 */
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { notEmpty } from '#core/values/lists.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import type { CurrentUser, UserOrganization } from '#organizations/organizations_types.ts';

/** Null: nobody is signed in. Undefined: not known yet. */
export const selectGlobalCurrentUser = createSelector(
  'selectGlobalCurrentUser',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.CurrentUser?.value.currentUser,
);

/**
 * Both "nobody is signed in" and "not known yet" come out as null here, as does an empty field.
 * Code that has to tell them apart must read selectGlobalCurrentUser itself.
 */
function selectUserField<K extends keyof CurrentUser>(name: string, field: K) {
  return createSelector(name, selectGlobalCurrentUser, (user) => user?.[field] ?? null);
}

export const selectGlobalCurrentUserId = selectUserField('selectGlobalCurrentUserId', 'id');
export const selectGlobalCurrentUserName = selectUserField('selectGlobalCurrentUserName', 'name');

/**
 * The shared EMPTY_ARRAY is the same object on each run; a literal [] would be a new one and look
 * like a change to whatever compares by identity.
 */
export const selectGlobalCurrentUserRegions = createSelector(
  'selectGlobalCurrentUserRegions',
  selectGlobalCurrentUser,
  (user) => user?.regions ?? EMPTY_ARRAY,
);

/**
 * False for a single region, and also while there is no user.
 */
export const selectGlobalCurrentUserIsMultiRegional = createSelector(
  'selectGlobalCurrentUserIsMultiRegional',
  selectGlobalCurrentUserRegions,
  (regions) => regions.length > 1,
);

/**
 * Takes the first letter of each word, so 'north fleet desk' gives 'NFD'. A double space yields an
 * empty word, whose charAt(0) is '' and adds nothing. An empty name gives null, like a missing
 * one.
 */
export const selectGlobalCurrentUserNameInitials = createSelector(
  'selectGlobalCurrentUserNameInitials',
  selectGlobalCurrentUserName,
  (name) =>
    name
      ? name
          .split(' ')
          .map((word) => word.charAt(0).toUpperCase())
          .join('')
      : null,
);

/** Whether the user belongs to the maker's own staff; null without a user. */
export const selectGlobalCurrentIsAdmin = createSelector(
  'selectGlobalCurrentIsAdmin',
  selectGlobalCurrentUser,
  (user) => (user ? user.email.toLowerCase().endsWith(`@${buildRecord.current.staffEmailDomain}`) : null),
);

/**
 * The result is a list even without a user or without organizations, so the filters built on it
 * need no null check.
 */
export const selectGlobalAllCurrentUserOrgs = createSelector(
  'selectGlobalAllCurrentUserOrgs',
  selectGlobalCurrentUser,
  (user): readonly UserOrganization[] => notEmpty(user?.organizations ?? EMPTY_ARRAY) ?? EMPTY_ARRAY,
);

type AccessFlag = 'hasWorkforceApp' | 'hasManualEntryApp' | 'hasVision';

/**
 * A flag that is missing or null counts as no access. filter keeps the listed order, on which the
 * selectors that pick the first organization rely.
 */
function selectOrgsWithAccess(name: string, flag: AccessFlag) {
  return createSelector(name, selectGlobalAllCurrentUserOrgs, (orgs) => orgs.filter((org) => org[flag]));
}

export const selectWorkforceVideoAllCurrentUserOrgsWithWorkforceAppAccess = selectOrgsWithAccess(
  'selectWorkforceVideoAllCurrentUserOrgsWithWorkforceAppAccess',
  'hasWorkforceApp',
);
export const selectManualEntryAllCurrentUserOrgsWithManualEntryAppAccess = selectOrgsWithAccess(
  'selectManualEntryAllCurrentUserOrgsWithManualEntryAppAccess',
  'hasManualEntryApp',
);
export const selectIndustrialVisionAllCurrentUserOrgsWithVisionAppAccess = selectOrgsWithAccess(
  'selectIndustrialVisionAllCurrentUserOrgsWithVisionAppAccess',
  'hasVision',
);

/**
 * Also false while the user is not known yet, because the list is empty then too. By itself it
 * does not prove that access was refused.
 */
export const selectWorkforceVideoCurrentUserHasAppAccess = createSelector(
  'selectWorkforceVideoCurrentUserHasAppAccess',
  selectWorkforceVideoAllCurrentUserOrgsWithWorkforceAppAccess,
  (orgs) => orgs.length > 0,
);
export const selectManualEntryCurrentUserHasAppAccess = createSelector(
  'selectManualEntryCurrentUserHasAppAccess',
  selectManualEntryAllCurrentUserOrgsWithManualEntryAppAccess,
  (orgs) => orgs.length > 0,
);
export const selectIndustrialVisionCurrentUserHasAppAccess = createSelector(
  'selectIndustrialVisionCurrentUserHasAppAccess',
  selectIndustrialVisionAllCurrentUserOrgsWithVisionAppAccess,
  (orgs) => orgs.length > 0,
);
