/*
 * Converts a number from one unit to another and returns it with the target unit's label. The
 * small functions at the top hold the formulas, and the table below them lists these as one-way
 * steps between unit ids. For a conversion, the shortest chain of steps is searched for anew on
 * each call, and the value then runs through the steps in turn. A new unit needs a function, a row
 * for each direction wanted, and a label in the constants file. Nothing is rounded here.
 */
import {
  BAR_PER_KPA,
  CAD_PER_USD,
  CHF_PER_USD,
  EUR_PER_USD,
  FT_PER_METER,
  GALLON_PER_IMPERIAL_GALLON,
  GBP_PER_USD,
  KG_PER_LB,
  KM_PER_MILE,
  KPH_PER_MILLIKNOT,
  KPH_PER_MPS,
  LITRE_PER_GALLON,
  METER_PER_MILE,
  MPG_LPHKM_PRODUCT,
  MPIG_PER_MPG,
  MXN_PER_USD,
  PSI_PER_KPA,
  UNIT_LABEL_MAP,
} from '#localization/unit_constants.ts';

export interface ConvertedValue {
  readonly value: number;
  readonly unit: string;
  /**
   * Undefined when the unit has no entry in `UNIT_LABEL_MAP`. Every unit in the table of
   * conversions has one, so this happens only when an unknown unit is converted to itself.
   */
  readonly label: string | undefined;
}

export const milliknotsToKph = (value: number): number => value * KPH_PER_MILLIKNOT;
/**
 * Goes over km/h, as do the other speed conversions without a factor of their own: 1000 milliknots
 * are 1.852 km/h, and that divided by 1.60934 is about 1.15 mph.
 */
export const milliknotsToMph = (value: number): number => kphToMph(milliknotsToKph(value));
export const mpsToMph = (value: number): number => kphToMph(value * KPH_PER_MPS);
export const mphToKph = (value: number): number => value * KM_PER_MILE;
export const mphToMilliknots = (value: number): number => kphToMilliknots(mphToKph(value));
export const kphToMph = (value: number): number => value / KM_PER_MILE;
export const kphToMilliknots = (value: number): number => value / KPH_PER_MILLIKNOT;
export const mphToMps = (value: number): number => mphToKph(value) / KPH_PER_MPS;
export const milesToKilometers = (value: number): number => value * KM_PER_MILE;
export const kilometersToMiles = (value: number): number => value / KM_PER_MILE;
export const metersToMiles = (value: number): number => value / METER_PER_MILE;
export const milesToMeters = (value: number): number => value * METER_PER_MILE;
export const ftToMeters = (value: number): number => value / FT_PER_METER;
export const metersToFt = (value: number): number => value * FT_PER_METER;
export const celsiusToFahrenheit = (value: number): number => 1.8 * value + 32;
export const fahrenheitToCelsius = (value: number): number => (value - 32) / 1.8;
export const gallonsToLitres = (value: number): number => value * LITRE_PER_GALLON;
export const litresToGallons = (value: number): number => value / LITRE_PER_GALLON;
export const gallonsToImperialGallons = (value: number): number => value / GALLON_PER_IMPERIAL_GALLON;
export const imperialGallonsToGallons = (value: number): number => value * GALLON_PER_IMPERIAL_GALLON;
/**
 * Distance per volume and volume per distance are reciprocal, so the same division serves in both
 * directions: 23.521 mpg give 10 L/100 km, and 10 gives 23.521 back. Zero yields Infinity.
 */
export const mpgToLp100km = (value: number): number => MPG_LPHKM_PRODUCT / value;
export const lp100kmToMpg = (value: number): number => MPG_LPHKM_PRODUCT / value;
/**
 * An imperial gallon is larger, so a car goes further on one: mpg is multiplied where a volume in
 * gallons is divided.
 */
export const mpgToMpig = (value: number): number => value * MPIG_PER_MPG;
export const mpigToMpg = (value: number): number => value / MPIG_PER_MPG;
export const usdToCad = (value: number): number => value * CAD_PER_USD;
export const cadToUsd = (value: number): number => value / CAD_PER_USD;
export const usdToGbp = (value: number): number => value * GBP_PER_USD;
export const gbpToUsd = (value: number): number => value / GBP_PER_USD;
export const usdToEur = (value: number): number => value * EUR_PER_USD;
export const eurToUsd = (value: number): number => value / EUR_PER_USD;
export const usdToChf = (value: number): number => value * CHF_PER_USD;
export const chfToUsd = (value: number): number => value / CHF_PER_USD;
export const usdToMxn = (value: number): number => value * MXN_PER_USD;
export const mxnToUsd = (value: number): number => value / MXN_PER_USD;
export const lbsToKgs = (value: number): number => value * KG_PER_LB;
export const kgsToLbs = (value: number): number => value / KG_PER_LB;
export const kpaToPsi = (value: number): number => value * PSI_PER_KPA;
export const psiToKpa = (value: number): number => value / PSI_PER_KPA;
export const kpaToBar = (value: number): number => value * BAR_PER_KPA;
export const barToKpa = (value: number): number => value / BAR_PER_KPA;
/**
 * 1 g/m is 1000 g, or 1 kg, on 1000 m, so the number stays the same. The function exists so that
 * the table can hold a row for the pair.
 */
export const gramsPerMeterToKgPerKm = (value: number): number => value;
export const mgPerMetersToGramsPerMeter = (value: number): number => value / 1000;
/**
 * As g/m equals kg/km, dividing by kilograms per pound gives pounds per kilometre, and multiplying
 * by kilometres per mile gives lb/mi: 1 g/m is about 3.548.
 */
