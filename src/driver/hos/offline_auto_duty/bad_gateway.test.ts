/** A real gateway drops the link, belongs to the neighbour's truck for a minute, and sends what no truck did. */

import '#test/apps/as_driver_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import { MPH_PER_MILLIKNOT } from '#core/distances/distance_constants.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { driverChangeSteeringWheelDriverId } from '#driver/hos/vehicle_sessions/vehicle_session_actions.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverSteeringWheelCurrentOpenVehicleAssignment } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { driverLeaveVehicle } from '#driver/vehicles/driver_vehicles_actions.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, ON_DUTY_ID, PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';
import { isRecordedLogType } from '#hos_rules/log_type_constants.ts';
import { driverAppSetups } from '#local/cloud/demo/driver_app_setup.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { canadians, haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { changeGateway } from '#local/gateway/gateway_settings.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { firstStartMs } from '#local/world_clock.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import type { Walk } from '#test/driver/cab.ts';
import { carryApp, keepRecording, loseInternet } from '#test/driver/cab.ts';
import { editLogOnPage } from '#test/driver/driver_app_days.ts';
import { claimVehicle, untilSettled } from '#test/driver/driver_equipment.ts';
import { spoilGateway, withSample } from '#test/driver/spoilt_gateway.ts';

const { tom, eli } = demoDrivers;
/**
 * Tom starts in truck18 each time. Truck17 is the neighbour's, and truck22 is one he changes to in
 * the middle of a day.
 */
const { truck17, truck18, truck22 } = demoVehicles;
const HOUR = MILLISECONDS_IN_HOUR;

/** "D* 2": the minute of the world of each entry; "*" was recorded by the device. */
const format = (logs: readonly HosLog[] = []) =>
  logs
    .filter(({ logAtMs }) => logAtMs >= firstStartMs())
    .map(({ logAtMs, logType = 0, dutyStatus = OFF_DUTY_ID }) => {
      // Rounding lets an entry be off by up to half a minute: a status chosen at 0.4 prints as 0,
      // and one at 9.6 as 10. What lies before the start of the world is filtered out above, so an
      // entry dated far too early shows up as missing.
      const minute = Math.round((logAtMs - firstStartMs()) / MILLISECONDS_IN_MINUTE);
      // An entry without a status counts as off duty, and one without a type as type 0, as the
      // defaults above say.
      return `${statusShort(dutyStatus)}${isRecordedLogType(logType) ? '*' : ''} ${minute}`;
    })
    .join(', ');
/**
 * A driver the phone knows nothing of gives undefined, which format turns into an empty text.
 */
const shownTo = (app: DriverApp, driverId: number) =>
  format(app.select(selectDriverHosEld).stateByDriverId[driverId]?.hosLogs);

/**
 * What a story gets to act with. The goTo of Walk moves the phone: to a truck's gateway, or out of
 * reach of them with undefined.
 */
interface Cab extends Walk {
  readonly app: DriverApp;
  /** Lives through the minutes up to this one; asleep, the phone does nothing meanwhile. */
  untilMinute(minute: number, how?: 'awake' | 'asleep'): Promise<void>;
  /** The cloud no longer hears the truck, whose gateway still speaks to the phone. */
  loseCloudOfTruck(): void;
}

/**
 * The truck's gateway is without power for the night, and comes back with the clock of the evening. It is minute 604
 * then.
 */
async function passNightWithoutPower({ goTo, untilMinute }: Pick<Cab, 'goTo' | 'untilMinute'>): Promise<void> {
  // Two minutes with the link first, so that the phone has heard this gateway before the night.
  await untilMinute(2);
  goTo(undefined);
  await untilMinute(602, 'asleep');
  // At minute 602 the gateway reads 602 - 599.5 = 2.5, as if just half a minute had gone by since
  // the phone left it.
  changeGateway(truck18, { clockOffsetMs: -599.5 * MILLISECONDS_IN_MINUTE });
  goTo(truck18);
  await untilMinute(604);
}

