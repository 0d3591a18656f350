/** The nine tables of events. The last three are the unidentified driver's, and stand under one title. */

import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectDriverHosTimezoneForSelectedChartDate } from '#driver/hos/days/chart_date_selectors.ts';
import {
  additionalHoursColumns,
  commentColumns,
  cycleZoneDeferralColumns,
  dutyStatusColumns,
  engineColumns,
  loginAndFaultColumns,
} from '#driver/roadside_inspection/canada_page/event_columns.tsx';
import { makeEventTable } from '#driver/roadside_inspection/canada_page/event_table.tsx';
import {
  selectDriverHosDotInspectionPageAdditionalHoursEvents,
  selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEvents,
  selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEventsForUnassignedDriver,
  selectDriverHosDotInspectionPageCommentsRemarksAnnotationsEventsEvents,
  selectDriverHosDotInspectionPageCycleZoneDeferralEventsEvents,
  selectDriverHosDotInspectionPageDutyStatusChangeEvents,
  selectDriverHosDotInspectionPageDutyStatusChangeEventsForUnassignedDriver,
  selectDriverHosDotInspectionPageEngineEvents,
  selectDriverHosDotInspectionPageEngineEventsForUnassignedDriver,
} from '#driver/roadside_inspection/canada_report/event_rows_selectors.ts';
import { jan_1_2019_2am_Pst, jan_2_2019_3am_Pst } from '#mocks/test_instants_constants.ts';

const timezone = selectDriverHosTimezoneForSelectedChartDate;

const record = {
  timeMs: jan_1_2019_2am_Pst,
  cmv: 'Unit 301',
  recordStatus: 1,
  recordOrigin: 2,
  sequenceNumber: '00a1',
};
const place = { geoLocation: '3 km S Cobourg, ON', latitude: '43.93', longitude: '-78.17' };
const dutyStatusRow = {
  ...record,
  ...place,
  eventType: 'ON',
  distance: '',
  distanceLastValidCoordinate: 0,
  distanceAcc: 142,
  hoursAcc: '1.7',
};
const faultRow = {
  ...record,
  eventType: 'Data Diagnostic (active)',
  additionalInfo: '1: Power',
  distance: '310540',
  hours: '5065.4',
};
const engineRow = {
  ...record,
  ...place,
  eventType: 'Power Up',
  distanceLastValidCoordinate: '0',
  totalHours: '5065.4',
  totalDistance: '310540',
};

function mockRows<Row>(row: Row) {
  return { timezone: ['America/Los_Angeles'], events: [[row, { ...row, timeMs: jan_2_2019_3am_Pst }], []] };
}

function mockDays<Row>(row: Row) {
  const days = [jan_1_2019_2am_Pst, jan_2_2019_3am_Pst].map((timeMs) => ({
    timestamp: timeMs,
    values: [{ ...row, timeMs }],
  }));
  return { timezone: ['America/Los_Angeles'], eventsGroupedByDay: [days, []] };
}

export const DriverHosDotInspectionDutyStatusChangeTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionDutyStatusChangeTable',
  component: makeEventTable({
    title: { label: 'hos-label-dutyStatusChange', color: 'blue500' },
    minWidth: 760,
    columns: dutyStatusColumns,
    prefix: 'duty-status-table-row',
  }),
  selectors: { timezone, eventsGroupedByDay: selectDriverHosDotInspectionPageDutyStatusChangeEvents },
  mapDispatchToProps: {},
  mocks: mockDays(dutyStatusRow),
});

export const DriverHosDotInspectionAuthCertDiagnosticMalfunctionTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionAuthCertDiagnosticMalfunctionTable',
  component: makeEventTable({
    title: { label: 'hos-label-AuthCertDiagnosticMalfunction', color: 'purple500' },
    minWidth: 760,
    columns: loginAndFaultColumns,
    prefix: 'login-table-row',
  }),
  selectors: { timezone, eventsGroupedByDay: selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEvents },
  mapDispatchToProps: {},
  mocks: mockDays(faultRow),
});

