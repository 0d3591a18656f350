/*
 * Lets two drivers fill in documents and inspections on one phone by random but repeatable steps,
 * each preceded by a possible interruption, and then compares the papers in the cloud with those
 * submitted. Every paper gets a numbered text of its own, which is noted when typed and marked
 * when submitted; the same text is looked for in the open form, in the cloud and in the bytes of
 * the photo. Along the way, open forms must survive interruptions and new documents must start
 * empty. At the end all remaining tasks are finished and all queues drained, because the
 * comparison with the cloud allows for nothing still under way.
 */
import '../apps/as_driver_app.ts';
import { strict as assert } from 'node:assert';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { selectGlobalPendingActionsQueues } from '#connection/queues/pending_actions_selectors.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  selectDriverDocumentsCurrentDocument,
  selectDriverDocumentsTemplates,
} from '#driver/documents/driver_documents_selectors.ts';
import {
  driverDocumentNumberFieldUpdate,
  driverDocumentStringFieldUpdate,
} from '#driver/documents/fields/document_field_actions.ts';
import { picturesOfInput } from '#driver/documents/model/document_fields.ts';
import { DocumentState } from '#driver/documents/model/document_types.ts';
import { driverSetDvirLicensePlate } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverDvirForm } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { selectDriverAvailableDvirTargets } from '#driver/dvirs/form/dvir_target_selectors.ts';
import { selectDriverCurrentPath, selectDriverRouteHistory } from '#driver/routes/driver_route_selectors.ts';
import {
  driverExecuteNextWizardNode,
  driverPauseWizard,
  driverResumeWizard,
  driverSkipWizardNode,
} from '#driver/wizards/driver_wizards_actions.ts';
import { selectDriverCurrentWizardNode } from '#driver/wizards/driver_wizards_selectors.ts';
import { demoRoutes, demoStops } from '#local/cloud/demo/dispatch_routes.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { dispatchRoutes } from '#local/cloud/dispatch/dispatch_routes.ts';
import type { CloudDocument } from '#local/cloud/documents/documents.ts';
import { documentsOfDriver } from '#local/cloud/documents/documents.ts';
import { inspections } from '#local/cloud/inspections/inspection_records.ts';
import { findMediaOf, readMediaFile } from '#local/cloud/storage/media_uploads.ts';
import { dispatchLevers } from '#local/levers/dispatch_levers.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { equipmentLevers } from '#local/levers/equipment_levers.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { seededRandom } from '#local/seeded_random.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, globalPopNavigationTo } from '#navigation/navigation_actions.ts';
import type { DriverApp } from '../apps/driver_app.ts';
import { openDriverApp } from '../apps/driver_app.ts';
import { claimVehicle } from '../driver/driver_equipment.ts';
import { openDvirForm, signDvirForm } from '../driver/driver_inspections.ts';
import { addReceiptPhoto, beginDocument, editField, submitDocumentOn } from '../driver/driver_paperwork.ts';
import { describeWizard, giveStopTasks, giveWizard } from '../driver/driver_wizards.ts';

const STEPS = 60;
const { documentSummary, driverDvirForm, home } = KorvaneDriverPaths;
const { rosa, maria } = demoDrivers;
/**
 * In the order in which the truck comes to them; the number of stops visited is the index of the
 * next.
 */
const stops = [demoStops.southBend, demoStops.elkhart, demoStops.fortWayne];
const FUEL_RECEIPT = 'Fuel receipt';
/**
 * Also tells the two sorts of papers apart: a paper whose kind is not listed here is an
 * inspection.
 */
const templateNames: readonly string[] = [FUEL_RECEIPT, 'Parcel scan'];
/** The app fills in a licence plate too. */
const TYPED = /Paper \d+/;

function findTyped(texts: readonly (string | undefined)[]): string {
  // The space keeps neighbouring fields apart: "Paper 1" followed by 310.5 gives "Paper 1", where
  // joining without it would give "Paper 1310". Without a typed text the result is empty, also
  // when the app has filled in a plate.
  return TYPED.exec(texts.join(' '))?.[0] ?? '';
}

