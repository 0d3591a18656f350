import { Reader } from 'protobufjs/minimal.js';
import { expect, test } from 'vitest';
import { CameraEvent, JpegSettings, NVRConnectionState } from '#fleet/livestream/protocol/hub_messages.ts';
import {
  ControlMessage,
  ControlRequest,
  ControlResponse,
  MetadataMessage,
  PauseStream,
  QuotaUsage,
  UpdateTrackOptions,
} from '#fleet/livestream/protocol/livestream_messages.ts';
import { longToNumber } from '#fleet/livestream/protocol/message_type.ts';

const bytesOf = (hex: string) => Uint8Array.from(Buffer.from(hex.replaceAll(' ', ''), 'hex'));

interface AnyType {
  encode(message: never): { finish(): Uint8Array };
  decode(bytes: Uint8Array): unknown;
  verify(message: unknown): string | null;
}

test.each<[string, AnyType, object, string]>([
  [
    'a pause with the id 0',
    ControlMessage,
    { requests: [{ requestId: 0, pauseStream: { track: 1 } }] },
    '0a 06 08 00 12 02 08 01',
  ],
  ['a resume', ControlMessage, { requests: [{ requestId: 2, resumeStream: { track: 2 } }] }, '0a 06 08 04 1a 02 08 02'],
  ['a goodbye', ControlMessage, { requests: [{ requestId: 1, goodbye: {} }] }, '0a 04 08 02 22 00'],
  [
    'an id of two bytes',
    ControlMessage,
    { requests: [{ requestId: 64, pauseStream: { track: 10 } }] },
    '0a 07 08 80 01 12 02 08 0a',
  ],
  ['a response', ControlMessage, { responses: [{ requestId: 1, ok: true }] }, '12 04 08 02 10 01'],
  ['nothing', ControlMessage, {}, ''],
  ['the id -1', ControlResponse, { requestId: -1 }, '08 01'],
  ['the id -2', ControlResponse, { requestId: -2 }, '08 03'],
  ['a default that is set', PauseStream, { track: 0 }, '08 00'],
  ['one that is not', PauseStream, PauseStream.create({ track: null }), ''],
  ['a track that nobody knows', PauseStream, new PauseStream({ track: 3 }), '08 03'],
  [
    'metadata',
    MetadataMessage,
    { gps: { utcMs: 1000, speedMilliKnot: 500 }, quotaUsage: { secondsLivestreamedThisMonth: 300, currentViewers: 2 } },
    '0a 05 08 ac 02 10 02 12 06 08 f4 03 10 e8 07',
  ],
  ['an empty text', NVRConnectionState, { nvrId: 1, nvrSerial: '', unixTimeMs: 0 }, '08 01 1a 00 28 00'],
  ['signed numbers', JpegSettings, { quality: -1, heightPixels: 100 }, '08 01 10 c8 01'],
  ['an asset type that nobody knows', CameraEvent, { assetType: 7 }, '18 07'],
])('%s has its bytes, and keeps them when it is read and written again', (_, type, message, hex) => {
  const encode = (given: unknown) => Uint8Array.from(type.encode(given as never).finish());
  expect(encode(message)).toEqual(bytesOf(hex));
  expect(encode(type.decode(bytesOf(hex)))).toEqual(bytesOf(hex));
});

test.each<[AnyType, unknown, string | null]>([
  [ControlMessage, { requests: [{ requestId: 1, goodbye: {} }] }, null],
  [ControlMessage, ControlMessage.decode(bytesOf('12 04 08 02 10 01')), null],
  [ControlMessage, 'text', 'object expected'],
  [ControlMessage, { responses: {} }, 'responses: array expected'],
  [ControlMessage, { requests: [{ pauseStream: { track: 3 } }] }, 'requests.pauseStream.track: enum value expected'],
  [ControlRequest, { pauseStream: {}, goodbye: {} }, 'req: multiple values'],
  [ControlRequest, { pauseStream: { track: 4 }, goodbye: {} }, 'pauseStream.track: enum value expected'],
  [ControlRequest, { requestId: 1.5 }, 'requestId: integer|Long expected'],
  [UpdateTrackOptions, { videoInfo: { codec: 3 } }, 'videoInfo.codec: enum value expected'],
  [ControlResponse, { ok: 1 }, 'ok: boolean expected'],
  [QuotaUsage, { currentViewers: '2' }, 'currentViewers: integer expected'],
  [NVRConnectionState, { nvrSerial: 7 }, 'nvrSerial: string expected'],
  [NVRConnectionState, { slotInfo: [{ connectedState: 'yes' }] }, 'slotInfo.connectedState: boolean expected'],
  [CameraEvent, { assetType: 7 }, 'assetType: enum value expected'],
])('verification %#: %j', (type, message, error) => expect(type.verify(message)).toBe(error));

test('what is absent reads as its default, what is unknown is skipped, and what is cut off throws', () => {
  const { requests, responses } = ControlMessage.decode(bytesOf('18 01 12 00 0a 02 22 00'));
  expect(responses.map(({ requestId, ok }) => [longToNumber(requestId), ok])).toEqual([[0, false]]);
  expect(requests.map(({ req, pauseStream }) => [req, pauseStream])).toEqual([['goodbye', null]]);
  expect(ControlMessage.decode(bytesOf('')).requests).toEqual([]);
  expect(PauseStream.decode(Reader.create(bytesOf('08 01 08 02 08 05')), 4).track).toBe(2);
  expect(() => ControlMessage.decode(bytesOf('12 04 08 02'))).toThrow();
  expect(() => ControlMessage.decode(bytesOf('12 01 08 02'))).toThrow();
});
