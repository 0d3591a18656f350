/** Two food plants and a depot, whose people read gauges by hand. */
import { formatDateTime, startOfDayMs } from '#core/date_time.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time_constants.ts';
import { ObjectTypes } from '#industrial/industrial_platform_constants.ts';
import { evaluateManualEntryFormula } from '#industrial/manual_entry/formulas.ts';
import type { FormulaScope } from '#industrial/manual_entry/manual_entry_types.ts';
import { makeTable } from '../records.ts';
import { foods, haulage } from './organizations.ts';

/** Nothing in it: the field was left blank. */
export interface EnteredValue {
  readonly doubleValue?: number | undefined;
  readonly stringValue?: string | undefined;
}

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
  readonly latest: (EnteredValue & { readonly atMs: number }) | undefined;
}

/** As the phone's forms name them; "Reference" shows the former value, "Calculated" a formula's result. */
export type FieldKind = 'Text' | 'Number' | 'Boolean' | 'Enum' | 'Date' | 'Time' | 'Reference' | 'Calculated';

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

type Sample = (day: number, dayMs: number) => number | string;

interface FieldPlan extends Partial<Pick<DataInput, 'units' | 'formula' | 'options'>> {
  readonly section: string;
  readonly label: string;
  readonly kind: FieldKind;
  /** From a variable to the label of another field of the form. */
  readonly variables?: Readonly<Record<string, string>>;
  /** What was read on a day, as far as somebody has read it; a calculated field has its formula. */
  readonly sample?: Sample;
}

/** Goes up and down about `middle` over the days, always the same way. */
const around =
  (middle: number, width: number, decimals = 0): Sample =>
  (day) =>
    Number((middle + width * Math.sin(day * 1.7 + middle)).toFixed(decimals));

const checks: readonly FieldPlan[] = [
  {
    section: 'Checks',
    label: 'Condition',
    kind: 'Enum',
    options: ['Good', 'Needs attention', 'Out of order'],
    sample: (day) => (day % 9 === 4 ? 'Needs attention' : 'Good'),
  },
  { section: 'Checks', label: 'Area clean', kind: 'Boolean', sample: (day) => (day % 7 === 3 ? 0 : 1) },
  {
    section: 'Checks',
    label: 'Last service',
    kind: 'Date',
    sample: (day, dayMs) => formatDateTime(dayMs - (day % 14) * MILLISECONDS_IN_DAY, 'MMMM D, YYYY'),
  },
  {
    section: 'Checks',
    label: 'Round started at',
    kind: 'Time',
    sample: (day) => 6 * MILLISECONDS_IN_HOUR + (day % 4) * 10 * MILLISECONDS_IN_MINUTE,
  },
  {
    section: 'Checks',
    label: 'Remarks',
    kind: 'Text',
    sample: (day) => (day % 9 === 4 ? 'Noise from the bearing, told the workshop' : ''),
  },
];

const forms = {
  boiler: [
    { section: 'Steam', label: 'Highest pressure allowed', units: 'PSI', kind: 'Reference', sample: () => 150 },
    {
      section: 'Steam',
      label: 'Pressure',
      units: 'PSI',
      kind: 'Number',
      formula: 'x >= 0 && x <= limit',
      variables: { limit: 'Highest pressure allowed' },
      sample: around(118, 9),
    },
    {
      section: 'Water',
      label: 'Feed water',
      units: 'gal',
      kind: 'Number',
      formula: 'x >= 0',
      sample: around(420, 30),
    },
    {
      section: 'Water',
      label: 'Condensate returned',
      units: 'gal',
      kind: 'Number',
      formula: 'x >= 0',
      sample: around(365, 20),
    },
    {
      section: 'Water',
      label: 'Water lost',
      units: 'gal',
      kind: 'Calculated',
      formula: 'fed - returned',
      variables: { fed: 'Feed water', returned: 'Condensate returned' },
    },
    ...checks,
  ],
  coldRoom: [
    {
      section: 'Temperature',
      label: 'Air',
      units: '°F',
      kind: 'Number',
      formula: 'x >= -40 && x <= 5',
      sample: around(-6, 3, 1),
    },
    { section: 'Temperature', label: 'Door seal tight', kind: 'Boolean', sample: () => 1 },
    ...checks,
  ],
  tank: [
    {
      section: 'Contents',
      label: 'Level',
      units: 'in',
      kind: 'Number',
      formula: 'x >= 0 && x <= 96',
      sample: around(61, 18, 1),
    },
    {
      section: 'Contents',
      label: 'Volume',
      units: 'gal',
      kind: 'Calculated',
      formula: 'round(level * 31.5)',
      variables: { level: 'Level' },
    },
    ...checks,
  ],
  machine: [
    {
      section: 'Run',
      label: 'Running hours',
      units: 'h',
      kind: 'Number',
      formula: 'x >= 0',
      sample: (day) => 4200 + day * 15,
    },
    { section: 'Run', label: 'Pieces rejected', kind: 'Number', formula: 'x >= 0', sample: around(12, 9) },
    ...checks,
  ],
} as const satisfies Readonly<Record<string, readonly FieldPlan[]>>;

interface AssetPlan extends Omit<Asset, 'id'> {
  readonly form: keyof typeof forms;
  /** A submission every so many days; none at all for 0. */
  readonly everyDays: number;
}

function place(organizationId: number, ...places: string[]) {
  return (name: string, form: AssetPlan['form'], everyDays: number): AssetPlan => ({
    organizationId,
    name,
    places,
    form,
    everyDays,
  });
}

