/** Pictures as MP4: a whole file, or the head and the pieces of a stream. */
import { setImmediate as letOthersRun } from 'node:timers/promises';
import { BufferTarget, EncodedPacket, EncodedVideoPacketSource, Mp4OutputFormat, Output } from 'mediabunny';
import type { Layer } from '../picture/layers.ts';
import { FRAMES_PER_SECOND } from '../picture/picture_format.ts';
import { makeFrame, paintFrame } from './frames.ts';
import { describeH264, encodeFrame } from './h264.ts';

/**
 * Frames are asked for one by one, in order, from 0 to `frameCount - 1`.
 */
export interface Film {
  readonly frameCount: number;
  readonly layersOfFrame: (index: number) => readonly Layer[];
}

/**
 * At 18,000 frames an hour this is 150, so the count since the last key frame fits into the eight
 * bits that `encodeFrame` gives it.
 */
const FRAMES_BETWEEN_KEYS = 30 * FRAMES_PER_SECOND;
/** The whole local world runs on this thread. */
const FRAMES_AT_A_TIME = 20;

export function packFile(film: Film): Promise<Buffer> {
  return pack(film, 'in-memory', 0);
}

/** `firstFrame` is the place of the piece in its stream. */
export async function packPiece(film: Film, firstFrame: number): Promise<{ head: Buffer; piece: Buffer }> {
  const file = await pack(film, 'fragmented', firstFrame);
  // A player loads the head once and then piece after piece. Boxes of other types are left out of
  // both.
  return { head: boxesOf(file, ['ftyp', 'moov']), piece: boxesOf(file, ['moof', 'mdat']) };
}

async function pack(film: Film, fastStart: 'in-memory' | 'fragmented', firstFrame: number): Promise<Buffer> {
  const target = new BufferTarget();
  const output = new Output({ format: new Mp4OutputFormat({ fastStart }), target });
  const track = new EncodedVideoPacketSource('avc');
  output.addVideoTrack(track);
  await output.start();
  const decoderConfig = describeH264();
  // Two frames take turns: one is painted while the other still holds the picture before it, for
  // `encodeFrame` to compare. After the swap the one to paint is two pictures old, so the layers
  // have to paint over whatever has changed since.
  let [frame, former] = [makeFrame(), makeFrame()];
  for (let index = 0; index < film.frameCount; index += 1) {
    // Index 0 is always a key frame, so each file or piece can be decoded without the one before.
    const framesSinceKey = index % FRAMES_BETWEEN_KEYS;
    const isKey = framesSinceKey === 0;
    paintFrame(frame, film.layersOfFrame(index));
    const sample = encodeFrame(frame, isKey ? undefined : former, framesSinceKey);
    // Times go on from piece to piece: with 5 frames a second, index 3 of a piece that begins at
    // frame 50 is at 10.6 seconds.
    const atSeconds = (firstFrame + index) / FRAMES_PER_SECOND;
    await track.add(new EncodedPacket(sample, isKey ? 'key' : 'delta', atSeconds, 1 / FRAMES_PER_SECOND), {
      decoderConfig,
    });
    [frame, former] = [former, frame];
    if ((index + 1) % FRAMES_AT_A_TIME === 0) await letOthersRun();
  }
  await output.finalize();
  return Buffer.from(target.buffer ?? new ArrayBuffer(0));
}

/**
 * A box begins with its size in four bytes, head included, and its type in the next four; adding
 * the size leads to the next box.
 */
function boxesOf(file: Buffer, types: readonly string[]): Buffer {
  const boxes: Buffer[] = [];
  for (let at = 0; at < file.length; at += file.readUInt32BE(at)) {
    const type = file.toString('latin1', at + 4, at + 8);
    if (types.includes(type)) boxes.push(file.subarray(at, at + file.readUInt32BE(at)));
  }
  return Buffer.concat(boxes);
}
