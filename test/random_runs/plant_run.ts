import '../apps/as_manual_entry_app.ts';

import { strict as assert } from 'node:assert';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { documentTexts } from '#documents/documents.generated.ts';
import type { ManualEntryEditableField } from '#industrial/manual_entry/manual_entry_types.ts';
import { selectManualEntryHasRefusedValues } from '#industrial/manual_entry/new_submission_selectors.ts';
import type { DataInput, EnteredValue, Submission } from '../../local/cloud/demo/manual_entry.ts';
import { assets, dataInputs, submissions } from '../../local/cloud/demo/manual_entry.ts';
import { foods, haulage } from '../../local/cloud/demo/organizations.ts';
import { demoUsers } from '../../local/cloud/demo/users.ts';
import { prepareOperations, runOperation } from '../../local/cloud/operations.ts';
import { nobody } from '../../local/cloud/sessions.ts';
import { noFaults, setFaults } from '../../local/faults.ts';
import type { SeededRandom } from '../../local/seeded_random.ts';
import { seededRandom } from '../../local/seeded_random.ts';
import type { ManualEntryApp } from '../apps/manual_entry_app.ts';
import { openManualEntryApp } from '../apps/manual_entry_app.ts';

const STEPS = 60;
const assetNames = ['Heating boiler', 'Diesel tank'] as const;
const operators = ['ines', 'paul'] as const;
type Operator = (typeof operators)[number];
/** A clock that hasn't been measured for two days isn't followed any more. */
const LONGEST_OFFLINE_MS = 30 * MILLISECONDS_IN_HOUR;

interface Reading {
  readonly value: number | string;
  /** Beside the field when it was typed. */
  readonly units: string;
}

interface Submitted {
  readonly userId: number;
  readonly assetName: string;
  readonly atMs: number;
  readonly typed: ReadonlyMap<string, Reading>;
}

/** Two operators take turns at one tablet, with a clock that is wrong, while the office changes their forms. */
class PlantRun {
  private readonly random: SeededRandom;
  private readonly tell: (text: string) => void;
  private readonly app: ManualEntryApp;
  /** How far the backend's clock is ahead of the tablet's. */
  private readonly aheadMs: number;
  private operator: Operator = 'ines';
  private offlineSinceMs: number | undefined;
  private readonly submitted: Submitted[] = [];
  /** What stands in the half-filled forms, by operator and asset. */
  private readonly forms = new Map<string, Map<string, Reading>>();
  private readonly formerSubmissions = new Set(submissions.all().map(({ id }) => id));
  private readonly formerLatest = new Map(dataInputs.all().map(({ id, latest }) => [id, latest]));

  constructor(seed: number, app: ManualEntryApp, tell: (text: string) => void) {
    this.random = seededRandom(seed);
    this.app = app;
    this.tell = (text) => tell(`${new Date(this.nowMs()).toISOString()} ${this.operator}: ${text}`);
    this.aheadMs = this.random.pick([0, 26, -3]) * MILLISECONDS_IN_HOUR;
    setFaults(app.line.id, { ...noFaults, clockOffsetMs: this.aheadMs });
  }

  async play(): Promise<void> {
    await this.signIn('ines');
    for (let step = 0; step < STEPS; step += 1) {
      await this.doSomething();
      await this.app.pass(this.random.pick([1, 2, 15, 60, 600]) * MILLISECONDS_IN_SECOND);
    }
    this.goOnline();
    for (const operator of operators) {
      await this.signIn(operator);
      await this.app.pass(2 * MILLISECONDS_IN_MINUTE);
    }
    await this.app.untilSent();
  }

  /** The cloud's readings are what was typed, by whom, with its units and time. */
  check(): void {
    const arrived = submissions.all().filter(({ id }) => !this.formerSubmissions.has(id));
    const describe = (userId: number, assetUuid: string, atMs: number) => `${userId} ${assetUuid} ${atMs}`;
    assert.deepEqual(
      arrived.map(({ userId, assetUuid, atMs }) => describe(userId, assetUuid, atMs)).sort(),
      this.submitted.map(({ userId, assetName, atMs }) => describe(userId, uuidOf(assetName), atMs)).sort(),
      'Submissions are missing, doubled, or under another name or time',
    );
    for (const made of this.submitted) this.checkSubmission(made, arrived);
    for (const assetName of assetNames) {
      for (const input of formOf(assetName)) if (input.kind !== 'Calculated') this.checkLatest(assetName, input);
    }
  }

  private checkSubmission({ userId, assetName, atMs, typed }: Submitted, arrived: readonly Submission[]): void {
    const { values = {} } =
      arrived.find((one) => one.atMs === atMs && one.userId === userId && one.assetUuid === uuidOf(assetName)) ?? {};
    const sentFor = (label: string) => values[inputOf(assetName, label).id];
    for (const [label, reading] of typed) {
      assert.deepEqual(describeValue(sentFor(label)), describeReading(reading), `${assetName}, ${label}`);
    }
    if (assetName !== 'Heating boiler' || userId === demoUsers.vera) return;
    const [fed, returned, lost] = ['Feed water', 'Condensate returned', 'Water lost'].map(
      (label) => sentFor(label)?.doubleValue,
    );
    if (fed !== undefined && returned !== undefined) assert.equal(lost, fed - returned, 'Water lost');
    if (lost !== undefined) assert.equal(sentFor('Cost')?.doubleValue, lost * 2, 'Cost');
  }

