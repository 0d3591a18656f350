/** A tag as the tag pages know it. The key is its id in decimal; only the root has no parent. */
export interface TagNode {
  readonly key: string;
  readonly parentKey?: string | undefined;
  readonly label: string;
}

export type TagNodesByKey = ReadonlyMap<string, TagNode>;

/** Search results that lie in the same place of the tree. */
export interface TagSearchGroup {
  readonly group: string;
  readonly tags: readonly TagNode[];
}

/** What keeps a selection of tags of its own. */
export const FleetTagSetFeature = {
  MessagesPushNotifications: 'MessagesPushNotifications',
  EditDeviceDetails: 'EditDeviceDetails',
  DriversListFilters: 'DriversListFilters',
} as const;
export type FleetTagSetFeature = (typeof FleetTagSetFeature)[keyof typeof FleetTagSetFeature];

export type ByTagSet<V> = Readonly<Record<FleetTagSetFeature, V>>;
