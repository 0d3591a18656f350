/**
 * The regions whose rules differ. A ruleset's `boundingUsState` holds one of the Canadian two, a US state code or ''.
 */
export const UnitedStates = 'US';
/** South of the 60th parallel. */
export const CanadaSouth = 'CS';
export const CanadaNorth = 'CN';

// A code alone doesn't tell the country: CS is also Chiapas, and NL both Newfoundland and Labrador and Nuevo Leon.
type CodeByName = Readonly<Record<string, string>>;

export const UsStateCodeByName: CodeByName = {
  Alabama: 'AL',
  Alaska: 'AK',
  Arizona: 'AZ',
  Arkansas: 'AR',
  California: 'CA',
  Colorado: 'CO',
  Connecticut: 'CT',
  Delaware: 'DE',
  'District of Columbia': 'DC',
  Florida: 'FL',
  Georgia: 'GA',
  Hawaii: 'HI',
  Idaho: 'ID',
  Illinois: 'IL',
  Indiana: 'IN',
  Iowa: 'IA',
  Kansas: 'KS',
  Kentucky: 'KY',
  Louisiana: 'LA',
  Maine: 'ME',
  Maryland: 'MD',
  Massachusetts: 'MA',
  Michigan: 'MI',
  Minnesota: 'MN',
  Mississippi: 'MS',
  Missouri: 'MO',
  Montana: 'MT',
  Nebraska: 'NE',
  Nevada: 'NV',
  'New Hampshire': 'NH',
  'New Jersey': 'NJ',
  'New Mexico': 'NM',
  'New York': 'NY',
  'North Carolina': 'NC',
  'North Dakota': 'ND',
  Ohio: 'OH',
  Oklahoma: 'OK',
  Oregon: 'OR',
  Pennsylvania: 'PA',
  'Rhode Island': 'RI',
  'South Carolina': 'SC',
  'South Dakota': 'SD',
  Tennessee: 'TN',
  Texas: 'TX',
  Utah: 'UT',
  Vermont: 'VT',
  Virginia: 'VA',
  Washington: 'WA',
  'West Virginia': 'WV',
  Wisconsin: 'WI',
  Wyoming: 'WY',
};

export { UsStateCodeByName as US_STATE_CODES };

export const UsProtectorates: CodeByName = {
  'American Samoa': 'AS',
  Guam: 'GU',
  'Northern Marianas': 'MP',
  'Puerto Rico': 'PR',
  'Virgin Islands': 'VI',
};

export const CanadaStateCodeByName: CodeByName = {
  Alberta: 'AB',
  'British Columbia': 'BC',
  Manitoba: 'MB',
  'New Brunswick': 'NB',
  'Newfoundland and Labrador': 'NL',
  'Northwest Territories': 'NT',
  'Nova Scotia': 'NS',
  Nunavut: 'NU',
  Ontario: 'ON',
  'Prince Edward Island': 'PE',
  Quebec: 'QC',
  Saskatchewan: 'SK',
  Yukon: 'YT',
};

/** The code that FMCSA records use for the province. */
export const FmcsaCanadaStateCodeByName: CodeByName = {
  Newfoundland: 'NF',
};

/** Names and spellings as the backend has them. */
export const MexicanStateCodeByName: CodeByName = {
  Aguascalientes: 'AG',
  'Baja California Norte': 'BN',
  'Baja California Sur': 'BS',
  Campeche: 'CP',
  Chiapas: 'CS',
  Chihuahua: 'CI',
  Coahuila: 'CH',
  Colima: 'CL',
  'Districto Federal': 'DF',
  Durango: 'DG',
  Guanajuato: 'GJ',
  Guerrero: 'GE',
  Hidalgo: 'HD',
  Jalisco: 'JA',
  Mexico: 'MX',
  Michoacan: 'MC',
  Morelos: 'MR',
  Nayarit: 'NA',
  'Nuevo Leon': 'NL',
  Oaxaca: 'OA',
  Puebla: 'PU',
  Queretaro: 'QE',
  'Quintana Roo': 'QI',
  'San Luis Potosi': 'SL',
  Sinaloa: 'SI',
  Sonora: 'SO',
  Tabasco: 'TB',
  Tamaulipas: 'TA',
  Tlaxcala: 'TL',
  Veracruz: 'VC',
  Yucatan: 'YU',
  Zacatecas: 'ZA',
};

export const OtherStates: CodeByName = {
  'All Others': 'OT',
};

export const CanadianProvinces: readonly string[] = [
  'AB',
  'BC',
  'MB',
  'ON',
  'SK',
  'NB',
  'NL',
  'NS',
  'NT',
  'NU',
  'PE',
  'QC',
  'YT',
];
