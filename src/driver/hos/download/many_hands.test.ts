/**
 * One driver's log on two phones, with the office in between and clocks that are wrong. In the end all three say the
 * same.
 */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import {
  driverHosCarrierEditNavigateToPendingChart,
  driverHosCarrierEditSetLogAsChecked,
} from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import {
  driverAcceptRejectCarrierEditsIntent,
  driverHosOnPressCertifyCharts,
  driverOnPressAddRemarkSave,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import type { HosChartDetail } from '#driver/hos/days/hos_chart_types.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
} from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { statusAt } from '#local/cloud/hours/log_lookups.ts';
import { hoursLevers } from '#local/levers/hours_levers.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { startDriverAppBeside } from '#test/apps/driver_app_beside.ts';
import { describeDay, editLogOnPage, fillForms, openDay, QUIET_MS } from '#test/driver/driver_app_days.ts';

const HOUR = MILLISECONDS_IN_HOUR;
const { maria } = demoDrivers;

interface Story {
  /** Maria's old phone, on which she stays signed in. */
  readonly old: DriverApp;
  readonly next: DriverApp;
  /** Yesterday, which Maria has certified. */
  readonly day: HosChartDetail;
  /** The instant that lies this many hours into the day. */
  readonly hour: (hours: number) => number;
  readonly driving: TimeRange;
}

async function meet(aheadMs: { readonly old?: number; readonly next?: number } = {}): Promise<Story> {
  const old = await startDriverApp();
  const next = await startDriverAppBeside(old);
  old.clockAheadMs = aheadMs.old ?? 0;
  next.clockAheadMs = aheadMs.next ?? 0;
  for (const phone of [old, next]) await phone.signIn('maria');
  await old.pass(2 * MILLISECONDS_IN_MINUTE);
  const day = await openDay(old, 1);
  await openDay(next, 1);
  const driving = hoursOf(maria).hosLogs.flatMap(({ dutyStatus, logAtMs: startMs }, i, logs) =>
    dutyStatus === DRIVING_ID && startMs >= day.startMs ? [{ startMs, endMs: logs[i + 1]?.logAtMs ?? startMs }] : [],
  )[0];
  if (!driving) throw new Error('She drove nowhere yesterday');
  return { old, next, day, driving, hour: (hours) => day.startMs + hours * HOUR };
}

function propose(range: TimeRange, dutyStatus: DutyStatusId): void {
  hoursLevers.proposeCarrierEdit({ driverId: maria, ...range, dutyStatus, notes: 'Wrong status' });
}

/** Answers all that is proposed for the day, as the phone shows it. */
function answer(phone: DriverApp, { day }: Story, accept: boolean): void {
  phone.dispatch(driverHosCarrierEditNavigateToPendingChart(day.civilDate));
  for (const { startMs } of phone.select(selectDriverHosLogsStateByDriverId)[maria]?.pendingCarrierEdits ?? [])
    phone.dispatch(driverHosCarrierEditSetLogAsChecked({ logMs: startMs, checked: accept }));
  phone.dispatch(driverAcceptRejectCarrierEditsIntent());
}

function enter(phone: DriverApp, status: DutyStatusId): void {
  phone.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(status));
  phone.dispatch(driverHosDutyStatusChangeComponentSubmit());
}

function addRemark(phone: DriverApp, { hour }: Story, remark: string): void {
  fillForms(phone, { 'driverAddRemark.remark': remark, 'driverAddRemark.timeMs': hour(1) });
  phone.dispatch(driverOnPressAddRemarkSave());
}

async function goOnline(phone: DriverApp): Promise<void> {
  phone.goOnline();
  await phone.untilSent();
  await phone.pass(QUIET_MS);
}

