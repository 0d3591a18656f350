import { expect, onTestFinished, test } from 'vitest';
import { driverToggleImpersonationSignin } from '#accounts/driver_auth_actions.ts';
import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverHosDutyStatusChangeComponentSaveOrShowOffDutySignOutPrompt,
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { driverSetAsDriver } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { driverPinAppToVehicle } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_actions.ts';
import { selectDriverSignedInTrailerNames } from '#driver/trailers/driver_trailers_selectors.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { openSessionOf } from '#local/cloud/hours/vehicle_sessions.ts';
import { driverLevers } from '#local/levers/driver_levers.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { startDriverAppBeside } from '#test/apps/driver_app_beside.ts';
import { keepRecording } from '#test/driver/cab.ts';
import { claimVehicle, untilSettled } from '#test/driver/driver_equipment.ts';
import {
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
} from '#test/driver/hours_of_drivers.ts';

const { truck18, truck22 } = demoVehicles;
const { OffDuty, OnDuty, SleeperBerth } = DutyStatusId;

test.each([
  ['the tablet that has taken his truck', true],
  ['the phone in his pocket', false],
])('a driver who signs out of %s has signed out', async (_, isTablet) => {
  const [tablet, phone] = await takeTruckAndSignInBeside();
  drive(truck22);
  await workUntilMinute(tablet, 60);
  stop(truck22);
  await untilMinute(tablet, 70);
  await (isTablet ? tablet : phone).signOut();
  await untilMinute(tablet, 80);
  expect([formatLog(hoursOf(demoDrivers.tom).hosLogs), openSessionOf(demoDrivers.tom)]).toEqual([
    expect.stringMatching(/ON\* 60, OFF 70$/),
    undefined,
  ]);
});

test('putting off the sign-out of one phone changes nothing for a driver who drives on with the other', async () => {
  const oldPhone = await startDriverApp();
  onTestFinished(keepRecording(oldPhone.phone.clock));
  await oldPhone.signIn('tom');
  const newPhone = await startDriverAppBeside(oldPhone);
  await newPhone.signIn('tom');
  oldPhone.goOffline();
  await putOffSignOut(oldPhone);
  drive(truck18);
  await untilMinute(oldPhone, 10);
  oldPhone.goOnline();
  await untilSettled(oldPhone);
  await untilMinute(oldPhone, 20);
  stop(truck18);
  await untilMinute(oldPhone, 30);
  expect([logOf(oldPhone, 'tom'), openSessionOf(demoDrivers.tom)]).toMatchObject([
    expect.stringMatching(/D\* 0, ON\* 20$/),
    { vehicleId: truck18 },
  ]);
});

test('a driver who has put off the sign-out of a phone can leave his truck there, and choose his status', async () => {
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

test('a driver who has parked two minutes ago can sign out of the tablet on which he has taken his truck', async () => {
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
])('so can a driver who has driven for hours %s a region without a network', async (_, isBack) => {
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

test('a driver whom the next one signs out of the tablet in his former truck works on with his phone in another', async () => {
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
  expect(phone.select(selectDriverSignedInTrailerNames)).toEqual(['T108']);
});

test.each([
  ['online', false, false],
  ['offline', true, false],
  ['offline, and puts it off', true, true],
])(
  'a driver who goes off duty and signs out by one button does so on either phone: %s',
  async (_, isOffline, putsOff) => {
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
  },
);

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

test('a team that changes its truck signs out of the new one, also the driver who has only taken the wheel there', async () => {
  const app = await startDriverApp();
  onTestFinished(keepRecording(app.phone.clock));
  await app.signIn('tom');
  await claimVehicle(app, truck22);
  await app.addCoDriver('dana');
  for (const driverId of [demoDrivers.dana, demoDrivers.tom]) {
    app.dispatch(driverChangeViewingDriverId(driverId));
    app.dispatch(driverLeaveVehicle());
    await untilSettled(app);
  }
  await claimVehicle(app, truck18);
  app.dispatch(driverSetAsDriver(demoDrivers.dana));
  await app.pass(1000);
  app.press('Truck 18');
  await untilSettled(app);
  app.dispatch(driverChangeViewingDriverId(demoDrivers.dana));
  choose(app, OnDuty);
  await untilMinute(app, 60);
  await app.signOut();
  await untilMinute(app, 80);
  expect([openSessionOf(demoDrivers.tom), openSessionOf(demoDrivers.dana)]).toEqual([undefined, undefined]);
  expect(formatLog(hoursOf(demoDrivers.dana).hosLogs)).toMatch(/OFF 60$/);
});

test.each<[string, (app: DriverApp) => unknown, string]>([
  ['goes off duty', (app) => choose(app, OffDuty), 'OFF'],
  ['goes to his berth', (app) => choose(app, SleeperBerth), 'SB'],
  ['signs out', (app) => app.signOut(), 'OFF'],
])(
  'a driver who finds himself on duty at home, as his sign-out hasn’t arrived, and %s there, has rested since',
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

test('what a driver drives after a sign-out that arrives late is nobody’s, until he claims it', async () => {
  const [tablet, phone] = await takeTruckAndSignInBeside();
  tablet.goOffline();
  await tablet.signOut();
  await untilMinute(phone, 595);
  drive(truck22);
  await workUntilMinute(phone, 640);
  stop(truck22);
  await untilMinute(phone, 650);
  tablet.goOnline();
  await untilSettled(tablet);
  expect([logOf(phone, 'tom'), openSessionOf(demoDrivers.tom), drivenByNobody()]).toMatchObject([
    expect.stringMatching(/OFF 2$/),
    undefined,
    [{ vehicleId: truck22 }],
  ]);
});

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
])('a tablet that is pinned to a driver’s former truck, starts anew and %s', async (_, isKnown, isAtWork) => {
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
  // The answer with the driver's hours is long, and arrives late.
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

test('support staff who look in change nothing for a driver at work, and don’t keep him on duty when he goes', async () => {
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
