/*
 * Renders the chart with a store and reads the result back from the SVG attributes, turning
 * coordinates into row labels and hours. The cases then compare short texts such as "OFF 0-8" and
 * the totals beside the rows. The reading helpers repeat the chart's measures as plain numbers, so
 * a change to the geometry constants has to be made here too.
 */
import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { roundWithPrecision } from '#core/time/time_arithmetic.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import { hosChartRows } from '#driver/hos/charts/chart_graphic_constants.ts';
import {
  chartHoursMidnightAddDaylightSavings,
  chartHoursMidnightSubDaylightSavings,
  defaultChartHours,
} from '#driver/hos/days/chart_hour_constants.ts';
import { getHosChartGraphicDimensions } from '#driver/hos/log_chart/chart_geometry.ts';
import type { DriverHosChartGraphicProps } from '#driver/hos/log_chart/driver_hos_chart_graphic_component.tsx';
import { DriverHosChartGraphicComponent } from '#driver/hos/log_chart/driver_hos_chart_graphic_component.tsx';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { sampleChosenRange, sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

/**
 * Hours count from the start of the sample day: -5 lies in the day before, and 26 in the day
 * after.
 */
const { OffDuty, Driving, OnDuty, YardMove, PersonalConveyance } = DutyStatusId;
const logsOf = (...logs: [hour: number, status: DutyStatusId][]): HosLog[] =>
  logs.map(([hour, dutyStatus]) => ({ logAtMs: sampleHour(hour), dutyStatus }));

/**
 * The given props are spread last, so they replace the defaults. Without any, the chart is an
 * empty day of 24 hours.
 */
function chart(props: Partial<DriverHosChartGraphicProps>) {
  return (
    <DriverHosChartGraphicComponent
      annotationTz={sampleDay.timezone}
      hosLogs={[]}
      hours={defaultChartHours}
      rowMetadata={hosChartRows}
      startMsOfFirstDepictedHour={sampleHour(0)}
      {...props}
    />
  );
}

/**
 * One total for each row from top to bottom, then their sum: "08:00 00:00 15:59 00:00 24:00" is
 * eight hours off duty and the rest driving.
 */
const totals = () =>
  screen
    .getAllByTestId('driver-hos-chart-time-in-status')
    .map(({ textContent }) => textContent)
    .join(' ');

/** Each stroke as an inspector reads it: "OFF 0-8" along a row, "OFF>D 8" between two. */
function strokesOf(testID: string) {
  // The inverse of the drawing. The grid starts at x 3 and y 1.55, an hour is 1.25 wide and a row
  // 1.1 high. A stroke at x1 13000 and y1 4300 thus gives (13 - 3) / 1.25 = hour 8, and (4.3 -
  // 1.55) / 1.1 = 2.5, which is row 2, driving.
  return [...screen.getByTestId(testID).querySelectorAll('line')].map((line) => {
    const units = (name: string) => Number(line.getAttribute(name)) / 1000;
    const [from, to] = ['y1', 'y2'].map((name) => hosChartRows[Math.floor((units(name) - 1.55) / 1.1)]?.label);
    const [start, end] = ['x1', 'x2'].map((name) => roundWithPrecision((units(name) - 3) / 1.25, 2));
    const look = `${line.hasAttribute('stroke-dasharray') ? ' dashed' : ''}${line.getAttribute('stroke') === colors.red ? ' red' : ''}`;
    // Equal rows mean a segment, which needs both hours. A connector here stands upright, so one
    // hour is enough.
    return (from === to ? `${from} ${start}-${end}` : `${from}>${to} ${start}`) + look;
  });
}

// The expected strokes list the segments first and the connectors after them, as the line
// component draws them. The fourth case rests on a strict comparison: a log at exactly hour 6 is
// not before a limit of hour 6.
test.each([
  ['no logs draw nothing', {}, [], '00:00 00:00 00:00 00:00 00:00'],
  [
    'a status of the day before starts at the edge, and the last log loses the minute that the total keeps',
    { hosLogs: logsOf([-30, OnDuty], [-5, OffDuty], [8, Driving], [26, OffDuty]) },
    ['OFF 0-8', 'D 8-24', 'OFF>D 8'],
    '08:00 00:00 15:59 00:00 24:00',
  ],
  [
    'private and yard moves are dashed, and within a row there is no connector',
    { hosLogs: logsOf([0, OffDuty], [2, PersonalConveyance], [3, YardMove]), logMaxEndMs: sampleHour(4) },
    ['OFF 0-2', 'OFF 2-3 dashed', 'ON 3-4 dashed', 'OFF>ON 3 dashed'],
    '03:00 00:00 00:00 00:59 04:00',
  ],
  [
    'a status that begins right now is not drawn yet, and takes nothing from its row',
    { hosLogs: logsOf([0, OffDuty], [6, Driving]), logMaxEndMs: sampleHour(6) },
    ['OFF 0-6'],
    '06:00 00:00 00:00 00:00 06:00',
  ],
  [
    'a day of 25 hours',
    { hosLogs: logsOf([0, OffDuty]), hours: chartHoursMidnightAddDaylightSavings },
    ['OFF 0-25'],
    '24:59 00:00 00:00 00:00 25:00',
  ],
  [
    'a day of 23 hours',
    { hosLogs: logsOf([0, OffDuty]), hours: chartHoursMidnightSubDaylightSavings },
    ['OFF 0-23'],
    '22:59 00:00 00:00 00:00 23:00',
  ],
])('%s', (_, props, strokes, sums) => {
  showWithStore(chart(props));
  expect(strokesOf('driver-hos-chart-line')).toEqual(strokes);
  expect(totals()).toBe(sums);
});

// Around the grid lie 3 units on the left and 4 on the right, so 25 hours take 3 + 25 * 1.25 + 4 =
// 38.25. The hours leave the height as it is: 1 + 4 * 1.1 + 2 = 7.4.
test.each([
  [24, 37],
  [25, 38.25],
  [23, 35.75],
])('%i hours are %f units wide', (hours, graphicWidthInUnits) => {
  const { width, height, ...units } = getHosChartGraphicDimensions(hours, 4);
  expect(units).toEqual({ graphicWidthInUnits, graphicHeightInUnits: 7.4 });
  expect(height / width).toBeCloseTo(7.4 / graphicWidthInUnits);
});

// The last log of the edit has no successor, so the end of the range, 13.5, ends it. The
// connectors keep the plain color even where they touch the red segment.
test('an edit is drawn to the end of its range, red from the start of recorded driving up to its end', () => {
  const editHosLogs = logsOf([9, OnDuty], [10, Driving], [12, OnDuty]);
  const editConflictLogs = [{ log: { logAtMs: sampleHour(10) }, endMs: sampleHour(12) }];
  showWithStore(
    chart({
      annotations: [
        { type: 'capped', timeMs: sampleHour(9), endTimeMs: sampleHour(13.5), editHosLogs, editConflictLogs },
      ],
    }),
  );
  expect(strokesOf('driver-hos-chart-choice-line')).toEqual([
    'ON 9-10',
    'D 10-12 red',
    'ON 12-13.5',
    'ON>D 10',
    'D>ON 12',
  ]);
  // The two captions run together because textContent joins texts without a separator.
  expect(screen.getByTestId('driver-hos-chart-choice').textContent).toBe('9:00 AM1:30 PM');
  // The day's own line would hide it where both are driving.
  const [ownLine, editLine] = ['driver-hos-chart-line', 'driver-hos-chart-choice-line'].map((id) =>
    screen.getByTestId(id),
  );
  // SVG paints in document order, so the element that follows lies on top. The exact value also
  // rules out that one line contains the other, which would set a further bit.
  expect(ownLine?.compareDocumentPosition(editLine as Node)).toBe(Node.DOCUMENT_POSITION_FOLLOWING);
});

// A url(#id) reference is looked up in the whole page. With equal ids the second chart would take
// its shading from the first.
test('two charts on one page each shade with gradients of their own', () => {
  const marked = chart({ annotations: [sampleChosenRange] });
  const { container } = showWithStore(
    <>
      {marked}
      {marked}
    </>,
  );
  const ids = [...container.querySelectorAll('[id]')].map(({ id }) => id);
  // Four different ids are two for each chart; the next check ties each id to one shade, in the
  // same order.
  expect(new Set(ids).size).toBe(4);
  expect([...container.querySelectorAll('[fill^="url"]')].map((shade) => shade.getAttribute('fill'))).toEqual(
    ids.map((id) => `url(#${id})`),
  );
});
