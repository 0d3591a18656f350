/** The four tables of the US report that have columns. */

import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectDriverHosUseMetricUnits } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { formatOdometerMeters } from '#driver/hos/texts/odometer_texts.ts';
import { DriverHosDotInspectionTableComponent } from '#driver/roadside_inspection/us_page/driver_hos_dot_inspection_table_component.tsx';
import type {
  InspectionOdometerRow,
  InspectionTableLabel,
  InspectionTableRow,
} from '#driver/roadside_inspection/us_report/inspection_row_types.ts';
import {
  selectDriverHosDotInspectionLogsHeaders,
  selectDriverHosDotInspectionLogsValues,
} from '#driver/roadside_inspection/us_report/logs_table_selectors.ts';
import {
  selectDriverHosDotInspectionDiagnosticsTableRowValues,
  selectDriverHosDotInspectionOdometerMeters,
  selectDriverHosDotInspectionUnassignedSegments,
} from '#driver/roadside_inspection/us_report/vehicle_tables_selectors.ts';

interface RowsProps {
  /**
   * Required here, though optional in the shared table. As headers are passed too, these tables
   * draw their header line even when the list is empty.
   */
  readonly values: readonly InspectionTableRow[];
}

const logsTitle = { id: 'reusable-noun-logs', description: 'Logs' };
/**
 * Used twice: as the title of the odometer table and as a column header in the diagnostics table.
 */
const odometer = { id: 'reusable-noun-odometer', description: 'Odometer' };
const start = { id: 'reusable-noun-start', description: 'Start' };
const vehicle = { id: 'reusable-noun-vehicle', description: 'Vehicle' };

/**
 * The headers come from a selector, unlike the constant ones of the other tables, so the columns
 * can change with the state. The values carry no column names and are matched by position, so both
 * selectors have to agree on the order.
 */
function LogsTable({ headers, values }: RowsProps & { readonly headers: readonly InspectionTableLabel[] }) {
  return <DriverHosDotInspectionTableComponent headers={headers} title={logsTitle} values={values} />;
}

/**
 * The second mock row has no values, just a footer: its lead "6:10 AM" falls in the first column,
 * under the start times. The first row has an empty lead, which leaves that column blank beside
 * the remark.
 */
export const DriverHosDotInspectionLogsTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionLogsTable',
  component: LogsTable,
  selectors: { headers: selectDriverHosDotInspectionLogsHeaders, values: selectDriverHosDotInspectionLogsValues },
  mapDispatchToProps: {},
  mocks: {
    headers: [
      [
        start,
        vehicle,
        { id: 'reusable-noun-status', description: 'Status' },
        { id: 'reusable-noun-duration', description: 'Duration' },
      ],
    ],
    values: [
      [
        {
          rowValues: ['6:00 AM', 'Truck 17', 'On Duty', '0:20:00'],
          footer: { lead: '', remark: 'Pre-Trip Inspection' },
        },
        { rowValues: [], footer: { lead: '6:10 AM', remark: 'Waited at the gate' } },
      ],
      [],
    ],
  },
});

/**
 * The order must match the rowValues built in OdometerTable, as cells are placed by position.
 */
const odometerHeaders = [
  { id: 'hos-label-truckTractorId', description: 'Truck Tractor ID' },
  start,
  { id: 'reusable-noun-end', description: 'End' },
];

/**
 * Of the tables here, this one alone formats its rows itself: the selector gives odometer readings
 * in metres, and the unit is applied while drawing.
 */
function OdometerTable({
  rows,
  isMetric,
}: {
  readonly rows: readonly InspectionOdometerRow[];
  /**
   * Comes from the metric units selector, while the distance in the info table depends on being in
   * Canada. The two are decided separately.
   */
  readonly isMetric: boolean;
}) {
  // These rows are new objects on each render, but the table compares rows by content, so
  // unchanged ones are not drawn again. The mock readings, 310,000,000 and 310,540,000, lie
  // 540,000 metres apart.
  const values = rows.map(({ vehicleName, startOdometer, endOdometer }) => ({
    rowValues: [
      vehicleName,
      formatOdometerMeters(startOdometer, isMetric),
      formatOdometerMeters(endOdometer, isMetric),
    ],
  }));
  return <DriverHosDotInspectionTableComponent headers={odometerHeaders} title={odometer} values={values} />;
}

export const DriverHosDotInspectionOdometerTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionOdometerTable',
  component: OdometerTable,
  selectors: { rows: selectDriverHosDotInspectionOdometerMeters, isMetric: selectDriverHosUseMetricUnits },
  mapDispatchToProps: {},
  mocks: {
    rows: [[{ vehicleName: 'Truck 17', startOdometer: 310_000_000, endOdometer: 310_540_000 }]],
    isMetric: [false, true],
  },
});

const diagnosticsTitle = { id: 'hos-label-eldMalfunctions', description: 'ELD Malfunctions and Data Diagnostics' };
/**
 * Five columns at the minimum of 104 need 520, so this table scrolls sideways in a view 360 wide.
 * Adding a header means adding a value at the same position in each row.
 */
const diagnosticsHeaders = [
  { id: 'reusable-noun-time', description: 'Time' },
  { id: 'hos-label-cmvOrderNumber', description: 'CMV Order #' },
  { id: 'hos-label-malfunctionCode', description: 'Malfunction/Diagnostic Code' },
  odometer,
  { id: 'reusable-noun-engineHours', description: 'Engine Hours' },
];

/**
 * The values are already text, the odometer and engine hours included, so no unit is applied here.
 */
function DiagnosticsTable({ values }: RowsProps) {
  return <DriverHosDotInspectionTableComponent headers={diagnosticsHeaders} title={diagnosticsTitle} values={values} />;
}

export const DriverHosDotInspectionDiagnosticsTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionDiagnosticsTable',
  component: DiagnosticsTable,
  selectors: { values: selectDriverHosDotInspectionDiagnosticsTableRowValues },
  mapDispatchToProps: {},
  mocks: { values: [[{ rowValues: ['9:15 AM', '1', 'Malfunction: Power', '192625', '5065.4'] }]] },
});

const unassignedTitle = { id: 'hos-label-unassignedDriving', description: 'Unassigned Driving' };
/**
 * Three columns need at least 312, so in a view 360 wide they fit without scrolling and get 120
 * each.
 */
const unassignedHeaders = [
  vehicle,
  { id: 'hos-label-unassignedStartTime', description: 'Unassigned Start Time' },
  { id: 'hos-label-unassignedDrivingHours', description: 'Unassigned Driving Hours' },
];

function UnassignedTable({ values }: RowsProps) {
  return <DriverHosDotInspectionTableComponent headers={unassignedHeaders} title={unassignedTitle} values={values} />;
}

/**
 * The second mock row has a footer without a lead, so its remark starts at the left edge instead
 * of under the second column as in the logs.
 */
export const DriverHosDotInspectionUnassignedTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionUnassignedTable',
  component: UnassignedTable,
  selectors: { values: selectDriverHosDotInspectionUnassignedSegments },
  mapDispatchToProps: {},
  mocks: {
    values: [
      [
        { rowValues: ['Truck 17', '5:10 AM', '0.2'] },
        { rowValues: ['Truck 17', '11:30 PM', '1'], footer: { remark: 'Moved by the workshop' } },
      ],
    ],
  },
});
