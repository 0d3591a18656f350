/** Tells from the code of a state or province whose rules hold there. */
import { CanadaNorth, CanadaSouth, CanadianProvinces, UsStateCodeByName } from '#hos_rules/jurisdiction_constants.ts';

/** "NEW YORK" to "NY", and back. */
const stateToAbbrevMap: ReadonlyMap<string, string> = new Map(
  Object.entries(UsStateCodeByName).map(([name, code]) => [name.toUpperCase(), code]),
);
const abbrevToStateMap: ReadonlyMap<string, string> = new Map(
  [...stateToAbbrevMap].map(([name, code]) => [code, name]),
);

/** Logs name a province; rulesets and the border check one of the two regions. */
const candianGeoStates: readonly string[] = [CanadaNorth, CanadaSouth, ...CanadianProvinces];

/** Null for the empty text: a driver without a known place is nowhere else either. */
export function isInUnitedStates(code: string): boolean | null {
  return code === '' ? null : abbrevToStateMap.has(code);
}

export function isInCanada(code: string): boolean {
  return candianGeoStates.includes(code);
}

export { isInCanada as geoStateIsCanadian };

/** In capitals, like the names that go in and come out below. */
export function getStates(): string[] {
  return [...stateToAbbrevMap.keys()];
}

export function getStateAbbreviations(): string[] {
  return [...abbrevToStateMap.keys()];
}

export function getState(code: string): string | undefined {
  return abbrevToStateMap.get(code);
}

export function getStateAbbrev(nameInCapitals: string): string | undefined {
  return stateToAbbrevMap.get(nameInCapitals);
}

interface PlacedLog {
  readonly log_ms: number;
  readonly location: { readonly geolocation: { readonly state?: string | null | undefined } };
}

/** Where the driver was at the instant: the state of the latest log up to it that names one, or ''. */
export function getCurrentGeoState({ logs }: { readonly logs: readonly PlacedLog[] }, timeMs: number): string {
  const log = logs.findLast(({ log_ms, location }) => log_ms <= timeMs && location.geolocation.state);
  return log?.location.geolocation.state ?? '';
}

interface LogInState {
  readonly locState?: string | undefined;
}

/** The state or province that a log names, without the blanks around it. */
export function hosLogGeostate({ locState }: LogInState): string | undefined {
  return locState?.trim() || undefined;
}

export function driverHosCurrentGeoState(logs: readonly LogInState[]): string | undefined {
  return logs.findLast(hosLogGeostate)?.locState;
}
