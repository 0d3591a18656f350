import { makeService } from '#device/service.ts';

/** WebRTC, in the shapes of its standard. Its packets go straight to the peer, not through `phone_host`. */
export interface PeerConnections {
  create(config: RTCConfiguration): RTCPeerConnection;
}

export const peerConnections = makeService<PeerConnections>(() => ({
  create: (config) => new RTCPeerConnection(config),
}));

/** Each stream that the peer sends is told once, however many tracks it has. */
export function watchRemoteStreams(peer: RTCPeerConnection, onStream: (stream: MediaStream) => void): void {
  const told = new Set<MediaStream>();
  peer.addEventListener('track', ({ streams }) => {
    for (const stream of streams) {
      if (told.has(stream)) continue;
      told.add(stream);
      onStream(stream);
    }
  });
}
