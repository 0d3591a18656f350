/*
 * Checks the signed addresses and the folder that keeps the bytes, both for the same place. The
 * first test only signs and compares, so no object has to exist there. The second must call
 * `keepObjectsIn` before it writes, because the storage starts out in memory.
 */
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { moveWorldClock } from '../../world_clock.ts';
import { keepObjectsIn } from './object_bytes.ts';
import {
  ADDRESS_LIFE_MS,
  findAddressFault,
  placeIn,
  readObject,
  removeObjectAt,
  signAddress,
  writeObject,
} from './objects.ts';

/**
 * The slashes and dots in the key must neither break the address nor lead out of the folder.
 */
const place = placeIn('driver-media', '4001/../photo');
const asJpeg = { method: 'PUT', contentType: 'image/jpeg' } as const;

test('an address allows one access to one object, for a while', () => {
  const query = new URL(signAddress(place, asJpeg)).searchParams;
  // The old signature stays while the expiry changes. As the expiry is signed too, a later one
  // doesn't match.
  const prolonged = new URLSearchParams({ ...Object.fromEntries(query), expires: '9999999999999' });
  const isAllowed = (...args: Parameters<typeof findAddressFault>) => findAddressFault(...args) === undefined;
  expect({
    asSigned: isAllowed(place, asJpeg, query),
    otherType: isAllowed(place, { ...asJpeg, contentType: 'text/html' }, query),
    reading: isAllowed(place, { method: 'GET' }, query),
    otherKey: isAllowed({ ...place, key: 'other' }, asJpeg, query),
    prolonged: isAllowed(place, asJpeg, prolonged),
  }).toEqual({ asSigned: true, otherType: false, reading: false, otherKey: false, prolonged: false });
  // An address still works at the very millisecond of its expiry, hence the one more.
  moveWorldClock(ADDRESS_LIFE_MS + 1);
  expect(isAllowed(place, asJpeg, query)).toBe(false);
});

test('the bytes outlive the program in a file of their own, whatever the key', () => {
  const folder = mkdtempSync(join(tmpdir(), 'objects-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const object = { contentType: 'image/jpeg', bytes: Buffer.from([0xff, 0xd8, 0x00, 0x0a]) };
  keepObjectsIn(folder);
  writeObject(place, object);
  // A second shelf over the same folder stands for a restart: the bytes can now come only from the
  // disk.
  keepObjectsIn(folder);
  expect([readObject(place), readdirSync(folder).length]).toEqual([object, 1]);
  removeObjectAt(place);
  expect([readObject(place), readdirSync(folder)]).toEqual([undefined, []]);
});
