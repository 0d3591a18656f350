/** A few seconds of each camera and of the microphone, played for ever. `tools/generate/build_dashcam_loops.ts` has made them. */
import { readFileSync } from 'node:fs';
import { MediaStreamTrack, RtpHeader, RtpPacket } from 'werift';

export const loopedTracks = {
  FORWARD_CAMERA: { number: 1, kind: 'video', file: 'road.frames' },
  DRIVER_CAMERA: { number: 2, kind: 'video', file: 'cab.frames' },
  MICROPHONE: { number: 5, kind: 'audio', file: 'sound.frames' },
} as const;
export type LoopedTrack = keyof typeof loopedTracks;

/** VP8 and Opus. */
const timings = { video: { frameMs: 100, ticksInMs: 90 }, audio: { frameMs: 20, ticksInMs: 48 } } as const;
const MOST_PAYLOAD_BYTES = 1100;
/** The one byte before each piece of a VP8 frame (RFC 7741, 4.2). */
const FIRST_PIECE = 0x10;
const LATER_PIECE = 0;

export interface MediaLoop {
  readonly track: MediaStreamTrack;
  /** Begins at a key frame, also after a pause. */
  play(): void;
  pause(): void;
}

export function makeMediaLoop(name: LoopedTrack): MediaLoop {
  const { kind, file } = loopedTracks[name];
  const { frameMs, ticksInMs } = timings[kind];
  const frames = readFrames(file);
  const track = new MediaStreamTrack({ kind });
  // Both counts run on across loops and pauses, or the receiver takes new packets for old ones.
  const startMs = performance.now();
  let sequenceNumber = 0;
  let timer: NodeJS.Timeout | undefined;

  function send(frame: Buffer, atMs: number): void {
    const timestamp = Math.round((atMs - startMs) * ticksInMs) >>> 0;
    const payloads = kind === 'video' ? cutUp(frame) : [frame];
    for (const [at, payload] of payloads.entries()) {
      sequenceNumber = (sequenceNumber + 1) % 2 ** 16;
      const marker = kind === 'video' && at === payloads.length - 1;
      track.writeRtp(new RtpPacket(new RtpHeader({ sequenceNumber, timestamp, marker }), payload));
    }
  }

  return {
    track,
    play() {
      if (timer) return;
      const firstMs = performance.now();
      let sent = 0;
      // By the clock and not by the timer's turns, which come late on a busy machine.
      const sendDue = () => {
        for (; firstMs + sent * frameMs <= performance.now(); sent += 1) {
          send(frames[sent % frames.length] as Buffer, firstMs + sent * frameMs);
        }
      };
      timer = setInterval(sendDue, frameMs);
      sendDue();
    },
    pause() {
      clearInterval(timer);
      timer = undefined;
    },
  };
}

/** Each stands behind its length, in four bytes. */
function readFrames(file: string): readonly Buffer[] {
  const bytes = readFileSync(`${import.meta.dirname}/loops/${file}`);
  const frames: Buffer[] = [];
  for (let at = 0; at < bytes.length; at += 4 + bytes.readUInt32BE(at)) {
    frames.push(bytes.subarray(at + 4, at + 4 + bytes.readUInt32BE(at)));
  }
  return frames;
}

function cutUp(frame: Buffer): readonly Buffer[] {
  return Array.from({ length: Math.ceil(frame.length / MOST_PAYLOAD_BYTES) }, (_, at) =>
    Buffer.concat([
      Buffer.of(at === 0 ? FIRST_PIECE : LATER_PIECE),
      frame.subarray(at * MOST_PAYLOAD_BYTES, (at + 1) * MOST_PAYLOAD_BYTES),
    ]),
  );
}
