/** Runs in Chromium, for `build_dashcam_loops.ts`. */
import { makeEngineHum, SAMPLES_IN_SECOND } from './engine_hum.ts';
import { drawCab, drawCaption, drawRoad, SCENE_HEIGHT, SCENE_SECONDS, SCENE_WIDTH } from './scenes.ts';

/** The bytes of each encoded frame, by the name of the loop. */
export type RecordLoops = () => Promise<Record<string, number[][]>>;

const FRAMES_IN_SECOND = 10;

/**
 * The encoder calls `output` later, as chunks get ready, so `frames` is complete only after the
 * encoder has been flushed. Each call makes a list of its own.
 */
function makeCollector() {
  const frames: number[][] = [];
  const output = (chunk: EncodedVideoChunk | EncodedAudioChunk) => {
    const bytes = new Uint8Array(chunk.byteLength);
    chunk.copyTo(bytes);
    frames.push([...bytes]);
  };
  return { frames, callbacks: { output, error: console.error } };
}

async function recordCamera(name: string, draw: typeof drawRoad): Promise<number[][]> {
  const { frames, callbacks } = makeCollector();
  const encoder = new VideoEncoder(callbacks);
  encoder.configure({
    codec: 'vp8',
    width: SCENE_WIDTH,
    height: SCENE_HEIGHT,
    bitrate: 160_000,
    framerate: FRAMES_IN_SECOND,
  });
  const canvas = new OffscreenCanvas(SCENE_WIDTH, SCENE_HEIGHT);
  const pen = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  for (let at = 0; at < SCENE_SECONDS * FRAMES_IN_SECOND; at += 1) {
    const seconds = at / FRAMES_IN_SECOND;
    // The scene paints over the whole picture, so the caption has to come after it.
    draw(pen, seconds);
    drawCaption(pen, `${name} ${seconds.toFixed(1)}`);
    // Timestamps count microseconds: frame 15 is at 1.5 s, thus 1,500,000.
    const frame = new VideoFrame(canvas, { timestamp: seconds * 1e6 });
    // One key frame a second, at frames 0, 10, 20 and 30 of the 40. The first must be one, since
    // decoding can't begin without it.
    encoder.encode(frame, { keyFrame: at % FRAMES_IN_SECOND === 0 });
    // The encoder holds its own reference by now, and an open frame would keep its memory.
    frame.close();
  }
  await encoder.flush();
  return frames;
}

async function recordMicrophone(): Promise<number[][]> {
  const { frames, callbacks } = makeCollector();
  const encoder = new AudioEncoder(callbacks);
  const shape = { sampleRate: SAMPLES_IN_SECOND, numberOfChannels: 1 };
  encoder.configure({ codec: 'opus', bitrate: 16_000, ...shape });
  const data = makeEngineHum(SCENE_SECONDS);
  // The whole sound goes in as one piece of 192,000 samples, and the encoder cuts it into packets.
  encoder.encode(new AudioData({ format: 'f32', numberOfFrames: data.length, timestamp: 0, data, ...shape }));
  await encoder.flush();
  return frames;
}

const recordLoops: RecordLoops = async () => ({
  road: await recordCamera('ROAD', drawRoad),
  cab: await recordCamera('CAB', drawCab),
  sound: await recordMicrophone(),
});
Object.assign(globalThis, { recordLoops });
