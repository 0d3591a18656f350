export const ACTIVITIES_PER_PAGE = 20;
export const ACTIVITIES_SORT_BY = 'startMs';
export const ACTIVITIES_SORT_ORDER = 'desc';

/** Each filter but the date has a card that edits it. */
export const ActivityFilterType = {
  Date: 'Date',
  Time: 'Time of Day',
  Person: 'Person',
  Motion: 'Motion',
  Cameras: 'Cameras',
} as const;
export type ActivityFilterType = (typeof ActivityFilterType)[keyof typeof ActivityFilterType];
