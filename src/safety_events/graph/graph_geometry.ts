/** Where the lines and the markers of a safety event's graph stand. Positions are in points, and grow downwards. */

import { distances } from '#design_system/tokens/spacing_constants.ts';
import { fontSizes } from '#design_system/tokens/type_constants.ts';

export interface GraphPoint {
  /** The point's place in the series. */
  readonly x: number;
  readonly y: number;
  /** The text after the value. Where the value is negative, only this text is shown. */
  readonly label: string;
}

export const graphSeriesNames = ['acceleration', 'speed', 'brakeOn'] as const;
export type GraphSeriesName = (typeof graphSeriesNames)[number];
export type GraphSeries = { readonly [Name in GraphSeriesName]: readonly GraphPoint[] | null };

export const labelBox = { width: 85, height: fontSizes.small + distances.xxs, frame: distances.xxs } as const;

/** The level of a brake that is on; that of one that is off lies far outside the graph. */
const BRAKE_LEVEL = -20;
const NO_LOWEST = 100;
const RANGE_PADDING = 1;
const SIDE_INSET = distances.small + RANGE_PADDING;
const LABELS_TURN_AT = 0.65;

export interface GraphScales {
  readonly xOf: (index: number) => number;
  readonly yOf: (value: number) => number;
  /** The index of the nearest point. */
  readonly indexAt: (x: number) => number;
}

export function makeGraphScales(series: GraphSeries, lastIndex: number, width: number, height: number): GraphScales {
  const values = [series.speed, series.acceleration].flatMap((points) => points?.map(({ y }) => y) ?? []);
  const lowest = Math.min(...values, series.brakeOn ? BRAKE_LEVEL : NO_LOWEST) - 1;
  const highest = Math.max(...values, 0) + 10;
  const [top, bottom] = [distances.xxs + RANGE_PADDING, height - RANGE_PADDING];
  const step = (width - 2 * SIDE_INSET) / Math.max(1, lastIndex);
  return {
    xOf: (index) => SIDE_INSET + index * step,
    yOf: (value) => bottom - ((value - lowest) / (highest - lowest)) * (bottom - top),
    indexAt: (x) => Math.min(lastIndex, Math.max(0, Math.round((x - SIDE_INSET) / step))),
  };
}

export interface GraphMarker {
  readonly name: GraphSeriesName;
  readonly text: string;
  readonly y: number;
}

/** The least distance between the middles of two labels. */
const LABEL_CLEARANCE = labelBox.height + labelBox.frame;

/**
 * The middles of the markers' labels. A label stands beside its marker, unless it would be cut off at the top, or is
 * moved by one that would.
 */
export function placeLabels(markers: readonly GraphMarker[]): ReadonlyMap<GraphSeriesName, number> {
  let highestY = LABEL_CLEARANCE - labelBox.height / 2;
  return new Map(
    markers
      .toSorted((a, b) => a.y - b.y)
      .map(({ name, y }) => {
        const labelY = Math.max(y, highestY);
        highestY = labelY + LABEL_CLEARANCE;
        return [name, labelY];
      }),
  );
}

const neighbours = {
  acceleration: ['speed', 'brakeOn'],
  speed: ['acceleration', 'brakeOn'],
  brakeOn: ['speed', 'acceleration'],
} as const;

/** The markers, the lowest first. One that would cover a lower one stands right above that. */
export function placeMarkers(series: GraphSeries, index: number, yOf: GraphScales['yOf']): readonly GraphMarker[] {
  const readings = graphSeriesNames.flatMap((name) => readAt(series[name], index).map((read) => ({ name, ...read })));
  const placed: Partial<Record<GraphSeriesName, number>> = {};
  return readings
    .sort((a, b) => a.value - b.value)
    .map(({ name, text, value }) => {
      const own = yOf(value);
      const [first, second] = neighbours[name].map((other) => placed[other]);
      const below = findMarkerBelow(own, first, second);
      const y = below === undefined || below - own > LABEL_CLEARANCE ? own : below - LABEL_CLEARANCE;
      placed[name] = y;
      return { name, text, y };
    });
}

function readAt(points: readonly GraphPoint[] | null, index: number): readonly { value: number; text: string }[] {
  const [before, after, nearest] = [Math.floor, Math.ceil, Math.round].map((whole) => points?.[whole(index)]);
  if (!before || !after || !nearest) return [];
  const value = before.y + (after.y - before.y) * (index - Math.floor(index));
  if (Number.isNaN(value)) return [];
  return [{ value, text: value < 0 ? nearest.label : `${Math.round(value)}${before.label}` }];
}

function findMarkerBelow(own: number, first: number | undefined, second: number | undefined): number | undefined {
  if (second === undefined) return first !== undefined && first >= own ? first : undefined;
  return second >= own ? Math.min(first ?? second, second) : first;
}

/** From the moving line to the labels' left edge: towards the end they change over to its left side. */
export function labelOffsetAt(index: number, pointCount: number): number {
  const turned = Math.min(Math.max(index - Math.floor(LABELS_TURN_AT * pointCount), 0), 1);
  return labelBox.frame - turned * (labelBox.width + 3 * labelBox.frame);
}
