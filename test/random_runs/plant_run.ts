import '../apps/as_manual_entry_app.ts';
import { strict as assert } from 'node:assert';
import {
  MILLISECONDS_IN_DAY,
  MILLISECONDS_IN_HOUR,
  MILLISECONDS_IN_MINUTE,
  MILLISECONDS_IN_SECOND,
} from '#core/time/time_constants.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { documentTexts } from '#documents/documents.generated.ts';
import { PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY } from '#frame/persistence/persisted_keys_constants.ts';
import type { ManualEntryEditableField } from '#industrial/manual_entry/manual_entry_types.ts';
import type { Asset, DataInput, EnteredValue, Submission } from '#local/cloud/demo/manual_entry.ts';
import { assets, dataInputs, submissions } from '#local/cloud/demo/manual_entry.ts';
import { foods, haulage } from '#local/cloud/demo/organizations.ts';
import { demoUsers } from '#local/cloud/demo/users.ts';
import { prepareOperations, runOperation } from '#local/cloud/operations.ts';
import { endSession, lastSessionOf, nobody } from '#local/cloud/sessions.ts';
import { noFaults, setFaults } from '#local/faults.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import type { ManualEntryApp } from '../apps/manual_entry_app.ts';
import { openManualEntryApp } from '../apps/manual_entry_app.ts';

const STEPS = 60;
/** Assets of two organizations. */
const assetNames = ['Heating boiler', 'Diesel tank', 'Oven'] as const;
const operators = ['ines', 'paul'] as const;
type Operator = (typeof operators)[number];
/** A live query rests for 10 seconds between two runs. */
const REFRESH_MS = 12 * MILLISECONDS_IN_SECOND;

type Reading = number | string;

interface Submitted {
  readonly userId: number;
  readonly assetName: string;
  readonly atMs: number;
  /** By the field's label, as the confirmation showed them. */
  readonly readings: ReadonlyMap<string, Reading>;
}

/** The form that was opened last. */
interface OpenForm {
  readonly operator: Operator;
  readonly assetName: string;
  /** By label. */
  readonly typed: Map<string, number | string>;
  typedAtMs: number;
  /** The app has started anew since. */
  isInterrupted: boolean;
}