/** Tom on duty in his truck, linked to its gateway. */
async function startInCab(isCanadian = false): Promise<Cab> {
  const app = await startDriverApp();
  if (isCanadian) {
    driverAppLevers.setFlags({ organizationId: haulage, flags: { hasCanadaEldFeaturesTest: true } });
    // Haulage borrows the settings of the Canadian organization, so the Canadian stories run with
    // the same driver and truck as the others. Flags and settings are in place before the sign-in
    // below.
    driverAppSetups.change(haulage, { settings: driverAppSetups.get(canadians).settings });
  }
  // The function that comes back ends the recording. A test may call it early through the Cab, and
  // onTestFinished calls it again at the end, so it has to bear two calls.
  const loseCloudOfTruck = keepRecording(app.phone.clock);
  onTestFinished(loseCloudOfTruck);
  const { goTo } = carryApp(app, truck18);
  await app.signIn('tom');
  return {
    app,
    goTo,
    loseCloudOfTruck,
    async untilMinute(minute, how = 'awake') {
      const { clock } = app.phone;
      // Counted from the start of the world and not from the last step, so time spent in other
      // helpers, such as the 11 seconds of reconnect, does not shift the story. The minute has to
      // lie ahead of the clock.
      const leftMs = firstStartMs() + minute * MILLISECONDS_IN_MINUTE - clock.nowMs();
      // Even asleep, the phone wakes for the last 15 seconds. From minute 12 to 600 it sleeps 587
      // minutes 45 seconds and then lives 15 seconds, in which the app can notice how much time
      // has passed.
      const awakeMs = how === 'awake' ? leftMs : 15 * MILLISECONDS_IN_SECOND;
      clock.sleep(leftMs - awakeMs);
      await app.pass(awakeMs);
    },
  };
}

/**
 * The submit carries no status of its own, so the selection has to be dispatched before it.
 */
function choose(app: DriverApp, dutyStatus: DutyStatusId): void {
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(dutyStatus));
  app.dispatch(driverHosDutyStatusChangeComponentSubmit());
}

function giveWheel(app: DriverApp, newDriverId: number): void {
  const session = app.select(selectDriverSteeringWheelCurrentOpenVehicleAssignment);
  // Without an open session there is no uuid to hand over; throwing here stops the test at its
  // cause instead of at a later comparison.
  if (!session) throw new Error('Nobody is at the wheel');
  const { orgId, driverId: oldDriverId, sessionUuid: oldDriverSessionUUID } = session;
  app.dispatch(driverChangeSteeringWheelDriverId({ orgId, oldDriverId, oldDriverSessionUUID, newDriverId }));
}

const drive = (vehicleId: number, speedMph = 50) => truckLevers.driveTruck({ vehicleId, speedMph });
const stop = (vehicleId: number) => truckLevers.stopTruck({ vehicleId });

/** Where, what, and what the phone shows without the cloud, and then with it, as the cloud has it. */
type Story = [country: string, name: string, offline: string, online: string, live: (cab: Cab) => Promise<void>];