const typedInDocument = ({ fieldInputs }: CloudDocument) =>
  findTyped(fieldInputs.map(({ stringFieldInput }) => stringFieldInput?.value));

/** What a driver has typed into a paper, by which it is known in the cloud. */
interface Paper {
  readonly text: string;
  /**
   * The driver who typed the text, even if the other one has the phone later.
   */
  readonly driverId: number;
  /** The document's template, or the inspection's vehicle. */
  readonly kind: string;
  /**
   * Set once, by sign. In the end the cloud must hold the signed papers and none of the others.
   */
  isSigned: boolean;
}

const inspection = { name: 'performVehicleDvirV2', requisiteCondition: 'hasCreatedVehicleDvir' };

/** A team fills in documents and inspections on one phone, while stops, trucks, the office and a flat battery come between. */
class PapersRun {
  private readonly app: DriverApp;
  private readonly random: SeededRandom;
  private readonly tell: (text: string) => void;
  /**
   * Papers are added and never removed, which keeps their numbers unique and the latest one last.
   */
  private readonly papers: Paper[] = [];
  /** The papers to which a photo belongs. */
  private readonly photographed = new Set<string>();
  private readonly visited: number[] = [];
  /**
   * A field rather than a local of the loop, because listInterruptions spreads the stops over the
   * steps by it.
   */
  private step = 0;
  private isAtStop = false;

  constructor(app: DriverApp, seed: number, tell: (text: string) => void) {
    this.app = app;
    this.random = seededRandom(seed);
    this.tell = tell;
  }

  async run(): Promise<void> {
    const { app } = this;
    driverAppLevers.setFlags({
      organizationId: haulage,
      flags: { hasDispatchMobileOutOfSequenceArrivalAlert: false },
    });
    for (const stop of stops) this.planStop(stop);
    giveWizard('rosa', [{ name: 'selectVehicle' }, { ...inspection, prerequisiteConditions: ['hasVehicle'] }]);
    await app.signIn('rosa');
    // Does nothing unless rosa is the current driver.
    await this.takeTruck();
    await app.addCoDriver('maria');
    await app.until(selectDriverDocumentsTemplates);
    for (this.step = 0; this.step < STEPS; this.step += 1) {
      await this.beInterrupted();
      await this.doSomething();
    }
    await this.finishEverything();
    this.checkCloud();
  }

  /** Whatever comes, the form that a driver is filling in stays before him as he has left it. */
  private async beInterrupted(): Promise<void> {
    const { app, random } = this;
    // Taken before the interruption, to be compared with the form after it.
    const form = this.describeForm();
    const interruption = random.pick([...this.listInterruptions(), undefined]);
    if (interruption) this.tell(`${interruption.name}`);
    // The methods were taken off the instance without being bound, so this has to be passed along.
    interruption?.call(this);
    await app.pass(random.pick([0, 1000, 6000, 15_000]));
    // With no form open before, both sides are undefined and it doesn't matter what is open now.
    assert.deepEqual(form && this.describeForm(), form, 'A form was taken away');
    if (random.integer(1, 15) > 1) return;
    this.tell('the battery dies');
    // Read before the restart, while the app still has its state.
    const text = this.textOfDocument;
    // A document that has no page any more, say because its task was skipped, need not come back.
    const isOpen = app.select(selectDriverRouteHistory).some(({ path }) => path === documentSummary);
    await app.restart();
    await app.until(selectDriverDocumentsTemplates);
    if (isOpen) assert.equal(this.textOfDocument, text, 'The open document after a restart');
  }

