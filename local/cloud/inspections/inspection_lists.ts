/** Reports as the phones read them: with their state today, and the signatures that later reports have added. */

import { SafetyStatus } from '#driver/dvirs/model/dvir_constants.ts';
import { DvirDefectResolutionStatuses } from '#driver/dvirs/model/dvir_defect_constants.ts';
import { drivers } from '../demo/drivers.ts';
import type { Inspection, InspectionDefect, InspectionTarget } from './inspection_records.ts';
import { defectsOfInspection, inspectionsOf } from './inspection_records.ts';

export type ListedInspection = ReturnType<typeof describe>;

/** The newest first. */
export function listInspections(target: InspectionTarget, limit = Infinity): readonly ListedInspection[] {
  const reports = inspectionsOf(target);
  return reports
    .toReversed()
    .slice(0, Math.max(limit, 0))
    .map((report) => describe(report, reports));
}

export function describeInspection(report: Inspection): ListedInspection {
  return describe(report, inspectionsOf(report));
}

export function listOpenDefects(target: InspectionTarget) {
  return inspectionsOf(target)
    .flatMap((report) => Object.values(describeDefects(report)).flat())
    .filter(({ resolved }) => !resolved);
}

function describe(report: Inspection, allOfTarget: readonly Inspection[]) {
  const later = allOfTarget.slice(allOfTarget.indexOf(report) + 1).filter((next) => couldRead(next, report));
  const defects = defectsOfInspection(report);
  const repairedAtMs = Math.max(0, ...defects.map(({ resolvedAtMs = Infinity }) => resolvedAtMs));
  const nextSafe = report.defectsNeedCorrection
    ? later.find((next) => !next.defectsNeedCorrection && next.authorSignedAtMs >= repairedAtMs)
    : undefined;
  // A report that names no defect waits for no repair, but for a later report that says that all is well.
  const isResolved =
    report.defectsNeedCorrection && (defects.length > 0 ? repairedAtMs < Infinity : nextSafe !== undefined);
  const statusIfOpen = report.defectsNeedCorrection ? SafetyStatus.Unsafe : SafetyStatus.Safe;
  const ofNextDriver = later.find((next) => next.authorDriverId !== report.authorDriverId);
  return {
    ...report,
    ...describeDefects(report),
    logAtMs: report.authorSignedAtMs,
    authorDriver: authorOf(report),
    safetyStatus: isResolved ? SafetyStatus.Resolved : statusIfOpen,
    defectsCorrected: isResolved,
    defectsIgnored: false,
    nextSafeDvirId: nextSafe?.id ?? 0,
    nextSafeDvirSignedAtMs: nextSafe?.authorSignedAtMs ?? 0,
    nextSafeDvirDriver: nextSafe && authorOf(nextSafe),
    nextDriverDvirId: ofNextDriver?.id ?? 0,
    nextDriverId: ofNextDriver?.authorDriverId ?? 0,
    nextDriverSignedAtMs: ofNextDriver?.authorSignedAtMs ?? 0,
    nextDriver: ofNextDriver && authorOf(ofNextDriver),
  };
}

/**
 * Whether the author of the next report could read this one. If he had signed before this one arrived he has
 * acknowledged nothing of it, unless it is his own or he did so on its phone.
 */
function couldRead(next: Inspection, { arrival, authorDriverId }: Inspection): boolean {
  return (
    !arrival ||
    next.authorDriverId === authorDriverId ||
    next.arrival?.phone === arrival.phone ||
    next.authorSignedAtMs >= arrival.atMs
  );
}

function authorOf({ authorDriverId }: Inspection) {
  return { name: drivers.get(authorDriverId).name };
}

function describeDefects({ vehicleId, trailerId, vehicleDefects, trailerDefects }: Inspection) {
  const describeDefect = (defect: InspectionDefect, target: InspectionTarget) => {
    const resolved = defect.resolvedAtMs !== undefined;
    const { RESOLVED, UNRESOLVED } = DvirDefectResolutionStatuses;
    return { ...defect, ...target, resolved, resolutionStatus: resolved ? RESOLVED : UNRESOLVED };
  };
  return {
    vehicleDefects: vehicleDefects.map((defect) => describeDefect(defect, { vehicleId, trailerId: 0 })),
    trailerDefects: trailerDefects.map((defect) => describeDefect(defect, { vehicleId: 0, trailerId })),
  };
}
