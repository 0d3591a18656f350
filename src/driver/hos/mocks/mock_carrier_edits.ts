/** What the review of the carrier's edits shows. */

import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import type { CarrierEditChartRow } from '#driver/hos/carrier_edits/carrier_edit_chart_types.ts';
import type { ProposedHosLog } from '#driver/hos/carrier_edits/proposed_logs.ts';
import { sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';

/** A proposed change in the form of a log. */
export function mockRawCarrierEdit(fields?: Partial<ProposedHosLog>): ProposedHosLog {
  // The fields come last, so a key passed as undefined also replaces its default.
  return {
    logAtMs: 0,
    dutyStatus: 0,
    locCity: 'Sacramento',
    locState: 'CA',
    locLat: 0,
    locLng: 0,
    pending: false,
    logType: 0,
    prevLogType: 0,
    ...fields,
  };
}

/** A row of the list. */
export function mockCarrierEdit(fields?: Partial<CarrierEditChartRow>): CarrierEditChartRow {
  return {
    startMs: 0,
    endMs: 0,
    dutyStatusEntry: DutyStatuses.OffDuty,
    location: '',
    remarks: [],
    checked: false,
    pending: false,
    ...fields,
  };
}

/**
 * Takes hours of the sample day and turns them into instants; `fields` is applied last and could
 * even replace the bounds.
 */
const row = (
  fromHour: number,
  toHour: number,
  dutyStatusEntry: DutyStatusEntry,
  fields?: Partial<CarrierEditChartRow>,
) => mockCarrierEdit({ startMs: sampleHour(fromHour), endMs: sampleHour(toHour), dutyStatusEntry, ...fields });
/**
 * Spread into two rows, which thereby carry the same swap uuid and read as parts of one swap. Give
 * a row a uuid of its own to make it a separate swap.
 */
const swapped = { pending: true, checked: true, teamDriverSwapUuid: '7d3e5a10-64c2-4b9f-a1e8-2f0b9c7d4e61' };

export const sampleCarrierEditChart = { startMs: sampleDay.chartStartMs, timezone: sampleDay.timezone };

/**
 * The rows meet end to start and cover hours 0 to 24 without a gap; keep that when changing one.
 * The pending and checked stretch runs from 6 to 12, and the swap takes up 7 to 12 of it.
 */
export const sampleCarrierEditRows: readonly CarrierEditChartRow[] = [
  row(0, 6, DutyStatuses.OffDuty, { location: '1.2 mi NW Reno, NV' }),
  row(6, 7, DutyStatuses.OnDuty, { pending: true, checked: true, remarks: ['Pre-trip inspection'] }),
  row(7, 10, DutyStatuses.Driving, swapped),
  row(10, 12, DutyStatuses.Driving, swapped),
  row(12, 24, DutyStatuses.OffDuty),
];
