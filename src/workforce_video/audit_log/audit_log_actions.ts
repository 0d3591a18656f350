/*
 * Defines the action that asks for an audit entry and the trace actions for video loads and
 * renders. The audit log reducer answers the first with a mutation.
 */
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { RenderTrace, VideoLoadTrace, WatchedCameras } from '#workforce_video/audit_log/audit_log_types.ts';

/**
 * `orgId` must be a number here, while the traces also accept null: the command dispatches this
 * action only once the organization is known.
 */
export const workforceVideoAuditLogStreamViewed = makeSimpleActionCreator<WatchedCameras & { readonly orgId: number }>(
  'WORKFORCE_VIDEO_AUDIT_LOG_STREAM_VIEWED',
);

// No reducer answers the traces: they go to analytics.

export const workforceVideoTraceStreamVideoLoad = makeSimpleActionCreator<VideoLoadTrace>(
  'WORKFORCE_VIDEO_TRACE_STREAM_VIDEO_LOAD',
);
export const workforceVideoTraceStreamVideoError = makeSimpleActionCreator<VideoLoadTrace & { readonly error: string }>(
  'WORKFORCE_VIDEO_TRACE_STREAM_VIDEO_ERROR',
);
export const workforceVideoTraceViewsRender = makeSimpleActionCreator<RenderTrace>(
  'WORKFORCE_VIDEO_TRACE_VIEWS_RENDER',
);
export const workforceVideoTraceActivitiesRender = makeSimpleActionCreator<
  RenderTrace & { readonly variables: object | null | undefined }
>('WORKFORCE_VIDEO_TRACE_ACTIVITIES_RENDER');
