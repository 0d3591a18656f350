/** What the maker's staff show to those who might buy. The ids and times are this deployment's own. */
import type { OrgGroupId } from '#organizations/organizations_types.ts';

/**
 * One row on the customers page. Without `actions` it stands for an organization to enter; with
 * them it opens one event in that organization.
 */
export interface ReferenceCustomer {
  /**
   * React key and part of the row's testID, so it has to be unique within its section. The gate's
   * test also expects the first four labels of the first section to equal the titles that the menu
   * shows for those organizations.
   */
  readonly label: string;
  readonly description?: string;
  /**
   * Compared as a whole with the current group and organization, so both ids have to match for the
   * row to be marked.
   */
  readonly orgInfo: OrgGroupId;
  /**
   * `type` decides which page opens, and with it which ids are needed.
   */
  readonly actions?:
    | { readonly type: 'EventReviewInfo'; readonly deviceId: number; readonly eventMs: number }
    | {
        readonly type: 'VideoRetrievalView';
        readonly deviceId: number;
        readonly eventId: number;
        readonly startMs: number;
      };
}

const lakeside: OrgGroupId = { org: 4001, group: 40011 };

/**
 * The gate's test takes the first section by its position, so the organizations have to stay in
 * front.
 */
export const referenceCustomers: readonly { readonly title: string; readonly items: readonly ReferenceCustomer[] }[] = [
  {
    title: 'Organization',
    items: [
      { label: 'Lakeside Haulage', orgInfo: lakeside },
      { label: 'Northfield Foods', orgInfo: { org: 4002, group: 40021 } },
      { label: 'Rhine Couriers', orgInfo: { org: 4003, group: 40031 } },
      { label: 'Maple Line Transport', orgInfo: { org: 4004, group: 40041 } },
      { label: 'Transcontinental Freight', orgInfo: { org: 4050, group: 40501 } },
    ],
  },
  {
    title: 'Harsh event incidents',
    items: [
      {
        label: 'Night Footage DX57',
        description: 'Near Miss, Deer',
        orgInfo: lakeside,
        actions: { type: 'EventReviewInfo', deviceId: 212_014_918_500_101, eventMs: 1_709_609_400_000 },
      },
      {
        label: 'Dual-facing',
        description: 'hyperlapse',
        orgInfo: lakeside,
        actions: { type: 'VideoRetrievalView', deviceId: 212_014_918_500_102, eventId: 1, startMs: 1_709_654_400_000 },
      },
      {
        label: 'Late Response',
        description: 'with Harsh Braking',
        orgInfo: lakeside,
        actions: { type: 'EventReviewInfo', deviceId: 212_014_918_500_104, eventMs: 1_709_748_000_000 },
      },
      {
        label: 'Texting',
        description: 'in Work Zone',
        orgInfo: lakeside,
        actions: { type: 'EventReviewInfo', deviceId: 212_014_918_500_105, eventMs: 1_709_838_000_000 },
      },
    ],
  },
];
