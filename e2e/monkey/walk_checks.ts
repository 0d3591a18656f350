/** What is checked of each screen. Most of it takes patience: a page may be empty for a moment, or hold the monkey for a while. */
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { findNames } from './hidden_names.ts';
import { isMeantToBeRaw, isMeantToBreak, isMeantToHold, isMeantToWait, isSigningOut } from './meant_troubles.ts';
import type { MonkeyApp } from './monkey_apps.ts';
import type { MonkeyPhone } from './monkey_phone.ts';
import { isOddText } from './odd_texts.ts';
import { placeOf } from './places.ts';
import type { Screen } from './screen_reading.ts';
import type { Step } from './steps.ts';

/** In real time, and ample: only a screen that is wrong takes this long, or a start on a machine that is very busy. */
const PATIENCE_MS = 60 * MILLISECONDS_IN_SECOND;
/** How often one control is tried: a menu has to be opened for each of its rows. */
const MOST_TRIES = 6;

/** The screen, as soon as it shows anything. Whatever faults are on: without a network too, there is something to say. */
export async function lookPastBlank(phone: MonkeyPhone): Promise<Screen> {
  const endMs = Date.now() + PATIENCE_MS;
  let screen = await phone.look();
  const isWrong = () => screen.isBlank && !isSigningOut(screen);
  while (isWrong() && Date.now() < endMs) {
    await phone.take({ kind: 'wait' });
    screen = await phone.look();
  }
  if (isWrong()) phone.findings.push(`Blank page at ${placeOf(screen)}`);
  const oddTexts = isMeantToBeRaw(screen) ? [] : screen.texts.filter(isOddText);
  const hiddenNames = screen.userId === null ? [] : await phone.readHiddenNames(screen.userId);
  phone.findings.push(
    ...findNames(hiddenNames, screen.texts).map(
      (name) => `User ${screen.userId} may not see "${name}" at ${placeOf(screen)}`,
    ),
  );
  phone.findings.push(...oddTexts.map((text) => `Odd text at ${placeOf(screen)}: ${text.slice(0, 200)}`));
  return screen;
}

/** Waits for a spinner that has turned for several steps. With a good network and some time it ends. */
export async function outwaitSpinner(phone: MonkeyPhone, waiting: Screen): Promise<void> {
  if (isMeantToWait(waiting)) return;
  await phone.take({ kind: 'faults', faults: {} });
  const endMs = Date.now() + PATIENCE_MS;
  let screen = await phone.look();
  while (screen.isWaiting && placeOf(screen) === placeOf(waiting)) {
    if (Date.now() > endMs) return void phone.findings.push(`Endless spinner at ${placeOf(waiting)}`);
    // The app tries failed requests again after a while.
    await phone.take(screen.isQuiet ? { kind: 'passTime', byMs: 11 * MILLISECONDS_IN_SECOND } : { kind: 'wait' });
    screen = await phone.look();
  }
}

/**
 * Called when the monkey has been in one place for long, or ends its walk there. Mends the network, stops the truck,
 * and tries one way out after the other. The app's first page needs no way out, but something to press.
 */
export async function findWayOut(phone: MonkeyPhone, app: MonkeyApp, stuck: Screen): Promise<void> {
  if (isMeantToHold(stuck.path)) return;
  let screen = stuck;
  const leadsOut = async (step: Step) => {
    await phone.take(step);
    screen = await phone.look();
    const isAtRest = !screen.path && screen.controls.length > 0;
    return isAtRest || screen.path !== stuck.path || screen.page !== stuck.page;
  };
  const calming = app.events.filter(({ kind }) => kind === 'standFiveMinutes');
  for (const step of [{ kind: 'faults', faults: {} }, ...calming, { kind: 'back' }] as const) {
    if (await leadsOut(step)) return;
  }

  const endMs = Date.now() + PATIENCE_MS;
  const tries = new Map<string, number>();
  const triesOf = (name: string) => tries.get(name) ?? 0;
  for (;;) {
    // A control may ask a question first, whose answers are then the least tried controls.
    const names = screen.controls.map(({ name }) => name).filter((name) => !isMeantToBreak(name));
    const [control] = names.sort((a, b) => triesOf(a) - triesOf(b));
    if (control === undefined || triesOf(control) > 0) {
      if (await leadsOut({ kind: 'back' })) return;
      if (await leadsOut({ kind: 'passTime', byMs: 11 * MILLISECONDS_IN_SECOND })) return;
      if (Date.now() > endMs && (control === undefined || triesOf(control) > MOST_TRIES)) break;
    }
    if (control === undefined) continue;
    tries.set(control, triesOf(control) + 1);
    if (await leadsOut({ kind: 'press', control })) return;
  }
  phone.findings.push(`No way out of ${placeOf(stuck)}`);
}