// Each story runs without internet. Its first list is checked against the phone at the end of the
// story, and its second against both phone and cloud after going online.
test.each<Story>([
  [
    'the USA',
    'a minute on the neighbour’s hotspot wipes nothing',
    'D* 0, ON* 10, OFF 22',
    'D* 0, ON* 10, OFF 22',
    async ({ app, goTo, untilMinute }) => {
      drive(truck18);
      await untilMinute(10);
      stop(truck18);
      await untilMinute(17);
      // For two minutes the phone hears a truck that stands still under another gateway. The drive
      // and the stop recorded before must both outlast that.
      goTo(truck17);
      await untilMinute(19);
      goTo(truck18);
      await untilMinute(22);
      choose(app, OFF_DUTY_ID);
      await untilMinute(24);
    },
  ],
  [
    'Canada',
    'a minute on the neighbour’s hotspot ends no yard move',
    'YM 0',
    'YM 0',
    async ({ app, goTo, untilMinute }) => {
      // Leaves the phone 24 seconds to link up before the choice, and still prints as minute 0.
      await untilMinute(0.4);
      choose(app, YARD_MOVE_ID);
      drive(truck18, 10);
      await untilMinute(5);
      // Truck18 keeps moving at 10 mph while the phone listens to truck17. A yard move that ended
      // on the way would add an entry behind "YM 0".
      goTo(truck17);
      await untilMinute(7);
      goTo(truck18);
      await untilMinute(12);
    },
  ],
  [
    'Canada',
    'two minutes of zeros end no personal conveyance',
    'PC 0',
    'PC 0',
    async ({ app, untilMinute }) => {
      await untilMinute(0.4);
      choose(app, PERSONAL_CONVEYANCE_ID);
      drive(truck18);
      // Read anew for each batch of events, so the story can switch the zeros on at minute 5 and
      // off at 7 without another reconnect.
      let sendsZeros = false;
      spoilGateway(app, (events) => ({
        events: sendsZeros ? events.map((event) => withSample(event, { GpsLatitude: 0, GpsLongitude: 0 })) : events,
      }));
      // Has to follow spoilGateway, since sockets opened earlier go on unspoilt.
      await reconnect(app);
      await untilMinute(5);
      sendsZeros = true;
      await untilMinute(7);
      sendsZeros = false;
      await untilMinute(12);
    },
  ],
  [
    'the USA',
    'a sample from the future is no start, and holds up nothing',
    'OFF 3, D* 5',
    'OFF 3, D* 5',
    async ({ app, untilMinute }) => {
      // Cleared by the first batch that holds an event, so a single false sample is sent; empty
      // batches pass and leave it set.
      let isSpoilt = true;
      spoilGateway(app, (events) => {
        const last = isSpoilt && events.at(-1);
        if (!last) return { events };
        isSpoilt = false;
        const { HappenedAtMs } = last.Data;
        const speeds = { GpsSpeedMilliknots: 50 / MPH_PER_MILLIKNOT, EcuSpeedMilliknots: 50 / MPH_PER_MILLIKNOT };
        // The copy goes behind the true events, an hour ahead of them and at 50 mph by both
        // speeds. Taken at its word it would start a drive near minute 60, and true samples would
        // look older than what was already heard.
        return { events: [...events, withSample(last, { HappenedAtMs: HappenedAtMs + HOUR, ...speeds })] };
      });
      await reconnect(app);
      await untilMinute(3);
      choose(app, OFF_DUTY_ID);
      await untilMinute(5);
      drive(truck18);
      await untilMinute(10);
    },
  ],
  ...[-26 * 60, 60, 4.4].map(
    (minutes): Story => [
      'the USA',
      `a gateway’s clock that is wrong by ${minutes} minutes loses no driving`,
      'D* 3, ON* 10',
      'D* 3, ON* 10',
      async ({ untilMinute }) => {
        // With 60 minutes the gateway dates the start at 63 and the stop at 70; with -26 hours
        // both fall before the start of the world and would vanish from the list. Minutes 3 and 10
        // are expected all the same.
        changeGateway(truck18, { clockOffsetMs: minutes * MILLISECONDS_IN_MINUTE });
        await untilMinute(3);
        drive(truck18);
        await untilMinute(10);
        stop(truck18);
        await untilMinute(17);
        // The clock is put right while the truck stands, and the two minutes that follow must not
        // move or double the entries.
        changeGateway(truck18, { clockOffsetMs: 0 });
        await untilMinute(19);
      },
    ],
  ),
  ...[-3.5, 3.5].map(
    (minutes): Story => [
      'the USA',
      `a gateway’s clock that changes by ${-minutes} minutes just as the driver parks tells no second drive`,
      'D* 3, ON* 10',
      'D* 3, ON* 10',
      async ({ untilMinute }) => {
        const offsetMs = minutes * MILLISECONDS_IN_MINUTE;
        changeGateway(truck18, { clockOffsetMs: Math.min(offsetMs, 0) });
        await untilMinute(3);
        drive(truck18, 18);
        await untilMinute(10);
        stop(truck18);
        changeGateway(truck18, { clockOffsetMs: Math.max(offsetMs, 0) });
        await untilMinute(19);
      },
    ],
  ),
  ...[-60, 60, 4.4, -0.3, 0.2].map(
    (minutes): Story => [
      'the USA',
      `a gateway’s clock that is wrong by ${minutes} minutes dates none of the driver’s entries`,
      'D* 3, ON* 10, OFF 17, ON 19',
      'D* 3, ON* 10, OFF 17, ON 19',
      async ({ app, untilMinute }) => {
        // The stories before this one check recorded entries; here the driver's own choices at 17
        // and 19 are checked as well, against errors from a fraction of a minute up to an hour.
        changeGateway(truck18, { clockOffsetMs: minutes * MILLISECONDS_IN_MINUTE });
        await untilMinute(3);
        drive(truck18);
        await untilMinute(10);
        stop(truck18);
        await untilMinute(17);
        choose(app, OFF_DUTY_ID);
        await untilMinute(19);
        // Nothing passes between this choice and the first comparison, so the entry has to be in
        // the phone's state at once.
        choose(app, ON_DUTY_ID);
      },
    ],
  ),
  ...(
    [
      ['', -HOUR],
      [', though it is wrong by minutes', -4 * MILLISECONDS_IN_MINUTE],
    ] as const
  ).map(
    ([though, clockOffsetMs]): Story => [
      'the USA',
      `after a restart without the cloud a gateway’s clock dates none of the driver’s entries${though}`,
      'D* 10, ON* 17, OFF 24',
      'D* 10, ON* 17, OFF 24',
      async ({ app, untilMinute }) => {
        // Four minutes slow, the gateway would put the last choice at 20 instead of 24. An hour
        // slow, it would put it at -36, and the entry would be missing from the list.
        changeGateway(truck18, { clockOffsetMs });
        await untilMinute(3);
        await app.restart();
        await loseInternet(app);
        await untilMinute(10);
        drive(truck18);
        await untilMinute(17);
        stop(truck18);
        await untilMinute(24);
        choose(app, OFF_DUTY_ID);
        await untilMinute(26);
      },
    ],
  ),
  [
    'the USA',
    'a gateway’s clock dates none of the driver’s entries where the neighbour’s was heard just before',
    'OFF 12, ON 14',
    'OFF 12, ON 14',
    async ({ app, goTo, untilMinute }) => {
      // Truck17 keeps the right time, so the phone hears two clocks four minutes apart. Dated by
      // truck18, the choices would print as OFF 8 and ON 10.
      changeGateway(truck18, { clockOffsetMs: -4 * MILLISECONDS_IN_MINUTE });
      await untilMinute(3);
      goTo(truck17);
      await untilMinute(5);
      goTo(undefined);
      await untilMinute(10);
      goTo(truck18);
      await untilMinute(12);
      choose(app, OFF_DUTY_ID);
      await untilMinute(14);
      choose(app, ON_DUTY_ID);
    },
  ],
  [
    'the USA',
    'a gateway’s clock that goes on from before a night without power dates none of the driver’s entries',
    'D* 605, ON* 612, OFF 620',
    'D* 605, ON* 612, OFF 620',
    async ({ app, goTo, untilMinute }) => {
      await passNightWithoutPower({ goTo, untilMinute });
      // The gateway now leaps ahead by 599.5 minutes while the phone is linked to it, one minute
      // before the drive.
      changeGateway(truck18, { clockOffsetMs: 0 });
      await untilMinute(605);
      drive(truck18);
      await untilMinute(612);
      stop(truck18);
      await untilMinute(620);
      choose(app, OFF_DUTY_ID);
      await untilMinute(622);
    },
  ],
  [
    'the USA',
    'the driver has parked, though the phone died a minute later',
    'D* 0, ON* 10',
    'D* 0, ON* 10',
    async ({ app, untilMinute }) => {
      drive(truck18);
      await untilMinute(10);
      stop(truck18);
      await untilMinute(11);
      // The app dies one minute after the stop and is started an hour later. The stop still
      // belongs at 10, not at the start of the app.
      await app.kill();
      await untilMinute(70, 'asleep');
      await app.start();
      await untilMinute(77);
    },
  ],
  [
    'the USA',
    'the driver has parked, though the link was lost for the night',
    'D* 0, ON* 10',
    'D* 0, ON* 10',
    async ({ goTo, untilMinute }) => {
      drive(truck18);
      await untilMinute(10);
      stop(truck18);
      await untilMinute(12);
      // The phone has heard two minutes of standing before the link goes, which is enough to put
      // the stop at 10 after ten hours of silence.
      goTo(undefined);
      await untilMinute(600, 'asleep');
      goTo(truck18);
      await untilMinute(602);
    },
  ],
  [
    'the USA',
    'a driver who parks after the link was lost has not driven all night',
    'D* 0, ON* 71',
    'D* 0, ON* 15',
    async ({ goTo, untilMinute }) => {
      drive(truck18, 60);
      await untilMinute(10);
      goTo(undefined);
      await untilMinute(15);
      // The phone left at minute 10 and does not hear this stop. On its own it ends the drive at
      // 71; once the cloud is back, the entry moves to 15.
      stop(truck18);
      await untilMinute(600, 'asleep');
      goTo(truck18);
      await untilMinute(606);
    },
  ],
  [
    'the USA',
    'a driver who parks just before the link is lost has not driven until he left the truck',
    'D* 0, ON* 10, OFF 60, OFF 61, OFF 600',
    'D* 0, ON* 10, OFF 60, OFF 61, OFF 600',
    async ({ app, goTo, untilMinute }) => {
      drive(truck18);
      await untilMinute(10);
      stop(truck18);
      await untilMinute(12);
      goTo(undefined);
      await untilMinute(60, 'asleep');
      // The choice at 60, the leaving at 61 and the claim at 600 each leave an OFF entry. The
      // recorded stop has to stand before them at 10, or the drive would last until 60.
      choose(app, OFF_DUTY_ID);
      await untilMinute(61);
      app.dispatch(driverLeaveVehicle());
      await untilMinute(600, 'asleep');
      await claimVehicle(app, truck18);
      goTo(truck18);
      await untilMinute(603);
    },
  ],
  [
    'Canada',
    'the day’s personal conveyance counts in each truck, and after a restart',
    'PC 0, OFF 32, PC 33, D* 55',
    'PC 0, OFF 32, PC 33, D* 55',
    async ({ app, goTo, untilMinute }) => {
      await untilMinute(0.4);
      choose(app, PERSONAL_CONVEYANCE_ID);
      // At 60 mph a minute is a mile. From 0.4 to 25 that makes 24.6 miles, and from 33 to 55
      // another 22: 46.6 miles, or 75 km, after which the entry turns to driving. A count that
      // began again in the second truck or after the restart would not reach that by minute 60.
      drive(truck18, 60);
      await untilMinute(25);
      stop(truck18);
      await untilMinute(32);
      await app.restart();
      goTo(truck22);
      // Claiming the other truck leaves the OFF 32, so personal conveyance has to be chosen again.
      await claimVehicle(app, truck22);
      await untilMinute(33);
      choose(app, PERSONAL_CONVEYANCE_ID);
      drive(truck22, 60);
      await untilMinute(60);
    },
  ],
  [
    'Canada',
    'personal conveyance counts also while the phone is off',
    'PC 0, D* 47, ON* 60',
    'PC 0, D* 47, ON* 60',
    async ({ app, untilMinute }) => {
      await untilMinute(0.4);
      choose(app, PERSONAL_CONVEYANCE_ID);
      drive(truck18, 60);
      await untilMinute(10);
      // The truck rolls on for the five minutes without the app. The 46.6 miles that began at 0.4
      // are used up at 47, which holds only if those five are counted too.
      await app.kill();
      await untilMinute(15, 'asleep');
      await app.start();
      await loseInternet(app);
      await untilMinute(60, 'asleep');
      stop(truck18);
      await untilMinute(67);
    },
  ],
  [
    'Canada',
    'personal conveyance counts anew from the driver’s next day on',
    'PC 640',
    'PC 640',
    async ({ app, untilMinute }) => {
      await untilMinute(640, 'asleep');
      choose(app, PERSONAL_CONVEYANCE_ID);
      // 55 minutes at 60 mph are 55 miles, more than the 46.6 that ended personal conveyance in
      // the stories above. No D* follows, because a new day of the driver begins on the way and
      // the count starts again.
      drive(truck18, 60);
      await untilMinute(695, 'asleep');
    },
  ],
])('in %s %s', async (country, _, offline, online, live) => {
  // The country is text for the title, and just the word "Canada" switches the rules.
  const cab = await startInCab(country === 'Canada');
  await loseInternet(cab.app);
  await live(cab);
  // Has to be read before goOnline, as the cloud may then move entries: one story expects 71 here
  // and 15 afterwards.
  expect(shownTo(cab.app, tom)).toBe(offline);
  cab.app.goOnline();
  await untilSettled(cab.app);
  expect([shownTo(cab.app, tom), format(hoursOf(tom).hosLogs)]).toEqual([online, online]);
});

