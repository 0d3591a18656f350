/** A camera's picture at an instant, as a pile of small pictures that recur: a video paints each of them only once. */

import { timeRangeDuration } from '#core/time/time_ranges.ts';
import { fontOf } from '../../tiles/fonts.ts';
import type { Happening } from '../schedule.ts';
import { happeningAt } from '../schedule.ts';
import type { StandInCamera } from '../stand_in_cameras.ts';
import { actors, STRIDE_PHASES } from './actors.ts';
import type { StripReading } from './picture_format.ts';
import {
  FRAME_MS,
  PICTURE_HEIGHT,
  PICTURE_WIDTH,
  STRIP_BLOCK,
  STRIP_TINT,
  spellStrip,
  stripBlocks,
} from './picture_format.ts';
import type { Pen } from './scenes.ts';
import { fillBox, paintScene } from './scenes.ts';

/**
 * The painter works from the layer's own top left corner. Whoever stacks the layers moves the pen
 * to x and y first.
 */
export interface Layer {
  /** Layers of one key look the same. */
  readonly key: string;
  /** Position and size are even numbers, since the video has one color for four points. */
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly paint: (pen: Pen) => void;
}

const BANNER_HEIGHT = 32;
const DIGIT_WIDTH = 16;
const COLON_WIDTH = 8;
const CLOCK_LEFT = 200;
/**
 * Where feet and wheels touch the floor: below the horizon at 118, and above the strip, which
 * begins at 172.
 */
const ACTORS_FOOT = 160;
const wholePicture = { x: 0, y: 0, width: PICTURE_WIDTH, height: PICTURE_HEIGHT };

/** The lowest first. Without footage there is only the clock. */
export function layersOf(camera: StandInCamera, atMs: number, hasFootage = true): Layer[] {
  // Without a happening there is no actor layer, and the strip says that no person is shown. Clock
  // and strip are still painted.
  const happening = hasFootage ? happeningAt(camera.id, atMs) : undefined;
  return [
    hasFootage ? sceneLayer(camera) : noSignalLayer,
    ...(happening ? [actorLayer(happening, actorAt(camera, happening), atMs)] : []),
    ...clockLayers(new Date(atMs)),
    ...stripLayers({ streamId: camera.id, timeMs: atMs, showsPerson: happening?.actor === 'person' }),
  ];
}

function sceneLayer(camera: StandInCamera): Layer {
  return {
    key: `scene ${camera.id}`,
    ...wholePicture,
    paint(pen) {
      paintScene(pen, camera);
      fillBox(pen, '#000000b0', 0, 0, PICTURE_WIDTH, BANNER_HEIGHT);
      write(pen, camera.name, 13, 8, 14);
    },
  };
}

const noSignalLayer: Layer = {
  key: 'no signal',
  ...wholePicture,
  paint(pen) {
    fillBox(pen, '#000000', 0, 0, PICTURE_WIDTH, PICTURE_HEIGHT);
    write(pen, 'No signal', 13, 8, 14);
  },
};

/** No truck drives through a building. */
function actorAt({ scene }: StandInCamera, { actor }: Happening): keyof typeof actors {
  // A person may walk in each scene. Any vehicle becomes a trolley in a hall and a forklift in an
  // aisle; at a dock or in a yard it stays what the schedule says.
  if (actor === 'person') return actor;
  if (scene === 'hall') return 'trolley';
  return scene === 'aisle' ? 'forklift' : actor;
}

function actorLayer(happening: Happening, actor: keyof typeof actors, atMs: number): Layer {
  const { startMs, goesLeft, upperColor, lowerColor } = happening;
  const { width, height, paint } = actors[actor];
  // The share of the crossing that is over, 0 at the left edge, or at the right for one that goes
  // left. A person 32 wide has 288 points to cross: at 0.25 x is 72 going right and 216 going
  // left. Halving, rounding and doubling keeps x even.
  const done = (atMs - startMs) / timeRangeDuration(happening);
  const isPerson = actor === 'person';
  // The phase follows the clock, not the place: a frame lasts 200 ms, so the stride repeats after
  // 800 ms, and the instant 1000 gives frame 5 and phase 1.
  const phase = isPerson ? Math.floor(atMs / FRAME_MS) % STRIDE_PHASES : 0;
  // The key must name whatever changes the look, or a wrong picture would be used again. Colors
  // and phase are left out for vehicles, whose painters ignore them; position is left out since it
  // doesn't alter the picture.
  return {
    key: [actor, goesLeft, ...(isPerson ? [upperColor, lowerColor, phase] : [])].join(' '),
    x: 2 * Math.round(((goesLeft ? 1 - done : done) * (PICTURE_WIDTH - width)) / 2),
    y: ACTORS_FOOT - height,
    width,
    height,
    paint(pen) {
      // Turns x into width - x on top of the shift already set, so the mirrored actor stays within
      // its own box.
      if (goesLeft) pen.transform(-1, 0, 0, 1, width, 0);
      paint(pen, happening, phase);
    },
  };
}

/** In this machine's time zone, which is that of the phone in its browser. */
function clockLayers(time: Date): Layer[] {
  const date = time.toDateString();
  const layers: Layer[] = [
    { key: date, x: 8, y: 16, width: 112, height: 16, paint: (pen) => write(pen, date, 12, 0, 12) },
  ];
  let x = CLOCK_LEFT;
  // Each sign is a layer of its own, so ten digits and a colon are enough for any time. Six digits
  // of 16 and two colons of 8 take 112 points, from 200 to 312.
  for (const sign of time.toTimeString().slice(0, 'hh:mm:ss'.length)) {
    const width = sign === ':' ? COLON_WIDTH : DIGIT_WIDTH;
    layers.push({ key: sign, x, y: 0, width, height: BANNER_HEIGHT, paint: (pen) => write(pen, sign, 27, 0, 26) });
    x += width;
  }
  return layers;
}

function stripLayers(reading: StripReading): Layer[] {
  // Bits and blocks are matched by index, so the filter has to come before anything that would
  // renumber the blocks. A bit that isn't set gets no layer and leaves the floor as it is.
  const isSet = spellStrip(reading);
  const paint = (pen: Pen) => fillBox(pen, STRIP_TINT, 0, 0, STRIP_BLOCK.width, STRIP_BLOCK.height);
  const { width, height } = STRIP_BLOCK;
  return stripBlocks()
    .filter((_, bit) => isSet[bit])
    .map(({ x, y }) => ({ key: 'block', x, y, width, height, paint }));
}

function write(pen: Pen, text: string, size: number, x: number, baseline: number): void {
  pen.font = fontOf(size);
  pen.fillStyle = '#ffffff';
  pen.fillText(text, x, baseline);
}
