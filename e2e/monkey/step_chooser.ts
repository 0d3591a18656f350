/** Chooses the monkey's steps: mostly what it hasn't tried yet, or what leads to where there is some of that. */
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { Faults } from '#local/faults.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import { isMeantToBreak } from './meant_troubles.ts';
import type { Errand, MonkeyApp } from './monkey_apps.ts';
import { placeOf } from './places.ts';
import type { Control, Screen } from './screen_reading.ts';
import type { Step } from './steps.ts';
import { chooseText } from './texts.ts';

const faultChoices: readonly Partial<Faults>[] = [
  { noNetwork: true },
  { noInternet: true },
  { slowMs: 700 },
  { answers500: true },
  { losesAnswers: true },
  { storageFails: true },
  { closesSockets: true },
  { refusesTokens: true },
  { clockOffsetMs: 20 * MILLISECONDS_IN_MINUTE },
  { clockOffsetMs: -20 * MILLISECONDS_IN_MINUTE },
];

const pausesMs = [11, 11, 61, 61].map((seconds) => seconds * MILLISECONDS_IN_SECOND);
const longPausesMs = [0.25, 1, 9, 25].map((hours) => hours * MILLISECONDS_IN_HOUR);

/** How many presses ahead the monkey looks for something untried. */
const FORESIGHT = 4;

/** What the monkey remembers of a control, or of all rows of a list. */
interface Memory {
  tries: number;
  leadsTo?: string;
}

export class StepChooser {
  private readonly app: MonkeyApp;
  private readonly seed: number;
  /** What the monkey remembers, by place and then by family of controls. */
  private readonly memories = new Map<string, Map<string, Memory>>();
  private lastTried: Memory | undefined;
  private planned: Step[] = [];
  private signIns = 0;
  private hasFaults = false;

  constructor(app: MonkeyApp, seed: number) {
    this.app = app;
    this.seed = seed;
  }

  /** Forgets the last user's steps in part: what was tried as one user is worth another try as the next. */
  takeNewPhone(): void {
    for (const place of this.memories.values()) {
      for (const memory of place.values()) memory.tries = Math.min(memory.tries, 1);
    }
    this.lastTried = undefined;
    this.planned = [];
    this.hasFaults = false;
  }

  /** Each step has its own random numbers, so that a step that goes otherwise doesn't shift those of all the rest. */
  choose(screen: Screen, stepNumber: number): Step {
    const random = seededRandom(Math.imul(this.seed, 1_000_003) + stepNumber);
    if (this.lastTried) this.lastTried.leadsTo = placeOf(screen);
    this.lastTried = undefined;
    const step = this.planned.shift() ?? this.beginSignIn(screen, random) ?? this.chooseFreely(screen, random);
    if (step.kind === 'faults') this.hasFaults = Object.keys(step.faults).length > 0;
    return step;
  }

  private beginSignIn({ controls }: Screen, random: SeededRandom): Step | undefined {
    const { signIns } = this.app;
    const signIn = signIns[(this.seed - 1 + this.signIns) % signIns.length] ?? [];
    if (!controls.some(({ name }) => name === signIn[0]?.control)) return undefined;
    if (this.signIns > 0 && random.integer(1, 3) === 1) return undefined;
    this.signIns += 1;
    this.planned = [...signIn];
    return this.planned.shift();
  }

