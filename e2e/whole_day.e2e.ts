/** One day with everything in it: a driver, his manager, and what the cloud holds of him in the evening. */

import { expect } from 'vitest';
import { App } from '#core/app_identity.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { openDriverApp } from './driver/driver_phone.ts';
import { cutPower, readDisk } from './phone_disk.ts';
import {
  beginDay,
  certifyToday,
  changeStatus,
  DAY_START_MS,
  deliver,
  dialsOf,
  driveOff,
  driveOn,
  expectSameClocks,
  expectToMove,
  findTruckOnMap,
  followWizard,
  noah,
  pullOver,
  readMessage,
  showLogToOfficer,
  statusOf,
  truck,
  words,
  writeToDriver,
} from './whole_day_steps.ts';
import { worldTest } from './world.ts';

const { Driving, OffDuty, OnDuty, SleeperBerth } = DutyStatusId;

worldTest('one day, three phones', async ({ phone, otherPhone, world }) => {
  await beginDay(world);
  const driver = await openDriverApp(phone);
  await driver.startSignIn('noah');
  await followWizard(driver);
  const fleet = await findTruckOnMap(otherPhone);
  await driveOff(driver, world);
  await driveOn(world, 30);
  await expectToMove(fleet);
  await expectSameClocks(driver, fleet);
  await writeToDriver(fleet);
  console.log('written');
});
