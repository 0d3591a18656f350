import { expect, test, vi } from 'vitest';
import { makeBrowserKeepAwake } from './keep_awake.ts';

function makeScreen() {
  const locks: { released: boolean; release(): Promise<void> }[] = [];
  const wakeLock = {
    async request() {
      const lock = {
        released: false,
        async release() {
          lock.released = true;
        },
      };
      locks.push(lock);
      return lock;
    },
  };
  vi.stubGlobal('navigator', { wakeLock });
  vi.stubGlobal('document', Object.assign(new EventTarget(), { visibilityState: 'visible' }));
  return {
    hold: makeBrowserKeepAwake().hold,
    async isOn() {
      await new Promise((resolve) => setImmediate(resolve));
      return locks.some(({ released }) => !released);
    },
  };
}

test('the screen stays on until the last of two holds that came at once has ended', async () => {
  const screen = makeScreen();
  const [endFirst, endSecond] = [screen.hold(), screen.hold()];
  expect(await screen.isOn()).toBe(true);
  endFirst();
  expect(await screen.isOn()).toBe(true);
  endSecond();
  expect(await screen.isOn()).toBe(false);
});

test('a hold that follows the end of another at once keeps the screen on', async () => {
  const screen = makeScreen();
  const endFirst = screen.hold();
  expect(await screen.isOn()).toBe(true);
  endFirst();
  const endSecond = screen.hold();
  expect(await screen.isOn()).toBe(true);
  endSecond();
  expect(await screen.isOn()).toBe(false);
});
