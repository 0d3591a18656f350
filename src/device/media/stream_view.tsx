import { useCallback } from 'react';

interface StreamViewProps {
  readonly stream: MediaStream;
  /** Of the picture. Without it the stream is only heard. */
  readonly height?: number;
  readonly testID: string;
}

/** Plays a stream that a peer sends. */
export function StreamView({ stream, height, testID }: StreamViewProps) {
  const Player = height === undefined ? 'audio' : 'video';
  const attach = useCallback(
    (player: HTMLMediaElement | null) => {
      if (!player) return undefined;
      player.srcObject = stream;
      return () => {
        player.srcObject = null;
      };
    },
    [stream],
  );
  return (
    <Player
      autoPlay
      data-testid={testID}
      playsInline
      ref={attach}
      style={{ width: '100%', height, background: 'black' }}
    />
  );
}
