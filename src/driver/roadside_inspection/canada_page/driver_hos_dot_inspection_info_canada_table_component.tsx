/*
 * Builds the table of details at the head of the Canadian report: the day, the driver, his
 * vehicles, the carrier, the cycle hours and the state of the logging device. The connected
 * component collects the raw values from the store, listRows turns them into translated headers
 * and printable values, and the table component draws the result without knowing what any field
 * means. Distances arrive in metres and durations in milliseconds, and are converted only in
 * listRows. To add or move a field, change listRows; a field with new data also needs a prop, a
 * selector and a mock.
 */
import type { ReactNode } from 'react';
import { Fragment } from 'react';
import { CivilDate } from '#core/time/civil_date.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { BorderCheckRegion } from '#driver/hos/border_check/border_check_constants.ts';
import { BorderCheckRegionInfo } from '#driver/hos/border_check/border_check_constants.ts';
import { selectDriverHosTotalDurationMsWorkedInThisCycleForSelectedChartDate } from '#driver/hos/charts/selected_chart_selectors.ts';
import { selectDriverHosLogSelectedDate } from '#driver/hos/days/chart_date_selectors.ts';
import { selectDriverHosCurrentRegion } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverHosActiveRulesetCycleSettings } from '#driver/hos/rules/active_ruleset_selectors.ts';
import { metersToKilometers } from '#driver/hos/texts/odometer_texts.ts';
import { enumerate, getFirstName, getLastName } from '#driver/hos/texts/report_texts.ts';
import {
  selectDriverHosCanadaHosReportAddressString,
  selectDriverHosCanadaHosReportHeaderCodriversForDay,
  selectDriverHosCanadaHosReportHeaderCurrentTotalDistance,
  selectDriverHosCanadaHosReportHeaderCurrentTotalEngineHours,
  selectDriverHosCanadaHosReportHeaderDeferralDurationMsForDay,
  selectDriverHosCanadaHosReportHeaderDeferralEventCodeForDay,
  selectDriverHosCanadaHosReportHeaderDiagnosticCodesForDay,
  selectDriverHosCanadaHosReportHeaderEld,
  selectDriverHosCanadaHosReportHeaderMalfunctionCodesForDay,
  selectDriverHosCanadaHosReportHeaderVehiclesForDay,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_selectors.ts';
import { mockDriverHosCanadaHosReportState } from '#driver/roadside_inspection/canada_report/canada_hos_report_state.ts';
import type {
  CanadaHosReportDayDetail,
  CanadaHosReportHeader,
  CanadaHosReportVehicle,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import { getFormattedTimezone, isDeferralDay } from '#driver/roadside_inspection/canada_report/canada_report_texts.ts';
import {
  selectDriverHosDotInspectionTimeLeftToday,
  selectDriverHosDotInspectionTimeWorkedInShift,
} from '#driver/roadside_inspection/recap_selectors.ts';
import type { ReportHeadProps } from '#driver/roadside_inspection/report_head_bindings.tsx';
import { reportHeadMocks, reportHeadSelectors } from '#driver/roadside_inspection/report_head_bindings.tsx';
import { TableKit } from '#driver/roadside_inspection/table_kit/table_kit.tsx';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { DeferralOffDutyDayOne } from '#hos_rules/daily_off_duty_constants.ts';
import { MalfunctionDiagnosticCodes } from '#hos_rules/eld_event_constants.ts';
import { CanadaSouth } from '#hos_rules/jurisdiction_constants.ts';
import { msToHoursMinutesString, msToHoursString } from '#localization/hos_duration_texts.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { jan_2_2019_3am_Pst } from '#mocks/test_instants_constants.ts';

/**
 * The values used below but not declared here, such as carrier, timezone and dayStartHour, come
 * from the head props shared with other report code.
 */
interface Props extends ReportHeadProps, TranslateProps {
  /**
   * The day of the log, which may lie before the current time in the same row: the mocks pair
   * January 1 with an instant on January 2. Undefined leaves the cell empty.
   */
  readonly selectedDate: CivilDate | undefined;
  /**
   * Printed in the report's timezone, not in that of the phone.
   */
  readonly nowMs: number;
  readonly address: string;
  /**
   * Names and ids go into two cells, one line for each co-driver in the same order. A missing
   * username still takes up its line, so the ids below it stay level with their names. An empty
   * list gives two empty cells.
   */
  readonly codrivers: CanadaHosReportDayDetail['codrivers'];
  readonly vehicles: readonly CanadaHosReportVehicle[];
  /**
   * In metres. Null leaves the cell empty, whereas 0 is a real reading and is printed.
   */
  readonly totalMeters: number | null;
  /**
   * Printed with one decimal, so 5065 becomes 5065.0. Null leaves the cell empty.
   */
  readonly totalEngineHours: number | null;
  readonly region: BorderCheckRegion;
  /**
   * Undefined while there are no cycle settings, which leaves the cell empty.
   */
  readonly cycleDays: number | undefined;
  readonly workedMs: number;
  readonly workedInCycleMs: number;
  readonly leftInCycleMs: number;
  readonly deferralCode: number;
  /**
   * Shown only when the code stands for a deferral day. With code 0 the mocked two hours are
   * ignored and the cell reads 0 (None).
   */
  readonly deferralMs: number;
  /**
   * Feeds two cells: the diagnostic status lists all the codes, and the cell for unidentified
   * driving looks for its one code among them.
   */
  readonly diagnosticCodes: readonly string[];
  readonly malfunctionCodes: readonly string[];
  readonly eld: CanadaHosReportHeader['eld'];
}

/**
 * One cell with its header. The header text also serves as the React key, so no two fields of a
 * row may have the same translated header. The size is given to the header cell and the value cell
 * alike, which keeps them in one column.
 */
type Field = readonly [header: string, size: number, value: ReactNode];

/**
 * The inner lists are the rows of the table from top to bottom. The start of the day is a whole
 * hour padded to two digits, so 6 prints as 06:00:00.
 */
function listRows({
  carrier,
  codrivers,
  diagnosticCodes,
  eld,
  timezone,
  translate,
  ...props
}: Props): readonly (readonly Field[])[] {
  // Translates the header. The field for the home terminal is written out as a tuple because its
  // header joins two translations.
  const field = (id: TranslationKey, size: number, value: Field[2]): Field => [translate(id), size, value];
  // Reads one value from each vehicle in the order of the list, so the first entry in the cells
  // for name, VIN and distance belongs to the same vehicle. Numbers are made into text first,
  // because enumerate gets a list of strings.
  const eachVehicle = (read: (vehicle: CanadaHosReportVehicle) => string | number) =>
    enumerate(props.vehicles.map((vehicle) => String(read(vehicle))));
  // The mocked 540_000 metres are 540 km. That distance is a field of its own on the vehicle and
  // isn't worked out here from the two odometer readings.
  const km = metersToKilometers;
  // The sizes add up to 545 or 546 in five of the rows, and to 3 in the carrier's row, whose three
  // cells are equal. A size therefore counts only in relation to its own row; when one cell is
  // widened, narrow another to keep the rows alike.
  return [
    [
      field('roadside-canada-dateOfRods2', 114, props.selectedDate?.format('MM-DD-YY')),
      field('roadside-canada-dayStartingTime2', 68, `${String(props.dayStartHour).padStart(2, '0')}:00:00`),
      field('roadside-canada-utcOffset', 68, getFormattedTimezone(timezone)),
      field('roadside-canada-location', 114, props.address),
      field('roadside-canada-comment2', 91, ''),
      field('roadside-canada-currentDateAndTime2', 91, formatDateTime(props.nowMs, 'MM/DD/YY HH:mm:ss', timezone)),
    ],
    [
      field('roadside-canada-driverName2', 114, props.driverName),
      field('roadside-canada-driverId', 68, props.username),
      field('roadside-canada-exemptDriverStatus2', 68, props.isExempt ? 'E' : '0'),
      field('roadside-canada-driverLicenseNo2', 114, `${props.licenseNumber ?? ''} (${props.licenseState ?? ''})`),
      field(
        'roadside-canada-coDriverName',
        91,
        codrivers.map(({ name }) => `${getLastName(name) ?? ''}, ${getFirstName(name) ?? ''}`).join('\n'),
      ),
      field('roadside-canada-coDriverId2', 91, codrivers.map(({ username }) => username ?? '').join('\n')),
    ],
    [
      field(
        'roadside-canada-powerUnitNumber',
        91,
        eachVehicle(({ name }) => name),
      ),
      field(
        'roadside-canada-vin',
        91,
        // In the table's own letters the last of its 17 characters would drop to a line of their own.
        <GlobalTextComponent fontSize="xxs">{eachVehicle(({ vehicleVin }) => vehicleVin)}</GlobalTextComponent>,
      ),
      field(
        'roadside-canada-totalDistance2',
        91,
        eachVehicle(({ startOdometer, endOdometer }) => `${km(startOdometer)} - ${km(endOdometer)}`),
      ),
      field(
        'roadside-canada-distanceToday2',
        68,
        eachVehicle(({ distanceToday }) => km(distanceToday)),
      ),
      field('roadside-canada-currentTotalDistance2', 68, props.totalMeters == null ? '' : km(props.totalMeters)),
      field('roadside-canada-currentTotalEngineHours2', 68, props.totalEngineHours?.toFixed(1)),
      field('roadside-canada-trailerNum', 68, props.trailer),
    ],
    [
      field('roadside-canada-carrierName', 1, carrier.carrierName),
      [
        `${translate('roadside-canada-homeTerminal')} (${translate('hos-label-homeTerminalAddress')})`,
        1,
        carrier.homeTerminalAddress,
      ],
      field('roadside-canada-principalPlace', 1, carrier.carrierAddress),
    ],
    [
      field(
        'roadside-canada-currentOperatingZone2',
        114,
        BorderCheckRegionInfo.borderCheckRegionNumberKeyMap[props.region],
      ),
      field('roadside-canada-currentCycle2', 68, props.cycleDays),
      field('roadside-canada-totalHoursInWorkshift', 68, msToHoursString(props.workedMs)),
      field('roadside-canada-totalHoursInCycle', 91, msToHoursString(props.workedInCycleMs)),
      field('roadside-canada-remainingHoursInCycle', 91, msToHoursString(props.leftInCycleMs)),
      field(
        'roadside-canada-offDutyDeferral2',
        114,
        isDeferralDay(props.deferralCode)
          ? `${props.deferralCode} (${msToHoursMinutesString(props.deferralMs)})`
          : '0 (None)',
      ),
    ],
    [
      field('roadside-canada-dataDiagnosticStatus2', 68, formatFaultStatus(diagnosticCodes)),
      field(
        'roadside-canada-unidentifiedDrivingRecords2',
        68,
        diagnosticCodes.includes(MalfunctionDiagnosticCodes.UnidentifiedDrivingDiagnostic) ? '1' : '0',
      ),
      field('roadside-canada-malfunctionStatus2', 68, formatFaultStatus(props.malfunctionCodes)),
      field('roadside-canada-eldId2', 68, eld.id),
      field('roadside-canada-eldProvider', 68, eld.provider),
      field('roadside-canada-eldCertification2', 68, eld.certification),
      field('roadside-canada-eldAuthentication2', 137, eld.authentication),
    ],
  ];
}

/**
 * The leading 1 is a flag and not a count: the codes 1 and 5 give 1 (Code 1, Code 5), and the
 * single code P gives 1 (Code P). An empty list gives 0.
 */
function formatFaultStatus(codes: readonly string[]): string {
  return codes.length > 0 ? `1 (${codes.map((code) => `Code ${code}`).join(', ')})` : '0';
}

const { Table, Head, Body, Row, Cell } = TableKit;

/**
 * Each row of fields becomes a head and a body of its own, since the headers change from row to
 * row. The first header is the key of the pair, so the rows must also differ in their first
 * header.
 */
function DriverHosDotInspectionInfoCanadaTable(props: Props) {
  return (
    <Table minWidth={700}>
      {listRows(props).map((fields) => (
        <Fragment key={fields[0]?.[0]}>
          <Head>
            <Row>
              {fields.map(([header, size]) => (
                <Cell key={header} size={size}>
                  {header}
                </Cell>
              ))}
            </Row>
          </Head>
          <Body>
            <Row>
              {fields.map(([header, size, value]) => (
                <Cell key={header} size={size}>
                  {value}
                </Cell>
              ))}
            </Row>
          </Body>
        </Fragment>
      ))}
    </Table>
  );
}

/**
 * The shared selectors and mocks are spread first, so an entry of the same name below would
 * replace the shared one. Each prop with a selector here has its mock under the same name.
 */
export const DriverHosDotInspectionInfoCanadaTableComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionInfoCanadaTable',
  component: withTranslate(DriverHosDotInspectionInfoCanadaTable),
  selectors: {
    ...reportHeadSelectors,
    selectedDate: selectDriverHosLogSelectedDate,
    nowMs: selectGlobalNowMsWithMinutesPrecision,
    address: selectDriverHosCanadaHosReportAddressString,
    codrivers: selectDriverHosCanadaHosReportHeaderCodriversForDay,
    vehicles: selectDriverHosCanadaHosReportHeaderVehiclesForDay,
    totalMeters: selectDriverHosCanadaHosReportHeaderCurrentTotalDistance,
    totalEngineHours: selectDriverHosCanadaHosReportHeaderCurrentTotalEngineHours,
    region: selectDriverHosCurrentRegion,
    // Takes a single number out of the settings, so a plain function is enough: an unchanged state
    // gives an equal value.
    cycleDays: (state) => selectDriverHosActiveRulesetCycleSettings(state)?.maxDays,
    workedMs: selectDriverHosDotInspectionTimeWorkedInShift,
    workedInCycleMs: selectDriverHosTotalDurationMsWorkedInThisCycleForSelectedChartDate,
    leftInCycleMs: selectDriverHosDotInspectionTimeLeftToday,
    deferralCode: selectDriverHosCanadaHosReportHeaderDeferralEventCodeForDay,
    deferralMs: selectDriverHosCanadaHosReportHeaderDeferralDurationMsForDay,
    diagnosticCodes: selectDriverHosCanadaHosReportHeaderDiagnosticCodesForDay,
    malfunctionCodes: selectDriverHosCanadaHosReportHeaderMalfunctionCodesForDay,
    eld: selectDriverHosCanadaHosReportHeaderEld,
  },
  mapDispatchToProps: {},
  mocks: {
    ...reportHeadMocks,
    selectedDate: [new CivilDate(2019, 1, 1)],
    nowMs: [jan_2_2019_3am_Pst],
    address: ['3 km S Cobourg, ON \n(43.9, -78.2)'],
    codrivers: [[{ name: 'Luc Gagnon', username: 'luc' }]],
    vehicles: [
      [
        {
          id: 1,
          name: 'Unit 301',
          vehicleVin: '1KVAHHDR0RL000301',
          startOdometer: 310_000_000,
          endOdometer: 310_540_000,
          distanceToday: 540_000,
        },
      ],
    ],
    totalMeters: [310_540_000],
    totalEngineHours: [5065.4],
    region: [CanadaSouth],
    cycleDays: [7],
    workedMs: [9 * MILLISECONDS_IN_HOUR],
    workedInCycleMs: [41 * MILLISECONDS_IN_HOUR],
    leftInCycleMs: [29 * MILLISECONDS_IN_HOUR],
    deferralCode: [0, DeferralOffDutyDayOne],
    deferralMs: [2 * MILLISECONDS_IN_HOUR],
    diagnosticCodes: [[], ['1', '5']],
    malfunctionCodes: [[], ['P']],
    eld: [mockDriverHosCanadaHosReportState.header.eld],
  },
});