export const gramsPerMeterToPoundsPerMile = (value: number): number => (value / KG_PER_LB) * KM_PER_MILE;
export const poundsPerMileToGramsPerMeter = (value: number): number => (value * KG_PER_LB) / KM_PER_MILE;
export const litresPerMeterToLitresPerKm = (value: number): number => 1000 * value;
export const mlPerMeterToLitresPerMeter = (value: number): number => value / 1000;
export const litresPerMeterToGallonsPerMile = (value: number): number => (value * METER_PER_MILE) / LITRE_PER_GALLON;
export const gallonsPerMileToLitresPerMeter = (value: number): number => (value / METER_PER_MILE) * LITRE_PER_GALLON;

type Conversion = readonly [from: string, to: string, convert: (value: number) => number];

/** Units without a row between them are reached over others: kilometres and metres over miles, currencies over USD. */
const conversions: readonly Conversion[] = [
  ['milliknots', 'km/h', milliknotsToKph],
  ['milliknots', 'mph', milliknotsToMph],
  ['m/s', 'mph', mpsToMph],
  ['mph', 'km/h', mphToKph],
  ['mph', 'milliknots', mphToMilliknots],
  ['km/h', 'mph', kphToMph],
  ['km/h', 'milliknots', kphToMilliknots],
  ['mph', 'm/s', mphToMps],
  ['mi', 'km', milesToKilometers],
  ['km', 'mi', kilometersToMiles],
  ['meter', 'mi', metersToMiles],
  ['mi', 'meter', milesToMeters],
  ['ft', 'meter', ftToMeters],
  ['meter', 'ft', metersToFt],
  ['celsius', 'fahrenheit', celsiusToFahrenheit],
  ['fahrenheit', 'celsius', fahrenheitToCelsius],
  ['gallon', 'litre', gallonsToLitres],
  ['litre', 'gallon', litresToGallons],
  ['gallon', 'gallon (Imp)', gallonsToImperialGallons],
  ['gallon (Imp)', 'gallon', imperialGallonsToGallons],
  ['mpg', 'L/100 km', mpgToLp100km],
  ['L/100 km', 'mpg', lp100kmToMpg],
  ['mpg', 'mpg (Imp)', mpgToMpig],
  ['mpg (Imp)', 'mpg', mpigToMpg],
  ['USD', 'CAD', usdToCad],
  ['CAD', 'USD', cadToUsd],
  ['USD', 'GBP', usdToGbp],
  ['GBP', 'USD', gbpToUsd],
  ['USD', 'EUR', usdToEur],
  ['EUR', 'USD', eurToUsd],
  ['USD', 'CHF', usdToChf],
  ['CHF', 'USD', chfToUsd],
  ['USD', 'MXN', usdToMxn],
  ['MXN', 'USD', mxnToUsd],
  ['lb', 'kg', lbsToKgs],
  ['kg', 'lb', kgsToLbs],
  ['kpa', 'psi', kpaToPsi],
  ['psi', 'kpa', psiToKpa],
  ['kpa', 'bar', kpaToBar],
  ['bar', 'kpa', barToKpa],
  ['g/m', 'kg/km', gramsPerMeterToKgPerKm],
  ['mg/m', 'g/m', mgPerMetersToGramsPerMeter],
  ['g/m', 'lb/mi', gramsPerMeterToPoundsPerMile],
  ['lb/mi', 'g/m', poundsPerMileToGramsPerMeter],
  ['L/m', 'L/km', litresPerMeterToLitresPerKm],
  ['ml/m', 'L/m', mlPerMeterToLitresPerMeter],
  ['L/m', 'gal/mi', litresPerMeterToGallonsPerMile],
  ['gal/mi', 'L/m', gallonsPerMileToLitresPerMeter],
];

export const unitConverter = {
  /** Throws for units that no chain of conversions joins. */
  convert(value: number, from: string, to: string): ConvertedValue {
    // From 'km' to 'ft' the chain is km to mi, mi to meter, meter to ft, so 1 becomes about 0.621,
    // then 1000, then 3280.84.
    const chain = findConversions(from, to);
    if (!chain) throw new Error(`Cannot convert from ${from} to ${to}`);
    const converted = chain.reduce((current, [, , convert]) => convert(current), value);
    return { value: converted, unit: to, label: UNIT_LABEL_MAP.get(to) };
  },
};

/** The shortest chain between two units; an empty one from a unit, even an unknown one, to itself. */
function findConversions(from: string, to: string): readonly Conversion[] | undefined {
  if (from === to) return [];
  const reached = new Set([from]);
  // A queue of chains still to be extended, beginning with the empty chain that stands at `from`.
  const chains: (readonly Conversion[])[] = [[]];
  // The loop also visits chains pushed while it runs, so shorter ones are extended before longer
  // ones.
  for (const chain of chains) {
    const last = chain.at(-1)?.[1] ?? from;
    for (const conversion of conversions) {
      const [start, unit] = conversion;
      // A unit already reached has a chain at least as short. Skipping it also keeps pairs such as
      // mi and km from going round forever.
      if (start !== last || reached.has(unit)) continue;
      if (unit === to) return [...chain, conversion];
      reached.add(unit);
      chains.push([...chain, conversion]);
    }
  }
  // Every unit that can be reached has been tried. An unknown `from` soon ends here, as no row
  // starts with it.
  return undefined;
}