  private listInterruptions(): readonly (() => void)[] {
    const { goOnline, goOffline, loseTruck, comeToStop, leaveStop, clearStorage } = this;
    // The next stop becomes possible once its share of the steps has begun: with 60 steps and
    // three stops that is from step 1, step 21 and step 41 on. A fourth can't come, as the right
    // side stays below 3.
    const road = [
      ...(this.isAtStop ? [leaveStop] : []),
      // The truck may also leave a stop and come to the next between two downloads.
      ...(this.visited.length < (this.step * stops.length) / STEPS ? [comeToStop] : []),
    ];
    // Listing the road twice doubles its chance. Away from a stop with the next one due, coming to
    // it takes 2 of 8 entries, counting the undefined one that beInterrupted adds for no
    // interruption.
    return [...road, ...road, goOnline, goOffline, loseTruck, clearStorage, this.changeRoute];
  }

  /** The office gives the route to the other driver, or other tasks to the stops ahead. */
  private changeRoute(): void {
    const { driverId } = dispatchRoutes.get(demoRoutes.live);
    if (this.random.integer(1, 2) === 1) {
      // The other branch replans just the stops not yet visited, and does nothing once all have
      // been.
      dispatchRoutes.change(demoRoutes.live, { driverId: driverId === rosa ? maria : rosa });
    } else for (const stop of stops.slice(this.visited.length)) this.planStop(stop);
  }

  private planStop(stop: number): void {
    const receipt = { name: 'submitDocument', documentTemplateName: FUEL_RECEIPT };
    const required = { ...receipt, requisiteCondition: 'hasCompletedDocument' };
    const parcels = { name: 'submitDocument', documentTemplateName: 'Parcel scan' };
    giveStopTasks(
      stop,
      this.random.pick([[required], [parcels, required], [inspection, required], [required, inspection]]),
    );
  }

  private goOnline(): void {
    this.app.goOnline();
  }

  private goOffline(): void {
    this.app.goOffline();
  }

  private clearStorage(): void {
    this.app.phone.storage.lose();
  }

  private loseTruck(): void {
    // Only rosa ever claims the truck in this run, so it is taken from her whoever has the phone.
    equipmentLevers.removeFromVehicle({ driverId: rosa });
  }

  private comeToStop(): void {
    // The index of the next stop is the number visited so far, so it has to be read before the
    // push.
    const dispatchJobId = stops[this.visited.length] ?? 0;
    this.visited.push(dispatchJobId);
    this.isAtStop = true;
    dispatchLevers.enterStop({ dispatchJobId });
  }

  private leaveStop(): void {
    this.isAtStop = false;
    // Leaves the stop entered last. If the truck has come to a stop without leaving the one
    // before, that earlier one is not left any more.
    dispatchLevers.leaveStop({ dispatchJobId: this.visited.at(-1) ?? 0 });
  }

  private async doSomething(): Promise<void> {
    const { app, random } = this;
    // First of all, so that no alert is in the way of the step.
    this.closeAlerts();
    this.tell(`   ${JSON.stringify(describeWizard(app))}`);
    // On the page of an open form, 1-25 submits it and 26-65 types into it. The rest is the same
    // everywhere: up to 75 opens a document, 76-80 an inspection, 81-86 changes the driver, 87-89
    // takes the truck, and 90-100 presses a wizard button. Away from a form, a document is thus
    // opened on 1-75.
    const dice = random.integer(1, 100);
    const path = app.select(selectDriverCurrentPath);
    if (path === documentSummary && dice <= 65) await this.workOnDocument(dice <= 25);
    else if (path === driverDvirForm && dice <= 65) await this.workOnInspection(dice <= 25);
    else if (dice <= 75) await this.openDocument(random.pick(templateNames));
    else if (dice <= 80) await this.openInspection();
    else if (dice <= 86) await this.changeDriver();
    else if (dice <= 89) await this.takeTruck();
    else await this.pressWizard();
  }

  /** The "OK" of an unfinished step leads out of it. */
  private closeAlerts(): void {
    const { app } = this;
    const ok = 'reusable-interjection-okAllCaps';
    // A loop, because closing one alert may bring up another.
    while (app.alert) app.press(app.alertButtons.has(ok) ? ok : undefined);
  }

