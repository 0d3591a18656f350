/*
 * Wraps one video player and keeps it and the store in step. Player events are dispatched as
 * buffering, progress and finished seeks; pause and seek requests come the other way. A requested
 * seek waits for the load, and from then on for a seek that still runs; it is marked as started
 * when the player gets it and as finished by onSeek.
 */
import { useCallback, useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { GlobalVideoPlayerComponent } from '#design_system/video/global_video_player_component.tsx';
import type { VideoHandle } from '#device/media/video_view.tsx';
import { useStore, useStoreValue } from '#frame/store_binding.tsx';
import { useVideoLoadTraces } from '#workforce_video/audit_log/video_load_traces.tsx';
import {
  workforceVideoSeamlessSetVideoIsBuffering,
  workforceVideoSeamlessUpdateVideoProgress,
  workforceVideoSeamlessVideoFinishSeek,
  workforceVideoSeamlessVideoStartSeek,
} from '#workforce_video/streams/seamless/seamless_actions.ts';
import {
  selectWorkforceVideoSeamlessVideoIsPaused,
  selectWorkforceVideoSeamlessVideoIsSeeking,
  selectWorkforceVideoSeamlessVideoPendingSeekMs,
} from '#workforce_video/streams/seamless/seamless_selectors.ts';

/** One load of a stream: it tells the store where it is, and goes where the store wants it. */
export function SeamlessVideo({ source, streamId }: { readonly source: string; readonly streamId: number }) {
  const { dispatch } = useStore();
  const isPaused = useStoreValue(selectWorkforceVideoSeamlessVideoIsPaused);
  const isSeeking = useStoreValue(selectWorkforceVideoSeamlessVideoIsSeeking);
  const pendingSeekMs = useStoreValue(selectWorkforceVideoSeamlessVideoPendingSeekMs);
  const traces = useVideoLoadTraces(streamId, source);
  const video = useRef<VideoHandle>(null);
  // A ref causes no render when it turns true, so the effect below does not run again on load;
  // hence onLoad calls startPendingSeek itself.
  const isLoaded = useRef(false);
  // Load start, an error and a stall outside a seek raise the flag; here only onReadyForDisplay
  // lowers it.
  const setBuffering = (isBuffering: boolean) => dispatch(workforceVideoSeamlessSetVideoIsBuffering(isBuffering));

  // Does not look at isSeeking: a former player's unfinished seek can leave that true, and the new
  // one must still go there on load. The store counts in milliseconds and the player in seconds:
  // 90,500 becomes 90.5.
  const startPendingSeek = useCallback(() => {
    if (!pendingSeekMs || !isLoaded.current) return;
    video.current?.seek(pendingSeekMs / MILLISECONDS_IN_SECOND);
    dispatch(workforceVideoSeamlessVideoStartSeek());
  }, [pendingSeekMs, dispatch]);
  // A target that comes during a seek waits here; when isSeeking turns false, the effect runs
  // again with the latest one.
  useEffect(() => {
    if (!isSeeking) startPendingSeek();
  }, [isSeeking, startPendingSeek]);

  return (
    <GlobalVideoPlayerComponent
      ref={video}
      customControls
      muted
      // A browser calls every seek a wait, also one inside what it has loaded.
      onBuffer={({ isBuffering }) => isBuffering && !isSeeking && setBuffering(true)}
      onError={(failure) => {
        traces.onError(failure);
        setBuffering(true);
      }}
      onLoad={() => {
        traces.onLoad();
        isLoaded.current = true;
        // A seek that was asked for while the page was closed, or that its former player never finished.
        startPendingSeek();
      }}
      onLoadStart={() => {
        traces.onLoadStart();
        setBuffering(true);
      }}
      onProgress={(progress) => dispatch(workforceVideoSeamlessUpdateVideoProgress(progress))}
      onReadyForDisplay={() => setBuffering(false)}
      onSeek={(seek) => dispatch(workforceVideoSeamlessVideoFinishSeek(seek))}
      paused={isPaused}
      progressUpdateInterval={MILLISECONDS_IN_SECOND}
      resizeMode="contain"
      source={source}
      style={StyleSheet.absoluteFill}
    />
  );
}