/** What an officer reads, whichever phone he asks for. */
async function agree({ old, next, day }: Story): Promise<ReturnType<typeof describeDay>> {
  for (const phone of [old, next]) await goOnline(phone);
  // What was sent a moment ago is still laid over a download that has it.
  for (const phone of [old, next]) await phone.restart();
  await old.pass(QUIET_MS);
  const inCloud = describeDay(hoursOf(maria), day);
  const today = hoursOf(maria)
    .hosLogs.filter(({ logAtMs }) => logAtMs >= day.endMs)
    .map(brief);
  for (const phone of [old, next]) {
    const held = phone.select(selectDriverHosLogsStateByDriverId)[maria];
    expect(describeDay(held, day)).toEqual(inCloud);
    expect(held?.hosLogs.filter(({ logAtMs }) => logAtMs >= day.endMs).map(brief)).toEqual(today);
  }
  return inCloud;
}

const brief = ({ logAtMs, dutyStatus }: { logAtMs: number; dutyStatus?: DutyStatusId | undefined }) => [
  logAtMs,
  dutyStatus,
];
const heldAt = (atMs: number) => statusAt(hoursOf(maria).hosLogs, atMs);

const stories: Readonly<Record<string, () => Promise<void>>> = {
  async 'the answer that comes first counts, and the other phone’s changes nothing'() {
    const story = await meet();
    const { old, next, hour } = story;
    propose({ startMs: hour(20), endMs: hour(21) }, ON_DUTY_ID);
    await old.pass(QUIET_MS);
    old.goOffline();
    answer(old, story, true);
    answer(next, story, false);
    await next.untilSent();
    expect(await agree(story)).toMatchObject({ edits: 0, logs: expect.stringMatching(/OFF \S+$/) });
  },

  async 'an edit on one phone, and the office’s edit of the same hours accepted on the other'() {
    const story = await meet();
    const { old, next, hour } = story;
    propose({ startMs: hour(20), endMs: hour(22) }, ON_DUTY_ID);
    await old.pass(QUIET_MS);
    old.goOffline();
    await editLogOnPage(old, { startMs: hour(21), endMs: hour(23) }, SLEEPER_ID);
    answer(next, story, true);
    await next.untilSent();
    // Maria accepted the office's edit after she had made her own, though her own comes later.
    expect(await agree(story)).toMatchObject({ logs: expect.stringMatching(/ON 20:00, SB 22:00, OFF 23:00$/) });
  },

  async 'what the driver has entered on both phones is shown and answered whole in an edit of the office'() {
    const story = await meet();
    const { old, next, day, hour } = story;
    old.goOffline();
    await editLogOnPage(next, { startMs: hour(20), endMs: hour(23) }, SLEEPER_ID);
    await editLogOnPage(old, { startMs: hour(21), endMs: hour(22) }, SLEEPER_ID);
    propose({ startMs: hour(20), endMs: hour(23) }, ON_DUTY_ID);
    await goOnline(old);
    answer(next, story, true);
    const accepted = { edits: 0, logs: expect.stringMatching(/ON 20:00, OFF 23:00$/) };
    expect(describeDay(next.select(selectDriverHosLogsStateByDriverId)[maria], day)).toMatchObject(accepted);
    expect(await agree(story)).toMatchObject(accepted);
  },

  async 'a certification is as late as the edit that the driver signed with it, whatever she accepted before on the other phone'() {
    const story = await meet();
    const { old, next, day, hour } = story;
    propose({ startMs: hour(20), endMs: hour(21) }, ON_DUTY_ID);
    await old.pass(QUIET_MS);
    old.goOffline();
    answer(old, story, true);
    await old.pass(10 * MILLISECONDS_IN_MINUTE);
    await editLogOnPage(next, { startMs: hour(21), endMs: hour(22) }, SLEEPER_ID);
    await next.untilSent();
    const readSignedMs = () => hoursOf(maria).hosCharts.find(({ startMs }) => startMs === day.startMs)?.submittedMs;
    const signedMs = readSignedMs();
    expect(await agree(story)).toMatchObject({
      submitted: true,
      logs: expect.stringMatching(/ON 20:00, SB 21:00, OFF 22:00$/),
    });
    expect(readSignedMs()).toBe(signedMs);
  },

  async 'an edit that comes late leaves what the driver has entered since for the same hours'() {
    const story = await meet();
    const { old, next, hour } = story;
    old.goOffline();
    await editLogOnPage(old, { startMs: hour(20), endMs: hour(22) }, SLEEPER_ID);
    enter(old, ON_DUTY_ID);
    const enteredAtMs = old.phone.clock.nowMs();
    await old.pass(30 * MILLISECONDS_IN_MINUTE);
    await editLogOnPage(next, { startMs: hour(21), endMs: hour(23) }, ON_DUTY_ID);
    const aroundEntry = {
      startMs: enteredAtMs - 10 * MILLISECONDS_IN_MINUTE,
      endMs: enteredAtMs + 10 * MILLISECONDS_IN_MINUTE,
    };
    await editLogOnPage(next, aroundEntry, SLEEPER_ID);
    expect(await agree(story)).toMatchObject({ logs: expect.stringMatching(/SB 20:00, ON 21:00, OFF 23:00$/) });
    expect(heldAt(enteredAtMs)).toBe(SLEEPER_ID);
  },

  async 'driving that is made personal conveyance on one phone can’t be erased on the other'() {
    const story = await meet();
    const { old, next, driving } = story;
    old.goOffline();
    next.goOffline();
    await editLogOnPage(old, driving, PERSONAL_CONVEYANCE_ID);
    await editLogOnPage(next, driving, OFF_DUTY_ID);
    await goOnline(old);
    propose(driving, SLEEPER_ID);
    await agree(story);
    expect(heldAt(driving.startMs)).toBe(PERSONAL_CONVEYANCE_ID);
    answer(next, story, true);
    await editLogOnPage(next, driving, OFF_DUTY_ID);
    await agree(story);
    expect(heldAt(driving.startMs)).toBe(PERSONAL_CONVEYANCE_ID);
  },

  async 'the office withdraws personal conveyance while a phone is offline'() {
    const story = await meet();
    const { old, driving } = story;
    old.goOffline();
    await editLogOnPage(old, driving, PERSONAL_CONVEYANCE_ID);
    hoursLevers.setHoursSettings({ driverId: maria, settings: { hasDutyStatusPc: false } });
    await agree(story);
    expect(heldAt(driving.startMs)).toBe(DRIVING_ID);
  },

  async 'a status entered offline on a fast phone doesn’t overrule what the driver enters later on the other'() {
    const story = await meet({ old: 3 * HOUR });
    const { old, next } = story;
    old.goOffline();
    await old.restart();
    enter(old, ON_DUTY_ID);
    await old.pass(10 * MILLISECONDS_IN_MINUTE);
    enter(next, SLEEPER_ID);
    await next.pass(10 * MILLISECONDS_IN_MINUTE);
    await agree(story);
    expect(
      hoursOf(maria)
        .hosLogs.slice(-2)
        .map(({ dutyStatus }) => dutyStatus),
    ).toEqual([ON_DUTY_ID, SLEEPER_ID]);
  },

  async 'a slow phone that is set right while its app is in the background'() {
    const story = await meet({ next: -2 * HOUR });
    const { old, next } = story;
    next.goOffline();
    enter(next, ON_DUTY_ID);
    await next.pass(10 * MILLISECONDS_IN_MINUTE);
    next.phone.appState.report('background');
    next.clockAheadMs = 0;
    await next.pass(2000);
    next.phone.appState.report('active');
    enter(old, SLEEPER_ID);
    await old.pass(10 * MILLISECONDS_IN_MINUTE);
    enter(next, OFF_DUTY_ID);
    await agree(story);
    const entered = hoursOf(maria)
      .hosLogs.slice(-3)
      .map(({ dutyStatus }) => dutyStatus);
    expect(entered).toEqual([ON_DUTY_ID, SLEEPER_ID, OFF_DUTY_ID]);
  },

  async 'a remark on one phone takes the certification that the other shows'() {
    const story = await meet();
    const { old, next } = story;
    old.goOffline();
    addRemark(next, story, 'Fog');
    await next.untilSent();
    addRemark(old, story, 'Ice');
    expect(await agree(story)).toMatchObject({ remarks: ['Fog', 'Ice'], submitted: false });
    await openDay(next, 1);
    next.dispatch(driverHosOnPressCertifyCharts());
    expect(await agree(story)).toMatchObject({ submitted: true });
  },

  async 'a certification that comes late leaves out what the driver has changed since on the other phone'() {
    const story = await meet();
    const { old, next, day, hour } = story;
    addRemark(old, story, 'Fog');
    await goOnline(old);
    old.goOffline();
    await openDay(old, 1);
    old.dispatch(driverHosOnPressCertifyCharts());
    await old.pass(10 * MILLISECONDS_IN_MINUTE);
    await editLogOnPage(next, { startMs: hour(20), endMs: hour(22) }, SLEEPER_ID);
    expect(await agree(story)).toMatchObject({ submitted: false });
    await openDay(old, 1);
    old.dispatch(driverHosOnPressCertifyCharts());
    expect(await agree(story)).toMatchObject({ submitted: true });
    expect(describeDay(hoursOf(maria), day).logs).toMatch(/SB 20:00, OFF 22:00$/);
  },

  async 'a certification that comes late signs the driver’s remarks on that phone, and none made since on the other'() {
    const story = await meet();
    const { old, next, day } = story;
    const certifyOffline = async (remark: string) => {
      old.goOffline();
      addRemark(old, story, remark);
      await openDay(old, 1);
      old.dispatch(driverHosOnPressCertifyCharts());
      await old.pass(2 * MILLISECONDS_IN_MINUTE);
    };
    await certifyOffline('Fog');
    await goOnline(old);
    expect(describeDay(hoursOf(maria), day)).toMatchObject({ remarks: ['Fog'], submitted: true });
    await certifyOffline('Ice');
    addRemark(next, story, 'Snow');
    await next.untilSent();
    await goOnline(old);
    expect(describeDay(hoursOf(maria), day)).toMatchObject({ remarks: ['Fog', 'Snow', 'Ice'], submitted: false });
  },

  async 'an edit of a certified day on one phone, a remark on the other'() {
    const story = await meet();
    const { old, next, hour } = story;
    old.goOffline();
    await editLogOnPage(old, { startMs: hour(20), endMs: hour(21) }, ON_DUTY_ID);
    addRemark(next, story, 'Fog');
    await next.untilSent();
    expect(await agree(story)).toMatchObject({ remarks: ['Fog'], logs: expect.stringMatching(/ON 20:00, OFF 21:00$/) });
  },

  async 'the office thinks better of it twice, and each phone answers what it has seen'() {
    const story = await meet();
    const { old, next, hour } = story;
    propose({ startMs: hour(20), endMs: hour(21) }, ON_DUTY_ID);
    await old.pass(QUIET_MS);
    old.goOffline();
    propose({ startMs: hour(20), endMs: hour(22) }, ON_DUTY_ID);
    await next.pass(QUIET_MS);
    next.goOffline();
    propose({ startMs: hour(20), endMs: hour(22) }, SLEEPER_ID);
    answer(old, story, true);
    answer(next, story, true);
    expect(await agree(story)).toMatchObject({ edits: 1, logs: expect.stringMatching(/OFF \S+$/) });
    answer(old, story, true);
    expect(await agree(story)).toMatchObject({ edits: 0, logs: expect.stringMatching(/SB 20:00, OFF 22:00$/) });
  },

  async 'a new phone takes over while the old one, slow and offline, has entries of today'() {
    const story = await meet({ old: -HOUR });
    const { old, next } = story;
    old.goOffline();
    for (const status of [ON_DUTY_ID, SLEEPER_ID]) {
      enter(old, status);
      await old.pass(5 * MILLISECONDS_IN_MINUTE);
    }
    await old.kill();
    enter(next, OFF_DUTY_ID);
    await next.pass(5 * MILLISECONDS_IN_MINUTE);
    await old.start();
    await agree(story);
    const entered = hoursOf(maria)
      .hosLogs.slice(-3)
      .map(({ dutyStatus }) => dutyStatus);
    expect(entered).toEqual([ON_DUTY_ID, SLEEPER_ID, OFF_DUTY_ID]);
  },
};

test.each(Object.entries(stories))('%s', async (_, play) => play());