/** A spoilt gateway speaks on sockets that are opened after it. */
async function reconnect(app: DriverApp): Promise<void> {
  for (const socket of app.phone.sockets.opened) if (socket.url.startsWith('ws://')) socket.close();
  // Gives the app time to notice the closed link and open a new one, which then carries the spoilt
  // events.
  await app.pass(11 * MILLISECONDS_IN_SECOND);
}

test('a driver who gives away the wheel in a short halt has stopped driving there, as soon as the stop is known', async () => {
  const { app, untilMinute } = await startInCab();
  await app.addCoDriver('eli');
  await loseInternet(app);
  drive(truck18);
  await untilMinute(10);
  stop(truck18);
  await untilMinute(12);
  // Two minutes after the stop, before the phone has recorded it.
  giveWheel(app, eli);
  await untilMinute(13);
  // Tom's handing over is listed, but not yet the stop at 10.
  expect(shownTo(app, tom)).toBe('D* 0, ON 12');
  await untilMinute(17);
  drive(truck18);
  await untilMinute(19);
  // By now the stop has come in ahead of the ON 12 that was there first. The drive from 17 on is
  // Eli's, and Tom's list must not change through it.
  const logs = ['D* 0, ON* 10, ON 12', 'OFF 0, OFF 12, D* 17'];
  expect([shownTo(app, tom), shownTo(app, eli)]).toEqual(logs);
  app.goOnline();
  await untilSettled(app);
  expect([shownTo(app, tom), shownTo(app, eli)]).toEqual(logs);
  expect([tom, eli].map((id) => format(hoursOf(id).hosLogs))).toEqual(logs);
});

