/** The places that the cameras look at. Things stand behind the line on which the actors move. */
import type { SKRSContext2D } from '@napi-rs/canvas';
import type { SeededRandom } from '../../seeded_random.ts';
import { seededRandom } from '../../seeded_random.ts';
import type { StandInCamera } from '../stand_in_cameras.ts';
import { PICTURE_HEIGHT, PICTURE_WIDTH, STRIP_TOP } from './picture_format.ts';

export type Pen = SKRSContext2D;

/**
 * Where the wall meets the floor. Doors, containers and shelves are measured from it.
 */
const HORIZON = 118;
/** The strip needs even ground. A still's compression smears colours over squares of 8 points, counted from the top. */
const EVEN_GROUND_TOP = 8 * Math.floor(STRIP_TOP / 8);

export function fillBox(pen: Pen, color: string, x: number, y: number, width: number, height: number): void {
  pen.fillStyle = color;
  pen.fillRect(x, y, width, height);
}

export function fillDisc(pen: Pen, color: string, x: number, y: number, radius: number): void {
  pen.fillStyle = color;
  pen.beginPath();
  pen.arc(x, y, radius, 0, 2 * Math.PI);
  pen.fill();
}

/**
 * The round ends reach half the line's width beyond both points, which counts when a figure has to
 * fit its box.
 */
export function strokeLine(pen: Pen, color: string, width: number, ...[x, y, toX, toY]: Line): void {
  pen.strokeStyle = color;
  pen.lineWidth = width;
  pen.lineCap = 'round';
  pen.beginPath();
  pen.moveTo(x, y);
  pen.lineTo(toX, toY);
  pen.stroke();
}

type Line = readonly [x: number, y: number, toX: number, toY: number];
type Tone = (saturation: number, lightness: number) => string;
type Scene = (pen: Pen, tone: Tone, random: SeededRandom) => void;

/**
 * The camera's id is the seed, so a scene comes out the same at each painting, as the key of its
 * layer promises. The choices are drawn in sequence: one more call in a scene changes all that
 * follow it there.
 */
export function paintScene(pen: Pen, { id, scene, hue }: StandInCamera): void {
  scenes[scene](pen, (saturation, lightness) => `hsl(${hue}, ${saturation}%, ${lightness}%)`, seededRandom(id));
}

const scenes: Readonly<Record<StandInCamera['scene'], Scene>> = {
  dock(pen, tone, { integer }) {
    paintRoom(pen, tone(22, 62), '#8d9096', '#e2bd3f');
    const openDoor = integer(0, 2);
    // One door of three is open: its shutter ends at 66, and the dark box behind shows below it.
    for (let door = 0; door < 3; door += 1) {
      const x = 22 + door * 100;
      const shutterEnd = door === openDoor ? 66 : HORIZON;
      fillBox(pen, '#23262b', x - 4, 46, 84, HORIZON - 46);
      // Slats of 6 points at steps of 7 leave a dark line between them. The last one is cut to
      // fit: on a closed door it starts at 113 and is 5 high, ending at 118.
      for (let y = 50; y < shutterEnd; y += 7) fillBox(pen, tone(30, 42), x, y, 76, Math.min(6, shutterEnd - y));
      fillBox(pen, '#e2bd3f', x - 12, 98, 5, 24);
    }
  },
  yard(pen, tone, { integer }) {
    paintRoom(pen, '#a9cbe8', '#5d6167', '#e8e8e8');
    for (let x = 0; x < PICTURE_WIDTH; x += 26) fillDisc(pen, '#55814f', x, 104, integer(14, 30));
    // The first container may begin outside the picture, on the left. Steps of 96 to 150 against a
    // width of 84 leave gaps of 12 to 66 points.
    for (let x = integer(-20, 20); x < PICTURE_WIDTH; x += integer(96, 150)) {
      const top = integer(58, 84);
      fillBox(pen, tone(38, integer(40, 70)), x, top, 84, HORIZON - top);
      for (let rib = x + 6; rib < x + 84; rib += 9) fillBox(pen, '#00000022', rib, top + 3, 2, HORIZON - top - 6);
    }
    // The fence comes last, since it stands in front of the containers.
    for (let x = 4; x < PICTURE_WIDTH; x += 24) fillBox(pen, '#30343a', x, 100, 2, 20);
    fillBox(pen, '#30343a', 0, 103, PICTURE_WIDTH, 1);
  },
  aisle(pen, tone, { integer, pick }) {
    paintRoom(pen, tone(12, 30), '#a3a199', '#e2bd3f');
    // Three shelves, at 56, 86 and 116. Goods stand on them and are at most 24 high, which keeps
    // them clear of the shelf above; a height of 0 leaves the place empty.
    for (let y = 56; y <= HORIZON; y += 30) {
      for (let x = 6; x < PICTURE_WIDTH; x += 20) {
        const height = integer(0, 4) * 6;
        fillBox(pen, pick(['#c79a5b', '#b9874a', '#dcd6c8', tone(45, 55)]), x, y - height, 17, height);
      }
      fillBox(pen, '#d9742b', 0, y, PICTURE_WIDTH, 3);
    }
    for (let x = 2; x < PICTURE_WIDTH; x += 80) fillBox(pen, tone(55, 45), x, 24, 4, HORIZON - 22);
  },
  hall(pen, tone, { integer }) {
    paintRoom(pen, tone(30, 78), tone(14, 48), '#ffffff44');
    const door = integer(0, 4);
    for (let bay = 0; bay < 5; bay += 1) {
      const x = 14 + bay * 62;
      const height = bay === door ? HORIZON - 50 : 36;
      fillBox(pen, tone(20, 30), x, 50, 44, height);
      fillBox(pen, bay === door ? tone(40, 45) : '#cfe6f7', x + 3, 53, 38, height - 6);
      // The bay with the door draws no number here, so nothing ever blocks the door.
      if (bay !== door && integer(0, 1) === 1) fillBox(pen, tone(25, 36), x - 4, 98, 52, 24);
    }
  },
};

function paintRoom(pen: Pen, wall: string, floor: string, marking: string): void {
  fillBox(pen, wall, 0, 0, PICTURE_WIDTH, HORIZON);
  fillBox(pen, floor, 0, HORIZON, PICTURE_WIDTH, PICTURE_HEIGHT - HORIZON);
  // The lines spread from 50 points apart at the wall to 90 at the lower edge, which gives depth.
  // The outermost run out of the picture, from 310 to 430 on the right.
  for (let lane = -3; lane <= 3; lane += 1) {
    const middle = PICTURE_WIDTH / 2;
    strokeLine(pen, marking, 1.5, middle + lane * 50, HORIZON + 4, middle + lane * 90, PICTURE_HEIGHT);
  }
  // This has to follow the lines, which run down to the lower edge: it wipes them from 168 on, the
  // last multiple of 8 above the strip's top at 172.
  fillBox(pen, floor, 0, EVEN_GROUND_TOP, PICTURE_WIDTH, PICTURE_HEIGHT - EVEN_GROUND_TOP);
}