  private async pressWizard(): Promise<void> {
    const { app, random } = this;
    // Resuming is listed twice and so has 2 chances in 6.
    const action = random.pick([
      driverResumeWizard(home),
      driverResumeWizard(home),
      driverPauseWizard(),
      driverSkipWizardNode(),
      driverExecuteNextWizardNode({}),
      globalNavigate(home),
    ]);
    this.tell(`${this.driverId}: ${'type' in action ? action.type : 'a wizard button'}`);
    app.dispatch(action);
    await app.pass(10);
  }

  private async openDocument(kind: string): Promise<void> {
    await beginDocument(this.app, kind);
    this.tell(`${this.driverId}: opens a ${kind} with "${this.textOfDocument}"`);
    // A text here would mean that another paper's contents leaked into the new one.
    assert.equal(this.textOfDocument, '', `A new ${kind}`);
  }

  private async openInspection(): Promise<void> {
    const [target] = this.app.select(selectDriverAvailableDvirTargets);
    if (!target) return;
    await openDvirForm(this.app);
    const { licensePlate = '' } = this.app.select(selectDriverDvirForm);
    this.tell(`${this.driverId}: inspects ${target.instanceName} with "${licensePlate}"`);
    const found = findTyped([licensePlate]);
    // The latest inspection by either driver, of any vehicle, signed or not.
    const last = this.papers.findLast(({ kind }) => !templateNames.includes(kind));
    // Interrupted means typed but not submitted, for this same vehicle and by this same driver.
    const isInterrupted = (paper: Paper | undefined) =>
      paper && !paper.isSigned && paper.kind === target.instanceName && paper.driverId === this.driverId;
    // The two checks differ in strength. Whatever text appears must belong to some interrupted
    // inspection, so a submitted one may not return; but only the latest inspection, if
    // interrupted, is required to return. If "Paper 4" was the last one typed and is unsigned,
    // opening the form for its vehicle and driver must show "Paper 4".
    if (found) assert(isInterrupted(this.papers.find(({ text }) => text === found)), `"${found}" comes back`);
    if (isInterrupted(last)) assert.equal(found, last?.text, 'The inspection that was interrupted');
  }

  private async workOnDocument(isSubmitted: boolean): Promise<void> {
    const { app } = this;
    const kind = app.select(selectDriverDocumentsCurrentDocument)?.templateName ?? '';
    const text = this.textOfDocument;
    // An empty document is typed into even when it was to be submitted, so submitting takes a
    // later call. With a text and no wish to submit, nothing happens.
    if (!text) {
      await this.fillIn(this.type(kind));
    } else if (isSubmitted) {
      // Fields may have been left empty, for example when the text is there and the photo is not.
      await this.fillIn(text);
      // Marked before it is submitted, so that a paper lost in a battery death right afterwards is
      // still expected in the cloud.
      this.sign(text);
      await submitDocumentOn(app);
      await this.maybeDie();
    }
  }

  /** Fills in each field that is still empty. */
  private async fillIn(text: string): Promise<void> {
    const { app } = this;
    // The list as it was before the edits; each entry's position is also the index by which the
    // field is edited.
    const fields = app.select(selectDriverDocumentsCurrentDocument)?.fields ?? [];
    for (const [i, { type, value }] of fields.entries()) {
      // The photo is made from the paper's text, by which checkCloud later recognises its bytes.
      if ('values' in value && value.values.length === 0) await addReceiptPhoto(app, text, i);
      if (!('value' in value) || value.value) continue;
      if (type === 'stringFieldType') await editField(app, i, driverDocumentStringFieldUpdate(text));
      // A number that the pattern for typed texts can't match.
      if (type === 'numberFieldType') await editField(app, i, driverDocumentNumberFieldUpdate(310.5));
    }
    // Read again, since the list above doesn't show the photos added meanwhile. What counts is
    // what the app holds in the document.
    const filledIn = app.select(selectDriverDocumentsCurrentDocument)?.fields ?? [];
    if (filledIn.some(({ value }) => 'values' in value && value.values.length > 0)) this.photographed.add(text);
    // Editing may have left the page of a field open; the document is worked on and submitted from
    // its summary.
    app.dispatch(globalPopNavigationTo(documentSummary));
  }