test('a driver who gives away the wheel in the morning has stopped driving in the evening, once the link is back', async () => {
  const { app, goTo, untilMinute } = await startInCab();
  await app.addCoDriver('eli');
  await loseInternet(app);
  drive(truck18);
  await untilMinute(10);
  stop(truck18);
  await untilMinute(12);
  goTo(undefined);
  await untilMinute(600, 'asleep');
  // Handed over while the phone is still out of reach of the gateway. The stop at 10 has to be put
  // in before the ON 600 once the link is back.
  giveWheel(app, eli);
  goTo(truck18);
  await untilMinute(602);
  expect([shownTo(app, tom), shownTo(app, eli)]).toEqual(['D* 0, ON* 10, ON 600', 'OFF 0, OFF 600']);
});

test('what a wrong gateway has dated before the phone could tell is gone as soon as the cloud is back', async () => {
  const { app, goTo, untilMinute } = await startInCab();
  goTo(undefined);
  app.goOffline();
  changeGateway(truck18, { clockOffsetMs: 5 * HOUR });
  // The restart comes after the clock was set wrong and while the phone is offline, so the first
  // clock the new run hears is five hours fast.
  await app.restart();
  drive(truck18);
  goTo(truck18);
  await loseInternet(app);
  await untilMinute(5);
  app.goOnline();
  await untilMinute(10);
  stop(truck18);
  await untilMinute(17);
  // Both lists are compared with the same text, so an entry left over near minute 300 on either
  // side fails the test.
  expect([shownTo(app, tom), format(hoursOf(tom).hosLogs)]).toEqual(Array(2).fill('D* 0, ON* 10'));
});