const northBoilerHouse = place(foods, 'Northfield plant', 'Boiler house');
const northColdStore = place(foods, 'Northfield plant', 'Cold store');
const northLine1 = place(foods, 'Northfield plant', 'Hall A', 'Line 1');
const northLine2 = place(foods, 'Northfield plant', 'Hall A', 'Line 2');
const riverDairy = place(foods, 'Riverside plant', 'Dairy');
const riverPacking = place(foods, 'Riverside plant', 'Hall B', 'Packing');
const depot = place(haulage, 'Lakeside depot');

const plans: readonly AssetPlan[] = [
  northBoilerHouse('Boiler 1', 'boiler', 1),
  northBoilerHouse('Boiler 2', 'boiler', 2),
  northColdStore('Freezer 1', 'coldRoom', 1),
  northColdStore('Freezer 2', 'coldRoom', 3),
  northLine1('Oven', 'machine', 4),
  northLine1('Slicer', 'machine', 7),
  northLine2('Mixer', 'machine', 5),
  riverDairy('Milk tank 1', 'tank', 2),
  riverDairy('Milk tank 2', 'tank', 3),
  riverDairy('Cheese cellar', 'coldRoom', 6),
  riverPacking('Case sealer', 'machine', 9),
  riverPacking('Palletizer', 'machine', 0),
  depot('Diesel tank', 'tank', 1),
  depot('Truck wash', 'machine', 3),
  depot('Heating boiler', 'boiler', 7),
];

const HISTORY_DAYS = 30;
/** Ines Carter and Paul Novak take turns. */
const readers = [7001, 7002];

const assetUuidAt = (index: number) => `6d0f3a52-7c1b-4e8a-9b54-${String(index + 1).padStart(12, '0')}`;
const dataInputIdAt = (assetIndex: number, fieldIndex: number) => 500_000 + assetIndex * 100 + fieldIndex;

const toValue = (value: number | string): EnteredValue =>
  typeof value === 'number' ? { doubleValue: value } : { stringValue: value };

function makeDataInputs(): readonly DataInput[] {
  return plans.flatMap(({ form }, assetIndex) => {
    const fields: readonly FieldPlan[] = forms[form];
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
      latest: kind === 'Reference' && sample ? { ...toValue(sample(0, 0)), atMs: 0 } : undefined,
    }));
  });
}

export const assets = makeTable<Asset>('asset', () =>
  plans.map(({ organizationId, name, places }, index) => ({ id: assetUuidAt(index), organizationId, name, places })),
);

/** Their latest values are those of the history. */
export const dataInputs = makeTable<DataInput>('data input', () => {
  const latest = new Map<number, DataInput['latest']>();
  for (const { atMs, values } of submissions.all()) {
    for (const [id, value] of Object.entries(values)) latest.set(Number(id), { ...value, atMs });
  }
  return makeDataInputs().map((dataInput) => ({ ...dataInput, latest: latest.get(dataInput.id) ?? dataInput.latest }));
});

/** Oldest first within an asset. */
export const submissions = makeTable<Submission>('submission', () => {
  const todayMs = startOfDayMs(Date.now());
  const inputs = makeDataInputs();
  return plans.flatMap(({ form, everyDays }, assetIndex) => {
    const assetUuid = assetUuidAt(assetIndex);
    const ownInputs = inputs.filter((input) => input.assetUuid === assetUuid);
    const days = everyDays === 0 ? [] : Array.from({ length: HISTORY_DAYS / everyDays }, (_, i) => (i + 1) * everyDays);
    return days.reverse().map((daysAgo) => {
      const day = HISTORY_DAYS - daysAgo;
      const dayMs = startOfDayMs(todayMs - daysAgo * MILLISECONDS_IN_DAY + MILLISECONDS_IN_DAY / 2);
      const atMs = dayMs + 6 * MILLISECONDS_IN_HOUR + (17 * assetIndex + 5 * (day % 7)) * MILLISECONDS_IN_MINUTE;
      const userId = readers[day % readers.length] ?? 0;
      const values: Record<number, EnteredValue> = {};
      (forms[form] as readonly FieldPlan[]).forEach(({ sample }, i) => {
        const id = ownInputs[i]?.id;
        if (id !== undefined && sample) values[id] = toValue(sample(day, dayMs));
      });
      for (const input of ownInputs) {
        if (input.kind === 'Calculated') values[input.id] = calculate(input, (id) => values[id]);
      }
      return { id: submissionId(assetUuid, atMs, userId), assetUuid, atMs, userId, values };
    });
  });
});

export function submissionId(assetUuid: string, atMs: number, userId: number): string {
  return `${assetUuid} ${atMs}-${userId}`;
}

export function calculate(
  { formula = '', variables }: DataInput,
  findValue: (dataInputId: number) => EnteredValue | undefined,
): EnteredValue {
  const scope: FormulaScope = Object.fromEntries(
    Object.entries(variables).map(([name, id]) => [name, findValue(id)?.doubleValue ?? findValue(id)?.stringValue]),
  );
  const result = evaluateManualEntryFormula(formula, scope);
  return typeof result === 'number' || typeof result === 'string' ? toValue(result) : {};
}

export function objectTypeOf({ kind }: DataInput): number {
  return kind === 'Calculated' ? ObjectTypes.otMachineInput : ObjectTypes.otManualEntry;
}
