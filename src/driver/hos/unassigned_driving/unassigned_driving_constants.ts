/** The driver id of events recorded while nobody was signed in. */
export const UNIDENTIFIED_DRIVER_ID = 0;

/** Which segments the driver claims; also the index of their tab on the review page. */
export const HosDrivingSegmentClaimType = { UnassignedSegments: 0, IgnoredSegments: 1 } as const;
export type HosDrivingSegmentClaimType = (typeof HosDrivingSegmentClaimType)[keyof typeof HosDrivingSegmentClaimType];

/** What an inspector reads beside driving that the driver has said was somebody else's. */
export const IGNORED_SEGMENT_ANNOTATION = 'Unidentified segment not attributable to driver.';
