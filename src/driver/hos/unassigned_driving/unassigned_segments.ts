/** Stretches of driving that nobody has claimed: their keys, their copies, and the forms in which they travel. */
import type { IgnoredHosTimeRange, UnassignedDrivingSegment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { toDutyStatusId } from '#hos_rules/duty_status_constants.ts';

export interface VehicleStretch {
  readonly vehicleId: number;
  readonly startMs: number;
  readonly endMs: number;
}

/** "7:1000:2000". One form for all, so that a segment finds its ignored range and the queued changes that name it. */
export function unassignedDrivingSegmentsKey({ vehicleId, startMs, endMs }: VehicleStretch): string {
  return `${vehicleId}:${startMs}:${endMs}`;
}

export const ignoredDrivingSegmentsKey = unassignedDrivingSegmentsKey;
export const mutationDrivingSegmentsKey = unassignedDrivingSegmentsKey;

interface DownloadedSegment extends VehicleStretch {
  readonly statusCode?: number | null | undefined;
  readonly annotation?: string | null | undefined;
  readonly vehicle?: { readonly name?: string | null | undefined } | null | undefined;
}

/** A segment with an annotation has been accounted for, and is left out. */
export function mapGqlHosUnassignedDrivingSegments(
  segments: readonly DownloadedSegment[],
): Readonly<Record<string, UnassignedDrivingSegment>> {
  return byKey(
    segments
      .filter(({ annotation }) => !annotation)
      .map(({ vehicleId, startMs, endMs, statusCode, vehicle }) => ({
        vehicleId,
        startMs,
        endMs,
        statusCode: statusCode ? toDutyStatusId(statusCode) : undefined,
        isSelected: false,
        vehicleName: vehicle?.name ?? undefined,
      })),
  );
}

export function mapGqlHosIgnoredDrivingSegments(
  ranges: readonly IgnoredHosTimeRange[],
): Readonly<Record<string, IgnoredHosTimeRange>> {
  return byKey(
    ranges.map(({ orgId, driverId, vehicleId, startMs, endMs }) => ({ orgId, driverId, vehicleId, startMs, endMs })),
  );
}

export function mapUnassignedDrivingSegmentToGqlHosUnassignedSegmentUpdate(segment: UnassignedDrivingSegment) {
  return {
    ...mapUnassignedDrivingSegmentToGqlIgnoreHosUnassignedSegmentUpdate(segment),
    dutyStatus: segment.statusCode,
  };
}

export function mapUnassignedDrivingSegmentToGqlIgnoreHosUnassignedSegmentUpdate({
  vehicleId,
  startMs,
  endMs,
}: UnassignedDrivingSegment): VehicleStretch {
  return { vehicleId, startMs, endMs };
}

/** Without its annotation. */
export function cloneUnassignedDrivingSegment(segment: UnassignedDrivingSegment): UnassignedDrivingSegment {
  const { vehicleId, startMs, endMs, statusCode, isSelected, vehicleName } = segment;
  return { vehicleId, startMs, endMs, statusCode, isSelected, vehicleName: vehicleName || undefined };
}

/** Without the vehicle's name, which stays with the stored segment. */
export function toggleUnassignedDrivingSegmentSelection(segment: UnassignedDrivingSegment): UnassignedDrivingSegment {
  const { vehicleId, startMs, endMs, statusCode, isSelected } = segment;
  return { vehicleId, startMs, endMs, statusCode, isSelected: !isSelected };
}

function byKey<T extends VehicleStretch>(stretches: readonly T[]): Readonly<Record<string, T>> {
  return Object.fromEntries(stretches.map((stretch) => [unassignedDrivingSegmentsKey(stretch), stretch]));
}
