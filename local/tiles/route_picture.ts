/** A still picture of a way, with its markers, over the street map. */
import type { SKRSContext2D } from '@napi-rs/canvas';
import { createCanvas } from '@napi-rs/canvas';
import { fontOf } from './fonts.ts';
import type { MapBox, MapPoint } from './mercator.ts';
import { boxAround, pointAt, project, TILE_POINTS } from './mercator.ts';
import { palettes } from './palettes.ts';
import type { PictureMarker, RoutePicture } from './picture_addresses.ts';
import { MAP_CREDIT } from './picture_addresses.ts';
import { Sheet } from './sheet.ts';
import { paintTile } from './tile_painter.ts';

/**
 * The search starts here and goes outward. A single place has a box without extent and keeps this
 * zoom if the picture is larger than its margins.
 */
const CLOSEST_ZOOM = 15;
/**
 * `height` runs from the tip to the middle of the head, so a pin reaches 19 + 9 = 28 points above
 * its place, within the top margin of 32.
 */
const PIN = { radius: 9, height: 19 };
/** In points; a pin stands above its place. */
const MARGIN = { side: 16, top: 32, bottom: 16 };

/** As PNG. */
export function paintRoutePicture({ width, height, scale, markers, path }: RoutePicture): Promise<Buffer> {
  const way = path.points.map((point) => project(...point));
  const box = boxAround([...way, ...markers.map(({ at }) => project(...at))]);
  // `pointAt` turns lengths on the plane into points. A picture of 375 by 196 leaves 343 by 148
  // points for the box.
  const fits = (zoom: number) =>
    (box.right - box.left) / pointAt(zoom) <= width - 2 * MARGIN.side &&
    (box.bottom - box.top) / pointAt(zoom) <= height - MARGIN.top - MARGIN.bottom;
  let zoom = CLOSEST_ZOOM;
  // Ends at zoom 0 even if nothing fits, as in a picture narrower than its margins.
  while (zoom > 0 && !fits(zoom)) zoom--;
  // In whole points, so that the tiles meet without a seam.
  const left = Math.round((box.left + box.right) / 2 / pointAt(zoom) - width / 2);
  // The middle of the box comes (32 - 16) / 2 = 8 points below the picture's middle, which leaves
  // the room for pins at the top.
  const top = Math.round((box.top + box.bottom) / 2 / pointAt(zoom) - (height + MARGIN.top - MARGIN.bottom) / 2);

  const canvas = createCanvas(width * scale, height * scale);
  const context = canvas.getContext('2d');
  context.scale(scale, scale);
  paintBaseMap(context, zoom, { left, top, right: left + width, bottom: top + height });
  // A tile position in fractions: `place` multiplies it by `TILE_POINTS` again, so places count
  // from the picture's corner.
  const sheet = new Sheet(context, { zoom, x: left / TILE_POINTS, y: top / TILE_POINTS }, palettes.street);
  // `paintTile` sets these as well, but the restore after each tile takes them back.
  context.lineCap = 'round';
  context.lineJoin = 'round';
  sheet.strokeRoad([way], path.color, '#ffffff', path.weight);
  // After the way, so that the pins lie on top of it.
  for (const marker of markers) paintPin(context, sheet.place(project(...marker.at)), marker);
  paintCredit(context, width, height);
  return canvas.encode('png');
}

/** `frame` is in points of that zoom. */
function paintBaseMap(context: SKRSContext2D, zoom: number, frame: MapBox): void {
  const count = 2 ** zoom;
  for (let y = Math.max(0, Math.floor(frame.top / TILE_POINTS)); y < count && y * TILE_POINTS < frame.bottom; y++) {
    // Columns may lie beyond the 180th meridian, on either side; rows end at the edges of the map.
    for (let x = Math.floor(frame.left / TILE_POINTS); x * TILE_POINTS < frame.right; x++) {
      context.save();
      context.translate(x * TILE_POINTS - frame.left, y * TILE_POINTS - frame.top);
      context.beginPath();
      context.rect(0, 0, TILE_POINTS, TILE_POINTS);
      // Without the clip, whatever a tile paints past its edge would lie on its neighbours.
      context.clip();
      // Brings the column back into the world: at zoom 2, with 4 columns, -1 becomes 3 and 4
      // becomes 0.
      paintTile(context, { zoom, x: ((x % count) + count) % count, y }, 'street');
      context.restore();
    }
  }
}

function paintPin(context: SKRSContext2D, [x, y]: MapPoint, { color, label }: PictureMarker): void {
  // The angle at the head's middle between straight down and the point where a line from the tip
  // touches the circle: acos(9 / 19), about 62 degrees. The arc runs from there over the top to
  // the other side, and the straight sides meet it without a kink.
  const spread = Math.acos(PIN.radius / PIN.height);
  context.beginPath();
  context.moveTo(x, y);
  context.arc(x, y - PIN.height, PIN.radius, Math.PI / 2 + spread, Math.PI / 2 - spread);
  context.closePath();
  context.strokeStyle = '#ffffff';
  context.lineWidth = 2.5;
  // Stroked before it is filled: the fill covers the inner half of the line and leaves a white rim
  // of 1.25 points.
  context.stroke();
  context.fillStyle = color;
  context.fill();
  context.font = fontOf(12);
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillStyle = '#ffffff';
  context.fillText(label, x, y - PIN.height);
}

function paintCredit(context: SKRSContext2D, width: number, height: number): void {
  context.font = fontOf(7);
  context.textAlign = 'right';
  context.textBaseline = 'bottom';
  context.fillStyle = palettes.street.faintName;
  context.fillText(MAP_CREDIT, width - 4, height - 2);
}
