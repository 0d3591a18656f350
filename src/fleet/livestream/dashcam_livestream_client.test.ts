/** The orders of events that a real peer can't be made to keep. `e2e/fleet/livestream.e2e.ts` has the real one. */

import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { timeout } from '#core/time/waits.ts';
import { peerConnections } from '#device/network/peer_connections.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { makeLivestreamPlatform } from '#fleet/livestream/dashcam_livestream_client.ts';
import { DashcamLivestreamClientInternal } from '#fleet/livestream/dashcam_livestream_client_internal.ts';
import type { LivestreamTrack } from '#fleet/livestream/livestream_types.ts';

function makeChannel(label: string) {
  const sent: string[] = [];
  const send = (bytes: Uint8Array) => void sent.push(Buffer.from(bytes).toString('hex'));
  return { label, sent, send, close: vi.fn(), onopen: () => {} };
}

function makePeer() {
  const added: string[] = [];
  const channels: ReturnType<typeof makeChannel>[] = [];
  const peer = {
    added,
    channels,
    localDescription: { type: 'offer', sdp: 'v=0' },
    iceGatheringState: 'complete',
    iceConnectionState: 'new',
    addEventListener: () => {},
    addTransceiver: (kind: string, { direction }: RTCRtpTransceiverInit) => added.push(`${kind} ${direction}`),
    createDataChannel(label: string) {
      added.push(label);
      return channels[channels.push(makeChannel(label)) - 1];
    },
    setRemoteDescription: vi.fn(async () => {}),
    getStats: vi.fn(
      async () =>
        new Map<string, object>([
          ['a', { type: 'inbound-rtp', ssrc: 101, packetsReceived: 7, timestamp: 5 }],
          ['b', { type: 'inbound-rtp', ssrc: 303, packetsReceived: 9, timestamp: 5 }],
          ['c', { type: 'candidate-pair', nominated: true, state: 'succeeded', currentRoundTripTime: 0.04 }],
          ['d', { type: 'candidate-pair', nominated: false, state: 'succeeded', currentRoundTripTime: 9 }],
        ]),
    ),
    close: vi.fn(),
    onicegatheringstatechange: () => {},
    oniceconnectionstatechange: () => {},
    become(state: RTCIceConnectionState) {
      peer.iceConnectionState = state;
      peer.oniceconnectionstatechange();
    },
  };
  return peer;
}

const answerSdp =
  'a=ssrc:101 label:FORWARD_CAMERA\r\na=ssrc:303 cname:x\r\n a=ssrc:303 label:MICROPHONE\r\na=ssrc:303 label:constructor\r\n';
const answer = { startDashcamLivestream: JSON.stringify({ type: 'answer', sdp: answerSdp }) };

let phone: FakePhone;
beforeEach(() => {
  phone = installFakePhone();
});

function makeClient() {
  const calls: { variables: unknown; resolve(result: unknown): void; reject(error: Error): void }[] = [];
  const platform = makeLivestreamPlatform({
    oneShot: ({ variables }) => new Promise((resolve, reject) => calls.push({ variables, resolve, reject })),
  });
  const sendLivestreamStat = vi.fn(() => Promise.reject(new Error('Nobody listens')));
  const client = new DashcamLivestreamClientInternal({ ...platform, sendLivestreamStat });
  const told = { onMediaStream: vi.fn(), onDataChannel: vi.fn(), onConnectionStateChange: vi.fn(), onError: vi.fn() };
  async function start(dashcamTracks: readonly LivestreamTrack[] = ['FORWARD_CAMERA']) {
    const peer = makePeer();
    onTestFinished(peerConnections.replace({ create: () => peer as unknown as RTCPeerConnection }));
    await client.start({ deviceId: 7, dashcamTracks, ...told });
    peer.onicegatheringstatechange();
    return peer;
  }
  return { client, calls, told, start, sendLivestreamStat };
}