  private async workOnInspection(isSubmitted: boolean): Promise<void> {
    const { app } = this;
    const { licensePlate = '', target } = app.select(selectDriverDvirForm);
    // A plate that the app has filled in doesn't count as typed and is replaced by the paper's own
    // text.
    if (!TYPED.test(licensePlate)) {
      app.dispatch(driverSetDvirLicensePlate(this.type(target?.instanceName ?? '')));
    } else if (isSubmitted) {
      this.sign(licensePlate);
      await signDvirForm(app, 'unsafe');
      await this.maybeDie();
    }
  }

  /**
   * Sometimes the battery dies right after a driver has submitted a paper, which is on the disk before it is sent. A
   * paper that waits behind another gets there only within a heartbeat and a write: then the battery lasts.
   */
  private async maybeDie(): Promise<void> {
    const { app, random } = this;
    await app.pass(10);
    const { driverDocuments, driverDvirs } = app.select(selectGlobalPendingActionsQueues);
    const isBehindAnother = [driverDocuments, driverDvirs].some((queue) => queue && queue.queue.length > 1);
    // The draw comes first, so the number of draws doesn't depend on the queues.
    if (random.integer(1, 4) > 1 || isBehindAnother) return;
    this.tell('the battery dies right then');
    await app.kill();
    await app.start();
    await app.until(selectDriverDocumentsTemplates);
  }

  private type(kind: string): string {
    // Numbers run over both drivers and both sorts of papers, so one text stands for one paper.
    const text = `Paper ${this.papers.length + 1}`;
    this.tell(`${this.driverId}: types "${text}" into ${kind}`);
    this.papers.push({ text, kind, driverId: this.driverId, isSigned: false });
    return text;
  }

  private sign(text: string): void {
    this.tell(`${this.driverId}: submits "${text}"`);
    const paper = this.papers.find((one) => one.text === text);
    // Fails when a form that was already submitted comes back and is submitted again.
    assert(paper && !paper.isSigned, `"${text}" is there again`);
    paper.isSigned = true;
  }

  private async changeDriver(): Promise<void> {
    this.app.goOnline();
    // Ends an offline spell too; the phone has 15 seconds online before it changes hands.
    await this.app.pass(15_000);
    await this.view(this.driverId === rosa ? maria : rosa);
  }

  private async view(driverId: number): Promise<void> {
    this.tell(`${driverId} takes the phone`);
    // Leaves the page of the first driver's form before the other one takes over.
    this.app.dispatch(globalNavigate(home));
    this.app.dispatch(driverChangeViewingDriverId(driverId));
    await this.app.pass(1000);
  }

  private async takeTruck(): Promise<void> {
    if (this.driverId !== rosa) return;
    this.tell('the truck is taken');
    await claimVehicle(this.app, demoVehicles.truck17);
  }

  /** Fills in everything that the tasks still ask for. */
  private async finishEverything(): Promise<void> {
    const { app } = this;
    this.tell('everything is finished');
    app.goOnline();
    if (this.isAtStop) this.leaveStop();
    await app.pass(15_000);
    // The truck is claimed in rosa's turn; in maria's, takeTruck returns at once.
    for (const driverId of [maria, rosa]) {
      this.closeAlerts();
      await this.view(driverId);
      await this.takeTruck();
      for (let tasks = 0; app.select(selectDriverCurrentWizardNode); tasks += 1) {
        // Turns tasks that keep coming back into a failure with a name instead of an endless loop.
        assert(tasks < 30, `The tasks never end: ${app.select(selectDriverCurrentWizardNode)?.name}`);
        this.closeAlerts();
        app.dispatch(driverResumeWizard(home));
        await app.pass(1000);
        await this.finishOpenForm();
      }
    }
    await app.untilSent();
    // Photos are uploaded apart from the papers, so both the waiting ones and those under way must
    // be gone before the cloud is checked.
    const hasSentPhotos = ({ driverMediaUpload }: RootState) =>
      [...driverMediaUpload.driverMediaUploadQueue, ...driverMediaUpload.currentlyUploading].length === 0;
    await app.until(hasSentPhotos, 10 * MILLISECONDS_IN_MINUTE);
  }

