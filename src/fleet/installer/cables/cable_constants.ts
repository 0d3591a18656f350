import { VehicleMake } from '#fleet/installer/installer_types.ts';

/** The product id of the newer gateway, which has a series of cables of its own. */
export const TR90_PRODUCT_ID = 53;

/** The cable types that the app itself gives to a recommendation. */
export const CableId = { bySku: -1, rp1226: 6, ninePinJ1708: 8 } as const;

/** What the backend says of a cable beside its SKU. */
export const CableReturnType = { plain: 0, rp1226: 1, ninePinJ1708: 2 } as const;

/** English in every language, like the print on the cables' bags. */
export const skuLabels: Readonly<Record<string, string>> = {
  'WRH-TR-MTQ-Q5': '9-pin Universal J1939',
  'WRH-TR-MTW': '6-pin J1708 with USB',
  'WRH-TR-MPX-Q6': '16-pin OBDII',
  'WRH-TR-MTQ-XL': '16-pin Volvo/Mack J1939',
  'WRH-TR-MTW-4K': '9-pin J1708 with USB',
  'WRH-TR-MSU': 'RP1226 Cable',
  'WRH-TR-MRL': 'FMS cable',
  'WRH-TR-MZK': 'tachograph cable for heavy goods vehicles',
  'WRH-TR-MLW': 'remote tachograph download cable',
  'EQV-MJE': 'tachograph/CAN USB hub cable',
  'WRH-TR-MKD': 'direct-wire power cable',
  'WRH-TR-MPX-Q8': '16-pin OBDII cable',
  'WRH-TR-MPX-Q9': '16-pin OBDII cable',
  'WRH-TR-MPX-Q4': '16-pin OBDII cable',
  'WRH-TR-MPX-Q3': '16-pin OBDII cable',
  'WRH-TR-NKD': 'direct-wire power cable',
  'WRH-TR-NSU': 'RP1226 Cable',
  'WRH-TR-NPX-Q6': '16-pin OBDII',
  'WRH-TR-NTW': '6-pin J1708',
  'WRH-TR-NTQ': '9-pin Universal J1939 and J1708',
  'WRH-TR-NTQ-XL': '16-pin Volvo/Mack J1939',
  'WRH-TR-NPX-Q7': '16-pin OBDII',
  'WRH-TR-NZK': 'tachograph cable for heavy goods vehicles',
  'WRH-TR-NRL': 'FMS cable',
  'WRH-TR-NPX-Q5': '16-pin Universal OBDII',
};

/** A cable in the series of each gateway. */
export interface CablePair {
  readonly newer: string;
  readonly older: string;
}

export const euCables = {
  fms: { newer: 'WRH-TR-NRL', older: 'WRH-TR-MRL' },
  tachograph: { newer: 'WRH-TR-NZK', older: 'WRH-TR-MZK' },
  // The newer series has no cable of its own for remote download.
  remoteDownload: { newer: 'WRH-TR-NZK', older: 'WRH-TR-MLW' },
  hub: { newer: 'EQV-MJE', older: 'EQV-MJE' },
  power: { newer: 'WRH-TR-NKD', older: 'WRH-TR-MKD' },
} as const satisfies Record<string, CablePair>;

/** No OBD cable fits an electric vehicle. */
export const obdCablesByMake: { readonly [M in VehicleMake]?: CablePair } = {
  [VehicleMake.mercedesGroup]: { newer: 'WRH-TR-NPX-Q5', older: 'WRH-TR-MPX-Q8' },
  [VehicleMake.fiatGroup]: { newer: 'WRH-TR-NPX-Q5', older: 'WRH-TR-MPX-Q4' },
  [VehicleMake.VWGroup]: { newer: 'WRH-TR-NPX-Q5', older: 'WRH-TR-MPX-Q3' },
  [VehicleMake.other]: { newer: 'WRH-TR-NPX-Q5', older: 'WRH-TR-MPX-Q9' },
};
