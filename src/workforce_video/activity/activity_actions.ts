import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import { MILLISECONDS_IN_HOUR, SEPT_29_2020_12AM_EDT } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { Point } from '#device/input/pointers.ts';
import { ActivityFilterType } from '#workforce_video/activity/activity_constants.ts';
import type { PersonDetectionParams } from '#workforce_video/activity/activity_types.ts';
import type { EventType } from '#workforce_video/streams/detection_constants.ts';
import {
  PersonDetectionClothingDetectionColorStringToEnum,
  PersonDetectionEventType,
} from '#workforce_video/streams/detection_constants.ts';

export const workforceVideoClearActivityFetchedEdges = makePayloadlessActionCreator(
  'WORKFORCE_VIDEO_CLEAR_ACTIVITY_FETCHED_EDGES',
);
export const workforceVideoRequestNextActivityPage = makePayloadlessActionCreator(
  'WORKFORCE_VIDEO_REQUEST_NEXT_ACTIVITY_PAGE',
);
export const workforceVideoClearActivityFilters = makePayloadlessActionCreator(
  'WORKFORCE_VIDEO_CLEAR_ACTIVITY_FILTERS',
);

export const workforceVideoSetActivityRange = makeSimpleActionCreator<TimeRange | undefined>(
  'WORKFORCE_VIDEO_SET_ACTIVITY_RANGE',
  {
    userSelected: { startMs: SEPT_29_2020_12AM_EDT, endMs: SEPT_29_2020_12AM_EDT + MILLISECONDS_IN_HOUR },
    default: undefined,
  },
);

export const workforceVideoSetActivityEventTypes = makeSimpleActionCreator<readonly EventType[]>(
  'WORKFORCE_VIDEO_SET_ACTIVITY_EVENT_TYPES',
  { userSelected: [PersonDetectionEventType] },
);

export const workforceVideoSetActivityPersonDetectionParams = makeSimpleActionCreator<
  PersonDetectionParams | undefined
>('WORKFORCE_VIDEO_SET_ACTIVITY_PERSON_DETECTION_PARAMS', {
  userSelected: {
    clothingColorsUpper: [PersonDetectionClothingDetectionColorStringToEnum.RED],
    clothingColorsLower: [],
  },
  default: undefined,
});

export const workforceVideoSetActivitySelectedCameraStreamIds = makeSimpleActionCreator<readonly number[] | undefined>(
  'WORKFORCE_VIDEO_SET_ACTIVITY_SELECTED_CAMERA_STREAM_IDS',
  { userSelected: [1, 2], default: undefined },
);

export const workforceVideoSetActivityOpenFilterType = makeSimpleActionCreator<ActivityFilterType | undefined>(
  'WORKFORCE_VIDEO_SET_ACTIVITY_OPEN_FILTER_TYPE',
  { userSelected: ActivityFilterType.Person, default: undefined },
);

export const workforceVideoSetActivityScrollOffset = makeSimpleActionCreator<Point | undefined>(
  'WORKFORCE_VIDEO_SET_ACTIVITY_SCROLL_OFFSET',
  { userSelected: { x: 0, y: 600 }, default: undefined },
);

export const closeActivityFilterCard = () => workforceVideoSetActivityOpenFilterType(undefined);
