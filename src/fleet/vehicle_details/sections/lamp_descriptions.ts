/** The check-engine light in words. They are English in every language, like the fault codes. */

const j1939LampNames = [
  ['stopIsOn', 'Stop'],
  ['warningIsOn', 'Warning'],
  ['protectIsOn', 'Protect'],
  ['emissionsIsOn', 'Emissions'],
] as const;

/**
 * The keys are taken from the table above, so a lamp added there is accepted here as well.
 */
type J1939Lamps = { readonly [Lamp in (typeof j1939LampNames)[number][0]]?: boolean };

interface PassengerLamp {
  readonly isOn?: boolean;
  readonly is_on?: boolean;
}

interface CheckEngineLight {
  readonly j1939?: J1939Lamps | null;
  readonly passenger?: PassengerLamp | null;
}

/**
 * J1939 lamps win if both kinds are present, even with none lit: an empty `j1939` object reads
 * "Off" whatever `passenger` says.
 */
export function lampsDescription({ j1939, passenger }: CheckEngineLight): string {
  if (j1939) return lampsDescriptionForJ1939(j1939);
  return passenger ? lampsDescriptionForPassenger(passenger) : '-';
}

export function lampsDescriptionForJ1939(lamps: J1939Lamps | null | undefined): string {
  if (!lamps) return '–';
  // The order of the names is that of the table, not of the object: emissions and stop read "Stop
  // and Emissions".
  const names = j1939LampNames.filter(([lamp]) => lamps[lamp]).map(([, name]) => name);
  return names.length > 1 ? `${names.slice(0, -1).join(', ')} and ${names.at(-1)}` : (names[0] ?? 'Off');
}

export function lampsDescriptionForPassenger(lamp: PassengerLamp | null | undefined): string {
  if (!lamp) return '–';
  // The flag may come under either spelling; one that is true is enough.
  return lamp.is_on || lamp.isOn ? 'On' : 'Off';
}
