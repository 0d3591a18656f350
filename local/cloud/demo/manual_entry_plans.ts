/** Two food plants and a depot: what people read there by hand, and how often. */
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { foods, haulage } from './organizations.ts';

/** As the phone's forms name them; "Reference" shows the former value, "Calculated" a formula's result. */
export type FieldKind = 'Text' | 'Number' | 'Boolean' | 'Enum' | 'Date' | 'Time' | 'Reference' | 'Calculated';

/**
 * `day` counts up from 0, the oldest day of the history, and `dayMs` is that day's start. A
 * "Reference" field's sample is also called with 0 and 0 to get its first value, so it should not
 * depend on either.
 */
type Sample = (day: number, dayMs: number) => number | string;

export interface FieldPlan {
  readonly section: string;
  /**
   * Serves as the key by which `variables` of the same form find this field, so renaming it means
   * changing them too.
   */
  readonly label: string;
  readonly kind: FieldKind;
  readonly units?: string;
  /** Over x and the variables: what an entered value must satisfy, or how a calculated one comes about. */
  readonly formula?: string;
  /**
   * Goes with the kind "Enum"; the sample has to return one of these.
   */
  readonly options?: readonly string[];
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

/**
 * Spread at the end of each form, after its own fields. The same check therefore has another field
 * index per form: "Condition" is 5 on a boiler and 2 in a cold room.
 */
const checks: readonly FieldPlan[] = [
  {
    section: 'Checks',
    label: 'Condition',
    kind: 'Enum',
    options: ['Good', 'Needs attention', 'Out of order'],
    // True on days 4, 13 and 22, as far as the asset is read on them. The remark further down uses
    // the same test, so that the noise is reported together with the condition; change both or
    // neither.
    sample: (day) => (day % 9 === 4 ? 'Needs attention' : 'Good'),
  },
  { section: 'Checks', label: 'Area clean', kind: 'Boolean', sample: (day) => (day % 7 === 3 ? 0 : 1) },
  {
    section: 'Checks',
    label: 'Last service',
    kind: 'Date',
    // The service date stands still for two weeks and then jumps: on day 13 it is 13 days back, on
    // day 14 it is that day itself. The result is text, not a number.
    sample: (day, dayMs) => formatDateTime(dayMs - (day % 14) * MILLISECONDS_IN_DAY, 'MMMM D, YYYY'),
  },
  {
    section: 'Checks',
    label: 'Round started at',
    kind: 'Time',
    // Milliseconds since midnight, from 5:00 to 5:30 in steps of ten minutes; day 6 gives 6 % 4 =
    // 2, so 5:20. This stays before 6:00, the earliest time of a submission.
    sample: (day) => 5 * MILLISECONDS_IN_HOUR + (day % 4) * 10 * MILLISECONDS_IN_MINUTE,
  },
  {
    section: 'Checks',
    label: 'Remarks',
    kind: 'Text',
    sample: (day) => (day % 9 === 4 ? 'Noise from the bearing, told the workshop' : ''),
  },
];

/**
 * `satisfies` checks the fields yet keeps the exact form names, which `AssetPlan` takes as its
 * choices. The order of fields decides the ids of data inputs, so inserting one shifts those after
 * it. The samples keep within their own formulas: pressure swings by 9 about 118, at most 127 of
 * the 150 allowed, and the tank's level stays between 43 and 79 of 96. A level of 60 gives a
 * volume of 60 * 31.5 = 1890.
 */
export const forms = {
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
      // Rises by 15 hours a day and never falls, as a counter must: 4200 on day 0 and 4635 on day
      // 29.
      sample: (day) => 4200 + day * 15,
    },
    { section: 'Run', label: 'Pieces rejected', kind: 'Number', formula: 'x >= 0', sample: around(12, 9) },
    ...checks,
  ],
} satisfies Readonly<Record<string, readonly FieldPlan[]>>;

interface AssetPlan {
  readonly organizationId: number;
  readonly name: string;
  /** The site first. */
  readonly places: readonly string[];
  /**
   * Several assets may share a form; each still gets data inputs of its own.
   */
  readonly form: keyof typeof forms;
  /** A submission every so many days; none at all for 0. */
  readonly everyDays: number;
}

/**
 * Fixes the organization and the places first, and returns a function that adds the rest for each
 * asset there. Assets made by one such function share the same `places` array.
 */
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
/**
 * Places run from the site inwards, here plant, hall, line.
 */
const northLine1 = place(foods, 'Northfield plant', 'Hall A', 'Line 1');
const northLine2 = place(foods, 'Northfield plant', 'Hall A', 'Line 2');
const riverDairy = place(foods, 'Riverside plant', 'Dairy');
const riverPacking = place(foods, 'Riverside plant', 'Hall B', 'Packing');
/**
 * Has the site alone, with no place inside it.
 */
const depot = place(haulage, 'Lakeside depot');

/**
 * The position in this list decides an asset's uuid, the ids of its data inputs and the minute of
 * its rounds. Add new assets at the end to leave the others as they are. The palletizer, with 0,
 * has inputs but no submissions.
 */
export const plans: readonly AssetPlan[] = [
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
