/** The law wants it on the record of each driver whose phone can't keep his log. */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

const codesOf = (driverId: number) => hoursOf(driverId).malfunctionEvents.map(({ code }) => code);

test.each([
  ['is full', (operation: string) => (operation === 'multiSet' ? new Error('quota exceeded') : undefined)],
  ['fails without a word', () => new DOMException('', 'UnknownError')],
  ['can’t be opened', () => new Error('Internal error opening backing store')],
])(
  'a driver who signs in on a phone whose disk %s has one malfunction, also after his sign-out',
  async (_, findFault) => {
    const app = await startDriverApp();
    await app.kill();
    app.phone.storage.findFault = findFault;
    await app.start();
    await app.pass(10 * MILLISECONDS_IN_SECOND);
    await app.signIn('tom');
    await app.pass(30 * MILLISECONDS_IN_SECOND);
    expect(codesOf(demoDrivers.tom)).toEqual(['R']);
    await app.signOut();
    await app.pass(30 * MILLISECONDS_IN_SECOND);
    expect(codesOf(demoDrivers.tom)).toEqual(['R']);
  },
);

test('a driver who signs in after another, on a slow network, has one malfunction if the disk has failed meanwhile', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.pass(10 * MILLISECONDS_IN_SECOND);
  app.phone.storage.findFault = () => new Error('Connection to the database was lost');
  await app.signOut();
  app.phone.http.answer = (request) => app.line.send(request, { delayMs: 3 * MILLISECONDS_IN_SECOND });
  await app.signIn('tom');
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  expect(codesOf(demoDrivers.tom)).toEqual(['R']);
});
