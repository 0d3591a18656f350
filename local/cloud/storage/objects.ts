/** The object storage: files by bucket and key, which phones write and read by signed addresses that expire. */
import { createHmac, randomUUID, timingSafeEqual } from 'node:crypto';
import { storageHosts } from '#connection/hosts/deployment_constants.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { worldNowMs } from '../../world_clock.ts';
import { commitRecords, makeTable } from '../records.ts';
import { objectBytes } from './object_bytes.ts';

export interface ObjectPlace {
  /** One of `storageHosts`. */
  readonly hostname: string;
  readonly key: string;
}

export interface StoredObject {
  readonly contentType: string;
  readonly bytes: Buffer;
}

/** What an address allows: to read, or to write a file of one type. */
export type ObjectAccess = { readonly method: 'GET' } | { readonly method: 'PUT'; readonly contentType: string };

export const objectPath = '/objects/:key';
export const ADDRESS_LIFE_MS = 15 * MILLISECONDS_IN_MINUTE;

const objects = makeTable<{ readonly id: string; readonly contentType: string }>('stored object');
const signingKeys = makeTable<{ readonly id: 'storage'; readonly secret: string }>('signing key');

export function placeIn(bucket: string, key: string, region: 'us' | 'eu' = 'us'): ObjectPlace {
  const hostname = storageHosts.find((host) => host.startsWith(`${bucket}.storage-${region}.`));
  if (!hostname) throw new Error(`There is no bucket "${bucket}" in the region "${region}"`);
  return { hostname, key };
}

export function signAddress(place: ObjectPlace, access: ObjectAccess): string {
  const query = signQuery(place, access, worldNowMs() + ADDRESS_LIFE_MS);
  return `https://${place.hostname}${objectPath.replace(':key', encodeURIComponent(place.key))}?${query}`;
}

export function signQuery(place: ObjectPlace, access: ObjectAccess, expiresAtMs: number): URLSearchParams {
  const expires = String(expiresAtMs);
  return new URLSearchParams({ expires, signature: signatureOf(place, access, expires) });
}

/** To read. The same all day: a phone loads a picture anew whenever its address changes. */
export function signLastingQuery(place: ObjectPlace): URLSearchParams {
  const expiresAtMs = (Math.floor(worldNowMs() / MILLISECONDS_IN_DAY) + 2) * MILLISECONDS_IN_DAY;
  return signQuery(place, { method: 'GET' }, expiresAtMs);
}

/** Why an address with this query doesn't allow the access; undefined when it does. */
export function findAddressFault(place: ObjectPlace, access: ObjectAccess, query: URLSearchParams): string | undefined {
  const expires = query.get('expires') ?? '';
  const given = Buffer.from(query.get('signature') ?? '');
  const wanted = Buffer.from(signatureOf(place, access, expires));
  if (given.length !== wanted.length || !timingSafeEqual(given, wanted))
    return 'The signature does not match the request';
  return worldNowMs() > Number(expires) ? 'The address has expired' : undefined;
}

function signatureOf(place: ObjectPlace, access: ObjectAccess, expires: string): string {
  const { secret } = signingKeys.find('storage') ?? signingKeys.put({ id: 'storage', secret: randomUUID() });
  const signed = [idOf(place), access.method, access.method === 'PUT' ? access.contentType : '', expires];
  return createHmac('sha256', secret).update(JSON.stringify(signed)).digest('hex');
}

/** A bucket has two host names, which differ in the sign before the region. */
function idOf({ hostname, key }: ObjectPlace): string {
  return `${hostname.replace('.storage.', '.storage-')}/${key}`;
}

export function hasObject(place: ObjectPlace): boolean {
  return objects.find(idOf(place)) !== undefined;
}

export function readObject(place: ObjectPlace): StoredObject | undefined {
  const object = objects.find(idOf(place));
  const bytes = object && objectBytes().read(object.id);
  return object && bytes && { contentType: object.contentType, bytes };
}

// The bytes come first and go last: a kill in between leaves no record without them.

export function writeObject(place: ObjectPlace, { contentType, bytes }: StoredObject): void {
  objectBytes().write(idOf(place), bytes);
  objects.put({ id: idOf(place), contentType });
}

export function removeObjectAt(place: ObjectPlace): void {
  objects.remove(idOf(place));
  commitRecords();
  objectBytes().remove(idOf(place));
}