test('a gateway that has been without power for a night dates none of the driver’s entries once the cloud has been heard', async () => {
  const { app, goTo, untilMinute } = await startInCab();
  await passNightWithoutPower({ goTo, untilMinute });
  // The gateway reads 4.5 here and 10.5 at the next choice. Expected are 604 and 610, by the true
  // time.
  choose(app, ON_DUTY_ID);
  await untilMinute(610);
  choose(app, OFF_DUTY_ID);
  await untilMinute(612);
  expect([shownTo(app, tom), format(hoursOf(tom).hosLogs)]).toEqual(Array(2).fill('ON 604, OFF 610'));
});

test('a stop that lay behind a lost link is in the end where the cloud has seen it', async () => {
  const { app, goTo, untilMinute } = await startInCab();
  await loseInternet(app);
  choose(app, ON_DUTY_ID);
  await untilMinute(1);
  drive(truck18, 18);
  await untilMinute(10);
  goTo(undefined);
  // The stop comes ten seconds after the phone's last contact. So small a gap can vanish in whole
  // minutes, which is why this test compares milliseconds.
  await app.pass(10 * MILLISECONDS_IN_SECOND);
  stop(truck18);
  await untilMinute(19);
  goTo(truck18);
  await untilMinute(21);
  const stopOnPhone = () => app.select(selectDriverHosEld).stateByDriverId[tom]?.hosLogs.at(-1)?.logAtMs ?? 0;
  // Kept before going online, to prove below that the entry has really moved and did not merely
  // agree with the cloud from the start.
  const lastSeenMs = stopOnPhone();
  app.goOnline();
  await app.untilSent();
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(stopOnPhone()).toBe(hoursOf(tom).hosLogs.at(-1)?.logAtMs);
  expect(stopOnPhone()).toBeGreaterThan(lastSeenMs);
});

