/** What goes wrong, phone by phone: switched on from a test or at "/local/faults", obeyed by the cloud and phone_host. */
import type { WebSocket } from 'ws';
import type { Phone } from './phones.ts';
import { phoneKey } from './phones.ts';

export interface Faults {
  /** The phone has no network; the page itself still loads. */
  readonly noNetwork: boolean;
  /** The Wi-Fi is there, and what is on it; the cloud is out of reach. */
  readonly noInternet: boolean;
  /** How long the cloud waits before it looks at a request. */
  readonly slowMs: number;
  /** Status 500 to every request, and nothing is changed. */
  readonly answers500: boolean;
  /** The cloud does what it is asked, and the answer never arrives. */
  readonly losesAnswers: boolean;
  /** The object storage answers 503, while the rest of the cloud works. */
  readonly storageFails: boolean;
  /** Open sockets end, and new ones are refused. */
  readonly closesSockets: boolean;
  /** CSRF tokens and the tokens of sockets count as expired. */
  readonly refusesTokens: boolean;
  /** Added to the time that the cloud tells: positive is ahead. */
  readonly clockOffsetMs: number;
}

export const noFaults: Faults = {
  noNetwork: false,
  noInternet: false,
  slowMs: 0,
  answers500: false,
  losesAnswers: false,
  storageFails: false,
  closesSockets: false,
  refusesTokens: false,
  clockOffsetMs: 0,
};

/** The JSON body of a POST to "/local/faults"; the answer holds all faults of that phone. */
export interface FaultsRequest {
  readonly bundleId: string;
  readonly faults: Partial<Faults>;
}

const byPhone = new Map<string, Faults>();
const listeners = new Set<(key: string, faults: Faults) => void>();

/** A caller without a phone, such as a developer's own request to the cloud, meets no faults. */
export function faultsOf(phone: Phone | undefined): Faults {
  return (phone && byPhone.get(phoneKey(phone))) ?? noFaults;
}

export function hasInternet(phone: Phone): boolean {
  const { noNetwork, noInternet } = faultsOf(phone);
  return !noNetwork && !noInternet;
}

export function setFaults(phone: Phone, changes: Partial<Faults>): Faults {
  const faults = { ...faultsOf(phone), ...changes };
  const key = phoneKey(phone);
  byPhone.set(key, faults);
  for (const listener of listeners) listener(key, faults);
  return faults;
}

/** Hears of this phone's faults for as long as the socket is open. */
export function watchFaults(phone: Phone, socket: WebSocket, listener: (faults: Faults) => void): void {
  const key = phoneKey(phone);
  const hear = (changedKey: string, faults: Faults) => {
    if (changedKey === key) listener(faults);
  };
  listeners.add(hear);
  socket.on('close', () => listeners.delete(hear));
}

/** Checks outside data: a misspelt fault would otherwise count as switched on. */
export function readFaultsRequest(given: unknown): FaultsRequest {
  const { bundleId, faults } = given as Partial<FaultsRequest>;
  if (!bundleId || !faults) throw new Error('"bundleId" and "faults" are needed');
  for (const [name, value] of Object.entries(faults)) {
    if (!Object.hasOwn(noFaults, name)) throw new Error(`There is no fault "${name}"`);
    if (typeof value !== typeof noFaults[name as keyof Faults]) throw new Error(`"${name}" has the wrong type`);
  }
  return { bundleId, faults };
}
