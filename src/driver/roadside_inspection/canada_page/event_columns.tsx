/** The columns of the Canadian report's tables, with their weights. */

import type { EventColumn } from '#driver/roadside_inspection/canada_page/event_table.tsx';
import type {
  CanadaAdditionalHoursRow,
  CanadaAuthCertDiagnosticRow,
  CanadaCommentRow,
  CanadaCycleZoneDeferralRow,
  CanadaDutyStatusChangeRow,
  CanadaEngineEventRow,
  CanadaRecordRow,
  CanadaRow,
  CanadaRowPlace,
} from '#driver/roadside_inspection/canada_report/event_row_types.ts';
import { toDay } from '#driver/roadside_inspection/table_kit/table_kit.tsx';
import { msToHourMinSecWithAmPm, msToHourMinWithAmPm } from '#localization/duration_texts.ts';
import { msToHoursString } from '#localization/hos_duration_texts.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

type Column<Row> = EventColumn<Row>;

const time = (size: number, header: TranslationKey = 'reusable-label-dateTime'): Column<CanadaRow> => ({
  header,
  size,
  cell: ({ timeMs }, timezone) => msToHourMinSecWithAmPm(timeMs, timezone),
  field: 'timeMs',
});

const date = (field: string): Column<CanadaRow> => ({
  header: 'reusable-label-dateTime',
  size: 68,
  cell: ({ timeMs }, timezone) => toDay(timeMs, timezone),
  field,
});

const event = (size: number): Column<{ readonly eventType: string }> => ({
  header: 'reusable-label-event',
  size,
  cell: (row) => row.eventType,
  field: 'eventType',
});

const cmv = (size: number): Column<Pick<CanadaRecordRow, 'cmv'>> => ({
  header: 'reusable-label-cmv',
  size,
  cell: (row) => row.cmv,
});

const place = {
  header: (translate) => `${translate('hos-label-geoLocation')}\n(${translate('reusable-label-latitudeLongitude')})`,
  size: 114,
  cell: ({ geoLocation, latitude, longitude }) => `${geoLocation}\n(${latitude}, ${longitude})`,
} satisfies Column<Partial<CanadaRowPlace>>;

const sinceValidCoordinates: Column<{ readonly distanceLastValidCoordinate?: string | number | undefined }> = {
  header: 'reusable-label-distanceLastValCoordAbbreviation',
  size: 45,
  cell: (row) => row.distanceLastValidCoordinate,
};

const record: Column<CanadaRecordRow> = {
  header: 'hos-label-recordStatusAndOrigin',
  size: 45,
  cell: ({ recordStatus, recordOrigin }) => `${recordStatus ?? ''}/${recordOrigin ?? ''}`,
};

const sequenceNumber: Column<CanadaRow> = {
  header: 'hos-label-sequenceNumber',
  size: 45,
  cell: (row) => row.sequenceNumber,
  field: 'sequenceNumber',
};

export const dutyStatusColumns: readonly Column<CanadaDutyStatusChangeRow>[] = [
  time(45),
  event(68),
  { ...place, field: 'geoLocation' },
  sinceValidCoordinates,
  cmv(45),
  { header: 'hos-label-distAcc', size: 45, cell: (row) => row.distanceAcc, field: 'distanceAcc' },
  { header: 'hos-label-hoursAcc', size: 45, cell: (row) => row.hoursAcc, field: 'hoursAcc' },
  { header: 'hos-label-distanceTotal', size: 45, cell: (row) => row.distance },
  record,
  sequenceNumber,
];

export const loginAndFaultColumns: readonly Column<CanadaAuthCertDiagnosticRow>[] = [
  time(68),
  event(114),
  { header: 'hos-label-additionalInfo', size: 114, cell: (row) => row.additionalInfo },
  cmv(68),
  { header: 'hos-label-distanceTotal', size: 45, cell: (row) => row.distance },
  { header: 'hos-label-hoursTotal', size: 45, cell: (row) => row.hours },
  { ...record, header: (translate) => `${translate('hos-label-recordStatus')}/${translate('hos-label-recordOrigin')}` },
  sequenceNumber,
];

export const cycleZoneDeferralColumns: readonly Column<CanadaCycleZoneDeferralRow>[] = [
  time(45),
  event(68),
  { ...place, cell: (row) => (row.geoLocation ? place.cell(row) : ''), field: 'geoLocation' },
  sinceValidCoordinates,
  cmv(45),
  record,
  sequenceNumber,
];

export const commentColumns: readonly Column<CanadaCommentRow>[] = [
  date('date'),
  time(68, 'reusable-noun-time'),
  { header: 'hos-label-username', size: 183, cell: (row) => row.username },
  sequenceNumber,
  { header: 'hos-label-commentAnnotation', size: 183, cell: (row) => row.commentAnnotation },
  {
    header: 'hos-label-editDate',
    size: 68,
    cell: (row, timezone) => toDay(row.editTimeMs, timezone),
    field: 'editDate',
  },
  {
    header: 'hos-label-editTime',
    size: 68,
    cell: (row, timezone) => msToHourMinSecWithAmPm(row.editTimeMs, timezone),
    field: 'editTimeMs',
  },
];

export const additionalHoursColumns: readonly Column<CanadaAdditionalHoursRow>[] = [
  date('timeMs'),
  {
    header: 'hos-label-workShiftStart',
    size: 91,
    cell: (row, timezone) => msToHourMinWithAmPm(row.startMs, timezone),
    field: 'startMs',
  },
  {
    header: 'hos-label-workShiftEnd',
    size: 91,
    cell: (row, timezone) => msToHourMinWithAmPm(row.endMs, timezone),
    field: 'endMs',
  },
  {
    header: 'hos-label-totalHoursOffDuty',
    size: 68,
    cell: (row) => msToHoursString(row.offDutyMs, 0),
    field: 'offDutyMs',
  },
  {
    header: 'hos-label-totalHoursOnDuty',
    size: 68,
    cell: (row) => msToHoursString(row.onDutyMs, 0),
    field: 'onDutyMs',
  },
  cmv(68),
  record,
  sequenceNumber,
];

export const engineColumns: readonly Column<CanadaEngineEventRow>[] = [
  time(68),
  event(114),
  place,
  sinceValidCoordinates,
  cmv(68),
  { header: 'hos-label-distanceTotal', size: 45, cell: (row) => row.totalDistance },
  { header: 'hos-label-hoursTotal', size: 45, cell: (row) => row.totalHours },
  sequenceNumber,
];