/** Two operators take turns at one tablet, with a clock that is wrong, while the office changes their forms. */
class PlantRun {
  private readonly random: SeededRandom;
  private readonly tell: (text: string) => void;
  private readonly app: ManualEntryApp;
  /** How far the backend's clock is ahead of the tablet's. */
  private readonly aheadMs: number;
  private operator: Operator = 'ines';
  private isOffline = false;
  /** The tablet's battery was empty, and nobody has told it the time since. */
  private isTimeLost = false;
  private readonly submitted: Submitted[] = [];
  private form: OpenForm | undefined;
  /** What the office has taken away for a while. */
  private readonly withdrawn: { readonly assets: Asset[]; readonly fields: DataInput[] } = { assets: [], fields: [] };
  /**
   * The fields that the office has ever taken away. Their latest values are older ones: nobody keeps a value while
   * there is no such field.
   */
  private readonly everWithdrawn = new Set<number>();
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
      await this.loseGround();
      await this.doSomething();
      await this.app.pass(this.random.pick([1, 2, 15, 60, 600]) * MILLISECONDS_IN_SECOND);
    }
    this.goOnline();
    for (const operator of operators) {
      await this.signIn(operator);
      await this.app.pass(2 * MILLISECONDS_IN_MINUTE);
    }
    await this.app.untilSent();
    this.giveBack();
  }

  /** The cloud's readings are what was confirmed, by whom and when. */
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
      for (const input of formOf(assetName)) {
        if (input.kind !== 'Calculated' && !this.everWithdrawn.has(input.id)) this.checkLatest(assetName, input);
      }
    }
  }

  private checkSubmission({ userId, assetName, atMs, readings }: Submitted, arrived: readonly Submission[]): void {
    const { values = {} } =
      arrived.find((one) => one.atMs === atMs && one.userId === userId && one.assetUuid === uuidOf(assetName)) ?? {};
    const sentFor = (label: string) => values[inputOf(assetName, label).id];
    for (const [label, reading] of readings) {
      assert.equal(readingOf(sentFor(label)), reading, `${assetName}, ${label}`);
    }
    if (assetName !== 'Heating boiler' || userId === demoUsers.vera) return;
    const [fed, returned, lost] = ['Feed water', 'Condensate returned', 'Water lost'].map((label) => {
      const value = sentFor(label);
      // The cloud itself adds what it knows of fields that only show something, with the time of that.
      return value && 'atMs' in value ? undefined : value?.doubleValue;
    });
    if (fed !== undefined && returned !== undefined) assert.equal(lost, fed - returned, 'Water lost');
    if (lost !== undefined) assert.equal(sentFor('Cost')?.doubleValue, lost * 2, 'Cost');
  }

  private checkLatest(assetName: string, { id, label, latest }: DataInput): void {
    const reading = this.readingsOf(assetName, label).at(-1)?.readings.get(label);
    const expected = reading ?? readingOf(this.formerLatest.get(id));
    assert.equal(readingOf(latest), expected, `The latest value of ${assetName}, ${label}`);
  }

  private async doSomething(): Promise<void> {
    const { random, app } = this;
    const dice = random.integer(1, 100);
    if (dice <= 45) return this.fillInForm(random.pick(assetNames));
    if (dice <= 65) return this.changePlan(random.pick(assetNames));
    if (dice <= 67) return this.withdraw(random.pick(assetNames));
    if (dice <= 69) return this.giveBack();
    if (dice <= 72) return this.readElsewhere();
    if (dice <= 84) {
      if (this.isOffline) return this.goOnline();
      this.tell('the network is gone');
      this.isOffline = true;
      return app.goOffline();
    }
    if (dice <= 89) return this.visitOtherOrganization();
    if (dice <= 94) {
      await app.restart();
      await app.kill();
      const days = random.pick([0, 0, 3]);
      this.tell(`the app starts anew, after ${days} days`);
      await app.pass(days * MILLISECONDS_IN_DAY);
      if (random.integer(1, 3) === 1) {
        this.tell('the battery was empty');
        app.clockAheadMs = Date.UTC(2020, 0) - app.phone.clock.nowMs();
        this.isTimeLost = this.isOffline;
      }
      const harm = this.isOffline ? undefined : this.harmDisk();
      if (harm) this.form = undefined;
      if (this.form) this.form.isInterrupted = true;
      await app.start();
      const isSignedInFirst = harm === 'unreadable' && random.pick([true, false]);
      if (isSignedInFirst) await this.signIn(random.pick(operators));
      app.phone.storage.findFault = () => undefined;
      await app.pass(5 * MILLISECONDS_IN_SECOND);
      if (harm && !isSignedInFirst) await this.signIn(random.pick(operators));
      return;
    }
    if (!this.isOffline) await this.changeOperator();
  }

  /** Harms the disk in a way after which the next start finds nobody signed in. */
  private harmDisk(): 'cleared' | 'unreadable' | undefined {
    const { storage } = this.app.phone;
    const harm = this.random.pick([undefined, 'cleared', 'unreadable'] as const);
    if (harm) this.tell(`the disk is ${harm}`);
    if (harm === 'cleared') storage.disk.set(PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY, 'older');
    if (harm === 'unreadable') storage.findFault = () => new Error('broken');
    return harm;
  }

  private async loseGround(): Promise<void> {
    const dice = this.random.integer(1, 30);
    if (dice === 5) this.loseNextAnswer();
    if (dice !== 4 || this.isOffline) return;
    this.tell('the session is lost');
    if (this.random.pick([true, false])) await cookieJars.current.clear('http');
    else endSession(lastSessionOf(this.app.line.id));
    await this.app.until(() => this.app.page.includes('signin'), 10 * MILLISECONDS_IN_MINUTE);
    await this.signIn(this.random.pick(operators));
  }

  /** Loses the answer to the next submission: the cloud has the readings, and the tablet doesn't know. */
  private loseNextAnswer(): void {
    const { phone, line } = this.app;
    const { answer } = phone.http;
    phone.http.answer = async (request) => {
      if (!request.body.includes('createAssetManualEntrySubmission')) return answer(request);
      phone.http.answer = answer;
      this.tell('an answer is lost');
      await line.send(request, { isAnswerLost: true });
      return undefined;
    };
  }

  /** With a sign-out, or after a session that has ended by itself. */
  private async changeOperator(): Promise<void> {
    const next = this.operator === 'ines' ? 'paul' : 'ines';
    if (this.random.pick([true, false])) {
      this.tell('signs out');
      this.form = undefined;
      await this.app.signOut();
      await this.app.restart();
    }
    await this.signIn(next);
  }

  private async signIn(operator: Operator): Promise<void> {
    await this.app.signIn(operator);
    this.operator = operator;
    this.tell('is signed in');
    await this.switchTo(haulage);
    await this.app.until(() => this.app.assetNames.length > 0);
  }

  private goOnline(): void {
    this.tell('the network is there');
    this.isOffline = false;
    this.isTimeLost = false;
    this.app.goOnline();
  }

  private async visitOtherOrganization(): Promise<void> {
    this.tell('looks at another organization');
    await this.switchTo(foods);
    await this.switchTo(haulage);
  }

  private async switchTo(organizationId: number): Promise<void> {
    if (this.form && organizationOf(this.form.assetName) !== organizationId) this.form = undefined;
    await this.app.switchTo(organizationId);
  }

  /** Switches to the asset's organization, where without a network nothing is there. */
  private async goTo(assetName: string): Promise<boolean> {
    const { app } = this;
    if (app.assetNames.includes(assetName)) return true;
    if (this.withdrawn.assets.some(({ name }) => name === assetName)) return false;
    this.tell(`switches to the organization of ${assetName}`);
    await this.switchTo(organizationOf(assetName));
    await app.pass(REFRESH_MS);
    assert(this.isOffline || app.assetNames.includes(assetName), `${assetName} doesn't come`);
    return app.assetNames.includes(assetName);
  }

  private async fillInForm(assetName: string): Promise<void> {
    const { app, random } = this;
    if (!(await this.goTo(assetName))) return;
    await app.openForm(assetName);
    const form = this.noteOpening(assetName);
    this.checkForm(form);
    for (let count = random.integer(0, 3); count > 0; count -= 1) {
      const field = random.pick(app.fields.filter(isOpen));
      if (random.integer(1, 4) === 1) app.leave(field.fieldName);
      else this.type(form, field, random.integer(1, 6) === 1 ? 170 : random.integer(0, 100));
    }
    await this.changePlanMeanwhile(assetName);
    // The asset is gone.
    if (app.fields.length === 0) return;
    const dice = random.integer(1, 10);
    if (dice <= 5) await this.submit(form);
    else if (dice === 6) {
      this.tell(`cancels the form of ${assetName}`);
      this.form = undefined;
      app.cancelForm();
    }
    await app.pass(0);
  }

  /**
   * What the form should hold as it opens. Only a form that was open when the app ended goes on, and only for two
   * hours.
   */
  private noteOpening(assetName: string): OpenForm {
    const { form, operator } = this;
    const isSame = form?.isInterrupted && form.operator === operator && form.assetName === assetName;
    const isRecent = this.isTimeLost
      ? // A tablet that doesn't know the time can't know either how long ago that was.
        this.app.fields.some(({ isEntered }) => isEntered)
      : this.nowMs() - (form?.typedAtMs ?? 0) < 2 * MILLISECONDS_IN_HOUR;
    this.form =
      isSame && isRecent
        ? { ...form, isInterrupted: false }
        : { operator, assetName, typed: new Map(), typedAtMs: 0, isInterrupted: false };
    return this.form;
  }

  private type(form: OpenForm, { fieldName, displayUnits, fieldType }: ManualEntryEditableField, n: number) {
    const value = isText(fieldType) ? `${this.operator} ${n}` : fieldType === 'Boolean' ? n % 2 : n;
    this.tell(`types ${fieldName} = ${value} ${displayUnits}`);
    this.app.type(fieldName, value);
    this.app.leave(fieldName);
    form.typed.set(fieldName, value);
    form.typedAtMs = this.nowMs();
  }

  /** The form shows what this operator has typed, and nothing else as typed. */
  private checkForm({ assetName, typed }: OpenForm): void {
    for (const field of this.app.fields.filter(isOpen)) {
      const { fieldName, fieldValue, isEntered } = field;
      const value = typed.get(fieldName);
      const message = `${this.operator} ${value === undefined ? 'never typed' : 'has lost'} ${fieldName}`;
      assert.equal(isEntered, value !== undefined, message);
      if (value === undefined) this.checkFormer(assetName, field);
      else assert.equal(fieldValue, value, fieldName);
    }
  }

  /** A field that was not typed shows what the operator has read there last, sent or not. */
  private checkFormer(assetName: string, field: ManualEntryEditableField): void {
    if (this.everWithdrawn.has(field.dataInputId)) return;
    const last = this.readingsOf(assetName, field.fieldName).at(-1);
    if (last?.userId !== demoUsers[this.operator]) return;
    assert.equal(
      field.fieldValue,
      last.readings.get(field.fieldName),
      `The former value of ${assetName}, ${field.fieldName}`,
    );
  }

  /** The submissions that hold this field, the latest last. */
  private readingsOf(assetName: string, label: string): readonly Submitted[] {
    return this.submitted
      .filter((made) => made.assetName === assetName && made.readings.has(label))
      .sort((a, b) => a.atMs - b.atMs);
  }

  private async submit(form: OpenForm): Promise<void> {
    const { app } = this;
    const { assetName } = form;
    // Until the confirmation comes.
    for (let tries = 0; !app.confirm(); tries += 1) {
      const refused = app.fields.filter(({ failedValidation }) => failedValidation);
      assert(tries < 3 && refused.length > 0, `The form stays refused: ${JSON.stringify(refused)}`);
      for (const field of refused) {
        // The operator asks the office for another limit, or reads once more. Nothing is above 0 where the limit is
        // another reading.
        if (tries === 0) await this.setLimit(assetName, field, 200);
        app.leave(field.fieldName);
        const { failedValidation } = app.fields.find(({ dataInputId }) => dataInputId === field.dataInputId) ?? {};
        if (!failedValidation) continue;
        assert(isAboveLimit(app.field(field.fieldName)), `Refused, though it keeps its limit: ${field.fieldName}`);
        this.type(form, field, 0);
      }
    }
    // The office has just withdrawn the asset.
    if (app.fields.length === 0) return;
    const above = app.fields.filter((field) => isOpen(field) && isAboveLimit(field));
    assert.deepEqual(above, [], 'Let through above the limit');
    const readings = new Map(
      app.fields.filter(isOpen).flatMap(({ fieldName, fieldValue }) => {
        return fieldValue === undefined || fieldValue === '' ? [] : [[fieldName, fieldValue] as const];
      }),
    );
    const atMs = app.submit();
    this.form = undefined;
    const wrongMs = atMs - this.nowMs();
    const isInOrder = this.submitted.every((made) => made.userId === demoUsers.vera || made.atMs < atMs);
    const isSound = this.isTimeLost ? isInOrder : Math.abs(wrongMs) < MILLISECONDS_IN_SECOND;
    assert(isSound, `The submission's time is ${wrongMs} ms wrong`);
    this.tell(`submits ${assetName}: ${JSON.stringify([...readings])}`);
    this.submitted.push({ userId: demoUsers[this.operator], assetName, atMs, readings });
  }

  /** The office changes a limit now and then, while the operator waits. */
  private async setLimit(assetName: string, { fieldName }: ManualEntryEditableField, limit: number): Promise<void> {
    const { id } = inputOf(assetName, fieldName);
    if (!dataInputs.find(id) || this.random.pick([true, false])) return;
    this.tell(`the office limits ${assetName}, ${fieldName} to ${limit}`);
    dataInputs.change(id, { formula: `x >= 0 && x <= ${limit}`, variables: {} });
    await this.app.pass(REFRESH_MS);
  }

  /** The office changes things while the operator has the form before him. */
  private async changePlanMeanwhile(assetName: string): Promise<void> {
    if (this.random.pick([true, false])) return;
    if (this.random.integer(1, 6) === 1) this.withdraw(assetName);
    else this.changePlan(assetName);
    await this.app.pass(REFRESH_MS);
  }

  /** The office takes an asset away, or a field of its form. */
  private withdraw(assetName: string): void {
    const asset = assets.find(uuidOf(assetName));
    const field = this.random.pick(formOf(assetName).filter(({ kind }) => kind !== 'Calculated'));
    if (asset && this.random.integer(1, 3) === 1) {
      this.tell(`the office withdraws ${assetName}`);
      this.withdrawn.assets.push(asset);
      assets.remove(asset.id);
    } else if (field) {
      this.tell(`the office withdraws ${assetName}, ${field.label}`);
      this.withdrawn.fields.push(field);
      this.everWithdrawn.add(field.id);
      dataInputs.remove(field.id);
    }
  }

  private giveBack(): void {
    this.tell('the office gives back what it has withdrawn');
    for (const asset of this.withdrawn.assets.splice(0)) assets.put(asset);
    for (const field of this.withdrawn.fields.splice(0)) dataInputs.put(field);
  }

  /** The office changes the limit of a field. */
  private changePlan(assetName: string): void {
    const { random } = this;
    const limited = formOf(assetName).filter(({ kind }) => kind === 'Number');
    // The office has withdrawn all fields that could have a limit.
    if (limited.length === 0) return;
    const { id, label } = random.pick(limited);
    const formula = random.pick(['x >= 0 && x <= 30', 'x >= 0 && x <= 60', 'x >= 0 && x <= 200', undefined]);
    this.tell(`the office changes ${assetName}, ${label}: ${formula}`);
    dataInputs.change(id, { formula, variables: {} });
  }

  /** A colleague reads one value anew, on another device. */
  private async readElsewhere(): Promise<void> {
    const { random } = this;
    const assetName = random.pick(assetNames.filter((name) => organizationOf(name) === haulage));
    const open = formOf(assetName).filter(({ kind }) => kind !== 'Calculated' && kind !== 'Reference');
    const read = open.filter(({ kind }) => kind === 'Number');
    if (read.length === 0) return;
    const { id: readId, label: readLabel } = random.pick(read);
    const userId = demoUsers.vera;
    const atMs = this.nowMs();
    const readings = new Map<string, Reading>();
    const values = open.flatMap(({ id, label, latest }) => {
      const value = id === readId ? random.integer(0, 100) : (latest?.doubleValue ?? latest?.stringValue);
      if (value === undefined) return [];
      readings.set(label, value);
      return [{ id, ...(typeof value === 'number' ? { doubleValue: value } : { stringValue: value }) }];
    });
    this.tell(`a colleague reads ${assetName}, ${readLabel} = ${readings.get(readLabel)}`);
    const variables = { createdBy: userId, timeMs: atMs, assetUuid: uuidOf(assetName), orgId: haulage, values };
    await runOperation(
      { query: documentTexts.BrixManualEntryCreateAssetManualEntrySubmission, variables },
      { session: { ...nobody, id: 'elsewhere', userId }, nowMs: () => atMs },
    );
    this.submitted.push({ userId, assetName, atMs, readings });
  }

  private nowMs(): number {
    return this.app.phone.clock.nowMs() + this.aheadMs;
  }
}

