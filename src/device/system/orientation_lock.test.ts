/*
 * Runs the lock against browsers without its methods, or without the orientation object.
 */
import { expect, test, vi } from 'vitest';
import { makeBrowserOrientationLock } from './orientation_lock.ts';

test.each([
  ['can turn nothing', {}],
  ['knows no orientation', undefined],
])('a page opens in a browser that %s', (_, orientation) => {
  // Stubbed first: the lock reads the orientation when it is made.
  vi.stubGlobal('window', { screen: { orientation } });
  const lock = makeBrowserOrientationLock();
  expect(() => {
    lock.lockTo('landscape');
    lock.unlockAll();
  }).not.toThrow();
});