  private chooseFreely(screen: Screen, random: SeededRandom): Step {
    const point = () => ({ x: random.integer(5, 95) / 100, y: random.integer(5, 95) / 100 });
    const { events, errands = [] } = this.app;
    const begun = errands.filter(([first]) => screen.controls.some(({ name }) => name === first?.control));
    return pickByWeight<() => Step>(random, [
      [850, () => this.useControl(screen, random)],
      // From the first page, "back" leaves the app, and a start takes as long as twenty steps.
      [screen.path ? 50 : 5, () => ({ kind: 'back' })],
      [30, () => ({ kind: 'swipe', from: point(), to: point() })],
      [20, () => ({ kind: 'faults', faults: random.pick(faultChoices) })],
      [this.hasFaults ? 90 : 0, () => ({ kind: 'faults', faults: {} })],
      [20, () => ({ kind: 'passTime', byMs: random.pick(pausesMs) })],
      [5, () => ({ kind: 'passTime', byMs: random.pick(longPausesMs) })],
      [events.length > 0 ? 15 : 0, () => random.pick(events)],
      [begun.length > 0 ? 25 : 0, () => this.runErrand(random.pick(begun))],
      [4, () => this.turnForAMoment()],
      [2, () => ({ kind: 'reopen' })],
    ])();
  }

  private runErrand([first, ...rest]: Errand): Step {
    this.planned = rest;
    return first ?? { kind: 'wait' };
  }

  private turnForAMoment(): Step {
    this.planned = [{ kind: 'turn' }];
    return { kind: 'turn' };
  }

  private useControl(screen: Screen, random: SeededRandom): Step {
    const families = new Map<string, Control[]>();
    for (const control of screen.controls.filter(({ name }) => !isMeantToBreak(name))) {
      families.set(familyOf(control), [...(families.get(familyOf(control)) ?? []), control]);
    }
    if (families.size === 0)
      return this.hasFaults ? { kind: 'passTime', byMs: 11 * MILLISECONDS_IN_SECOND } : { kind: 'wait' };
    const here = placeOf(screen);
    const place = this.memories.get(here) ?? new Map<string, Memory>();
    this.memories.set(here, place);
    const promises = this.judgePlaces();
    const [memory, members] = pickByWeight(
      random,
      [...families].map(([family, controls]) => {
        const known = place.get(family) ?? { tries: 0 };
        place.set(family, known);
        const ahead = known.leadsTo === here ? 0 : (promises.get(known.leadsTo ?? '') ?? 0);
        return [0.01 + noveltyOf(known) + ahead / (1 + known.tries / 10), [known, controls] as const];
      }),
    );
    memory.tries += 1;
    this.lastTried = memory;
    return makeStepOn(random.pick(members), random);
  }

  /** For each place, from 0 to 1: how much is untried there, or a few presses from there. */
  private judgePlaces(): ReadonlyMap<string, number> {
    let promises = new Map<string, number>();
    for (let press = 0; press < FORESIGHT; press += 1) {
      const further = promises;
      const worthOf = (memory: Memory) => Math.max(noveltyOf(memory), further.get(memory.leadsTo ?? '') ?? 0) * 0.6;
      promises = new Map(
        [...this.memories].map(([name, place]) => [name, Math.max(...[...place.values()].map(worthOf))]),
      );
    }
    return promises;
  }
}

function noveltyOf({ tries }: Memory): number {
  return 1 / (1 + tries) ** 3;
}

/** Rows that differ by their numbers, or only after their first word, count as one control. */
function familyOf({ name }: Control): string {
  return (
    name
      .replace(/ #\d+$/, '')
      .replace(/\d+/g, '')
      .split(' ')[0] ?? ''
  );
}

function makeStepOn({ name: control, kind }: Control, random: SeededRandom): Step {
  if (kind === 'picker') return { kind: 'pick', control, share: random.integer(0, 99) / 100 };
  if (kind === 'button')
    return { kind: random.integer(1, /version/.test(control) ? 2 : 80) === 1 ? 'hold' : 'press', control };
  return { kind: 'type', control, text: chooseText(control, random), submits: random.integer(1, 4) === 1 };
}

function pickByWeight<T>(random: SeededRandom, choices: readonly (readonly [weight: number, choice: T])[]): T {
  const total = choices.reduce((sum, [weight]) => sum + weight, 0);
  let left = (random.integer(0, 999_999) / 1_000_000) * total;
  for (const [weight, choice] of choices) {
    left -= weight;
    if (left < 0) return choice;
  }
  throw new Error('There is nothing to choose from');
}