export const DriverHosDotInspectionCycleZoneDeferralEventsTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionCycleZoneDeferralEventsTable',
  component: makeEventTable({
    title: { label: 'hos-label-cycleChangeOperatingZoneOffDutyDeferral', color: 'green900' },
    minWidth: 580,
    columns: cycleZoneDeferralColumns,
    prefix: 'cycle-zone-table-row',
  }),
  selectors: { timezone, eventsGroupedByDay: selectDriverHosDotInspectionPageCycleZoneDeferralEventsEvents },
  mapDispatchToProps: {},
  mocks: mockDays({ ...record, eventType: 'Cycle 2 (14 days)' }),
});

export const DriverHosDotInspectionCommentsRemarksAnnotationsEventsTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionCommentsRemarksAnnotationsEventsTable',
  component: makeEventTable({
    title: { label: 'hos-label-commentsRemarksAnnotationsEvents', color: 'orange400' },
    minWidth: 600,
    columns: commentColumns,
    prefix: 'comments-remarks-table-row',
  }),
  selectors: { timezone, events: selectDriverHosDotInspectionPageCommentsRemarksAnnotationsEventsEvents },
  mapDispatchToProps: {},
  mocks: mockRows({ ...record, username: 'luc', commentAnnotation: 'Fueling', editTimeMs: jan_2_2019_3am_Pst }),
});

export const DriverHosDotInspectionAdditionalHoursEventsTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionAdditionalHoursEventsTable',
  component: makeEventTable({
    title: { label: 'hos-label-additionalHours', color: 'teal400' },
    minWidth: 700,
    columns: additionalHoursColumns,
    prefix: 'additional-hours-table-row',
  }),
  selectors: { timezone, events: selectDriverHosDotInspectionPageAdditionalHoursEvents },
  mapDispatchToProps: {},
  mocks: mockRows({
    ...record,
    startMs: jan_1_2019_2am_Pst,
    endMs: jan_1_2019_2am_Pst + MILLISECONDS_IN_HOUR,
    onDutyMs: MILLISECONDS_IN_HOUR,
    offDutyMs: 23 * MILLISECONDS_IN_HOUR,
  }),
});

export const DriverHosDotInspectionEngineEventsTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionEngineEventsTable',
  component: makeEventTable({
    title: { label: 'hos-label-engineEvents', color: 'neutral500' },
    minWidth: 760,
    columns: engineColumns,
    prefix: 'engine-events-table-row',
  }),
  selectors: { timezone, eventsGroupedByDay: selectDriverHosDotInspectionPageEngineEvents },
  mapDispatchToProps: {},
  mocks: mockDays(engineRow),
});

export const DriverHosDotInspectionUnassignedDriverDutyStatusChangeTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionUnassignedDriverDutyStatusChangeTable',
  component: makeEventTable({
    title: {
      label: (translate) =>
        `${translate('hos-label-unidentifiedDriverProfile')} (${translate('roadside-canada-unidentifiedDriverProfileEvents')})`,
      color: 'yellow400',
    },
    minWidth: 760,
    columns: dutyStatusColumns,
    prefix: 'unassigned-driver-duty-status-table-row',
  }),
  selectors: {
    timezone,
    eventsGroupedByDay: selectDriverHosDotInspectionPageDutyStatusChangeEventsForUnassignedDriver,
  },
  mapDispatchToProps: {},
  mocks: mockDays(dutyStatusRow),
});

export const DriverHosDotInspectionUnassignedDriverDiagnosticMalfunctionTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionUnassignedDriverDiagnosticMalfunctionTable',
  component: makeEventTable({
    minWidth: 760,
    columns: loginAndFaultColumns,
    prefix: 'unassigned-driver-malfunction-diagnostic-table-row',
  }),
  selectors: {
    timezone,
    eventsGroupedByDay: selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEventsForUnassignedDriver,
  },
  mapDispatchToProps: {},
  mocks: mockDays(faultRow),
});

export const DriverHosDotInspectionUnassignedDriverEngineEventsTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionUnassignedDriverEngineEventsTable',
  component: makeEventTable({
    minWidth: 760,
    columns: engineColumns,
    prefix: 'unassigned-driver-engine-events-table-row',
  }),
  selectors: { timezone, eventsGroupedByDay: selectDriverHosDotInspectionPageEngineEventsForUnassignedDriver },
  mapDispatchToProps: {},
  mocks: mockDays(engineRow),
});
