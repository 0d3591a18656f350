/** The changes of a day's chart, which the phone sends as JSON text. */

import { deepEquals } from '#core/values/deep_equality.ts';
import { produceStateAfterDriverClaimsExemptionForChart } from '#driver/hos/chart_changes/chart_producers.ts';
import { uncertified } from '#driver/hos/days/hos_chart.ts';
import { DriverHosChartsSyncedActionType } from '#driver/hos/days/hos_chart_change_constants.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import { AdditionalHoursOption } from '#driver/hos/days/hos_chart_types.ts';
import { emptyHosStateForDriver, initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import {
  isFiniteNumber,
  isFlag,
  isListOf,
  isOneOf,
  isRecord,
  isText,
  restoreValue,
} from '#frame/persistence/restored_values.ts';
import { ExemptionTypeBigDay } from '#hos_rules/exemption_constants.ts';
import { Refusal } from '../records.ts';
import { certifyDay, changeChart, presentStartOf, presentStartOfBigDay, withRemark } from './charts.ts';

const Type = DriverHosChartsSyncedActionType;

/**
 * Names that a payload of each type may hold. A name listed here or below is merely let through:
 * isAuto, for one, is accepted and then read nowhere in this module.
 */
const membersOfAll = ['driverId', 'dayStartMs', 'chartData', 'orgId', 'timezone', 'dayStartHour'];
/**
 * What a type may hold beyond the common names. A type without an entry gets past the check of
 * names with the common ones alone, and is turned away by changedChart at the latest.
 */
const membersOf: Readonly<Record<string, readonly string[]>> = {
  [Type.submitCharts]: ['dayStartMsList'],
  [Type.updateChartShippingDocs]: ['shippingDocs', 'isAuto'],
  [Type.updateChartTrailerName]: ['trailerName', 'isAuto'],
  [Type.createRemark]: ['remarkId', 'timeMs', 'notes'],
  [Type.deleteRemark]: ['remarkId'],
  [Type.updateChartHosExemption]: [
    ...['exemptionType', 'enabled', 'shortHaulType', 'deferralOffDutyMetadata'],
    ...['remarkId', 'timeMs', 'notes'],
  ],
  [Type.updateChartAdditionalHoursOption]: ['additionalHoursOption'],
};

/**
 * An action whose payload has had its names checked but, apart from driverId, not its values. The
 * type stays unknown, because the switch in changedChart is what decides whether it exists.
 */
export interface ChartAction {
  readonly type: unknown;
  readonly driverId: number;
  readonly payload: StoredRecord;
}

/**
 * Parses and checks the text without touching any chart, so a refusal here leaves the driver's
 * hours as they were. The values of the payload are checked later, by the step that uses each of
 * them.
 */
export function readChartActions(text: string): readonly ChartAction[] {
  let actions: unknown;
  try {
    actions = JSON.parse(text);
  } catch {
    throw new Refusal('The chart actions are no JSON', 'invalid');
  }
  if (!isListOf(isRecord)(actions)) throw new Refusal('The chart actions are no list', 'invalid');
  // An empty list is refused as well, so a caller gets exactly one action.
  if (actions.length !== 1) throw new Refusal('A change of charts holds one action', 'invalid');
  return actions.map((action) => {
    const payload = read(action, 'payload', isRecord);
    const known = [...membersOfAll, ...(membersOf[String(action.type)] ?? [])];
    // A name that is not known is refused rather than dropped, so the phone learns that a part of
    // its change would have had no effect.
    const unknown = Object.keys(payload).filter((name) => !known.includes(name));
    if (unknown.length > 0) throw new Refusal(`${action.type} has no ${unknown.join(', ')}`, 'invalid');
    return { type: action.type, payload, driverId: read(payload, 'driverId', isFiniteNumber) };
  });
}

/**
 * Finds the day that the action means and changes it. The phone names a day by its start in the
 * zone that it knew, so each start goes through startOf before a chart is looked up. Certifying
 * takes a path of its own, since it can cover several days and also releases the carrier's queued
 * edits.
 */
export function applyChartAction({ type, driverId, payload }: ChartAction, nowMs: number): void {
  const isBigDay = type === Type.updateChartHosExemption && payload.exemptionType === ExemptionTypeBigDay;
  const findStart = isBigDay ? presentStartOfBigDay : presentStartOf;
  const startOf = (dayStartMs: number) => findStart(driverId, dayStartMs, read(payload, 'timezone', isText));
  if (type === Type.submitCharts) {
    // The list is checked as a whole and the zone is read before the first certifyDay, so a
    // malformed payload certifies none of the days. A day that is already certified keeps its time
    // of signing.
    for (const startMs of read(payload, 'dayStartMsList', isListOf(isFiniteNumber)))
      certifyDay(driverId, startOf(startMs), nowMs);
    return;
  }
  // For a 16-hour day whose start has moved, startOf yields the day on which the flagged shift
  // begins, which need not be the day that holds dayStartMs.
  changeDay(driverId, startOf(read(payload, 'dayStartMs', isFiniteNumber)), { type, driverId, payload }, nowMs);
  // Empty notes make no remark. The payload can be passed on whole, as an exemption carries the
  // same remarkId, timeMs and notes that readRemark looks for.
  if (type === Type.updateChartHosExemption && payload.notes) {
    // A claim after midnight may be for the shift of the day before, but its remark stands where it was made.
    changeDay(driverId, read(payload, 'timeMs', isWhole), { type: Type.createRemark, driverId, payload }, nowMs);
  }
}

/**
 * Every change of a chart except certifying comes through here, so this is where it is settled
 * whether the driver's signature outlives the change.
 */
function changeDay(driverId: number, atMs: number, action: ChartAction, nowMs: number): void {
  const { type } = action;
  changeChart(driverId, atMs, (chart) => {
    const changed = changedChart(chart, action);
    // That a prompt was shown is no change of the record.
    const withoutPrompts = (day: HosChart) => ({ ...day, deferralOffDutyMetadata: null });
    // A change without effect keeps the certification: a remark that is sent twice comes back from
    // withRemark as the same chart. The result is still the changed chart, because the deferral
    // data left out of the comparison may differ and has to be stored.
    if (deepEquals(withoutPrompts(changed), withoutPrompts(chart))) return changed;
    // On a certified day the driver saves these two with "Agree - Save and Re-certify".
    const isSigned = chart.submitted && (type === Type.updateChartShippingDocs || type === Type.updateChartTrailerName);
    // In the signed case submitted stays true from the chart, and just the time of signing moves
    // to now.
    return isSigned ? { ...changed, submittedMs: nowMs } : uncertified(changed);
  });
}

/**
 * Builds the new chart without storing it. A Refusal thrown here or in a reader leaves changeChart
 * before it has a new list of charts to return.
 */
function changedChart(chart: HosChart, { type, driverId, payload }: ChartAction): HosChart {
  switch (type) {
    case Type.updateChartShippingDocs:
      return { ...chart, shippingDocs: read(payload, 'shippingDocs', isText) };
    case Type.updateChartTrailerName:
      return { ...chart, trailerName: read(payload, 'trailerName', isText) };
    case Type.updateChartAdditionalHoursOption:
      return {
        ...chart,
        additionalHoursOption: read(payload, 'additionalHoursOption', isOneOf(Object.values(AdditionalHoursOption))),
      };
    case Type.createRemark:
      return withRemark(chart, readRemark(payload));
    case Type.deleteRemark:
      // An id that matches no remark leaves the list equal to what it was, so changeDay sees no
      // change and the certification stands.
      return { ...chart, remarks: chart.remarks.filter(({ id }) => id !== payload.remarkId) };
    case Type.updateChartHosExemption:
      return withExemption(chart, driverId, payload);
    default:
      throw new Refusal(`There is no chart action ${String(type)}`, 'invalid');
  }
}

/**
 * The producer works on the state of all drivers, so the chart is wrapped in a state with this one
 * driver and this one day, and taken out again afterwards. The producer therefore sees none of the
 * driver's other days.
 */
function withExemption(chart: HosChart, driverId: number, payload: StoredRecord): HosChart {
  const deferral = restoreValue(payload.deferralOffDutyMetadata, isRecord, {} as StoredRecord);
  // Rounds instead of refusing: 1.5 becomes 2, and a text or a missing value becomes undefined.
  const whole = (value: unknown) => (isFiniteNumber(value) ? Math.round(value) : undefined);
  const state = produceStateAfterDriverClaimsExemptionForChart(
    {
      ...initialDriverHosEldState,
      stateByDriverId: { [driverId]: { ...emptyHosStateForDriver(driverId), hosCharts: [chart] } },
    },
    {
      driverId,
      chartData: { chart },
      exemptionType: read(payload, 'exemptionType', isFiniteNumber),
      enabled: read(payload, 'enabled', isFlag),
      shortHaulType: whole(payload.shortHaulType) ?? 0,
      deferralOffDutyMetadata: {
        DayOneConfirmationMs: whole(deferral.DayOneConfirmationMs),
        DeferralDurationMs: whole(deferral.DeferralDurationMs),
        DayTwoConfirmationMs: whole(deferral.DayTwoConfirmationMs),
        DayTwoPromptShown: deferral.DayTwoPromptShown === true,
      },
    },
  );
  return state.stateByDriverId[driverId]?.hosCharts[0] ?? chart;
}

function readRemark(payload: StoredRecord) {
  return {
    id: read(payload, 'remarkId', isWhole),
    timeMs: read(payload, 'timeMs', isWhole),
    notes: read(payload, 'notes', isText),
  };
}

/**
 * Stricter than isFiniteNumber: 12.5 is refused, and so is 2 ** 53, beyond which neighbouring
 * whole numbers can no longer be told apart.
 */
const isWhole = (value: unknown): value is number => Number.isSafeInteger(value);

/**
 * Gives the member with its checked type or throws a Refusal that names it, so callers need no
 * handling of missing values.
 */
function read<T>(record: StoredRecord, name: string, isValid: (value: unknown) => value is T): T {
  const value = record[name];
  if (!isValid(value)) throw new Refusal(`A chart action needs "${name}"`, 'invalid');
  return value;
}
