/** What a truck's two cameras see, on a picture of 480 by 270. Both scenes repeat after `SCENE_SECONDS`. */

export const SCENE_WIDTH = 480;
export const SCENE_HEIGHT = 270;
export const SCENE_SECONDS = 4;

export type Pen = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;
type Point = readonly [x: number, y: number];

const HORIZON = 120;
const MIDDLE = SCENE_WIDTH / 2;
/**
 * At this distance the ground lies at y = 420, far below the picture's edge, so cutting a strip
 * off here can't be seen.
 */
const NEAREST = 0.5;

/** `seconds` at cruising speed; the car in front is so far ahead. */
export function drawRoad(pen: Pen, seconds: number, carAhead = 4.2 + 0.7 * swing(seconds)): void {
  const sky = pen.createLinearGradient(0, 0, 0, HORIZON);
  sky.addColorStop(0, '#3d86d8');
  sky.addColorStop(1, '#bfe0f7');
  box(pen, sky, 0, 0, SCENE_WIDTH, HORIZON);
  shape(pen, '#7d9c8b', [0, HORIZON], [70, 92], [150, 112], [300, 104], [400, 86], [SCENE_WIDTH, HORIZON]);
  box(pen, '#6f9a4a', 0, HORIZON, SCENE_WIDTH, SCENE_HEIGHT);
  // The road starts at a distance of 1, which `project` puts exactly on the lower edge of the
  // picture.
  strip(pen, '#4b4f55', -5.6, 2.4, 1, 80);
  for (const side of [-5.3, 2]) strip(pen, side < 0 ? '#e8c64a' : '#f2f2f2', side, side + 0.1, 1, 80);
  // Far things first; each moves on by the distance between two within a whole number of seconds.
  for (let place = 12; place >= 0; place -= 1) {
    // Dashes lie 2 apart and move on by 2 in half a second; trees lie 4 apart and move by 4 in a
    // second, so both pass at the same speed. The nearest dash goes from 3 to 2 within 0.25 s and
    // nears 1 at 0.5 s, when the next one has reached 3 and takes its place without a jump.
    const ahead = 1 + 2 * (place + 1 - ((2 * seconds) % 1));
    strip(pen, '#f2f2f2', -1.75, -1.63, ahead - 1.5, ahead - 0.9);
    for (const side of [-9, 5]) drawTree(pen, side, 1 + 4 * (place + 1 - (seconds % 1)));
  }
  // Drawn after the trees and dashes, so that it covers them; the truck's own front then covers
  // the lower edge.
  drawCar(pen, carAhead);
  shape(pen, '#1d2733', [0, SCENE_HEIGHT], [70, 246], [410, 246], [SCENE_WIDTH, SCENE_HEIGHT]);
}

export function drawCab(pen: Pen, seconds: number): void {
  box(pen, '#3a3532', 0, 0, SCENE_WIDTH, SCENE_HEIGHT);
  box(pen, '#bfe0f7', 400, 30, 80, 70);
  box(pen, '#6f9a4a', 400, 100, 80, 50);
  // The tree crosses the window once a second. What reaches past the right edge is cut off by the
  // picture.
  disc(pen, '#2f6b3a', 412 + 80 * (seconds % 1), 92, 14);
  for (const x of [60, 240]) box(pen, '#57504b', x, 60, 130, 210, 26);
  // Body, belt and head hang on this `x` and sway together by 4 pixels either way, while the wheel
  // stays at 305.
  const x = 305 + 4 * swing(seconds);
  box(pen, '#d2691e', x - 62, 150, 124, 140, 36);
  shape(pen, '#22262b', [x + 34, 150], [x + 50, 156], [x - 40, 270], [x - 58, 270]);
  disc(pen, '#e2b08c', x, 116, 34);
  box(pen, '#27466e', x - 36, 78, 72, 24, 12);
  // The eyes move at double pace, one round in 2 s, which still fits the 4 s of the loop.
  for (const side of [-12, 12]) disc(pen, '#22262b', x + side + 3 * swing(2 * seconds), 114, 3);
  box(pen, '#9c5a48', x - 9, 132, 18, 3, 2);
  pen.strokeStyle = '#16181b';
  pen.lineWidth = 14;
  pen.beginPath();
  pen.ellipse(305, 272, 92, 52, 0, 0, 2 * Math.PI);
  pen.stroke();
  // The hands sit on the wheel's rim and move against each other: at 1 s the left one is at y =
  // 233 and the right one at 243, as if the wheel turned a little.
  for (const side of [-1, 1]) disc(pen, '#e2b08c', 305 + side * 70, 238 + side * 5 * swing(seconds), 13);
}

/** What a camera on the truck's side sees go by; at a negative speed it looks out of the other side. */
export function drawRoadside(pen: Pen, seconds: number, speed: number): void {
  box(pen, '#bfe0f7', 0, 0, SCENE_WIDTH, HORIZON);
  box(pen, speed < 0 ? '#b9a355' : '#6f9a4a', 0, HORIZON, SCENE_WIDTH, SCENE_HEIGHT);
  box(pen, '#4b4f55', 0, 190, SCENE_WIDTH, 80);
  for (let place = -1; place < 4; place += 1) {
    // The remainder keeps the sign of the speed, so the row slides right at 1 and left at -1.
    // After 0.25 s the tree of place 1 stands at 200 or at 120.
    const x = 160 * (place + ((speed * seconds) % 1));
    box(pen, '#5b4230', x - 5, 110, 10, 50);
    disc(pen, '#2f6b3a', x, 90, 32);
    box(pen, '#f2f2f2', x, 215, 70, 5);
  }
}