test.each<[string, string, (cab: Cab) => Promise<void>]>([
  [
    'though the driver has edited what followed it',
    'D* 2, ON* 10, D* 80, OFF 100, ON 110',
    async ({ app, untilMinute }) => {
      stop(truck18);
      await untilMinute(120, 'asleep');
      // The zeros merely satisfy the type of an array element; both minutes are there.
      const [startMs = 0, endMs = 0] = [100, 110].map((minute) => firstStartMs() + minute * MILLISECONDS_IN_MINUTE);
      await editLogOnPage(app, { startMs, endMs }, OFF_DUTY_ID);
    },
  ],
  [
    'though the driver has gone off duty as he parked, and left the truck',
    'D* 2, ON* 10, D* 80, OFF 100, OFF 101, OFF 120',
    async ({ app, untilMinute }) => {
      // Chosen before the truck stops, at the same minute 100, so the second drive ends in the
      // driver's own OFF and no ON* follows it.
      choose(app, OFF_DUTY_ID);
      stop(truck18);
      await untilMinute(101);
      app.dispatch(driverLeaveVehicle());
      await untilMinute(120, 'asleep');
      await claimVehicle(app, truck18);
    },
  ],
])('a drive that only the cloud has heard ends where it did, %s', async (_, truth, park) => {
  const cab = await startInCab();
  const { app, goTo, untilMinute } = cab;
  await untilMinute(2);
  drive(truck18, 15);
  await untilMinute(4);
  // The internet stays on, so the cloud goes on hearing the truck. The stop at 10 and the drive
  // from 80 to 100 reach the phone through the cloud alone.
  goTo(undefined);
  await untilMinute(10, 'asleep');
  stop(truck18);
  await untilMinute(80, 'asleep');
  drive(truck18, 15);
  await untilMinute(100, 'asleep');
  await park(cab);
  await untilMinute(122);
  goTo(truck18);
  await untilMinute(124);
  expect([shownTo(app, tom), format(hoursOf(tom).hosLogs)]).toEqual([truth, truth]);
});

