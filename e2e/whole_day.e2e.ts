/** One day with everything in it: a driver, his manager, the next driver on his phone, and what the cloud holds in the evening. */

import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { openDriverApp } from './driver/driver_phone.ts';
import { cutPower, readDisk } from './phone_disk.ts';
import {
  beginDay,
  certifyToday,
  changeStatus,
  deliver,
  driveOff,
  driveOn,
  driveUntilWarned,
  expectSameClocks,
  expectToMove,
  findCertifiedDay,
  findTruckOnMap,
  followWizard,
  noah,
  passOverMessage,
  pullOver,
  readDay,
  readDeliveries,
  readMessage,
  showLogToOfficer,
  statusOf,
  words,
  writeToDriver,
} from './whole_day_steps.ts';
import { worldTest } from './world.ts';

/** Some two minutes of work for a machine that has nothing else to do. */
const LONG_DAY_MS = 10 * MILLISECONDS_IN_MINUTE;
const { Driving, OffDuty, OnDuty, SleeperBerth } = DutyStatusId;

worldTest(
  'one day, three phones',
  async ({ phone, otherPhone, thirdPhone, world }) => {
    await beginDay(world);
    const driver = await openDriverApp(phone, { operatingSystem: 'ios' });
    await driver.startSignIn('noah');
    await followWizard(driver);
    const fleet = await findTruckOnMap(otherPhone);
    await driveOff(driver, world);
    await driveOn(world, 30);
    await expectToMove(fleet);
    await expectSameClocks(driver, fleet);
    await writeToDriver(fleet);
    await passOverMessage(driver);
    await pullOver(driver, world, { isAsked: true });
    await readMessage(driver);

    // The gateway in the cab is still within reach.
    phone.expectComplaints(NETWORK_REQUEST_FAILED);
    await phone.setFaults(App.driver, { noInternet: true });
    await driveOff(driver, world);
    await driveOn(world, 360);
    await pullOver(driver, world);
    const delivery = await deliver(driver);
    await driveOff(driver, world);
    await driveUntilWarned(driver, world);
    await pullOver(driver, world);
    await changeStatus(driver, 'ON', words.weighed);
    const shown = await showLogToOfficer(driver);
    expect(shown.map((row) => /(Driving|On Duty|Off Duty)/.exec(row)?.[0]).slice(-8)).toEqual([
      'On Duty',
      'Driving',
      'On Duty',
      'Driving',
      'On Duty',
      'Driving',
      'On Duty',
      'On Duty',
    ]);
    expect(shown.at(-1)).toContain(words.weighed);
    await changeStatus(driver, 'SB', words.nap);

    // A change needs two seconds to reach the disk, and few batteries are that spiteful.
    await expect.poll(async () => (await readDisk(phone.page, App.driver)).STATE_driverHosEld).toContain(words.nap);
    await cutPower(phone.page);
    await world.passTime(20 * MILLISECONDS_IN_MINUTE);
    await phone.open(App.driver, 'ios');
    await statusOf(driver).getByText('Sleeper Berth').waitFor();

    await phone.setFaults(App.driver, { noInternet: false });
    await changeStatus(driver, 'OFF', words.parked);
    await certifyToday(driver);
    await driver.signOut();
    await driver.signIn('maria');
    await driver.goHome();
    expect(await phone.page.locator('body').textContent()).not.toMatch(/Noah|Okafor|Truck 22|dock 4/);

    await world.passTimeUntil(2 * MILLISECONDS_IN_MINUTE, async () =>
      expect(await readDeliveries(world)).toEqual([
        { ...delivery, order: words.orderNumber, receiver: words.receiver },
      ]),
    );
    expect(await readDay(world)).toEqual({
      log: [
        [OnDuty, ''],
        [Driving, ''],
        [OnDuty, ''],
        [Driving, ''],
        [OnDuty, ''],
        [Driving, ''],
        [OnDuty, ''],
        [OnDuty, words.weighed],
        [SleeperBerth, words.nap],
        [OffDuty, words.parked],
      ],
      isCertified: true,
      sessions: 1,
      inspections: [noah.driverId],
    });
    // The phone may keep the records of the driver's uploads, and events of his of which the backend has still to be
    // told.
    const readTraces = async () => {
      const { STATE_driverMediaUpload, STATE_globalEventLogs, ...disk } = await readDisk(phone.page, App.driver);
      const isTrace = (text: string) => ['Okafor', ...Object.values(words)].some((word) => text.includes(word));
      return Object.keys(disk).filter((key) => isTrace(disk[key] ?? ''));
    };
    await expect.poll(readTraces).toEqual([]);
    // The driver signs in on his next phone, without the tasks that begin a day.
    await world.pull('setWizards', { ...noah, text: '{}' });
    const elsewhere = await openDriverApp(thirdPhone);
    await elsewhere.signIn('noah');
    await elsewhere.goHome();
    await findCertifiedDay(elsewhere);
  },
  LONG_DAY_MS,
);
