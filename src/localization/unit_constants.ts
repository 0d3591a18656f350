/** Factors between units, and what is written beside a value. */
export const KPH_PER_KNOT = 1.852;
export const KPH_PER_MILLIKNOT = KPH_PER_KNOT / 1000;
export const KPH_PER_MPS = 3.6;
export const KM_PER_MILE = 1.60934;
/** Agrees with `KM_PER_MILE`, not with the international mile, so that metres shown in kilometres stay exact. */
export const METER_PER_MILE = 1609.34;
export const FT_PER_METER = 3.2808399;

export const LITRE_PER_GALLON = 3.78541;
export const GALLON_PER_IMPERIAL_GALLON = 1.20095;
/** Miles per gallon times litres per 100 km. */
export const MPG_LPHKM_PRODUCT = 235.21;
export const MPIG_PER_MPG = 1.20095;

export const KG_PER_LB = 0.453592;
export const PSI_PER_KPA = 0.145038;
export const BAR_PER_KPA = 0.01;

/** Fixed rates: good for an order of magnitude, never for an invoice. */
export const GBP_PER_USD = 0.78;
export const CAD_PER_USD = 1.32;
export const EUR_PER_USD = 0.92;
export const CHF_PER_USD = 0.98;
export const MXN_PER_USD = 18.79;

/** By unit id. */
export const UNIT_LABEL_MAP: ReadonlyMap<string, string> = new Map([
  ['mph', 'mph'],
  ['km/h', 'km/h'],
  ['m/s', 'm/s'],
  ['milliknots', 'mkt'],
  ['km', 'km'],
  ['mi', 'mi'],
  ['meter', 'm'],
  ['ft', 'ft'],
  ['celsius', '°C'],
  ['fahrenheit', '°F'],
  ['gallon', 'gal'],
  ['litre', 'L'],
  ['gallon (Imp)', 'gal'],
  ['L/100 km', 'L/100km'],
  ['mpg', 'MPG'],
  ['mpg (Imp)', 'MPG'],
  ['USD', '$'],
  ['GBP', '£'],
  ['CAD', 'C$'],
  ['EUR', '€'],
  ['CHF', 'CHF'],
  ['MXN', '$'],
  ['lb', 'lb'],
  ['kg', 'kg'],
  ['kpa', 'kPa'],
  ['psi', 'PSI'],
  ['bar', 'bar'],
  ['lb/mi', 'lb/mi'],
  ['mg/m', 'mg/m'],
  ['g/m', 'g/m'],
  ['kg/km', 'kg/km'],
  ['ml/m', 'ml/m'],
  ['L/m', 'L/m'],
  ['L/km', 'L/km'],
  ['gal/mi', 'gal/mi'],
]);
