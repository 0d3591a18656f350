/**
 * A monkey uses an app: it presses, types, goes back and switches faults. It must meet no error in the console, no restart,
 * no blank page and no page without a way out.
 *
 * The seed decides all that the monkey decides, but the app runs in real time: a late answer can show it another screen, and
 * from there the walk is another. So a walk that finds something is kept, and can be taken again by its controls' names.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { seededRandom } from '#local/seeded_random.ts';
import type { AppName, MonkeyApp } from './monkey_apps.ts';
import { makeMonkeyApp } from './monkey_apps.ts';
import type { Surroundings } from './monkey_phone.ts';
import { MonkeyPhone } from './monkey_phone.ts';
import { placeOf, routeOf } from './places.ts';
import type { Screen } from './screen_reading.ts';
import { StepChooser } from './step_chooser.ts';
import type { Step, Walk } from './steps.ts';
import { formatStep } from './steps.ts';
import { findWayOut, lookPastBlank, outwaitSpinner } from './walk_checks.ts';

export interface MonkeyOrder {
  readonly appName: AppName;
  readonly seed: number;
  readonly steps: number;
  /** In real time from the first step. After it, the monkey takes no further step. */
  readonly withinMs?: number;
}

export interface MonkeyReport {
  /** Each failure with its last steps, and the commands that replay it. */
  readonly failures: readonly string[];
  /** How many steps were taken on each route. */
  readonly routes: ReadonlyMap<string, number>;
}

type Tell = (text: string) => void;

/** After this many steps the next user gets a new phone in a new world, so that a replay is short. */
const STEPS_OF_A_WALK = 250;
const STEPS_UNTIL_STUCK = 25;
const STEPS_UNTIL_IMPATIENT = 6;
const TOLD_STEPS = 12;
/** Walks begin in the two weeks from here, at any hour. The clocks are set back in one of their nights. */
const FIRST_START_MS = Date.UTC(2025, 9, 27);
const KEPT_WALKS = 'test-results/monkey';
const SCRIPT = 'npx tsx tools/check_monkey.ts';

export async function runMonkey(around: Surroundings, order: MonkeyOrder, tell?: Tell): Promise<MonkeyReport> {
  const { appName, seed, steps, withinMs = Infinity } = order;
  let endMs = Infinity;
  const app = makeMonkeyApp(appName);
  const chooser = new StepChooser(app, seed);
  const random = seededRandom(seed);
  const failures: string[] = [];
  const routes = new Map<string, number>();
  for (let taken = 0; taken < steps && Date.now() < endMs; ) {
    const walk: Walk = {
      startMs: FIRST_START_MS + random.integer(0, 14 * 24) * MILLISECONDS_IN_HOUR,
      operatingSystem: taken === 0 ? 'android' : random.pick(['android', 'android', 'ios']),
      colorScheme: random.pick(['light', 'dark']),
      steps: [],
    };
    chooser.takeNewPhone();
    const lastStep = Math.min(steps, taken + STEPS_OF_A_WALK);
    const { findings, told, picture } = await takeWalk(around, app, walk, tell, async (screen) => {
      if (taken === 0) endMs = Date.now() + withinMs;
      if (taken === lastStep || Date.now() > endMs) return undefined;
      taken += 1;
      routes.set(routeOf(screen), (routes.get(routeOf(screen)) ?? 0) + 1);
      const step = chooser.choose(screen, taken);
      walk.steps.push(step);
      return step;
    });
    if (findings.length === 0) continue;
    const file = keepWalk(`${appName}_${seed}_${taken}`, { appName, findings, walk }, picture);
    failures.push(
      [
        `${appName}, seed ${seed}, step ${taken}, ${walk.operatingSystem}: ${findings.join('\n')}`,
        ...told.slice(-TOLD_STEPS).map((line) => `    ${line}`),
        `  The same steps again: ${SCRIPT} --replay ${file}`,
        `  The same seed again:  ${SCRIPT} ${seed} --app ${appName} --steps ${taken}`,
      ].join('\n'),
    );
    // An app that fails before the first step would do so for ever.
    if (walk.steps.length === 0) break;
  }
  return { failures, routes };
}

interface KeptWalk {
  readonly appName: AppName;
  readonly findings: readonly string[];
  readonly walk: Walk;
}

function keepWalk(name: string, kept: KeptWalk, picture: Buffer | undefined): string {
  mkdirSync(KEPT_WALKS, { recursive: true });
  if (picture) writeFileSync(`${KEPT_WALKS}/${name}.png`, picture);
  writeFileSync(`${KEPT_WALKS}/${name}.json`, JSON.stringify(kept));
  return `${KEPT_WALKS}/${name}.json`;
}

/** Takes the steps of a kept walk, and waits a little for a control that isn't there yet. Answers what it finds. */
export async function replayWalk(around: Surroundings, file: string, tell: Tell): Promise<readonly string[]> {
  const { appName, walk } = JSON.parse(readFileSync(file, 'utf8')) as KeptWalk;
  const steps = [...walk.steps];
  const { findings } = await takeWalk(around, makeMonkeyApp(appName), walk, tell, async (screen, phone) => {
    const step = steps.shift();
    if (!step || !('control' in step)) return step;
    const isOn = ({ controls }: Screen) => controls.some(({ name }) => name === step.control);
    for (let shown = screen, looks = 0; !isOn(shown); shown = await phone.look()) {
      looks += 1;
      if (looks > 20) {
        tell(`Off the track: there is no "${step.control}"`);
        break;
      }
      await phone.take({ kind: 'wait' });
    }
    return step;
  });
  return findings;
}

/** Takes steps until there is no next one, or something is found. */
async function takeWalk(
  around: Surroundings,
  app: MonkeyApp,
  walk: Walk,
  tell: Tell | undefined,
  nextStep: (screen: Screen, phone: MonkeyPhone) => Promise<Step | undefined>,
) {
  const phone = await MonkeyPhone.unbox(around, app.bundleId, walk);
  const told: string[] = [];
  try {
    let screen = await lookPastBlank(phone);
    for (let stepsHere = 0, stepsWaited = 0; phone.findings.length === 0; ) {
      const step = await nextStep(screen, phone);
      if (!step) {
        await findWayOut(phone, app, screen);
        break;
      }
      told.push(`${placeOf(screen)}: ${formatStep(step)}`);
      tell?.(told.at(-1) ?? '');
      await phone.take(step);
      const before = screen;
      screen = await lookPastBlank(phone);
      const isSamePage = screen.path === before.path && screen.page === before.page;
      stepsHere = isSamePage ? stepsHere + 1 : 0;
      stepsWaited = isSamePage && screen.isWaiting ? stepsWaited + 1 : 0;
      if (stepsWaited === STEPS_UNTIL_IMPATIENT) {
        await outwaitSpinner(phone, screen);
        screen = await lookPastBlank(phone);
      }
      if (stepsHere < STEPS_UNTIL_STUCK || phone.findings.length > 0) continue;
      await findWayOut(phone, app, screen);
      screen = await lookPastBlank(phone);
      stepsHere = 0;
    }
    const findings = [...new Set(phone.findings)];
    return { findings, told, picture: findings.length > 0 ? await phone.page.screenshot() : undefined };
  } finally {
    await phone.page.context().close();
  }
}