export function drawCargo(pen: Pen, seconds: number): void {
  box(pen, '#6b7078', 0, 0, SCENE_WIDTH, SCENE_HEIGHT);
  shape(pen, '#4a3b2c', [0, SCENE_HEIGHT], [110, 170], [370, 170], [SCENE_WIDTH, SCENE_HEIGHT]);
  for (const [x, y] of [
    [120, 130],
    [250, 130],
    [185, 50],
  ] as const) {
    box(pen, '#c59a5b', x + 3 * Math.sin(2 * Math.PI * seconds), y, 110, 78, 4);
  }
}

/** The frame that the dashcam's detection draws around the car in front. */
export function markCar(pen: Pen, ahead: number, color: string): void {
  const [x, y] = project(0, ahead);
  // The same scale as in `drawCar`, so the frame fits at any distance: 2.2 wide around a car of
  // 1.8. Change both together.
  const size = 110 / ahead;
  frame(pen, color, x - 1.1 * size, y - 1.5 * size, 2.2 * size, 1.7 * size);
}

export function markFace(pen: Pen, seconds: number, color: string): void {
  // The middle, 261 + 44 = 305, sways just as the head in `drawCab` does; the two must stay in
  // step.
  frame(pen, color, 261 + 4 * swing(seconds), 70, 88, 88);
}

function frame(pen: Pen, color: string, x: number, y: number, width: number, height: number): void {
  pen.strokeStyle = color;
  pen.lineWidth = 3;
  pen.strokeRect(x, y, width, height);
}

export function drawCaption(pen: Pen, text: string): void {
  // The font has to be set before the text is measured, and the text's colour after `box`, which
  // sets its own.
  pen.font = 'bold 16px sans-serif';
  box(pen, '#000000a0', 8, 8, pen.measureText(text).width + 16, 26, 4);
  pen.fillStyle = '#ffffff';
  pen.fillText(text, 16, 27);
}

function swing(seconds: number): number {
  // Starts at 0, reaches 1 after 1 s and -1 after 3 s, and is back at 0 after 4 s, so a loop has
  // no seam.
  return Math.sin((2 * Math.PI * seconds) / SCENE_SECONDS);
}

/** Where a point of the ground lies in the picture, by how far it is to the right and ahead. */
function project(right: number, ahead: number): Point {
  // `ahead` must be above zero. At 1 a unit is 110 pixels wide and the ground is at y = 270; at 2
  // they are 55 and 195. Far points close in on the middle of the horizon.
  return [MIDDLE + (right * 110) / ahead, HORIZON + 150 / ahead];
}

function strip(pen: Pen, color: string, left: number, right: number, near: number, far: number): void {
  // What lies behind the lens would be drawn into the sky.
  const [from, to] = [Math.max(near, NEAREST), Math.max(far, NEAREST)];
  shape(pen, color, project(left, from), project(right, from), project(right, to), project(left, to));
}

function drawTree(pen: Pen, right: number, ahead: number): void {
  const [x, y] = project(right, ahead);
  // A unit at this distance, in pixels, by the same 110 as in `project`.
  const size = 110 / ahead;
  box(pen, '#5b4230', x - size / 8, y - size, size / 4, size);
  disc(pen, '#2f6b3a', x, y - 1.6 * size, 0.8 * size);
}

function drawCar(pen: Pen, ahead: number): void {
  const [x, y] = project(0, ahead);
  const size = 110 / ahead;
  box(pen, '#b3261e', x - 0.9 * size, y - 1.3 * size, 1.8 * size, 1.2 * size, size / 5);
  box(pen, '#25303b', x - 0.7 * size, y - 1.2 * size, 1.4 * size, 0.45 * size, size / 10);
  for (const side of [-0.85, 0.55]) {
    box(pen, '#ffb199', x + side * size, y - 0.6 * size, 0.3 * size, 0.15 * size);
    box(pen, '#16181b', x + side * size, y - 0.15 * size, 0.3 * size, 0.2 * size);
  }
}

function box(
  pen: Pen,
  fill: string | CanvasGradient,
  x: number,
  y: number,
  width: number,
  height: number,
  radius = 0,
): void {
  pen.fillStyle = fill;
  // Without a new path, each fill would paint all earlier shapes again in the new colour.
  pen.beginPath();
  pen.roundRect(x, y, width, height, radius);
  pen.fill();
}

function disc(pen: Pen, color: string, x: number, y: number, radius: number): void {
  // A square whose corners are rounded by half its side is a circle.
  box(pen, color, x - radius, y - radius, 2 * radius, 2 * radius, radius);
}

function shape(pen: Pen, color: string, ...corners: readonly Point[]): void {
  pen.fillStyle = color;
  pen.beginPath();
  // On an empty path the first `lineTo` only sets the starting point, and `fill` closes the
  // outline.
  for (const [x, y] of corners) pen.lineTo(x, y);
  pen.fill();
}
