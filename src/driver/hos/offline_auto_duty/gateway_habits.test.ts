/** Gateways differ in how often they speak, and in what they tell of a truck that stands, or stands in a hall. */

import '#test/apps/as_driver_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import { MPH_PER_MILLIKNOT } from '#core/distances/distance_constants.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { usbBridge } from '#device/network/usb_bridge.ts';
import { makeFakeUsbAccessory } from '#device/testing/fake_usb_accessory.ts';
import type { VgGpsEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { selectDriverHosEld } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { DRIVING_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { firstStartMs } from '#local/world_clock.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { openDriverApp, startDriverApp } from '#test/apps/driver_app.ts';
import { catchGatewaySockets, loseInternet, makeVgGpsEvent } from '#test/driver/cab.ts';
import { withSample } from '#test/driver/spoilt_gateway.ts';

const SECOND = MILLISECONDS_IN_SECOND;
const MINUTE = MILLISECONDS_IN_MINUTE;
const MPH = 55;
const MILES_PER_DEGREE = 69;

/** A sample of the truck, which drives from minute 3 to minute 10. */
function sampleAt(atMs: number): VgGpsEvent {
  const minute = (atMs - firstStartMs()) / MINUTE;
  const mph = minute >= 3 && minute < 10 ? MPH : 0;
  const miles = (Math.min(Math.max(minute - 3, 0), 7) * MPH) / 60;
  const event = makeVgGpsEvent(atMs, mph, 41.496 + miles / MILES_PER_DEGREE);
  return withSample(event, { HasEcu: true, EcuSpeedMilliknots: mph / MPH_PER_MILLIKNOT });
}

function makeMessage(Events: readonly object[]): string {
  return JSON.stringify({ Type: 'events', GatewayId: 77, DeviceId: demoVehicles.truck18, Events });
}

interface Habits {
  readonly sampleMs?: number;
  readonly messageMs?: number;
  /** The minute from which the phone is linked. The gateway begins with what the phone has missed. */
  readonly linkedFromMinute?: number;
  /** What the gateway tells in place of a sample. */
  readonly tell?: (sample: VgGpsEvent, minute: number) => readonly object[];
}

function linkToGateway(app: DriverApp, habits: Habits): void {
  const { sampleMs = 5 * SECOND, messageMs = sampleMs, linkedFromMinute = 0, tell = (sample) => [sample] } = habits;
  const { clock } = app.phone;
  const minuteOf = (ms: number) => (ms - firstStartMs()) / MINUTE;
  let toldUntilMs = firstStartMs();
  catchGatewaySockets(app, (socket) => {
    if (minuteOf(clock.nowMs()) < linkedFromMinute) return socket.close();
    const say = (text: string) => queueMicrotask(() => socket.deliver(text));
    const speak = () => {
      const events: object[] = [];
      for (; toldUntilMs + sampleMs <= clock.nowMs(); toldUntilMs += sampleMs) {
        const atMs = toldUntilMs + sampleMs;
        events.push(...tell(sampleAt(atMs), minuteOf(atMs)));
      }
      if (events.length > 0) say(makeMessage(events));
    };
    const timer = clock.setInterval(speak, messageMs);
    socket.onSent = (text) => {
      if (JSON.parse(String(text)).Type === 'ping') say(JSON.stringify({ Type: 'pong', NowUtcMs: clock.nowMs() }));
    };
    socket.onClosed = () => clock.clearInterval(timer);
    socket.accept();
  });
}

/** "Driving 3, On duty 10": what was recorded, by the minute. */
function recordedBy(app: DriverApp): string {
  const names = { [DRIVING_ID]: 'Driving', [ON_DUTY_ID]: 'On duty' } as Record<number, string>;
  return (app.select(selectDriverHosEld).stateByDriverId[demoDrivers.tom]?.hosLogs ?? [])
    .filter(({ logAtMs }) => logAtMs >= firstStartMs())
    .map((log) => `${names[log.dutyStatus ?? 0]} ${Math.round((log.logAtMs - firstStartMs()) / MINUTE)}`)
    .join(', ');
}

const withoutSatellites = (sample: VgGpsEvent) =>
  withSample(sample, { GpsLatitude: 0, GpsLongitude: 0, GpsSpeedMilliknots: 0 });
const withoutEngine = (sample: VgGpsEvent, mph?: number) =>
  withSample(sample, { HasEcu: false, ...(mph === undefined ? {} : { GpsSpeedMilliknots: mph / MPH_PER_MILLIKNOT }) });

test.each<[string, Habits]>([
  ['speaks each second', { sampleMs: SECOND }],
  ['speaks each half minute', { messageMs: 30 * SECOND }],
  ['speaks every five minutes', { messageMs: 5 * MINUTE }],
  ['sends all that the phone has missed', { linkedFromMinute: 16 }],
  ['has a broken antenna', { tell: (sample) => [withoutSatellites(sample)] }],
  [
    'is in a hall when the driver leaves',
    { tell: (sample, minute) => [minute < 7 ? withoutSatellites(sample) : sample] },
  ],
  [
    'is in a hall when the driver parks',
    { tell: (sample, minute) => [minute < 9 ? sample : withoutSatellites(sample)] },
  ],
  [
    'is in a hall when the driver parks, and switches the engine off',
    {
      tell(sample, minute) {
        if (minute < 9) return [sample];
        return [minute < 10.5 ? withoutSatellites(sample) : withoutEngine(withoutSatellites(sample))];
      },
    },
  ],
  [
    'hears the satellites err while it stands',
    { tell: (sample, minute) => [withoutEngine(sample, minute > 10 && minute % 4 === 0 ? 1 : undefined)] },
  ],
  ['tells no samples once the engine is off', { tell: (sample, minute) => (minute > 11 ? [] : [sample]) }],
  ['tells other things too', { tell: (sample) => [sample, { Type: 'engine', Data: { On: true } }] }],
])('without the cloud, a drive is recorded by a gateway that %s', async (_, habits) => {
  const app = await startDriverApp();
  linkToGateway(app, habits);
  await app.signIn('tom');
  // One of the gateways can't be reached yet.
  await loseInternet(app).catch(() => undefined);
  await app.pass(firstStartMs() + 20.5 * MINUTE - app.phone.clock.nowMs());
  expect(recordedBy(app)).toBe('Driving 3, On duty 10');
});

test.each([0, -60, 60])(
  'a drive is recorded over the cable too, though the gateway’s clock is ahead by %s minutes',
  async (aheadMinutes) => {
    const cable = makeFakeUsbAccessory(true);
    onTestFinished(usbBridge.replace({ UsbAccessory: cable }));
    const { app, close } = openDriverApp();
    onTestFinished(close);
    await app.start();
    const { clock } = app.phone;
    const timer = clock.setInterval(() => {
      const HappenedAtMs = clock.nowMs() + aheadMinutes * MINUTE;
      cable.deliver(makeMessage([withSample(sampleAt(clock.nowMs()), { HappenedAtMs })]));
    }, 5 * SECOND);
    onTestFinished(() => clock.clearInterval(timer));
    await app.signIn('tom');
    await app.pass(MINUTE);
    app.goOffline();
    await app.pass(firstStartMs() + 20.5 * MINUTE - clock.nowMs());
    expect(recordedBy(app)).toBe('Driving 3, On duty 10');
  },
);