test('the tracks are offered in their order, and an empty answer ends the livestream', async () => {
  const { calls, told, start } = makeClient();
  const peer = await start(['MICROPHONE', 'METADATA', 'SPEAKER', 'DRIVER_CAMERA']);
  expect(peer.added).toEqual(['audio recvonly', 'METADATA', 'video recvonly', 'CONTROL']);
  expect(told.onDataChannel.mock.calls).toEqual([[peer.channels[0]]]);
  expect(calls[0]?.variables).toEqual({
    deviceId: 7,
    sdpOffer: '{"type":"offer","sdp":"v=0"}',
    dashcamTracks: [5, 10, 6, 2],
  });
  calls[0]?.resolve({ startDashcamLivestream: '' });
  await phone.clock.advance(0);
  expect(told.onError.mock.calls).toEqual([[new Error('No answer offer')]]);
  expect(peer.close).toHaveBeenCalledOnce();
});

test.each(['an answer', 'a failure', 'a closing'])(
  '%s of the former livestream leaves the next one alone',
  async (late) => {
    const { client, calls, told, start } = makeClient();
    const former = await start();
    const present = await start();
    if (late === 'an answer') calls[0]?.resolve(answer);
    if (late === 'a failure') calls[0]?.reject(new Error('Too late'));
    if (late === 'a closing') former.become('closed');
    await phone.clock.advance(0);
    expect(client.peer).toBe(present);
    for (const silent of [told.onError, told.onConnectionStateChange, former.setRemoteDescription])
      expect(silent).not.toHaveBeenCalled();
  },
);

test('each request is answered once, or refused with its reason, and the goodbye takes the next id', async () => {
  const { client, start } = makeClient();
  const outcomes: string[] = [];
  const pause = (track: LivestreamTrack) =>
    client.updateTrackPausedState(
      track,
      true,
      () => outcomes.push('ok'),
      (reason) => outcomes.push(reason),
    );
  const receive = (hex: string) =>
    client.handleControlMessage({ data: Uint8Array.from(Buffer.from(hex, 'hex')).buffer });
  const [control] = (await start()).channels;
  pause('FORWARD_CAMERA');
  control?.onopen();
  for (const track of ['CONTROL', 'FORWARD_CAMERA', 'DRIVER_CAMERA', 'MICROPHONE'] as const) pause(track);
  for (const hex of ['12ffff', '120408001001', '120408001001', '12020802']) await receive(hex);
  client.stop();
  client.stop();
  await receive('120408041001');
  pause('FORWARD_CAMERA');
  expect(outcomes).toEqual([
    'No control channel; pause/resume not supported.',
    'Cannot pause/resume control channel.',
    'ok',
    'Device failed to execute request.',
    'No active peer connection; cannot pause/resume tracks.',
  ]);
  expect(control?.sent).toEqual(['0a06080012020801', '0a06080212020802', '0a06080412020805', '0a0408062200']);
});

test('statistics of the labelled tracks go out every 5 seconds, and a run that is replaced while it reads ends', async () => {
  const { calls, start, sendLivestreamStat } = makeClient();
  const peer = await start();
  calls[0]?.resolve(answer);
  peer.become('completed');
  await phone.clock.advance(5000);
  peer.become('connected');
  await phone.clock.advance(10_000);
  const runId = expect.stringMatching(/^\w{8}-\w{4}-1\w{3}-\w{4}-\w{12}$/);
  const report = [7, 1, runId, { packetsReceived: 7, clientTimeMs: 5, currentRTTMs: 40 }];
  expect(sendLivestreamStat.mock.calls).toEqual([report, report]);

  const stats = await peer.getStats();
  peer.getStats.mockImplementationOnce(() => timeout(1000).then(() => stats));
  await phone.clock.advance(5000);
  peer.become('connected');
  await phone.clock.advance(7000);
  peer.become('disconnected');
  await phone.clock.advance(20_000);
  expect(sendLivestreamStat).toHaveBeenCalledTimes(3);
});