  /** Only what somebody has typed since moves it. */
  private checkLatest(assetName: string, { id, label, latest }: DataInput): void {
    const readings = this.submitted
      .filter((made) => made.assetName === assetName && made.typed.has(label))
      .sort((a, b) => a.atMs - b.atMs);
    const reading = readings.at(-1)?.typed.get(label);
    const expected = reading ? describeReading(reading) : describeValue(this.formerLatest.get(id));
    assert.deepEqual(describeValue(latest), expected, `The latest value of ${assetName}, ${label}`);
  }

  private async doSomething(): Promise<void> {
    const { random, app } = this;
    const dice = random.integer(1, 100);
    const offlineMs = this.offlineSinceMs === undefined ? 0 : this.nowMs() - this.offlineSinceMs;
    if (offlineMs > LONGEST_OFFLINE_MS) return this.goOnline();
    if (dice <= 45) return this.fillInForm(random.pick(assetNames));
    if (dice <= 65) return this.changePlan();
    if (dice <= 72) return this.readElsewhere();
    if (dice <= 84) {
      if (this.offlineSinceMs !== undefined) return this.goOnline();
      this.tell('the network is gone');
      this.offlineSinceMs = this.nowMs();
      return app.goOffline();
    }
    if (dice <= 89) return this.visitOtherOrganization();
    if (dice <= 94) {
      this.tell('the app starts anew');
      await app.restart();
      return app.pass(5 * MILLISECONDS_IN_SECOND);
    }
    if (this.offlineSinceMs === undefined) await this.changeOperator();
  }

  /** With a sign-out, or after a session that has ended by itself. */
  private async changeOperator(): Promise<void> {
    const next = this.operator === 'ines' ? 'paul' : 'ines';
    if (this.random.pick([true, false])) {
      this.tell('signs out');
      await this.app.signOut();
      await this.app.restart();
    }
    await this.signIn(next);
  }

  private async signIn(operator: Operator): Promise<void> {
    await this.app.signIn(operator);
    this.operator = operator;
    this.tell('is signed in');
    await this.app.switchTo(haulage);
    await this.app.until(() => this.app.assetNames.includes(assetNames[0]));
  }

  private goOnline(): void {
    this.tell('the network is there');
    this.offlineSinceMs = undefined;
    this.app.goOnline();
  }

  private async visitOtherOrganization(): Promise<void> {
    this.tell('looks at another organization');
    await this.app.switchTo(foods);
    await this.app.switchTo(haulage);
  }

  private async fillInForm(assetName: string): Promise<void> {
    const { app, random } = this;
    await app.openForm(assetName);
    const form = this.formFor(assetName);
    this.checkForm(form);
    for (let count = random.integer(0, 3); count > 0; count -= 1) {
      const field = random.pick(app.fields.filter(isOpen));
      if (random.integer(1, 4) === 1) app.leave(field.fieldName);
      else this.type(form, field, random.integer(1, 6) === 1 ? 170 : random.integer(0, 100));
    }
    const dice = random.integer(1, 10);
    if (dice <= 6) this.submit(assetName, form);
    else if (dice === 7) {
      this.tell(`cancels the form of ${assetName}`);
      form.clear();
      app.cancelForm();
    }
    await app.pass(0);
  }

  private type(
    form: Map<string, Reading>,
    { fieldName, displayUnits, fieldType }: ManualEntryEditableField,
    n: number,
  ) {
    const value = fieldType === 'Text' ? `${this.operator} ${n}` : n;
    this.tell(`types ${fieldName} = ${value} ${displayUnits}`);
    this.app.type(fieldName, value);
    form.set(fieldName, { value, units: displayUnits });
  }

  /** It shows what this operator has typed, in the units in which he did, and nothing else as typed. */
  private checkForm(form: ReadonlyMap<string, Reading>): void {
    for (const field of this.app.fields.filter(isOpen)) {
      const reading = form.get(field.fieldName);
      const { fieldValue, isEntered, enteredInFormerUnits, displayUnits } = field;
      assert.equal(
        isEntered,
        reading !== undefined,
        `${this.operator} ${reading ? 'has lost' : 'never typed'} ${field.fieldName}`,
      );
      if (!reading) continue;
      const shown = enteredInFormerUnits ?? { value: fieldValue, displayUnits };
      const expectedUnits = typeof reading.value === 'number' ? reading.units : displayUnits;
      assert.deepEqual([shown.value, shown.displayUnits], [reading.value, expectedUnits], field.fieldName);
    }
  }

