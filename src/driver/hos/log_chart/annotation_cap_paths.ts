/**
 * The tabs above and below a marked time, as pieces of relative paths that run from left to right. A start piece leaves
 * the grid's edge, rounds the left corner and runs along the far edge; an end piece runs along it, rounds the right
 * corner and returns. With `halfWidth` the two make one tab.
 */

import { toSvgUnits } from '#driver/hos/log_chart/chart_geometry.ts';
import {
  annotationBottomCapHeightInUnits,
  annotationBottomCapWidthInUnits,
  annotationCapRadiusInUnits,
  annotationTopCapHeightInUnits,
  annotationTopCapWidthInUnits,
} from '#driver/hos/log_chart/chart_geometry_constants.ts';

interface CapOptions {
  readonly halfWidth?: boolean;
}

interface Cap {
  readonly width: number;
  readonly height: number;
  /** Away from the grid: -1 is up. */
  readonly outward: -1 | 1;
}

const topCap: Cap = { width: annotationTopCapWidthInUnits, height: annotationTopCapHeightInUnits, outward: -1 };
const bottomCap: Cap = { width: annotationBottomCapWidthInUnits, height: annotationBottomCapHeightInUnits, outward: 1 };

export const makeAnnotationTopCapStartPath = (options?: CapOptions) => startPath(topCap, options);
export const makeAnnotationBottomCapStartPath = (options?: CapOptions) => startPath(bottomCap, options);
export const makeAnnotationTopCapEndPath = (options?: CapOptions) => endPath(topCap, options);
export const makeAnnotationBottomCapEndPath = (options?: CapOptions) => endPath(bottomCap, options);
export const terminatePath = 'z';

function startPath(cap: Cap, options: CapOptions | undefined): string {
  return `${side(cap, cap.outward)} ${corner(cap, cap.outward)} ${farEdge(cap, options)}`;
}

function endPath(cap: Cap, options: CapOptions | undefined): string {
  return `${farEdge(cap, options)} ${corner(cap, -cap.outward)} ${side(cap, -cap.outward)}`;
}

function side({ height }: Cap, direction: number): string {
  return `v ${toSvgUnits(direction * (height - annotationCapRadiusInUnits))}`;
}

function corner({ outward }: Cap, direction: number): string {
  const radius = toSvgUnits(annotationCapRadiusInUnits);
  const isClockwise = outward === -1;
  return `a ${radius} ${radius} 0 0 ${Number(isClockwise)} ${radius} ${toSvgUnits(direction * annotationCapRadiusInUnits)}`;
}

function farEdge({ width }: Cap, { halfWidth = false }: CapOptions = {}): string {
  return `h ${toSvgUnits((halfWidth ? width / 2 : width) - annotationCapRadiusInUnits)}`;
}
