/**
 * Six weeks of Rosa's channel, whose last two messages are unread, and a few days of Sam's. With 44 of the timetable's
 * drivers the haulier has 45 channels.
 */

import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { firstStartMs } from '../../world_clock.ts';
import type { ChannelRecord, CloudMessage } from '../dispatch/dispatch_types.ts';
import { demoDrivers, drivers } from './drivers.ts';
import { driverCases, fleetDriverIds } from './fleet_drivers.ts';
import { smallFirm } from './organizations.ts';

const demoDispatcher = { id: 7001, name: 'Ines Carter' };
/** A dispatcher as whom nobody signs in. */
const pineOffice = { id: 7101, name: 'Ruth Pine' };

/** The user who writes to the organization's drivers. */
export function dispatcherOf(organizationId: number): typeof demoDispatcher {
  // Any firm other than the small one falls to Ines, so a new organization gets a dispatcher
  // without an entry here.
  return organizationId === smallFirm ? pineOffice : demoDispatcher;
}

/** What the office wrote, and what the driver answered. */
const exchanges = [
  ['Your bills are in the tray by the shop door.', 'Got them, thanks.'],
  ['Lane closures on I-80 near Lake Station. See www.example.com/roadwork before you leave.', 'I’ll take US 20.'],
  ['Can you take a Saturday run next week?', 'Yes, if I’m home by four.'],
  ['The receiver has moved to dock 9.\nThe gate code is 4471.', 'At dock 9 now.'],
  ['Fuel discount this month: https://example.com/fuel?region=midwest', 'Will fill up there.'],
  ['How is the reefer holding?', 'Steady at 34 degrees.'],
] as const;

/**
 * The office sends these 25 and 15 minutes before the world begins, which puts both after the read
 * mark that `makeDemoChannels` sets for Rosa.
 */
const unread = [
  'South Bend wants you at dock 4, not at the main gate.',
  'Their yard map is at example.com/northfield/yard and the guard has your name.',
];

/**
 * With an office the message comes from that dispatcher, without one from the driver. The id is
 * made of the driver and the age, so two messages of one driver must never share the same `agoMs`.
 */
function makeMessage(
  driverId: number,
  agoMs: number,
  messageBody: string,
  office?: typeof demoDispatcher,
): CloudMessage {
  const createdAtMs = firstStartMs() - agoMs;
  const sender = office
    ? { senderUserId: office.id, senderDriverId: null, senderName: office.name }
    : { senderUserId: null, senderDriverId: driverId, senderName: drivers.get(driverId).name };
  return { ...sender, id: `demo/${driverId}/${agoMs}`, driverId, messageBody, createdAtMs, sentAtMs: createdAtMs };
}

/**
 * Gives `count` pairs of question and answer, the newest pair first but the question before its
 * answer, so the list as a whole isn't in order of time.
 */
function makeHistory(driverId: number, office: typeof demoDispatcher, count: number): readonly CloudMessage[] {
  return Array.from({ length: count }, (_, i) => {
    const [question, answer] = exchanges[i % exchanges.length] ?? exchanges[0];
    // Pairs lie about two days apart, and the shift of less than four hours varies the time of day
    // without changing their order. For i = 3 that is 7 days and 291 % 240 = 51 minutes.
    const agoMs = (1 + 2 * i) * MILLISECONDS_IN_DAY + ((i * 97) % 240) * MILLISECONDS_IN_MINUTE;
    return [
      makeMessage(driverId, agoMs + 6 * MILLISECONDS_IN_MINUTE, question, office),
      makeMessage(driverId, agoMs, answer),
    ];
  }).flat();
}

/**
 * Drivers 1101 to 1144, which leaves out those without a truck and the deactivated one.
 */
const fleetChannelIds = fleetDriverIds.slice(0, 44);

export const channelCases = {
  unread: driverCases.driving,
  long: driverCases.offDuty,
  redacted: driverCases.inViolation,
} as const;

/** One driver after the other, every five hours back from half an hour ago. Every fourth answer is still unread. */
function makeFleetChannel(driverId: number, at: number): { channel: ChannelRecord; messages: readonly CloudMessage[] } {
  const [question, answer] = exchanges[at % exchanges.length] ?? exchanges[0];
  // The first driver answered 30 minutes ago, the third 630. The long history of the third ends a
  // day ago, and so stays older than this pair.
  const agoMs = (30 + 300 * at) * MILLISECONDS_IN_MINUTE;
  const asked = makeMessage(driverId, agoMs + 9 * MILLISECONDS_IN_MINUTE, question, demoDispatcher);
  const answered = { ...makeMessage(driverId, agoMs, answer), isRedacted: driverId === channelCases.redacted };
  return {
    channel: {
      id: driverId,
      driverLastMessageReadAtMs: asked.createdAtMs,
      driverLastMessageSeenAtMs: answered.createdAtMs - MILLISECONDS_IN_MINUTE,
      orgLastMessageReadAtMs: (at % 4 === 0 ? asked : answered).createdAtMs,
    },
    messages: [...(driverId === channelCases.long ? makeHistory(driverId, demoDispatcher, 150) : []), asked, answered],
  };
}

export function makeDemoMessages(): readonly CloudMessage[] {
  return [
    ...makeHistory(demoDrivers.rosa, demoDispatcher, 21),
    ...unread.map((body, i) =>
      makeMessage(demoDrivers.rosa, (25 - 10 * i) * MILLISECONDS_IN_MINUTE, body, demoDispatcher),
    ),
    ...makeHistory(demoDrivers.sam, pineOffice, 3),
    ...fleetChannelIds.map(makeFleetChannel).flatMap(({ messages }) => messages),
  ];
}

/**
 * Ids and times must match those of `makeDemoMessages`. Both call `makeFleetChannel` with the same
 * positions, and so agree while the world's first start stays the same.
 */
export function makeDemoChannels(): readonly ChannelRecord[] {
  // The newest answer of `makeHistory` is exactly one day old, so this mark covers the whole
  // history and nothing later.
  const readAtMs = firstStartMs() - MILLISECONDS_IN_DAY;
  const ofStories = [demoDrivers.rosa, demoDrivers.sam].map((id) => ({
    id,
    driverLastMessageReadAtMs: readAtMs,
    orgLastMessageReadAtMs: readAtMs,
  }));
  return [...ofStories, ...fleetChannelIds.map(makeFleetChannel).map(({ channel }) => channel)];
}
