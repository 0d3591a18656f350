export const Destination = {
  redbox: 'redbox',
  yellowbar: 'yellowbar',
  /** The analytics service: at once, or never. */
  mixpanel_DOES_NOT_WORK_OFFLINE: 'mixpanel',
  /** The remote log. */
  bigQuery: 'bigquery',
} as const;
export type Destination = (typeof Destination)[keyof typeof Destination];

/** Action types that go to the same destinations, which are served in this order. */
export type DestinationGroup = readonly [destinations: readonly Destination[], types: readonly string[]];
