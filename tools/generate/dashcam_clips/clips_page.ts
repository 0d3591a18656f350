/** Runs in Chromium, for `build_dashcam_clips.ts`. */
import { AudioBufferSource, BufferTarget, CanvasSource, Mp4OutputFormat, Output } from 'mediabunny';
import { CLIP_SECONDS, clipMotionAt } from '#local/cloud/footage/clip_motion.ts';
import { makeEngineHum, SAMPLES_IN_SECOND } from './engine_hum.ts';
import type { Pen } from './scenes.ts';
import { drawCab, drawCargo, drawRoad, drawRoadside, markCar, markFace, SCENE_HEIGHT, SCENE_WIDTH } from './scenes.ts';

/** The bytes of each file, by its name. */
export type RecordClips = () => Promise<Record<string, number[]>>;

/**
 * A scene is a function of the time alone: it paints the whole picture for that second and keeps
 * nothing between frames.
 */
type Scene = (pen: Pen, seconds: number) => void;

/**
 * Each clip gives a silent film, and the two optional fields add files beside it: `road` becomes
 * road.mp4, road_sound.mp4 and road.jpg.
 */
interface Clip {
  readonly draw: Scene;
  /** It is recorded a second time, with sound. */
  readonly hasSound?: boolean;
  readonly still?: 'upright' | 'upsideDown';
}

const FRAMES_IN_SECOND = 10;
const STILL_SECOND = 5;
const [GREEN, RED] = ['#2ac78a', '#ff3040'];

/** How far the truck has come, in seconds at its first speed. */
function travelAt(seconds: number): number {
  let travel = 0;
  // Adds up the way in steps of 0.01 s, from zero again for each frame, so that frames can be
  // drawn in any order. At an unchanged speed, 5 s give about 5. The first speed is the divisor
  // and must not be zero.
  for (let at = 0; at < seconds; at += 0.01) travel += (0.01 * clipMotionAt(at).speedMph) / clipMotionAt(0).speedMph;
  return travel;
}

/** The car in front comes close, which is why the truck brakes. */
const carAheadAt = (seconds: number) => 5 - 3.2 * Math.exp(-((seconds - 5.8) ** 2) / 3);
const brakingRoad: Scene = (pen, seconds) => drawRoad(pen, travelAt(seconds), carAheadAt(seconds));
const steadyRoad: Scene = (pen, seconds) => drawRoad(pen, seconds, 4.5);
/**
 * The gap is smallest at 5.8 s, with 1.8, and below 3 from about 4.6 s to 7 s, so the frame is red
 * for that time.
 */
const alarmColorAt = (seconds: number) => (carAheadAt(seconds) < 3 ? RED : GREEN);

const both =
  (scene: Scene, over: Scene): Scene =>
  (pen, seconds) => {
    scene(pen, seconds);
    over(pen, seconds);
  };

const blurred = (scene: Scene) =>
  both(scene, (pen) => {
    // The canvas is drawn over itself through the filter. The filter must go off again, or the
    // next frame, drawn with the same pen, would be blurred from the start.
    pen.filter = 'blur(9px)';
    pen.drawImage(pen.canvas, 0, 0);
    pen.filter = 'none';
  });

const clips: Readonly<Record<string, Clip>> = {
  road: { draw: brakingRoad, hasSound: true, still: 'upright' },
  road_overlaid: {
    draw: both(brakingRoad, (pen, at) => markCar(pen, carAheadAt(at), alarmColorAt(at))),
    hasSound: true,
  },
  road_blurred: { draw: blurred(brakingRoad), still: 'upright' },
  road_steady: { draw: steadyRoad },
  road_steady_blurred: { draw: blurred(steadyRoad) },
  cab: { draw: drawCab, hasSound: true, still: 'upright' },
  cab_tracked: { draw: both(drawCab, (pen, at) => markFace(pen, at, '#ffffff')), hasSound: true },
  cab_overlaid: { draw: both(drawCab, (pen, at) => markFace(pen, at, alarmColorAt(at))), hasSound: true },
  cab_blurred: { draw: blurred(drawCab), still: 'upright' },
  camera_1: { draw: (pen, at) => drawRoadside(pen, at, -1), still: 'upright' },
  camera_2: { draw: (pen, at) => drawRoadside(pen, at, 1), still: 'upright' },
  camera_3: { draw: (pen, at) => drawRoad(pen, CLIP_SECONDS - at, 2.6), still: 'upsideDown' },
  camera_4: { draw: drawCargo, still: 'upright' },
};

/**
 * All recordings share this canvas, so they must run one after another, and a scene that left a
 * part unpainted would show the one before it there.
 */
const canvas = new OffscreenCanvas(SCENE_WIDTH, SCENE_HEIGHT);
const pen = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;

async function recordVideo(draw: Scene, hasSound: boolean): Promise<number[]> {
  const target = new BufferTarget();
  const output = new Output({ format: new Mp4OutputFormat({ fastStart: 'in-memory' }), target });
  const frames = new CanvasSource(canvas, { codec: 'avc', bitrate: 70_000, keyFrameInterval: 2 });
  const sound = hasSound ? new AudioBufferSource({ codec: 'opus', bitrate: 12_000 }) : undefined;
  // Tracks have to be added before the output starts.
  output.addVideoTrack(frames, { frameRate: FRAMES_IN_SECOND });
  if (sound) output.addAudioTrack(sound);
  await output.start();
  for (let at = 0; at < CLIP_SECONDS * FRAMES_IN_SECOND; at += 1) {
    // Taken from the frame's number, so that no rounding errors add up: frame 37 is at 3.7 s.
    const seconds = at / FRAMES_IN_SECOND;
    draw(pen, seconds);
    await frames.add(seconds, 1 / FRAMES_IN_SECOND);
  }
  const hum = new AudioBuffer({ length: CLIP_SECONDS * SAMPLES_IN_SECOND, sampleRate: SAMPLES_IN_SECOND });
  hum.copyToChannel(makeEngineHum(CLIP_SECONDS), 0);
  await sound?.add(hum);
  // The target's buffer is filled only once the output is finalized.
  await output.finalize();
  // A plain array stays an array in JSON, where a Uint8Array would become an object with numbered
  // keys.
  return [...new Uint8Array(target.buffer ?? new ArrayBuffer(0))];
}

async function recordStill({ draw, still }: Clip): Promise<number[]> {
  // Half a turn about the middle: (0, 0) lands on (480, 270). The film of the same clip stays
  // upright. Without the reset below, whatever is drawn next would be turned too.
  if (still === 'upsideDown') pen.setTransform(-1, 0, 0, -1, SCENE_WIDTH, SCENE_HEIGHT);
  draw(pen, STILL_SECOND);
  pen.resetTransform();
  const picture = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.7 });
  return [...new Uint8Array(await picture.arrayBuffer())];
}

const recordClips: RecordClips = async () => {
  const files: Record<string, number[]> = {};
  for (const [name, clip] of Object.entries(clips)) {
    files[`${name}.mp4`] = await recordVideo(clip.draw, false);
    if (clip.hasSound) files[`${name}_sound.mp4`] = await recordVideo(clip.draw, true);
    if (clip.still) files[`${name}.jpg`] = await recordStill(clip);
  }
  return files;
};
// Names in a module can't be reached from outside it, so the function is put on the global object.
Object.assign(globalThis, { recordClips });
