/** The two checks that take patience: a page may be empty for a moment, and may hold the monkey for a while. */
import { MILLISECONDS_IN_SECOND } from '#core/time_constants.ts';
import { isMeantToBeBlank, isMeantToBreak, isMeantToHold } from './meant_troubles.ts';
import type { MonkeyApp } from './monkey_apps.ts';
import type { MonkeyPhone } from './monkey_phone.ts';
import { placeOf } from './places.ts';
import type { Screen } from './screen_reading.ts';
import type { Step } from './steps.ts';

/** Real time, and ample: on a busy machine a start takes seconds. */
const PATIENCE_MS = 20 * MILLISECONDS_IN_SECOND;

/** The screen, as soon as it shows anything. Whatever faults are on: without a network too, there is something to say. */
export async function lookPastBlank(phone: MonkeyPhone): Promise<Screen> {
  const endMs = Date.now() + PATIENCE_MS;
  let screen = await phone.look();
  const isWrong = () => screen.isBlank && !isMeantToBeBlank(screen);
  while (isWrong() && Date.now() < endMs) {
    await phone.take({ kind: 'wait' });
    screen = await phone.look();
  }
  if (isWrong()) phone.findings.push(`Blank page at ${placeOf(screen)}`);
  return screen;
}

/**
 * For a monkey that has been in one place for long: mends the network, stops the truck, and tries one way after the other.
 * The app's first page needs no way out, but something to press.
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
  for (const step of [{ kind: 'faults', faults: {} } as const, ...calming]) if (await leadsOut(step)) return;

  const endMs = Date.now() + PATIENCE_MS;
  const tries = new Map<string, number>();
  const triesOf = (name: string) => tries.get(name) ?? 0;
  for (;;) {
    // One of them may ask a question first, whose answers are then the least tried.
    const names = screen.controls.map(({ name }) => name).filter((name) => !isMeantToBreak(name));
    const [control] = names.sort((a, b) => triesOf(a) - triesOf(b));
    if (control === undefined || triesOf(control) > 0) {
      if (await leadsOut({ kind: 'back' })) return;
      if (await leadsOut({ kind: 'passTime', byMs: 11 * MILLISECONDS_IN_SECOND })) return;
      if (Date.now() > endMs) break;
    }
    if (control === undefined) continue;
    tries.set(control, triesOf(control) + 1);
    if (await leadsOut({ kind: 'press', control })) return;
  }
  phone.findings.push(`No way out of ${placeOf(stuck)}`);
}
