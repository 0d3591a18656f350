/** The assets of `manual_entry_plans.ts`, with a month of readings. */
import { addCalendarDays, startOfDayMs } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { makeCalculator } from '#industrial/manual_entry/calculated_values.ts';
import { firstStartMs } from '../../world_clock.ts';
import { makeTable } from '../records.ts';
import type { FieldKind, FieldPlan } from './manual_entry_plans.ts';
import { forms, plans } from './manual_entry_plans.ts';

/** A value without any of these means that the field was left blank. */
export interface EnteredValue {
  /**
   * Holds yes or no as 1 or 0 too, and a time of day as milliseconds since midnight.
   */
  readonly doubleValue?: number | undefined;
  readonly stringValue?: string | undefined;
  /** The units in which the number was read: the office may have changed them since. */
  readonly units?: string | undefined;
}

/**
 * One field of one asset's form. Two boilers share a form but not their data inputs, so each has
 * its own ids and latest values.
 */
export interface DataInput {
  readonly id: number;
  readonly assetUuid: string;
  readonly section: string;
  readonly label: string;
  readonly units: string;
  readonly kind: FieldKind;
  /** Over x and the variables: what an entered value must satisfy, or how a calculated one comes about. */
  readonly formula: string | undefined;
  /** From a formula's variables to the ids of data inputs. */
  readonly variables: Readonly<Record<string, number>>;
  readonly options: readonly string[] | undefined;
  /**
   * For a "Reference" field that nobody has submitted yet, this is the planned value with `atMs`
   * 0.
   */
  readonly latest: (EnteredValue & { readonly atMs: number }) | undefined;
}

export interface Asset {
  readonly id: string;
  readonly organizationId: number;
  readonly name: string;
  /** The site first. */
  readonly places: readonly string[];
}

export interface Submission {
  readonly id: string;
  readonly assetUuid: string;
  readonly atMs: number;
  readonly userId: number;
  /** By data input. */
  readonly values: Readonly<Record<number, EnteredValue>>;
}

/**
 * Also the origin of the day count: day 0 lies 30 days back and day 29 is yesterday. Today has no
 * submission.
 */
const HISTORY_DAYS = 30;
/** Ines Carter and Paul Novak take turns. */
const readers = [7001, 7002];

/**
 * Built from the position in `plans`, so the first asset ends in 000000000001. Moving a plan gives
 * its asset another id.
 */
const assetUuidAt = (index: number) => `6d0f3a52-7c1b-4e8a-9b54-${String(index + 1).padStart(12, '0')}`;
/**
 * Field 3 of the third asset gets 500,000 + 2 * 100 + 3 = 500203. A form must stay below 100
 * fields, or its ids would run into those of the next asset.
 */
const dataInputIdAt = (assetIndex: number, fieldIndex: number) => 500_000 + assetIndex * 100 + fieldIndex;

/**
 * Text carries no units, even if its field has some.
 */
const toValue = (value: number | string, units: string): EnteredValue =>
  typeof value === 'number' ? { doubleValue: value, units } : { stringValue: value };

/**
 * Called separately for the data inputs and for the submissions. Both results agree because ids
 * depend on positions alone.
 */
function makeDataInputs(): readonly DataInput[] {
  return plans.flatMap(({ form }, assetIndex) => {
    const fields: readonly FieldPlan[] = forms[form];
    // Turns a label into an id within the same asset. Labels must be unique in a form, since the
    // first match wins, and a variable must spell its label exactly.
    const idOf = (label: string) =>
      dataInputIdAt(
        assetIndex,
        fields.findIndex((field) => field.label === label),
      );
    return fields.map(({ section, label, kind, units = '', formula, options, variables = {}, sample }, fieldIndex) => ({
      id: dataInputIdAt(assetIndex, fieldIndex),
      assetUuid: assetUuidAt(assetIndex),
      section,
      label,
      kind,
      units,
      formula,
      options,
      variables: Object.fromEntries(Object.entries(variables).map(([name, other]) => [name, idOf(other)])),
      latest: kind === 'Reference' && sample ? { ...toValue(sample(0, 0), units), atMs: 0 } : undefined,
    }));
  });
}

export const assets = makeTable<Asset>('asset', () =>
  plans.map(({ organizationId, name, places }, index) => ({ id: assetUuidAt(index), organizationId, name, places })),
);