  private submit(assetName: string, form: Map<string, Reading>): void {
    const { app } = this;
    // Whatever is refused is typed anew, until the confirmation comes and takes it.
    for (let tries = 0; !app.confirm() || app.select(selectManualEntryHasRefusedValues); tries += 1) {
      const refused = app.fields.filter(({ failedValidation }) => failedValidation);
      assert(tries < 3 && refused.length > 0, `The form stays refused: ${JSON.stringify(refused)}`);
      for (const field of refused) {
        // Nothing is above 0 where the limit is another reading.
        this.type(form, field, tries === 0 ? this.random.integer(0, 90) : 0);
        app.leave(field.fieldName);
      }
    }
    for (const { fieldName, fieldValue, validationFormula = '' } of app.fields.filter(isOpen)) {
      const limit = Number(/<= (\d+)$/.exec(validationFormula)?.[1] ?? Number.POSITIVE_INFINITY);
      assert(typeof fieldValue !== 'number' || fieldValue <= limit, `${fieldName}: ${fieldValue} is above ${limit}`);
    }
    const open = new Set(app.fields.filter(isOpen).map(({ fieldName }) => fieldName));
    // What the office has closed meanwhile isn't his any more.
    const typed = new Map([...form].filter(([label]) => open.has(label)));
    const atMs = app.submit();
    form.clear();
    const wrongMs = atMs - this.nowMs();
    assert(Math.abs(wrongMs) < MILLISECONDS_IN_SECOND, `The submission's time is ${wrongMs} ms wrong`);
    this.tell(`submits ${assetName}: ${JSON.stringify([...typed])}`);
    this.submitted.push({ userId: demoUsers[this.operator], assetName, atMs, typed });
  }

  /** The office has another idea of a form. */
  private changePlan(): void {
    const { random } = this;
    const assetName = random.pick(assetNames);
    const { id, label, kind } = random.pick(formOf(assetName).filter(({ units }) => units !== '' && units !== '$'));
    if (kind === 'Calculated') return;
    const changes = random.pick<Partial<DataInput>>([
      { units: random.pick(['PSI', 'bar', 'gal']) },
      { formula: `x >= 0 && x <= ${random.pick([100, 150, 200])}`, variables: {} },
      { formula: undefined },
      { kind: kind === 'Reference' ? 'Number' : 'Reference' },
    ]);
    this.tell(`the office changes ${assetName}, ${label}: ${JSON.stringify(changes)}`);
    dataInputs.change(id, changes);
  }

  /** A colleague reads one value, on another device. */
  private async readElsewhere(): Promise<void> {
    const { random } = this;
    const assetName = random.pick(assetNames);
    const open = formOf(assetName).filter(({ kind }) => kind === 'Number');
    if (open.length === 0) return;
    const { id, label, units } = random.pick(open);
    const value = random.integer(0, 100);
    const userId = demoUsers.vera;
    const atMs = this.nowMs();
    this.tell(`a colleague reads ${assetName}, ${label} = ${value} ${units}`);
    const values = [{ id, doubleValue: value, displayUnits: units }];
    const variables = { createdBy: userId, timeMs: atMs, assetUuid: uuidOf(assetName), orgId: haulage, values };
    await runOperation(
      { query: documentTexts.BrixManualEntryCreateAssetManualEntrySubmission, variables },
      { session: { ...nobody, id: 'elsewhere', userId }, nowMs: () => atMs },
    );
    this.submitted.push({ userId, assetName, atMs, typed: new Map([[label, { value, units }]]) });
  }

  private formFor(assetName: string): Map<string, Reading> {
    const key = `${this.operator} ${assetName}`;
    const form = this.forms.get(key) ?? new Map();
    this.forms.set(key, form);
    return form;
  }

  private nowMs(): number {
    return this.app.phone.clock.nowMs() + this.aheadMs;
  }
}

const uuidOf = (assetName: string) => assets.all().find(({ name }) => name === assetName)?.id ?? '';
const formOf = (assetName: string) => dataInputs.all().filter(({ assetUuid }) => assetUuid === uuidOf(assetName));

function inputOf(assetName: string, label: string): DataInput {
  const input = formOf(assetName).find((one) => one.label === label);
  assert(input, `${assetName} has no "${label}"`);
  return input;
}

/** Somebody can type into it: numbers, and remarks. */
function isOpen({ fieldType, previousRef, localCalculatedDataInput }: ManualEntryEditableField): boolean {
  return !localCalculatedDataInput && ((fieldType === 'Number' && !previousRef) || fieldType === 'Text');
}

function describeReading({ value, units }: Reading): string {
  return typeof value === 'number' ? `${value} ${units}` : value;
}

function describeValue({ doubleValue, stringValue, units }: EnteredValue = {}): string {
  return doubleValue === undefined ? (stringValue ?? '') : `${doubleValue} ${units}`;
}

/** Fails with a sentence when a reading was lost, or is another than was typed. The same seed does the same. */
export async function runPlant(seed: number, tell: (text: string) => void = () => undefined): Promise<void> {
  await prepareOperations();
  const { app, close } = openManualEntryApp();
  try {
    const lost = inputOf('Heating boiler', 'Water lost');
    dataInputs.put({ ...lost, id: 1, label: 'Cost', units: '$', formula: 'lost * 2', variables: { lost: lost.id } });
    const run = new PlantRun(seed, app, tell);
    await app.start();
    await run.play();
    run.check();
  } finally {
    await close();
  }
}
