/** Takes in a signed report. */

import { DVIRDefects } from '#driver/dvirs/model/dvir_defect_constants.ts';
import { findDvirTemplate } from '#driver/dvirs/model/dvir_rules.ts';
import type { DvirTemplate } from '#driver/dvirs/model/dvir_template_types.ts';
import { settingsOf } from '../demo/driver_app_setup.ts';
import { hasEverOwned } from '../demo/vehicles.ts';
import { trailers } from '../equipment/trailers.ts';
import type { ArgsOf } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import type { Arrival, Inspection, InspectionDefect, InspectionTarget } from './inspection_records.ts';
import { defectsOfInspection, inspections, inspectionsOf } from './inspection_records.ts';

type SentInspection = ArgsOf<'BrixDriverSubmitDvirsByDriver'>['dvirs'][number];
type SentDefect = SentInspection['vehicleDefects'][number];

/**
 * A vehicle wins over a trailer, so that one of the two ids is always 0. A report with vehicleId 7
 * and trailerDeviceId 9 has the target 7 and 0, and one with vehicleId 0 has the target 0 and 9.
 */
function targetOf({ vehicleId, trailerDeviceId }: SentInspection): InspectionTarget {
  return { vehicleId, trailerId: vehicleId ? 0 : (trailerDeviceId ?? 0) };
}

/**
 * Throws before anything is stored. fileInspection doesn't repeat these checks, so they have to
 * come first.
 */
export function assertSoundInspection(orgId: number, sent: SentInspection): void {
  const { vehicleId, trailerId } = targetOf(sent);
  // For a vehicle it is enough that the organization owned it once. A trailer's record has to name
  // the organization itself.
  const isOwn = vehicleId ? hasEverOwned(orgId, vehicleId) : trailers.recall(trailerId).organizationId === orgId;
  if (!isOwn) {
    throw new Refusal('Not a vehicle or trailer of this organization', 'unauthorized');
  }
  if (sent.odometerMeters < 0) throw new Refusal('An odometer reading is not below 0', 'invalid');
}

/** A repeat is known by its author and the start of its form, and changes nothing. */
export function fileInspection(orgId: number, sent: SentInspection, arrival: Arrival): Inspection {
  const all = inspections.all();
  const known = all.find(
    (report) => report.authorDriverId === sent.authorDriverId && report.createdAtMs === sent.createdAtMs,
  );
  // Returning before resolveDefects keeps a repeat from resolving defects or using up ids, and the
  // first arrival stays as it was.
  if (known) return known;

  const target = targetOf(sent);
  // Must come before the new report is stored: its own defects get new ids, and a sent id that
  // happened to equal one of them would otherwise resolve it at once.
  resolveDefects(target, sent.resolvedDefectIds, sent.authorSignedAtMs);
  const template = findDvirTemplate(settingsOf(orgId).dvirTemplates ?? [], sent.dvirTemplateUuid);
  // Defect ids run through all reports, for vehicles and trailers alike, because a resolution
  // names a defect by its id alone. After a highest id of 41, two vehicle defects get 42 and 43
  // and a trailer defect gets 44.
  let lastDefectId = highestId(all.flatMap(defectsOfInspection));
  const fileDefect = (defect: SentDefect) => {
    lastDefectId += 1;
    return makeDefect(lastDefectId, defect, template);
  };
  return inspections.put({
    ...target,
    id: highestId(all) + 1,
    orgId,
    trailerName: sent.trailerName,
    authorDriverId: sent.authorDriverId,
    authorSignedAtMs: sent.authorSignedAtMs,
    createdAtMs: sent.createdAtMs,
    inspectionType: sent.inspectionType,
    odometerMeters: sent.odometerMeters,
    vin: sent.vin ?? null,
    licensePlate: sent.licensePlate,
    address: sent.address ?? null,
    dvirTemplateUuid: sent.dvirTemplateUuid ?? null,
    dvirTemplateVersion: sent.dvirTemplateVersion ?? null,
    defectsNeedCorrection: sent.defectsNeedCorrection,
    vehicleDefects: sent.vehicleDefects.map(fileDefect),
    trailerDefects: sent.trailerDefects.map(fileDefect),
    walkaroundPhotos: sent.walkaroundPhotos.map((photo) => ({ ...photo })),
    mechanicNotes: '',
    arrival,
  });
}

/**
 * Gives 0 for an empty list, so the first id is 1.
 */
function highestId(records: readonly { readonly id: number }[]): number {
  return records.reduce((highest, { id }) => Math.max(highest, id), 0);
}

/** The office may have taken the type out of the template since. That is no reason to refuse a signed report. */
function makeDefect(id: number, sent: SentDefect, template: DvirTemplate | undefined): InspectionDefect {
  const dvirDefectType = template?.defectTypes.find(({ uuid }) => uuid === sent.defectTypeUuid) ?? null;
  // A type found in the template goes with UNSET here. Without one the sent number counts, and
  // OTHER if none was sent.
  const defectType = dvirDefectType ? DVIRDefects.UNSET : (sent.defectType ?? DVIRDefects.OTHER);
  return {
    id,
    defectType,
    dvirDefectType,
    comment: sent.comment,
    defectPhotos: sent.photos.map((photo) => ({ ...photo })),
  };
}

/** Resolves defects of this target alone, and each only once: another driver may have been quicker. */
function resolveDefects(target: InspectionTarget, ids: readonly number[], atMs: number): void {
  // A defect that already has a time keeps it, even if a later report names it again.
  const isDue = ({ id, resolvedAtMs }: InspectionDefect) => ids.includes(id) && resolvedAtMs === undefined;
  const resolve = (defect: InspectionDefect) => (isDue(defect) ? { ...defect, resolvedAtMs: atMs } : defect);
  for (const report of inspectionsOf(target)) {
    // Reports without a due defect are left alone, so their records don't change for nothing.
    if (!defectsOfInspection(report).some(isDue)) continue;
    inspections.change(report.id, {
      vehicleDefects: report.vehicleDefects.map(resolve),
      trailerDefects: report.trailerDefects.map(resolve),
    });
  }
}