/** Their latest values are those of the history. */
export const dataInputs = makeTable<DataInput>('data input', () => {
  // Later entries overwrite earlier ones, which gives the latest value only because submissions
  // come oldest first within an asset. The order between assets does not matter, as they share no
  // ids. `submissions` is declared further down, so this function must not run before the module
  // has loaded.
  const latest = new Map<number, DataInput['latest']>();
  for (const { atMs, values } of submissions.all()) {
    for (const [id, value] of Object.entries(values)) latest.set(Number(id), { ...value, atMs });
  }
  // History goes first. Without it, a "Reference" field keeps its planned value and the others
  // stay undefined.
  return makeDataInputs().map((dataInput) => ({ ...dataInput, latest: latest.get(dataInput.id) ?? dataInput.latest }));
});

/** Oldest first within an asset. */
export const submissions = makeTable<Submission>('submission', () => {
  const todayMs = startOfDayMs(firstStartMs());
  const inputs = makeDataInputs();
  return plans.flatMap(({ form, everyDays }, assetIndex) => {
    const assetUuid = assetUuidAt(assetIndex);
    // Filtering keeps the order of the form, so `ownInputs[i]` below belongs to `fields[i]`.
    const ownInputs = inputs.filter((input) => input.assetUuid === assetUuid);
    const fields: readonly FieldPlan[] = forms[form];
    // The length is cut to a whole number: every 7 days gives 30 / 7, so 4 entries: 7, 14, 21 and
    // 28 days ago. Zero is handled apart because dividing by it would ask for an endless array.
    const days = everyDays === 0 ? [] : Array.from({ length: HISTORY_DAYS / everyDays }, (_, i) => (i + 1) * everyDays);
    return days.reverse().map((daysAgo) => {
      const day = HISTORY_DAYS - daysAgo;
      const dayMs = addCalendarDays(todayMs, -daysAgo);
      // Rounds start from 6:00, later by 17 minutes per asset and 5 per day of a seven-day cycle.
      // The third asset on day 9 gets 34 + 10 minutes, so 6:44.
      const atMs = dayMs + 6 * MILLISECONDS_IN_HOUR + (17 * assetIndex + 5 * (day % 7)) * MILLISECONDS_IN_MINUTE;
      // Goes by odd and even days, so an asset read every second day has the same reader each
      // time.
      const userId = readers[day % readers.length] ?? 0;
      const values: Record<number, EnteredValue> = {};
      fields.forEach(({ sample, units = '' }, i) => {
        const id = ownInputs[i]?.id;
        if (id !== undefined && sample) values[id] = toValue(sample(day, dayMs), units);
      });
      // Must follow the loop above: the formulas read the entered values from `values`, and
      // calculated fields, having no sample, were skipped there.
      Object.assign(
        values,
        calculate(ownInputs, (id) => values[id]),
      );
      return { id: submissionId(assetUuid, atMs, userId), assetUuid, atMs, userId, values };
    });
  });
});

/**
 * The same user, asset and millisecond give the same id, so two such submissions cannot be told
 * apart.
 */
export function submissionId(assetUuid: string, atMs: number, userId: number): string {
  return `${assetUuid} ${atMs}-${userId}`;
}

/** The calculated values of a form, as far as they have a result, by data input. */
export function calculate(
  form: readonly DataInput[],
  findValue: (dataInputId: number) => EnteredValue | undefined,
): Readonly<Record<number, EnteredValue>> {
  const inputs = new Map(form.map((input) => [input.id, input]));
  const { calculate: calculateOne } = makeCalculator(
    (id) => {
      // An id from outside the form falls back to an empty object, has no kind, and so counts as
      // not calculated.
      const { kind, formula = '', variables = {} } = inputs.get(id) ?? {};
      if (kind !== 'Calculated') return undefined;
      return {
        formula,
        variables: Object.entries(variables).map(([variable, other]) => ({ variable, dataInput: { id: other } })),
      };
    },
    ({ id }) => findValue(id)?.doubleValue ?? findValue(id)?.stringValue,
  );
  // Asks for all inputs of the form; those without a result are dropped below instead of being
  // stored as blank.
  const results = form.map(({ id, units }) => [id, calculateOne(id), units] as const);
  return Object.fromEntries(
    results.flatMap(([id, result, units]) => (result === undefined ? [] : [[id, toValue(result, units)]])),
  );
}
