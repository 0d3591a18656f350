import type { ResultOf } from '#documents/operations.ts';
import type { EventType } from '#workforce_video/streams/detection_constants.ts';
import type { FootagePeriod, WorkforceVideoStillUrl } from '#workforce_video/streams/streams_types.ts';

type ActivitiesConnection = NonNullable<
  ResultOf<'BrixWorkforceVideoActivitiesConnection'>['organization']
>['activitiesConnection'];

export type ActivityEdge = ActivitiesConnection['edges'][number];
export type ActivityPageInfo = ActivitiesConnection['pageInfo'];

/** By the backend's numbers of colors, in the order in which they were picked. */
export interface PersonDetectionParams {
  readonly clothingColorsUpper: readonly number[];
  readonly clothingColorsLower: readonly number[];
}

export interface WorkforceVideoActivity extends FootagePeriod {
  readonly key: string;
  readonly cameraDeviceId: number;
  readonly streamId: number;
  readonly vmsId: number;
  readonly eventTypes: readonly EventType[];
  readonly cameraName: string;
  readonly streamName: string;
  readonly stillUrl: WorkforceVideoStillUrl;
}
