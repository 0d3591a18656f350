/** A dashcam as a real WebRTC peer, on this machine alone. */
import type { RTCDataChannel } from 'werift';
import { useOPUS as makeOpus, useVP8 as makeVp8, RTCPeerConnection } from 'werift';
import { messageOf } from '#core/texts/error_messages.ts';
import { Refusal } from '../../cloud/records.ts';
import { hasInternet } from '../../faults.ts';
import type { Phone } from '../../phones.ts';
import { worldNowMs } from '../../world_clock.ts';
import { obeyControl, sendMetadata } from './livestream_channels.ts';
import type { LoggedLivestream } from './livestream_log.ts';
import { livestreamLog } from './livestream_log.ts';
import type { LoopedTrack } from './media_loops.ts';
import { loopedTracks, makeMediaLoop } from './media_loops.ts';

const TICK_MS = 1000;
/** The library still reads "connected" long after a page has gone, so a phone that sends nothing counts as gone. */
const MOST_SILENT_TICKS = 30;

interface Call {
  readonly vehicleId: number;
  readonly offerSdp: string;
  /** By their numbers, in the order of the offer's media. */
  readonly tracks: readonly number[];
  readonly phone: Phone | undefined;
}

/** While their livestreams run: an offer that comes again gets the same answer. */
const answersByOffer = new Map<string, Promise<string>>();

export function answerOffer(call: Call): Promise<string> {
  const key = JSON.stringify([call.vehicleId, call.tracks, call.offerSdp]);
  const answer = answersByOffer.get(key) ?? beginLivestream(call, () => answersByOffer.delete(key));
  answersByOffer.set(key, answer);
  return answer;
}

async function beginLivestream({ vehicleId, offerSdp, tracks, phone }: Call, onEnd: () => void): Promise<string> {
  const peer = makePeer();
  const names = tracks.flatMap((number) =>
    (Object.keys(loopedTracks) as LoopedTrack[]).filter((name) => loopedTracks[name].number === number),
  );
  const media = names.map((name) => ({ name, loop: makeMediaLoop(name) }));
  const logged: LoggedLivestream = { vehicleId, tracks: names, startMs: worldNowMs() };
  livestreamLog.push(logged);
  let metadata: RTCDataChannel | undefined;
  let silentTicks = 0;

  const ticker = setInterval(() => {
    silentTicks += 1;
    // These packets don't pass the phone's host, which would hold them back.
    if (phone && !hasInternet(phone)) end('no network');
    else if (silentTicks > MOST_SILENT_TICKS) end('silence');
    else if (metadata?.readyState === 'open') sendMetadata(metadata, vehicleId);
  }, TICK_MS);

  function end(reason: NonNullable<LoggedLivestream['end']>['reason']): void {
    if (logged.end) return;
    logged.end = { atMs: worldNowMs(), reason };
    clearInterval(ticker);
    for (const { loop } of media) loop.pause();
    onEnd();
    void peer.close();
  }

  peer.onDataChannel.subscribe((channel) => {
    if (channel.label === 'METADATA') metadata = channel;
    if (channel.label !== 'CONTROL') return;
    logged.sendControlBytes = (bytes) => channel.send(bytes);
    obeyControl(channel, new Map(media.map(({ name, loop }) => [loopedTracks[name].number, loop])), () =>
      end('goodbye'),
    );
  });
  peer.connectionStateChange.subscribe((state) => {
    if (state !== 'connected' || logged.end) return;
    peer.iceTransports[0]?.connection.onData.subscribe(() => {
      silentTicks = 0;
    });
    for (const { loop } of media) loop.play();
  });

  try {
    // The candidates are ".local" names, which would be looked up on the network. The browser's own checks find this peer.
    await peer.setRemoteDescription({ type: 'offer', sdp: offerSdp.replace(/^a=candidate:.*\r?\n/gm, '') });
    const free = [...peer.getTransceivers()];
    const labels = new Map<number, string>();
    for (const { name, loop } of media) {
      const at = free.findIndex(({ kind }) => kind === loop.track.kind);
      const [transceiver] = at < 0 ? [] : free.splice(at, 1);
      if (!transceiver) throw new Error(`it has no place for ${name}`);
      await transceiver.sender.replaceTrack(loop.track);
      transceiver.setDirection('sendonly');
      transceiver.sender.streamId = name;
      labels.set(transceiver.sender.ssrc, name);
    }
    await peer.setLocalDescription(await peer.createAnswer());
    return withLabels(peer.localDescription?.sdp ?? '', labels);
  } catch (error) {
    end('no connection');
    throw new Refusal(`The dashcam can't answer this offer: ${messageOf(error)}`);
  }
}

function makePeer(): RTCPeerConnection {
  return new RTCPeerConnection({
    // Otherwise the library asks a public STUN server, even without one in the list.
    iceLite: true,
    iceServers: [],
    iceUseIpv4: false,
    iceUseIpv6: false,
    iceAdditionalHostAddresses: ['127.0.0.1'],
    iceInterfaceAddresses: { udp4: '127.0.0.1' },
    bundlePolicy: 'max-bundle',
    codecs: { video: [makeVp8()], audio: [makeOpus()] },
  });
}

/** By these lines the phone tells which statistics are whose. */
function withLabels(sdp: string, labels: ReadonlyMap<number, string>): string {
  return sdp.replace(/^a=ssrc:(\d+) cname:.*\r\n/gm, (line, ssrc: string) =>
    labels.has(Number(ssrc)) ? `${line}a=ssrc:${ssrc} label:${labels.get(Number(ssrc))}\r\n` : line,
  );
}
