import { useRef } from 'react';
import { deviceNow } from '#core/time/synced_clock.ts';
import { useStore } from '#frame/store_binding.tsx';
import { selectWorkforceVideoCurrentOrgId } from '#organizations/organizations_selectors.ts';
import {
  workforceVideoTraceStreamVideoError,
  workforceVideoTraceStreamVideoLoad,
} from '#workforce_video/audit_log/audit_log_actions.ts';
import type { VideoLoadTrace } from '#workforce_video/audit_log/audit_log_types.ts';

interface LoadTraces {
  onLoadStart(): void;
  onLoad(): void;
  onError(failure: { readonly error: unknown }): void;
}

/** A player's handlers that tell analytics how long each load took, or when it failed: one trace for a load. */
export function useVideoLoadTraces(streamId: number, hlsUrl: string): LoadTraces {
  const { getState, dispatch } = useStore();
  const loadStartMs = useRef<number>(undefined);

  function takeTrace(): VideoLoadTrace | undefined {
    const startMs = loadStartMs.current;
    loadStartMs.current = undefined;
    if (startMs === undefined) return undefined;
    return { orgId: selectWorkforceVideoCurrentOrgId(getState()), startMs, endMs: deviceNow(), streamId, hlsUrl };
  }

  return {
    onLoadStart() {
      loadStartMs.current = deviceNow();
    },
    onLoad() {
      const trace = takeTrace();
      if (trace) dispatch(workforceVideoTraceStreamVideoLoad(trace));
    },
    onError({ error }) {
      const trace = takeTrace();
      if (trace) dispatch(workforceVideoTraceStreamVideoError({ ...trace, error: formatPlayerError(error) }));
    },
  };
}

/** An error's message is none of its own fields, and would be missing from its JSON. */
function formatPlayerError(error: unknown): string {
  const hasMessage = typeof error === 'object' && error !== null && 'message' in error;
  return JSON.stringify(hasMessage ? { message: error.message } : (error ?? null));
}
