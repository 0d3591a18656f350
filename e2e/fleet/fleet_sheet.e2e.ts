import { expect } from 'vitest';
import type { TestPhone } from '../phone.ts';
import { worldTest } from '../world.ts';
import type { FleetPhone } from './fleet_phone.ts';
import { openFleetApp } from './fleet_phone.ts';

// Where the sheet's upper edge rests on a screen 844 high, above the bottom navigation.
const OPEN = 0;
const MIDDLE = 422;
const CLOSED = 696;

/** A finger whose times the story sets: on a loaded machine, every fling would become a slow drag. */
async function makeFinger({ page }: FleetPhone) {
  const session = await page.context().newCDPSession(page);
  return async (
    fromY: number,
    distance: number,
    pointsPerSecond: number,
    end: 'touchEnd' | 'touchCancel' = 'touchEnd',
  ) => {
    const steps = 10;
    const startS = Date.now() / 1000 - Math.abs(distance) / pointsPerSecond;
    const touch = (type: 'touchStart' | 'touchMove' | typeof end, step: number) =>
      session.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: type === end ? [] : [{ x: 120, y: fromY + (distance * step) / steps }],
        timestamp: startS + (Math.abs(distance) * step) / steps / pointsPerSecond,
      });
    await touch('touchStart', 0);
    for (let step = 1; step <= steps; step += 1) await touch('touchMove', step);
    await touch(end, steps);
  };
}

async function openMap(phone: TestPhone) {
  const fleet = await openFleetApp(phone);
  // Milo's vehicles are too few for clusters, beside which the sheet stays closed.
  await fleet.signIn('milo');
  const rows = fleet.control('fleet-overview-vehicle-list-item');
  await rows.first().waitFor();
  const restsAt = (top: number) => expect.poll(() => fleet.sheetTop()).toBe(top);
  await restsAt(CLOSED);
  await fleet.control('fleet-uninstalled-devices-tooltip').tap();
  await fleet.control('fleet-hos-details-tooltip').tap();
  await fleet.control('fleet-hos-details-tooltip').waitFor({ state: 'detached' });
  return { fleet, rows, restsAt };
}

worldTest('a finger drags and flings the sheet to its three rests', async ({ phone }) => {
  const { fleet, rows, restsAt } = await openMap(phone);
  const drag = await makeFinger(fleet);
  await drag(CLOSED + 10, -250, 40);
  await restsAt(MIDDLE);
  await drag(MIDDLE + 10, -80, 1500);
  await restsAt(OPEN);
  await drag(OPEN + 10, 80, 1500);
  await restsAt(CLOSED);
  // A touch that the phone cancels doesn't throw the sheet.
  await drag(CLOSED + 10, -250, 3000, 'touchCancel');
  await restsAt(MIDDLE);

  // On a drag that begins on a row, first the sheet opens, then its list scrolls, and no vehicle is opened.
  await drag(740, -400, 40);
  await restsAt(OPEN);
  await drag(740, -400, 1500);
  const topsOfRows = () => rows.evaluateAll((drawn) => drawn.map((row) => row.getBoundingClientRect().top));
  await expect.poll(async () => Math.min(...(await topsOfRows()))).toBeLessThan(0);
  expect(await fleet.sheetTop()).toBe(OPEN);
  await fleet.tab('map').waitFor();
});

worldTest('mouse and wheel move the sheet too, and each back press closes one thing', async ({ phone }) => {
  const { fleet, rows, restsAt } = await openMap(phone);
  const { mouse, keyboard } = fleet.page;
  await mouse.move(120, CLOSED + 10);
  await mouse.wheel(0, 100);
  await restsAt(MIDDLE);

  // The row is still under the mouse when that lets go.
  await rows.nth(2).hover();
  await mouse.down();
  await mouse.move(120, 200, { steps: 20 });
  await mouse.up();
  await restsAt(OPEN);
  expect(await fleet.control('fleet-vehicle-show-header-device-name').count()).toBe(0);

  const sortChoice = fleet.control('fleet-overview-sort-alphabetically');
  await fleet.control('fleet-overview-sort-button').tap();
  await sortChoice.tap({ trial: true });
  await keyboard.press('Escape');
  await sortChoice.waitFor({ state: 'detached' });
  expect(await fleet.sheetTop()).toBe(OPEN);
  await keyboard.press('Escape');
  await restsAt(CLOSED);

  // A manager who moves on by the keyboard would see nothing below the edge of the screen.
  const focusedRow = rows.and(fleet.page.locator(':focus'));
  const walkOn = async () => {
    await keyboard.press('Tab');
    return focusedRow.count();
  };
  await expect.poll(walkOn).toBe(1);
  await restsAt(OPEN);
});