/** All assets and fields, including those that the office has withdrawn since. */
let known: { readonly assets: readonly Asset[]; readonly inputs: readonly DataInput[] } = { assets: [], inputs: [] };

function notePlans(): void {
  known = { assets: assets.all(), inputs: dataInputs.all() };
}

const uuidOf = (assetName: string) => known.assets.find(({ name }) => name === assetName)?.id ?? '';
const organizationOf = (assetName: string) => assets.recall(uuidOf(assetName)).organizationId;
const formOf = (assetName: string) => dataInputs.all().filter(({ assetUuid }) => assetUuid === uuidOf(assetName));

function inputOf(assetName: string, label: string): DataInput {
  const input = known.inputs.find((one) => one.assetUuid === uuidOf(assetName) && one.label === label);
  assert(input, `${assetName} has no "${label}"`);
  return dataInputs.recall(input.id);
}

const isText = (fieldType: string) => ['Text', 'Enum', 'Date'].includes(fieldType);

/** Whether an operator can enter something in the field. */
function isOpen({ previousRef, localCalculatedDataInput }: ManualEntryEditableField): boolean {
  return !localCalculatedDataInput && !previousRef;
}

/** Whether the value is above the field's limit, which is a number, or a variable for another reading. */
function isAboveLimit({ fieldType, fieldValue, validationFormula, variables }: ManualEntryEditableField): boolean {
  const limit = /<= (\w+)$/.exec(validationFormula ?? '')?.[1];
  return fieldType === 'Number' && limit !== undefined && Number(fieldValue) > Number(variables?.[limit] ?? limit);
}

const readingOf = ({ doubleValue, stringValue }: EnteredValue = {}) => doubleValue ?? stringValue;

/** Fails with a sentence when a reading was lost, or is another than was typed. The same seed does the same. */
export async function runPlant(seed: number, tell: (text: string) => void = () => undefined): Promise<void> {
  await prepareOperations();
  const { app, close } = openManualEntryApp();
  try {
    notePlans();
    const lost = inputOf('Heating boiler', 'Water lost');
    dataInputs.put({ ...lost, id: 1, label: 'Cost', units: '$', formula: 'lost * 2', variables: { lost: lost.id } });
    notePlans();
    const run = new PlantRun(seed, app, tell);
    await app.start();
    await run.play();
    run.check();
  } finally {
    await close();
  }
}
