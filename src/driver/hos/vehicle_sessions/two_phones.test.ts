import { describe, expect, onTestFinished, test } from 'vitest';
import { driverStartNextAuthFlow, driverToggleImpersonationSignin } from '#accounts/driver_auth_actions.ts';
import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { driverSignoutFlowSignOutOfTrailers } from '#driver/auth/sign_out_actions.ts';
import {
  driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt,
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { driverShowAutoDutyPromptIfNew } from '#driver/hos/prompts/auto_duty_prompt_actions.ts';
import { driverPinAppToVehicle } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_actions.ts';
import { selectDriverSignedInTrailerNames } from '#driver/trailers/driver_trailers_selectors.ts';
import { driverLeaveVehicle, driverSignOutOfVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '../../../../local/cloud/demo/drivers.ts';
import { haulage } from '../../../../local/cloud/demo/organizations.ts';
import { demoVehicles } from '../../../../local/cloud/demo/vehicles.ts';
import { hoursOf } from '../../../../local/cloud/hours/driver_hours.ts';
import { openSessionOf } from '../../../../local/cloud/hours/vehicle_sessions.ts';
import { driverAppLevers } from '../../../../local/levers/driver_app_levers.ts';
import { driverLevers } from '../../../../local/levers/driver_levers.ts';
import type { DriverApp } from '../../../../test/apps/driver_app.ts';
import { startDriverApp } from '../../../../test/apps/driver_app.ts';
import { startDriverAppBeside } from '../../../../test/apps/driver_app_beside.ts';
import { keepRecording, putAppInCab } from '../../../../test/driver/cab.ts';
import { claimVehicle, untilSettled } from '../../../../test/driver/driver_equipment.ts';
import {
  certifyToday,
  choose,
  drive,
  drivenByNobody,
  formatLog,
  logOf,
  putOffSignOut,
  stop,
  takeTruckAndSignInBeside,
  untilMinute,
  workUntilMinute,
} from '../../../../test/driver/hours_of_drivers.ts';

const { truck18, truck22 } = demoVehicles;
const { OffDuty, OnDuty, SleeperBerth } = DutyStatusId;

test('signing out on the old phone ends nothing for who drives on with the new one', async () => {
  const oldPhone = await startDriverApp();
  putAppInCab(oldPhone, truck18);
  await oldPhone.signIn('tom');
  const newPhone = await startDriverAppBeside(oldPhone);
  await newPhone.signIn('tom');
  drive(truck18);
  await untilMinute(oldPhone, 10);
  await oldPhone.pass(700);
  await oldPhone.signOut();
  await untilMinute(oldPhone, 20);
  expect([logOf(newPhone, 'tom'), openSessionOf(demoDrivers.tom)]).toMatchObject(['D* 0', { vehicleId: truck18 }]);
  expect(newPhone.select(selectDriverSignedInTrailerNames)).toEqual(['T108']);

  // Nor the other way round: a phone that lies at home keeps nobody on duty.
  stop(truck18);
  await untilMinute(oldPhone, 30);
  await oldPhone.signIn('tom');
  await claimVehicle(oldPhone, truck22);
  await untilSettled(oldPhone);
  await newPhone.signOut();
  expect(openSessionOf(demoDrivers.tom)).toMatchObject({ vehicleId: truck22 });
  await oldPhone.signOut();
  expect([formatLog(hoursOf(demoDrivers.tom).hosLogs), openSessionOf(demoDrivers.tom)]).toEqual([
    'D* 0, ON* 20, ON 30, OFF 30',
    undefined,
  ]);
});

test('nor does it without a network, where the vehicle’s sign-out says nothing of his status', async () => {
  const oldPhone = await startDriverApp();
  onTestFinished(keepRecording(oldPhone.phone.clock));
  driverAppLevers.setFlags({ organizationId: haulage, flags: { hasBackendSignoutFromVehicleOffDuty: false } });
  const newPhone = await startDriverAppBeside(oldPhone);
  await oldPhone.signIn('tom');
  await newPhone.signIn('tom');
  await claimVehicle(newPhone, truck22);
  drive(truck22);
  await untilMinute(oldPhone, 10);
  stop(truck22);
  await untilMinute(oldPhone, 20);
  oldPhone.goOffline();
  // Before the vehicle's sign-out, which so comes after that of the trailer.
  certifyToday(oldPhone);
  await oldPhone.signOut();
  await untilMinute(oldPhone, 30);
  oldPhone.goOnline();
  await untilSettled(oldPhone);
  expect([logOf(newPhone, 'tom'), openSessionOf(demoDrivers.tom)]).toMatchObject([
    'ON 0, D* 0, ON* 10',
    { vehicleId: truck22 },
  ]);
  expect(newPhone.select(selectDriverSignedInTrailerNames)).toEqual(['T108']);

  // What he chooses there once he is back counts.
  await oldPhone.signIn('tom');
  choose(oldPhone, SleeperBerth);
  await untilSettled(oldPhone);
  expect(logOf(newPhone, 'tom')).toMatch(/^ON 0, D\* 0, ON\* 10, SB \d+$/);
});

test.each([
  ['his truck', truck18],
  ['another truck', truck22],
])(
  'putting off the sign-out of the old phone changes nothing for who works with the new one in %s',
  async (_, vehicleId) => {
    const oldPhone = await startDriverApp();
    onTestFinished(keepRecording(oldPhone.phone.clock));
    await oldPhone.signIn('tom');
    const newPhone = await startDriverAppBeside(oldPhone);
    await newPhone.signIn('tom');
    oldPhone.goOffline();
    if (vehicleId !== truck18) await claimVehicle(newPhone, vehicleId);
    await putOffSignOut(oldPhone);
    drive(vehicleId);
    await untilMinute(oldPhone, 10);
    oldPhone.goOnline();
    await untilSettled(oldPhone);
    await untilMinute(oldPhone, 20);
    stop(vehicleId);
    await untilMinute(oldPhone, 30);
    expect(logOf(oldPhone, 'tom')).toMatch(/D\* 0, ON\* 20$/);
    await newPhone.signOut();
    expect([formatLog(hoursOf(demoDrivers.tom).hosLogs), openSessionOf(demoDrivers.tom)]).toEqual([
      expect.stringMatching(/D\* 0, ON\* 20, OFF 30$/),
      undefined,
    ]);
  },
);

test('after that the old phone counts as before: he can leave his truck there, and choose his status', async () => {
  const oldPhone = await startDriverApp();
  await oldPhone.signIn('tom');
  const newPhone = await startDriverAppBeside(oldPhone);
  await newPhone.signIn('tom');
  oldPhone.goOffline();
  await putOffSignOut(oldPhone);
  await untilMinute(oldPhone, 10);
  oldPhone.dispatch(driverLeaveVehicle());
  await untilMinute(oldPhone, 20);
  choose(oldPhone, SleeperBerth);
  oldPhone.goOnline();
  await untilSettled(oldPhone);
  expect([logOf(newPhone, 'tom'), openSessionOf(demoDrivers.tom)]).toEqual([
    expect.stringMatching(/SB 20$/),
    undefined,
  ]);
});

test('who puts off signing out of the phone that he works with is at work there: his old one can be signed out', async () => {
  const phone = await startDriverApp();
  onTestFinished(keepRecording(phone.phone.clock));
  const oldPhone = await startDriverAppBeside(phone);
  await oldPhone.signIn('tom');
  await phone.signIn('tom');
  await claimVehicle(phone, truck22);
  await untilSettled(phone);
  phone.goOffline();
  await putOffSignOut(phone);
  phone.goOnline();
  await untilSettled(phone);
  drive(truck22);
  await untilMinute(phone, 10);
  await oldPhone.signOut();
  await untilMinute(phone, 20);
  expect([logOf(phone, 'tom'), openSessionOf(demoDrivers.tom)]).toMatchObject([
    expect.stringMatching(/D\* \d+$/),
    { vehicleId: truck22 },
  ]);
});

test.each<[string, (app: DriverApp) => unknown]>([
  ['chosen nothing', () => undefined],
  ['chosen a status', (app) => choose(app, OnDuty)],
  [
    'said after a stop that he is on duty',
    async (app) => {
      drive(truck18);
      await untilMinute(app, 40);
      stop(truck18);
      await untilMinute(app, 46);
      app.dispatch(driverShowAutoDutyPromptIfNew({}));
      app.press('driver-prompt-goDutyStatus');
    },
  ],
])('who has %s on his phone since his tablet died signs out there after the next drive', async (_, goOn) => {
  const phone = await startDriverApp();
  onTestFinished(keepRecording(phone.phone.clock));
  await phone.signIn('tom');
  const tablet = await startDriverAppBeside(phone);
  await tablet.signIn('tom');
  tablet.goOffline();
  await untilMinute(phone, 30);
  await goOn(phone);
  await untilMinute(phone, 50);
  drive(truck18);
  await untilMinute(phone, 60);
  stop(truck18);
  await untilMinute(phone, 70);
  await phone.signOut();
  await untilMinute(phone, 80);
  expect([formatLog(hoursOf(demoDrivers.tom).hosLogs), openSessionOf(demoDrivers.tom)]).toEqual([
    expect.stringMatching(/D\* 50, ON\* 60, OFF 70$/),
    undefined,
  ]);
});

test('who has parked two minutes ago signs out of the tablet on which he has taken his truck', async () => {
  const [tablet, phone] = await takeTruckAndSignInBeside();
  await untilMinute(tablet, 10);
  drive(truck22);
  await untilMinute(tablet, 45);
  await untilMinute(tablet, 80);
  stop(truck22);
  await untilMinute(tablet, 82);
  await tablet.signOut();
  await untilMinute(tablet, 100);
  expect([logOf(phone, 'tom'), openSessionOf(demoDrivers.tom)]).toEqual([expect.stringMatching(/OFF \d+$/), undefined]);
});

test.each([
  ['after', true],
  ['in', false],
])('so does who has driven for hours %s a region without a network', async (_, isBack) => {
  const [tablet, phone] = await takeTruckAndSignInBeside();
  drive(truck22);
  await untilMinute(tablet, 30);
  tablet.goOffline();
  await untilMinute(tablet, 150);
  if (isBack) tablet.goOnline();
  stop(truck22);
  await untilMinute(tablet, 160);
  await tablet.signOut();
  await untilMinute(tablet, 600);
  tablet.goOnline();
  await untilSettled(tablet);
  expect([logOf(phone, 'tom'), openSessionOf(demoDrivers.tom)]).toEqual([expect.stringMatching(/OFF 160$/), undefined]);
});

test('who has chosen a status on his phone at a stop, and put it away, signs out of the tablet', async () => {
  const [tablet, phone] = await takeTruckAndSignInBeside();
  choose(phone, OnDuty);
  await untilSettled(phone);
  await phone.kill();
  drive(truck22);
  await workUntilMinute(tablet, 120);
  stop(truck22);
  await untilMinute(tablet, 130);
  await tablet.signOut();
  await untilMinute(tablet, 140);
  const { hosLogs } = hoursOf(demoDrivers.tom);
  expect([formatLog(hosLogs), openSessionOf(demoDrivers.tom)]).toEqual([expect.stringMatching(/OFF 130$/), undefined]);
});

test.each([
  ['his old phone, with which he had taken it,', false],
  ['the phone in his pocket, on which he had looked something up in the morning,', true],
])('who has driven for hours signs out of %s and keeps his truck', async (_, isSignedInLast) => {
  const [first, second] = await takeTruckAndSignInBeside();
  const [silent, inUse] = isSignedInLast ? [second, first] : [first, second];
  silent.goOffline();
  drive(truck22);
  await workUntilMinute(inUse, 150);
  stop(truck22);
  await untilMinute(inUse, 160);
  silent.goOnline();
  await silent.signOut();
  await untilSettled(inUse);
  expect([logOf(inUse, 'tom'), openSessionOf(demoDrivers.tom)?.vehicleId]).toEqual([
    expect.stringMatching(/ON\* 150$/),
    truck22,
  ]);
});

test.each([
  ['the tablet, and goes off duty', true, /ON\* 760, OFF 770$/, undefined],
  ['his phone, and keeps his truck', false, /ON\* 760$/, truck22],
])(
  'who went off duty at home on his phone, and has driven with the tablet since, signs out of %s',
  async (_, isTablet, log, vehicleId) => {
    const [tablet, phone] = await takeTruckAndSignInBeside();
    tablet.goOffline();
    await untilMinute(phone, 60);
    choose(phone, OffDuty);
    await untilSettled(phone);
    phone.goOffline();
    await untilMinute(tablet, 695);
    tablet.goOnline();
    await untilMinute(tablet, 700);
    drive(truck22);
    await workUntilMinute(tablet, 760);
    stop(truck22);
    await workUntilMinute(tablet, 770);
    phone.goOnline();
    await (isTablet ? tablet : phone).signOut();
    await untilMinute(tablet, 772);
    expect([formatLog(hoursOf(demoDrivers.tom).hosLogs), openSessionOf(demoDrivers.tom)?.vehicleId]).toEqual([
      expect.stringMatching(log),
      vehicleId,
    ]);
  },
);

describe.each<[string, (tablet: DriverApp, phone: DriverApp) => Promise<void>]>([
  [
    'chose Off Duty on his phone for a meal',
    async (tablet, phone) => {
      choose(phone, OffDuty);
      await untilSettled(phone);
      phone.goOffline();
      await workUntilMinute(tablet, 90);
    },
  ],
  [
    'looked at his phone during a meal, while the tablet slept',
    async (tablet, phone) => {
      choose(tablet, OffDuty);
      await untilSettled(tablet);
      tablet.goOffline();
      await workUntilMinute(phone, 75);
      phone.goOffline();
      await untilMinute(tablet, 90);
      tablet.goOnline();
    },
  ],
])('who %s, and has driven ten minutes since,', (_, eat) => {
  test.each([
    ['the tablet, and goes off duty', true, 107, /ON\* 100, OFF 107$/, undefined],
    ['the tablet as soon as he has parked', true, 101, /ON\* 100, OFF 101$/, undefined],
    ['his phone, and keeps his truck', false, 107, /ON\* 100$/, truck22],
  ])('signs out of %s', async (_device, isTablet, minute, log, vehicleId) => {
    const [tablet, phone] = await takeTruckAndSignInBeside();
    await workUntilMinute(tablet, 30);
    await eat(tablet, phone);
    drive(truck22);
    await workUntilMinute(tablet, 100);
    stop(truck22);
    await workUntilMinute(tablet, minute);
    phone.goOnline();
    await (isTablet ? tablet : phone).signOut();
    await untilMinute(tablet, 109);
    expect([formatLog(hoursOf(demoDrivers.tom).hosLogs), openSessionOf(demoDrivers.tom)?.vehicleId]).toEqual([
      expect.stringMatching(log),
      vehicleId,
    ]);
  });
});

test.each<[string, number, (tablet: DriverApp, phone: DriverApp) => Promise<DriverApp>]>([
  [
    'tablet after doing his papers with his phone',
    170,
    async (tablet, phone) => {
      choose(tablet, OnDuty);
      await untilSettled(tablet);
      tablet.goOffline();
      phone.goOnline();
      await workUntilMinute(phone, 165);
      phone.goOffline();
      await untilMinute(tablet, 170);
      tablet.goOnline();
      return tablet;
    },
  ],
  [
    'phone with which he has driven on since his tablet died',
    202,
    async (tablet, phone) => {
      await tablet.kill();
      phone.goOnline();
      await untilMinute(phone, 130);
      drive(truck22);
      await workUntilMinute(phone, 200);
      stop(truck22);
      await untilMinute(phone, 202);
      return phone;
    },
  ],
])('he has driven with the tablet in the morning, and signs out of the %s', async (_, minute, goOn) => {
  const [tablet, phone] = await takeTruckAndSignInBeside();
  choose(tablet, OnDuty);
  await untilSettled(tablet);
  phone.goOffline();
  drive(truck22);
  await workUntilMinute(tablet, 120);
  stop(truck22);
  await workUntilMinute(tablet, 127);
  const inUse = await goOn(tablet, phone);
  await inUse.signOut();
  await untilMinute(inUse, 210);
  expect([formatLog(hoursOf(demoDrivers.tom).hosLogs), openSessionOf(demoDrivers.tom)]).toEqual([
    expect.stringMatching(new RegExp(`OFF ${minute}$`)),
    undefined,
  ]);
});

test('nor does an old phone end anything at which he has looked once more during the day', async () => {
  const [oldPhone, newPhone] = await takeTruckAndSignInBeside();
  oldPhone.goOffline();
  drive(truck22);
  await workUntilMinute(newPhone, 40);
  oldPhone.goOnline();
  await workUntilMinute(newPhone, 45);
  oldPhone.goOffline();
  await workUntilMinute(newPhone, 90);
  stop(truck22);
  await workUntilMinute(newPhone, 100);
  oldPhone.goOnline();
  await oldPhone.signOut();
  await untilSettled(newPhone);
  expect([logOf(newPhone, 'tom'), openSessionOf(demoDrivers.tom)?.vehicleId]).toEqual([
    expect.stringMatching(/ON\* 90$/),
    truck22,
  ]);
});

test('nor does one that he looks through at home, while the new one sleeps', async () => {
  const [oldPhone, newPhone] = await takeTruckAndSignInBeside();
  oldPhone.goOffline();
  await workUntilMinute(newPhone, 20);
  choose(newPhone, OffDuty);
  await untilSettled(newPhone);
  newPhone.goOffline();
  await untilMinute(oldPhone, 600);
  oldPhone.goOnline();
  await workUntilMinute(oldPhone, 640);
  await oldPhone.signOut();
  expect(openSessionOf(demoDrivers.tom)?.vehicleId).toBe(truck22);
});

test('who looks at his phone once in a day without a network signs out of the tablet', async () => {
  const [tablet, phone] = await takeTruckAndSignInBeside();
  tablet.goOffline();
  phone.goOffline();
  drive(truck22);
  await untilMinute(tablet, 240);
  phone.goOnline();
  await untilMinute(tablet, 242);
  phone.goOffline();
  await untilMinute(tablet, 480);
  stop(truck22);
  tablet.goOnline();
  await untilMinute(tablet, 490);
  await tablet.signOut();
  expect([formatLog(hoursOf(demoDrivers.tom).hosLogs), openSessionOf(demoDrivers.tom)]).toEqual([
    expect.stringMatching(/OFF 490$/),
    undefined,
  ]);
});

test('the next driver signs him out of the tablet in his former truck, and he works on with his phone in another', async () => {
  const [tablet, phone] = await takeTruckAndSignInBeside();
  await claimVehicle(phone, truck18);
  drive(truck18);
  await workUntilMinute(phone, 60);
  phone.goOffline();
  await workUntilMinute(tablet, 120);
  stop(truck18);
  phone.goOnline();
  await untilMinute(phone, 130);
  await tablet.signOut();
  await untilSettled(phone);
  expect([logOf(phone, 'tom'), openSessionOf(demoDrivers.tom)?.vehicleId]).toEqual([
    expect.stringMatching(/ON\* 120$/),
    truck18,
  ]);
});

test.each([20, 3000])(
  'an old phone on which he had taken his truck %s minutes before takes it from nobody who works with the new one',
  async (minute) => {
    const oldPhone = await startDriverApp();
    await oldPhone.signIn('tom');
    await claimVehicle(oldPhone, truck22);
    await untilMinute(oldPhone, 5);
    const newPhone = await startDriverAppBeside(oldPhone);
    await newPhone.signIn('tom');
    await untilMinute(oldPhone, minute - 10);
    choose(newPhone, OnDuty);
    await untilMinute(oldPhone, minute);
    await oldPhone.signOut();
    await untilSettled(newPhone);
    expect([logOf(newPhone, 'tom'), openSessionOf(demoDrivers.tom)]).toMatchObject([
      expect.stringMatching(/ON \d+$/),
      { vehicleId: truck22 },
    ]);
  },
);

test.each([
  ['online', false, false],
  ['offline', true, false],
  ['offline, and puts it off', true, true],
])('who goes off duty and signs out by one button does so on either phone: %s', async (_, isOffline, putsOff) => {
  const tablet = await startDriverApp();
  const phone = await startDriverAppBeside(tablet);
  await phone.signIn('tom');
  await tablet.signIn('tom');
  await claimVehicle(tablet, truck22);
  choose(tablet, OnDuty);
  await untilMinute(tablet, 10);
  if (isOffline) phone.goOffline();
  phone.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(OffDuty));
  phone.dispatch(driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt());
  phone.press('driver-prompt-offDutyAndSignOut');
  const tryLater = 'auth-network-error-cancel';
  await phone.answerSignOut(() =>
    putsOff ? phone.alertButtons.has(tryLater) : phone.select(selectDriverAuthState) === DriverAuthStatus.signedOut,
  );
  if (putsOff) phone.press(tryLater);
  await untilMinute(tablet, 20);
  phone.goOnline();
  await untilSettled(phone);
  await untilSettled(tablet);
  expect([logOf(tablet, 'tom'), openSessionOf(demoDrivers.tom)?.vehicleId]).toEqual([
    expect.stringMatching(/OFF 10$/),
    putsOff ? truck22 : undefined,
  ]);
});

test('a co-driver gets out when the team signs out of the tablet, though she has the app on her own phone, too', async () => {
  const tablet = await startDriverApp();
  await tablet.signIn('tom');
  await tablet.addCoDriver('dana');
  const phone = await startDriverAppBeside(tablet);
  await phone.signIn('dana');
  await untilMinute(tablet, 30);
  await untilMinute(tablet, 61);
  await tablet.signOut();
  await untilMinute(tablet, 62);
  expect(openSessionOf(demoDrivers.dana)).toBeUndefined();
});

test('who has only looked into the app on his phone signs out there, and works on with his tablet', async () => {
  const tablet = await startDriverApp();
  await tablet.signIn('tom');
  const phone = await startDriverAppBeside(tablet);
  await phone.signIn('tom');
  await untilMinute(tablet, 10);
  choose(tablet, OnDuty);
  await untilSettled(tablet);
  await untilMinute(tablet, 20);
  await phone.signOut();
  await untilSettled(tablet);
  expect([logOf(tablet, 'tom'), openSessionOf(demoDrivers.tom)]).toMatchObject(['ON 10', { vehicleId: truck18 }]);
});

test('an app that ends in the middle of such a sign-out still records what he chooses there', async () => {
  const phone = await startDriverApp();
  await phone.signIn('tom');
  const tablet = await startDriverAppBeside(phone);
  await tablet.signIn('tom');
  phone.swallows = driverSignoutFlowSignOutOfTrailers.guard;
  phone.dispatch(driverStartNextAuthFlow());
  await phone.answerSignOut(() => phone.actions.some(driverSignOutOfVehicle.guard));
  await phone.restart();
  await untilMinute(phone, 10);
  choose(phone, SleeperBerth);
  await untilSettled(phone);
  expect(logOf(phone, 'tom')).toBe('SB 10');
});

test('who puts off a sign-out without a network doesn’t take back the truck that another drives since', async () => {
  const tom = await startDriverApp();
  onTestFinished(keepRecording(tom.phone.clock));
  const maria = await startDriverAppBeside(tom);
  await tom.signIn('tom');
  await maria.signIn('maria');
  tom.goOffline();
  await untilMinute(tom, 5);
  await claimVehicle(maria, truck18);
  drive(truck18);
  await untilMinute(tom, 20);
  await putOffSignOut(tom);
  await untilMinute(tom, 30);
  tom.goOnline();
  await untilSettled(tom);
  await untilMinute(tom, 40);
  expect([logOf(tom, 'tom'), logOf(maria, 'maria')]).toEqual([expect.not.stringContaining('D'), 'OFF 5, D* 5']);
  expect(openSessionOf(demoDrivers.maria)).toMatchObject({ vehicleId: truck18 });
});

test('a sign-out that the old phone sends late takes nothing of what he has driven since with the new one', async () => {
  const oldPhone = await startDriverApp();
  onTestFinished(keepRecording(oldPhone.phone.clock));
  const newPhone = await startDriverAppBeside(oldPhone);
  await oldPhone.signIn('tom');
  await untilMinute(oldPhone, 3);
  oldPhone.goOffline();
  choose(oldPhone, SleeperBerth);
  await untilMinute(oldPhone, 5);
  await oldPhone.signOut();
  await untilMinute(oldPhone, 15);
  await newPhone.signIn('tom');
  await untilMinute(oldPhone, 20);
  drive(truck18);
  await untilMinute(oldPhone, 40);
  oldPhone.goOnline();
  await untilSettled(oldPhone);
  await untilMinute(oldPhone, 50);
  stop(truck18);
  await untilMinute(oldPhone, 60);
  expect([logOf(newPhone, 'tom'), openSessionOf(demoDrivers.tom)]).toMatchObject([
    'SB 3, OFF 5, ON 15, D* 20, ON* 50',
    { vehicleId: truck18 },
  ]);
});

test('nor does that of the phone in his pocket, sent after he has signed out of the tablet as well', async () => {
  const [tablet, phone] = await takeTruckAndSignInBeside();
  phone.goOffline();
  await workUntilMinute(tablet, 60);
  await phone.signOut();
  drive(truck22);
  await workUntilMinute(tablet, 90);
  stop(truck22);
  await untilMinute(tablet, 100);
  await tablet.signOut();
  phone.goOnline();
  await untilMinute(tablet, 110);
  expect([formatLog(hoursOf(demoDrivers.tom).hosLogs), drivenByNobody()]).toEqual([
    expect.stringMatching(/D\* 60, ON\* 90, OFF 100$/),
    [],
  ]);
});

test.each([14, 30])(
  'nor does it, sent at minute %s, leave him driving in a truck that he had just parked',
  async (minute) => {
    const oldPhone = await startDriverApp();
    putAppInCab(oldPhone, truck18);
    const newPhone = await startDriverAppBeside(oldPhone);
    await oldPhone.signIn('tom');
    drive(truck18);
    await untilMinute(oldPhone, 10);
    stop(truck18);
    await untilMinute(oldPhone, 11);
    oldPhone.goOffline();
    await oldPhone.signOut();
    await untilMinute(oldPhone, 13);
    await newPhone.signIn('tom');
    await untilMinute(oldPhone, minute);
    oldPhone.goOnline();
    await untilMinute(oldPhone, 40);
    expect(logOf(newPhone, 'tom')).toBe('D* 0, ON* 10, OFF 11, ON 13');
  },
);

test.each([
  ['left the truck', (app: DriverApp) => app.dispatch(driverLeaveVehicle())],
  ['taken another', (app: DriverApp) => claimVehicle(app, truck22)],
])('nor does it by telling late that he had %s; the new phone can still leave it', async (_, change) => {
  const oldPhone = await startDriverApp();
  onTestFinished(keepRecording(oldPhone.phone.clock));
  const newPhone = await startDriverAppBeside(oldPhone);
  await oldPhone.signIn('tom');
  oldPhone.goOffline();
  await untilMinute(oldPhone, 5);
  await change(oldPhone);
  await untilMinute(oldPhone, 15);
  await newPhone.signIn('tom');
  await untilMinute(oldPhone, 20);
  drive(truck18);
  await untilMinute(oldPhone, 40);
  stop(truck18);
  newPhone.goOffline();
  oldPhone.goOnline();
  await untilMinute(oldPhone, 50);
  newPhone.dispatch(driverLeaveVehicle());
  newPhone.goOnline();
  await untilSettled(newPhone);
  expect([logOf(newPhone, 'tom'), openSessionOf(demoDrivers.tom)]).toEqual([
    'ON 5, ON 15, D* 20, ON* 40, ON 50',
    undefined,
  ]);
});

test.each<[string, (app: DriverApp) => unknown, string]>([
  ['goes off duty', (app) => choose(app, OffDuty), 'OFF'],
  ['goes to his berth', (app) => choose(app, SleeperBerth), 'SB'],
  ['signs out', (app) => app.signOut(), 'OFF'],
])(
  'who finds himself on duty at home, as his sign-out hasn’t arrived, and %s there, has rested since',
  async (_, rest, status) => {
    const tablet = await startDriverApp();
    const phone = await startDriverAppBeside(tablet);
    await tablet.signIn('tom');
    choose(tablet, OnDuty);
    await untilMinute(tablet, 5);
    tablet.goOffline();
    await tablet.signOut();
    await untilMinute(tablet, 120);
    await phone.signIn('tom');
    await rest(phone);
    await untilMinute(tablet, 600);
    tablet.goOnline();
    await untilSettled(tablet);
    expect(formatLog(hoursOf(demoDrivers.tom).hosLogs)).toBe(`ON 0, OFF 5, ${status} 120`);
  },
);

test.each([
  ['on the road', false, 'D* 600, D* 660, ON* 670'],
  ['during his inspection', true, 'ON 595, D* 600, D* 660, ON* 670'],
])(
  'who has signed out of the tablet without a network drives on with his phone the next day; the cloud hears of it %s',
  async (_, isInspecting, morning) => {
    const [tablet, phone] = await takeTruckAndSignInBeside();
    phone.goOffline();
    await workUntilMinute(tablet, 60);
    tablet.goOffline();
    await tablet.signOut();
    await untilMinute(tablet, 590);
    phone.goOnline();
    await untilMinute(phone, 595);
    if (isInspecting) {
      choose(phone, OnDuty);
      await untilMinute(phone, 597);
      tablet.goOnline();
    }
    await untilMinute(phone, 600);
    drive(truck22);
    await workUntilMinute(phone, 640);
    tablet.goOnline();
    await workUntilMinute(phone, 670);
    stop(truck22);
    await untilMinute(phone, 680);
    expect([logOf(phone, 'tom'), openSessionOf(demoDrivers.tom)?.vehicleId, drivenByNobody()]).toEqual([
      expect.stringContaining(`OFF 60, ${morning}`),
      truck22,
      [],
    ]);
  },
);

test('a truck that the new phone never showed doesn’t go on there, nor does the status from it', async () => {
  const oldPhone = await startDriverApp();
  const newPhone = await startDriverAppBeside(oldPhone);
  const maria = await startDriverAppBeside(oldPhone);
  await oldPhone.signIn('tom');
  await maria.signIn('maria');
  await claimVehicle(maria, truck18);
  await untilSettled(oldPhone);
  oldPhone.goOffline();
  await untilMinute(oldPhone, 2);
  await claimVehicle(oldPhone, truck22);
  await untilMinute(oldPhone, 5);
  await oldPhone.signOut();
  await untilMinute(oldPhone, 15);
  await newPhone.signIn('tom');
  await untilMinute(oldPhone, 20);
  await claimVehicle(newPhone, truck22);
  await untilMinute(oldPhone, 30);
  oldPhone.goOnline();
  await untilSettled(oldPhone);
  await untilMinute(oldPhone, 40);
  expect(logOf(newPhone, 'tom')).toBe('ON 2, OFF 5, OFF 20');
  expect(hoursOf(demoDrivers.tom).sessions.filter(({ vehicleId }) => vehicleId === truck22)).toHaveLength(2);
});

test.each([
  ['knows that he has taken another, leaves him at work there', true, true],
  ['last knew that he had left it, leaves him at work there', false, true],
  ['finds him off duty the next morning takes him back', true, false],
])('a tablet that is pinned to his former truck, starts anew and %s', async (_, isKnown, isAtWork) => {
  const tablet = await startDriverApp();
  onTestFinished(keepRecording(tablet.phone.clock));
  await tablet.signIn('tom');
  tablet.dispatch(driverPinAppToVehicle(truck18));
  tablet.dispatch(driverLeaveVehicle());
  await untilSettled(tablet);
  const phone = await startDriverAppBeside(tablet);
  await phone.signIn('tom');
  if (!isKnown) await tablet.kill();
  await claimVehicle(phone, truck22);
  drive(truck22);
  await untilMinute(phone, 10);
  if (!isAtWork) {
    stop(truck22);
    await untilMinute(phone, 20);
    choose(phone, OffDuty);
    await untilMinute(phone, 900);
  }
  // His hours are a long answer.
  tablet.phone.http.answer = (request) =>
    tablet.line.send(request, { delayMs: request.body.includes('query BrixDriverHos') ? 2000 : 20 });
  await (isKnown ? tablet.restart() : tablet.start());
  await phone.pass(20_000);
  expect([logOf(phone, 'tom'), openSessionOf(demoDrivers.tom)]).toMatchObject(
    isAtWork
      ? [expect.stringMatching(/D\* 0$/), { vehicleId: truck22 }]
      : [expect.stringContaining('D* 0, ON* 10, OFF 20'), { vehicleId: truck18 }],
  );
});

test('support staff who look in change nothing for who works, and don’t keep him on duty when he goes', async () => {
  const app = await startDriverApp();
  onTestFinished(keepRecording(app.phone.clock));
  await app.signIn('tom');
  const staff = await startDriverAppBeside(app);
  const lookIn = () => {
    staff.dispatch(driverToggleImpersonationSignin());
    staff.startSignIn('tom', driverLevers.issueImpersonationToken({ driverId: demoDrivers.tom }));
    return staff.untilStatus('signedIn');
  };
  choose(app, OnDuty);
  await untilMinute(app, 5);
  await lookIn();
  await untilMinute(app, 10);
  staff.goOffline();
  await putOffSignOut(staff);
  staff.goOnline();
  await untilSettled(staff);
  await staff.signOut();
  await untilMinute(app, 20);
  expect([logOf(app, 'tom'), openSessionOf(demoDrivers.tom)]).toMatchObject(['ON 0', { vehicleId: truck18 }]);
  expect(app.select(selectDriverSignedInTrailerNames)).toEqual(['T108']);

  await lookIn();
  await untilMinute(app, 30);
  await app.signOut();
  expect([formatLog(hoursOf(demoDrivers.tom).hosLogs), openSessionOf(demoDrivers.tom)]).toEqual([
    'ON 0, OFF 30',
    undefined,
  ]);
});
