import { createSelector } from '#core/store/selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { selectGlobalSelectedGroupId, selectGlobalSelectedOrgGroupId } from '#organizations/organizations_selectors.ts';

export const selectGlobalCurrentUserOrg = createSelector(
  'selectGlobalCurrentUserOrg',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.CurrentOrg?.value.organization ?? undefined,
);

export const selectGlobalCurrentUserOrgLocale = createSelector(
  'selectGlobalCurrentUserOrgLocale',
  selectGlobalCurrentUserOrg,
  (org) => org?.locale ?? undefined,
);

export const selectGlobalCurrentUserOrgCell = createSelector(
  'selectGlobalCurrentUserOrgCell',
  selectGlobalCurrentUserOrg,
  (org) => org?.cellId ?? undefined,
);

export const selectGlobalCurrentUserOrgHasAnyDevices = createSelector(
  'selectGlobalCurrentUserOrgHasAnyDevices',
  selectGlobalCurrentUserOrg,
  (org) => org?.groups?.some(({ deviceCount }) => Boolean(deviceCount)) ?? false,
);

/** Whether the user may create links that share a vehicle's live position. */
export const selectFleetViewerCanWriteFleetViewerToken = createSelector(
  'selectFleetViewerCanWriteFleetViewerToken',
  selectGlobalCurrentUserOrg,
  (org) => org?.viewerCanWriteFleetViewerToken ?? undefined,
);

/** The selected group of the current organization, or its first one while none is selected. */
export const selectGlobalCurrentGroup = createSelector(
  'selectGlobalCurrentGroup',
  selectGlobalCurrentUserOrg,
  selectGlobalSelectedGroupId,
  (org, groupId) => (groupId === null ? org?.groups?.[0] : org?.groups?.find(({ id }) => id === groupId)),
);

export const selectGlobalCurrentGroupId = createSelector(
  'selectGlobalCurrentGroupId',
  selectGlobalCurrentGroup,
  (group) => group?.id ?? null,
);

/** The backend no longer shows the user the organization that he had selected, or the group in it. */
export const selectGlobalIsSelectedOrgLost = createSelector(
  'selectGlobalIsSelectedOrgLost',
  selectGlobalSubscriptionState,
  selectGlobalSelectedOrgGroupId,
  selectGlobalCurrentGroup,
  ({ CurrentOrg }, selected, group) => {
    if (!selected || group || CurrentOrg?.state !== 'subscribed') return false;
    const { organization } = CurrentOrg.value;
    return !organization || organization.id === selected.org;
  },
);

/**
 * The group whose answers count. Right after a link into another organization it is selected, but the organization itself,
 * and with it `selectGlobalCurrentGroupId`, is still under way.
 */
export const selectGlobalWantedGroupId = createSelector(
  'selectGlobalWantedGroupId',
  selectGlobalSelectedGroupId,
  selectGlobalCurrentGroupId,
  (selectedId, currentId) => selectedId ?? currentId,
);

export const selectFleetGroupHasCameras = createSelector(
  'selectFleetGroupHasCameras',
  selectGlobalCurrentGroup,
  (group) => group?.hasCameras ?? null,
);