test('a stop that only the phone has heard stays where it was, though the cloud has the driver’s next status already', async () => {
  const { app, untilMinute, loseCloudOfTruck } = await startInCab();
  drive(truck18);
  await untilMinute(5);
  // From here on the cloud knows of the drive but not of its end, while the phone hears both.
  loseCloudOfTruck();
  await untilMinute(10);
  stop(truck18);
  await untilMinute(17);
  await untilMinute(70, 'asleep');
  choose(app, OFF_DUTY_ID);
  await untilMinute(72);
  // The two lists differ on purpose: the cloud lacks the stop, and the phone must not drop its own
  // ON* 10 to match it.
  expect([shownTo(app, tom), format(hoursOf(tom).hosLogs)]).toEqual(['D* 0, ON* 10, OFF 70', 'D* 0, OFF 70']);
});

test.each<[string, (cab: Cab) => Promise<void>]>([
  [
    'by a gateway that was wrong when the phone first heard it',
    async ({ app, goTo }) => {
      goTo(undefined);
      app.goOffline();
      changeGateway(truck18, { clockOffsetMs: HOUR });
      // The new run has no earlier clock to hold against the gateway's, which is an hour fast by
      // now.
      await app.restart();
      goTo(truck18);
    },
  ],
  [
    'since somebody has set the phone’s clock away from the truck',
    async ({ app, goTo, untilMinute }) => {
      goTo(undefined);
      // Done out of reach of the gateway, so the phone cannot watch its own clock jump against the
      // truck's.
      await setPhoneClock(app, 5);
      await untilMinute(12);
      goTo(truck18);
    },
  ],
])('once the cloud is back, no drive stays that the phone has dated wrongly %s', async (_, spoilClocks) => {
  const cab = await startInCab();
  const { app, untilMinute } = cab;
  await loseInternet(app);
  await spoilClocks(cab);
  await loseInternet(app);
  await untilMinute(15);
  drive(truck18);
  await untilMinute(22);
  stop(truck18);
  await untilMinute(30);
  const truth = 'D* 15, ON* 22';
  // Makes sure that the spoilt clocks did lead to wrong entries. Otherwise the last comparison
  // would pass without anything having been put right.
  expect(shownTo(app, tom)).not.toBe(truth);
  app.goOnline();
  await untilMinute(35);
  expect([shownTo(app, tom), format(hoursOf(tom).hosLogs)]).toEqual([truth, truth]);
});

/** In its settings, while the app is hidden and the link closed. */
async function setPhoneClock(app: DriverApp, minutesAhead: number): Promise<void> {
  // Hiding is told twice, by the phone's own state and by the action, and so is the return below.
  // The five seconds after it let the link close before the clock changes.
  app.phone.appState.report('background');
  app.dispatch(globalUpdateAppState('background'));
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  // Just the app's clock moves. The world's clock, from which the minutes of the story are
  // counted, goes on as before.
  app.clockAheadMs = minutesAhead * MILLISECONDS_IN_MINUTE;
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  app.phone.appState.report('active');
  app.dispatch(globalUpdateAppState('active'));
}