  private async finishOpenForm(): Promise<void> {
    const path = this.app.select(selectDriverCurrentPath);
    // Two passes, since a form is typed into in one call and submitted in another. If it already
    // has its text, the first pass does nothing.
    for (const isSubmitted of [false, true]) {
      if (path === documentSummary) await this.workOnDocument(isSubmitted);
      if (path === driverDvirForm) await this.workOnInspection(isSubmitted);
    }
  }

  private checkCloud(): void {
    const documents = [rosa, maria].flatMap(documentsOfDriver).filter(({ state }) => state === DocumentState.submitted);
    // A paper typed but never submitted is left out, so finding it in the cloud fails the
    // comparison.
    const sent = this.papers.filter(({ isSigned }) => isSigned).map(({ text }) => text);
    const arrived = [
      ...documents.map(typedInDocument),
      ...inspections.all().map(({ licensePlate }) => licensePlate),
    ].filter((text) => TYPED.test(text));
    // Sorted, as documents and inspections arrive in separate lists. Duplicates stay in, so a
    // paper sent twice makes the lists differ.
    assert.deepEqual(arrived.toSorted(), sent.toSorted(), 'The papers in the cloud');
    const { lostMedia } = this.app.store.getState().driverMediaUpload;
    for (const document of documents) {
      const { orgId, fieldInputs } = document;
      const text = typedInDocument(document);
      if (!TYPED.test(text)) continue;
      const pictures = fieldInputs.flatMap(picturesOfInput);
      // One photo per photographed paper: two would mean a double, none a loss.
      assert.equal(pictures.length, this.photographed.has(text) ? 1 : 0, `The photos in "${text}"`);
      for (const { uuid } of pictures) {
        const media = findMediaOf(orgId, uuid);
        const isTold = lostMedia.some((lost) => lost.uuid === uuid);
        // A photo may be missing if the app itself lists it as lost. Otherwise the bytes in the
        // cloud must read as the paper's own text: for "Paper 3" they must be "Paper 3", so a
        // photo attached to the wrong paper fails too.
        assert(
          isTold || (media && readMediaFile(media)?.bytes.toString() === text),
          `The photo of "${text}" is missing`,
        );
      }
    }
  }

  private describeForm(): object | undefined {
    const path = this.app.select(selectDriverCurrentPath);
    if (path === documentSummary) return { path, text: this.textOfDocument };
    // The whole plate is compared, whether the driver or the app has filled it in; for a document
    // it is just the typed text.
    if (path === driverDvirForm) return { path, licensePlate: this.app.select(selectDriverDvirForm).licensePlate };
    return undefined;
  }

  private get textOfDocument(): string {
    // Without an open document there are no fields, and the text is empty.
    const fields = this.app.select(selectDriverDocumentsCurrentDocument)?.fields ?? [];
    return findTyped(fields.map(({ value }) => ('value' in value ? String(value.value) : undefined)));
  }

  private get driverId(): number {
    return this.app.select(selectDriverCurrentDriverId) ?? 0;
  }
}

/** Fails with a sentence when a paper was lost, changed, skipped or sent twice. The same seed does the same. */
export async function runPapers(seed: number, tell: (text: string) => void = () => undefined): Promise<void> {
  const { app, close } = openDriverApp();
  try {
    await app.start();
    await new PapersRun(app, seed, tell).run();
  } finally {
    // Runs after a failed check as well, so the app is closed either way.
    await close();
  }
}
