import { useCallback, useEffect, useRef, useState } from 'react';
import type { SignallingConnection } from '#fleet/livestream/dashcam_livestream_client.ts';
import { DashcamLivestreamClient } from '#fleet/livestream/dashcam_livestream_client.ts';
import type { LivestreamTrack } from '#fleet/livestream/livestream_types.ts';

export interface RunningLivestream {
  readonly connectionState?: RTCIceConnectionState;
  /** By the name of their track. */
  readonly streams: Readonly<Record<string, MediaStream>>;
}

/** One livestream for as long as its component is shown: the cab's camera and microphone must not send to nobody. */
export function useLivestream(connection: SignallingConnection | null) {
  const client = useRef<DashcamLivestreamClient>(undefined);
  const [running, setRunning] = useState<RunningLivestream>();

  const stop = useCallback(() => {
    client.current?.stop();
    client.current = undefined;
    setRunning(undefined);
  }, []);
  useEffect(() => stop, [stop]);

  function start(deviceId: number, dashcamTracks: readonly LivestreamTrack[]): void {
    if (!connection) return;
    stop();
    client.current = new DashcamLivestreamClient(connection);
    setRunning({ streams: {} });
    client.current
      .start({
        deviceId,
        dashcamTracks,
        onMediaStream: (stream) =>
          setRunning((was) => was && { ...was, streams: { ...was.streams, [stream.id]: stream } }),
        onConnectionStateChange: (connectionState) =>
          connectionState === 'failed' ? stop() : setRunning((was) => was && { ...was, connectionState }),
        onDataChannel: () => undefined,
        onError: stop,
      })
      .catch(stop);
  }

  return { running, start, stop };
}
