/** Numbers the events of the Canadian report, outwards from the start of the driver's day. */

import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { emptyCanadaHosReportEventLists } from '#driver/roadside_inspection/canada_report/canada_hos_report_state.ts';
import type {
  CanadaHosReportEvent,
  CanadaHosReportEventLists,
  DriverHosCanadaHosReport,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';

type ListName = keyof CanadaHosReportEventLists;

/**
 * The order of these names also settles ties: places are gathered list by list and the sort is
 * stable, so of two events at one instant the one from the earlier list is counted first.
 */
const listNames = Object.keys(emptyCanadaHosReportEventLists) as readonly ListName[];

/** At the day start these only repeat the status of the evening before, and stand outside the count. */
const carriedOverLists: readonly ListName[] = ['dutyStatusEvents', 'specialDrivingEvents'];

const MODULUS = 0xffff;
const DAY_START_NUMBER = 0x1234;

/**
 * As much of an event as its number depends on.
 */
interface Place {
  readonly list: ListName;
  readonly timeMs: number;
}

/** Events of one list and one instant share a number. */
const keyOf = ({ list, timeMs }: Place) => `${list}|${timeMs}`;

/**
 * Works in two passes: numbers are first gathered by list and instant, then written into copies of
 * the events. The report passed in stays unchanged.
 */
export function assignSequenceNumbersTo(
  report: DriverHosCanadaHosReport,
  dayStartMs: number,
): DriverHosCanadaHosReport {
  const eventsOf = (list: ListName): readonly CanadaHosReportEvent[] => report[list] ?? EMPTY_ARRAY;
  const places = listNames.flatMap((list) => eventsOf(list).map(({ timeMs }) => ({ list, timeMs })));
  const isCarriedOver = ({ list, timeMs }: Place) => timeMs === dayStartMs && carriedOverLists.includes(list);
  const later = places
    .filter((place) => place.timeMs >= dayStartMs && !isCarriedOver(place))
    .sort((a, b) => a.timeMs - b.timeMs);
  // Nearest to the day start first, so that numbers fall the further back an event lies.
  const earlier = places.filter(({ timeMs }) => timeMs < dayStartMs).sort((a, b) => b.timeMs - a.timeMs);

  const numbers = new Map<string, number>();
  // Where events share a key, the last index written stands for them all.
  for (const [index, place] of later.entries()) numbers.set(keyOf(place), report.initialSequenceNumber + index);
  for (const [index, place] of earlier.entries()) numbers.set(keyOf(place), report.initialSequenceNumber - index);
  // Stands outside both counts, so its number comes from the vehicle's assignments and not from
  // `initialSequenceNumber`.
  const carriedOver = places.find(isCarriedOver);
  if (carriedOver) numbers.set(keyOf(carriedOver), dayStartNumberOf(report));

  const numbered = listNames.map((list) => [
    list,
    eventsOf(list).map((event) => {
      const number = numbers.get(keyOf({ list, timeMs: event.timeMs }));
      // An event whose key was given no number gets an empty text, which also replaces any number
      // it had.
      return { ...event, sequenceNumber: number === undefined ? '' : numberToSequenceNumber(number) };
    }),
  ]);
  return { ...report, ...Object.fromEntries(numbered) };
}

function dayStartNumberOf({ lastVehicle }: DriverHosCanadaHosReport): number {
  const assignments = lastVehicle?.vehicleAssignments ?? [];
  // Without assignments this is 0x1234 - 1, shown as "1233". With two, the first having id 300, it
  // is 0x1234 + 45 - 2 - 1, shown as "125e".
  return (DAY_START_NUMBER + ((assignments[0]?.id ?? 0) % 0xff) - assignments.length - 1) % MODULUS;
}

export function numberToSequenceNumber(number: number): string {
  // Counting back can go below zero, so the sign is dropped first: -3 gives "0003". 10 gives
  // "000a", and 65536 wraps round to "0001".
  return (Math.abs(number) % MODULUS).toString(16).padStart(4, '0');
}
