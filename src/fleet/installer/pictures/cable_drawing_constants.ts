/** How each cable looks. An installer tells them apart by the plug at the vehicle's end. */

export type Plug = 'ninePin' | 'sixPin' | 'obd' | 'rp1226' | 'fms' | 'tachograph' | 'tachographFront' | 'wires' | 'hub';

export interface CableDrawing {
  readonly plug: Plug;
  /** Of the plug's housing. */
  readonly ink: 'green' | 'casing' | 'rubber' | 'blue' | 'red' | 'yellow' | 'orange';
  /** A second lead: to a USB plug, or to a socket that keeps the vehicle's port free. */
  readonly branch?: 'usb' | 'socket';
}

/** Stands for a cable that has no picture of its own. */
export const cableDiagram = 'diagram';
export type CableImage = CableDrawing | typeof cableDiagram;

export const universalJ1939Cable: CableDrawing = { plug: 'ninePin', ink: 'green', branch: 'socket' };
export const rp1226Cable: CableDrawing = { plug: 'rp1226', ink: 'rubber' };
const passengerCable: CableDrawing = { plug: 'obd', ink: 'casing', branch: 'socket' };
const volvoMackCable: CableDrawing = { plug: 'obd', ink: 'blue' };
const powerCable: CableDrawing = { plug: 'wires', ink: 'casing' };

/** By the backend's cable type. */
export const TR70CableTypeToImg: Readonly<Record<number, CableImage>> = {
  1: universalJ1939Cable,
  2: { plug: 'ninePin', ink: 'casing' },
  3: { plug: 'sixPin', ink: 'rubber', branch: 'usb' },
  4: passengerCable,
  5: volvoMackCable,
  8: { plug: 'ninePin', ink: 'rubber', branch: 'usb' },
};

/** The newer gateway's. */
export const vgSkuToImg: Readonly<Record<string, CableImage>> = {
  'WRH-TR-NKD': powerCable,
  'WRH-TR-NSU': rp1226Cable,
  'WRH-TR-NPX-Q6': passengerCable,
  'WRH-TR-NTW': { plug: 'sixPin', ink: 'rubber' },
  'WRH-TR-NTQ': universalJ1939Cable,
  'WRH-TR-NTQ-XL': volvoMackCable,
  'WRH-TR-NPX-Q7': { plug: 'obd', ink: 'casing' },
  'WRH-TR-NZK': cableDiagram,
  'WRH-TR-NRL': cableDiagram,
  'WRH-TR-NPX-Q5': cableDiagram,
};

/** The older gateway's, in Europe. */
export const euCableTypeToImg: Readonly<Record<string, CableImage>> = {
  'WRH-TR-MRL': { plug: 'fms', ink: 'green' },
  'WRH-TR-MZK': { plug: 'tachograph', ink: 'red' },
  'WRH-TR-MLW': { plug: 'tachographFront', ink: 'yellow', branch: 'usb' },
  'EQV-MJE': { plug: 'hub', ink: 'casing' },
  'WRH-TR-MKD': powerCable,
  'WRH-TR-MPX-Q8': { plug: 'obd', ink: 'rubber', branch: 'socket' },
  'WRH-TR-MPX-Q9': passengerCable,
  'WRH-TR-MPX-Q4': { plug: 'obd', ink: 'yellow', branch: 'socket' },
  'WRH-TR-MPX-Q3': { plug: 'obd', ink: 'orange', branch: 'socket' },
};
