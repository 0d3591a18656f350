/*
 * Draws one driver's inspections for the office, an article for each report. Each run fetches the
 * reports along with the ids of the pictures that have been uploaded, because a report can name a
 * picture that hasn't arrived. Both go to the drawing step, which puts defects first and
 * walkaround photos after them in one definition list.
 */
import { describeStoredDefect } from '#driver/dvirs/model/defect_annotations.ts';
import { DvirInspectionType, SafetyStatus } from '#driver/dvirs/model/dvir_constants.ts';
import type { OfficeInspection } from '../../levers/inspection_levers.ts';
import type { Desk } from './desk.ts';
import { drawOnChange, drawUploadedPicture, element, formatOfficeTime, pullLever } from './desk.ts';

/**
 * Keyed by plain numbers, so a lookup may miss, and the heading below then falls back to
 * "Inspection". The status names are keyed by the enum itself, where the type checker demands a
 * name for every member.
 */
const typeNames: Readonly<Record<number, string>> = {
  [DvirInspectionType.preTrip]: 'Pre-trip inspection',
  [DvirInspectionType.postTrip]: 'Post-trip inspection',
  [DvirInspectionType.mechanic]: 'Mechanic’s inspection',
};

const statusNames: Readonly<Record<SafetyStatus, string>> = {
  [SafetyStatus.Unsafe]: 'Unsafe',
  [SafetyStatus.Safe]: 'Safe',
  [SafetyStatus.Resolved]: 'Resolved',
};

export const inspectionsDesk: Desk = {
  name: 'inspections',
  title: 'Inspections',
  open:
    (place, { driver: { id: driverId } }) =>
    async () => {
      const [reports, arrived] = await Promise.all([
        pullLever('readInspectionsByDriver', { driverId }),
        pullLever('listUploadedMedia', { driverId }),
      ]);
      // Both answers are handed over as the value, since the arrival of a picture alters the
      // drawing even when the reports stay the same.
      drawOnChange(place, [reports, arrived], () =>
        reports.length > 0
          ? reports.map((report) => drawReport(report, arrived))
          : [element('article', { className: 'note' }, 'This driver has sent no inspection yet.')],
      );
    },
};

function drawReport(report: OfficeInspection, arrived: readonly string[]): HTMLElement {
  const drawPictures = (photos: readonly { readonly uuid: string }[], description: string) =>
    photos.map(({ uuid }) =>
      arrived.includes(uuid)
        ? drawUploadedPicture(uuid, description)
        : element('span', { className: 'note' }, '(picture on its way)'),
    );
  // Each defect yields a dt and dd pair, flattened so that the pairs can sit directly in the dl.
  const defects = [...report.vehicleDefects, ...report.trailerDefects].flatMap((defect) => {
    const { label } = describeStoredDefect(defect);
    const state = element('span', { className: 'note' }, defect.resolved ? 'Resolved' : 'Open');
    return [
      element('dt', {}, label),
      element('dd', {}, defect.comment, state, ...drawPictures(defect.defectPhotos, label)),
    ];
  });
  const views = report.walkaroundPhotos.flatMap(({ uuid, name }) => [
    element('dt', {}, name),
    element('dd', {}, ...drawPictures([{ uuid }], name)),
  ]);
  const heading = [report.targetName, typeNames[report.inspectionType] ?? 'Inspection'].join(': ');
  return element(
    'article',
    { ariaLabel: heading },
    element('h2', {}, heading),
    element(
      'p',
      { className: 'note' },
      `${statusNames[report.safetyStatus]}, signed ${formatOfficeTime(report.logAtMs)}`,
    ),
    element('dl', {}, ...defects, ...views),
  );
}
