/** What the signed-in user may do in the selected group. */
export interface FleetPermissions {
  /**
   * Two ways to hold the same right: for the whole organization, or for the listed tags. The
   * object and both members may be null, so readers go through optional chaining.
   */
  readonly domainsViewerCanActivateDevices: {
    readonly entireOrg?: boolean | null;
    readonly tagIds?: readonly number[] | null;
  } | null;
  readonly viewerCanDriverRead: boolean;
  readonly viewerCanVGRead: boolean;
  readonly viewerCanBaseSafetyPagesRead: boolean;
  readonly viewerCanOrgCoachingPageRead: boolean;
  readonly viewerCanVideoRetrievalRead: boolean;
  readonly viewerCanVideoRetrievalWrite: boolean;
  readonly viewerCanOrderRead: boolean;
  readonly viewerCanDriverMessageChannelWrite: boolean;
  readonly viewerCanDriverMessageRead: boolean;
  readonly viewerCanDriverMessageWrite: boolean;
  /**
   * The merge replaces this object whole. An answer of { alerts: true } leaves unitedStatesHos
   * undefined, not at its default of false.
   */
  readonly capabilities: { readonly alerts?: boolean | null; readonly unitedStatesHos?: boolean | null } | null;
  readonly viewerCanDriverHosLogRead: boolean;
}

/**
 * Denies everything. It is returned as it stands while there is no group, and lies beneath the
 * answer otherwise, so a permission left out stays denied.
 */
export const defaultFleetPermissions: FleetPermissions = {
  domainsViewerCanActivateDevices: { entireOrg: false, tagIds: [] },
  viewerCanDriverRead: false,
  viewerCanVGRead: false,
  viewerCanBaseSafetyPagesRead: false,
  viewerCanOrgCoachingPageRead: false,
  viewerCanVideoRetrievalRead: false,
  viewerCanVideoRetrievalWrite: false,
  viewerCanOrderRead: false,
  viewerCanDriverMessageChannelWrite: false,
  viewerCanDriverMessageRead: false,
  viewerCanDriverMessageWrite: false,
  capabilities: { alerts: false, unitedStatesHos: false },
  viewerCanDriverHosLogRead: false,
};
