/** Inspections: filled in the yard, signed, and found again by the next driver. */

import { fileURLToPath } from 'node:url';
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { phoneHostPaths } from '#device/network/phone_host_protocol.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { canadianTemplates } from '#local/cloud/demo/inspection_templates.ts';
import { britishFirm } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import type { TestPhone } from '../phone.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';
import {
  chooseInspectionPhoto,
  pathOfDemoPicture,
  signInspection,
  waitForPicture,
  walkaroundTile,
} from './inspection_steps.ts';

const { truck17, pine1, unit301, lorry7 } = demoVehicles;

/**
 * Old and new page exist side by side during a slide, so hidden matches are passed over and the
 * first visible one is taken. For a string the whole text has to match.
 */
const see = (driver: DriverPhone, text: string | RegExp) =>
  driver.page.getByText(text, { exact: true }).filter({ visible: true }).first();
/**
 * Item ids go on with a digit or a hyphen. This keeps out the controls within an item, such as
 * driver-dvir-item-check, which share the same beginning.
 */
const item = (driver: DriverPhone, label: string) =>
  driver.page.getByTestId(/^driver-dvir-item-[\d-]/).filter({ visible: true, hasText: label });
/**
 * The Escape key plays the part of the phone's back button.
 */
const back = (driver: DriverPhone) => driver.page.keyboard.press('Escape');

/** Waits until this is the only page, and none slides any more. */
async function arriveAt(driver: DriverPhone, page: string): Promise<void> {
  await driver.pageNamed(`DriverDvir${page}Page`).waitFor();
  // While pages slide, both have a bar. Tapping before one is left could hit the page that is on
  // its way out.
  await expect.poll(() => driver.control('global-navbar').count()).toBe(1);
}

/**
 * A vehicle, if given, is taken before the list opens, so that the list shows its reports. Without
 * one the driver goes to the list as he is.
 */
async function openList(phone: TestPhone, username: DemoDriver, vehicleId?: number): Promise<DriverPhone> {
  const driver = await openDriverApp(phone);
  await driver.signIn(username);
  if (vehicleId) await takeVehicle(driver, vehicleId);
  await driver.control('driver-home-tile-dvir').tap();
  await arriveAt(driver, 'List');
  return driver;
}

async function takeVehicle(driver: DriverPhone, vehicleId: number): Promise<void> {
  await driver.chooseVehicle(vehicleId);
  await driver.control('driver-assignments-done').tap();
}

/**
 * Starts on the list and ends with the new form opening. The handler stays registered on the page:
 * Playwright runs it whenever the question stands in the way of a later action, so no step needs
 * to know whether the question comes.
 */
async function createOnDuty(driver: DriverPhone): Promise<void> {
  // The driver is asked for his place unless the phone has learned by now where the truck stands.
  await driver.page.addLocatorHandler(see(driver, /^Set duty status/), (button) => button.tap());
  await driver.control('driver-dvir-create').tap();
  await driver.control('driver-dvir-go-on-duty-modal-on-duty-button').tap();
}

/** Expects the element to be wholly between the page's bar and "Next". */
async function expectInView(driver: DriverPhone, locator: Locator): Promise<void> {
  // The three boxes are measured together, as the form may still be scrolling. With a bar from 0
  // to 50 and "Next" at 500, an element 40 high must begin between 50 and 460. An element without
  // a box makes the result null, and the poll tries again.
  const isInView = async () => {
    const [box, bar, next] = await Promise.all(
      [locator, driver.control('global-navbar'), driver.control('driver-dvir-next')].map((one) => one.boundingBox()),
    );
    return box && bar && next && box.y >= bar.y + bar.height && box.y + box.height <= next.y;
  };
  await expect.poll(isInView).toBe(true);
}

/**
 * Reports, on the open form, a defect with its comment and photo, a walk-around photo and "unsafe". Ends on the list.
 */
async function reportWornTire(driver: DriverPhone): Promise<void> {
  await driver.control('driver-dvir-edit-vehicleDefects').tap();
  const tires = item(driver, 'Tires');
  await tires.getByTestId('driver-dvir-item-check').tap();
  await tires.getByTestId('driver-dvir-item-comment').fill('Cord shows');
  const addPhoto = tires.getByTestId('global-multi-image-select-add');
  await chooseInspectionPhoto(driver, addPhoto, pathOfDemoPicture('worn_tire.jpg'));
  // The photo has to be loaded before the checklist is closed, or the report might be signed
  // without it.
  await waitForPicture(tires);
  await see(driver, 'Done').tap();
  // The photo goes into the second tile and leaves the first one empty. In the finished report it
  // is then found at index 0.
  await chooseInspectionPhoto(driver, walkaroundTile(driver, 1), pathOfDemoPicture('broken_lamp.jpg'));
  await waitForPicture(walkaroundTile(driver, 1));
  await signInspection(driver, 'unsafe');
}

/**
 * Moves the world's clock on until the cloud holds the files, since the report itself can arrive
 * before its photos. It looks at the first report returned and at that report's first defect. One
 * walk-around photo and one defect photo make two; before the report is there, the lists are empty
 * and the check fails and is repeated.
 */
async function waitForBothFiles(world: TestWorld, vehicleId: number): Promise<void> {
  await world.passTimeUntil(MILLISECONDS_IN_MINUTE, async () => {
    const [report] = await world.pull('readInspections', { vehicleId });
    const photos = [...(report?.walkaroundPhotos ?? []), ...(report?.vehicleDefects[0]?.defectPhotos ?? [])];
    const uploads = await Promise.all(photos.map(({ uuid }) => world.pull('readMediaUpload', { uuid })));
    expect(uploads.filter(({ file }) => file)).toHaveLength(2);
  });
}

/** A list is downloaded again no sooner than ten seconds after the last time. */
function waitForDownloadOf(world: TestWorld, shown: Locator): Promise<void> {
  // The check looks once and does not wait by itself, so between two looks the clock can move on
  // and let the next download fall due.
  return world.passTimeUntil(10 * MILLISECONDS_IN_SECOND, async () => expect(await shown.isVisible()).toBe(true));
}

/** The cloud files the next report, and its answer never arrives. Counts how often the report is sent from then on. */
async function loseFirstAnswer(phone: TestPhone, isFiled: () => Promise<boolean>) {
  // The route handler changes this object while the test runs. The caller gets the object itself
  // and can read the current number of repeats at any time.
  const line = { isAnswerLost: false, repeats: 0 };
  phone.expectComplaints('net::ERR_FAILED');
  await phone.page.context().route(
    ({ pathname }) => pathname === phoneHostPaths.http,
    async (route) => {
      // Requests for anything else share the same path and go on untouched.
      if (!route.request().postData()?.includes('submitDvirsByDriver')) return route.fallback();
      // The request is really carried out before its answer is judged. So the cloud has the report
      // while the phone sees a network error, which is the case where a careless repeat would file
      // it twice.
      const response = await route.fetch();
      if (line.isAnswerLost) line.repeats += 1;
      else if (await isFiled()) {
        // Set before the request is aborted, so that one answer is lost and no more. Submissions
        // after this one are counted and get their real answer.
        line.isAnswerLost = true;
        return route.abort();
      }
      await route.fulfill({ response });
    },
  );
  return line;
}

/**
 * Keeps the highest number of rows that the list ever showed at once. A report that stood there
 * twice for an instant, as the phone's copy and the cloud's, would be caught even if it was gone
 * by the next look.
 */
function watchMostRows({ page }: DriverPhone) {
  return page.evaluateHandle(() => {
    const seen = { count: 0 };
    new MutationObserver(() => {
      seen.count = Math.max(seen.count, document.querySelectorAll('[data-testid="driver-dvir-row"]').length);
    }).observe(document.body, { childList: true, subtree: true });
    return seen;
  });
}

// The same story runs for two drivers. The first starts with an empty list; the second has an
// earlier report and a trailer, which the form must fill in by itself.
worldTest.for([
  { engine: 'the queue', username: 'maria', vehicleId: truck17, listed: 'No DVIRs to display', trailer: undefined },
  { engine: 'the older library', username: 'sam', vehicleId: pine1, listed: 'Safe', trailer: 'Log trailer' },
] as const)(
  'with $engine a report signed in the yard arrives once, with its photos',
  async ({ username, vehicleId, listed, trailer }, { phone, world }) => {
    const countReports = async () => (await world.pull('readInspections', { vehicleId })).length;
    const countBefore = await countReports();
    const driver = await openList(phone, username, vehicleId);
    // The list has to be loaded before the network goes, so that the rows counted later include
    // the earlier reports.
    await see(driver, listed).waitFor();
    await driver.goOffline();
    await createOnDuty(driver);
    if (trailer) {
      await see(driver, 'Vehicle + Trailer').tap();
      expect(await driver.control('driver-dvir-trailer-name').inputValue()).toBe(trailer);
    }
    await reportWornTire(driver);
    await see(driver, 'Uploading').waitFor();

    // Still offline, so the waiting report and its two photos must come from the phone's own
    // storage.
    await driver.reopen();
    await driver.control('driver-home-tile-dvir').tap();
    await see(driver, 'Uploading').tap();
    await arriveAt(driver, 'Show');
    await waitForPicture(walkaroundTile(driver, 0));
    await waitForPicture(driver.control('driver-dvir-defect-row').filter({ hasText: 'Cord shows' }));
    await back(driver);
    await arriveAt(driver, 'List');

    // Both watchers have to be in place before the phone goes online, as the report may be sent at
    // once.
    const mostRows = await watchMostRows(driver);
    const line = await loseFirstAnswer(phone, async () => (await countReports()) > countBefore);
    await driver.goOnline();
    await waitForBothFiles(world, vehicleId);
    await waitForDownloadOf(world, see(driver, 'Unsafe'));
    // The count below means something only after the phone has sent the report again, so a repeat
    // is awaited first.
    await world.passTimeUntil(MILLISECONDS_IN_MINUTE, () => expect(line.repeats).toBeGreaterThan(0));
    expect(await countReports()).toBe(countBefore + 1);
    // For the first driver this is 0 + 1: the uploading row has to turn into the downloaded one,
    // never standing beside it.
    expect(await mostRows.evaluate(({ count }) => count)).toBe(countBefore + 1);
  },
);

worldTest('the next driver sees the defect with its picture, and resolves it', async ({ phone, otherPhone, world }) => {
  const maria = await openList(phone, 'maria', truck17);
  await createOnDuty(maria);
  await reportWornTire(maria);
  // The files must be in the cloud before the first phone is signed out and closed, because the
  // second one can get the picture only from there.
  await waitForBothFiles(world, truck17);
  await arriveAt(maria, 'List');
  await back(maria);
  await maria.signOut();
  await maria.close();

  const eli = await openList(otherPhone, 'eli', truck17);
  await see(eli, 'Unsafe').waitFor();
  await createOnDuty(eli);
  const defect = eli.page.getByTestId(/^driver-dvir-previous-defect/).filter({ hasText: 'Cord shows' });
  await waitForPicture(defect);
  // The tap on the defect marks it as resolved. The new report is then signed with the verdict
  // "safe".
  await defect.tap();
  await defect.getByText('Resolved', { exact: true }).waitFor();
  await signInspection(eli, 'safe');
  const resolved = eli.control('driver-dvir-row').getByText('Resolved');
  await waitForDownloadOf(world, resolved);
  await resolved.tap();
  // The older report now bears three signatures: its author's, and those of the agent and the next
  // driver, who are the same person here.
  const signers = { author: 'Maria Lopez', agent: 'Eli Whitfield', 'next-driver': 'Eli Whitfield' };
  for (const [field, name] of Object.entries(signers)) {
    await eli.control(`driver-dvir-signature-${field}`).getByText(name).waitFor();
  }
});

worldTest('a Canadian is led through every field and the whole checklist', async ({ phone, world }) => {
  // A low screen, on which the form does not fit, so that being led to a field really takes
  // scrolling.
  await phone.page.setViewportSize({ width: 360, height: 560 });
  const claire = await openList(phone, 'claire', unit301);
  await createOnDuty(claire);
  // The place is filled in by the app some time after the form opens. It is awaited before the
  // fields are emptied, or it could arrive later and fill one of them again.
  await expect.poll(() => claire.control('driver-dvir-location').inputValue()).toMatch(/, ON$/);
  const fields = { location: 'Mississauga yard', 'license-plate': 'AB 1234', odometer: '412000' };
  for (const field of Object.keys(fields)) await claire.control(`driver-dvir-${field}`).fill('');
  // The order of the fields matters: "Next" leads to the first one that is still empty. Each round
  // scrolls down to the verdict first, so the field comes into view through the tap and not by
  // chance.
  for (const [field, text] of Object.entries(fields)) {
    await claire.control('driver-dvir-unsafe').scrollIntoViewIfNeeded();
    await claire.control('driver-dvir-next').tap();
    await expectInView(claire, claire.control(`driver-dvir-${field}`));
    await claire.control(`driver-dvir-${field}`).fill(text);
  }
  // Eight digits bring a warning, seven do not. The accepted 4120009 comes back from the cloud in
  // metres, times a thousand, as 4,120,009,000.
  await claire.control('driver-dvir-odometer').fill('41200099');
  await see(claire, 'Please check this number').waitFor();
  await claire.control('driver-dvir-odometer').fill('4120009');
  await claire.control('driver-dvir-next').tap();
  await expectInView(claire, see(claire, 'Inspect vehicle (0/16 completed)'));

  await claire.control('driver-dvir-edit-vehicleDefects').tap();
  // The search takes no notice of case and hides what does not fit, but the section still counts
  // all of its five items.
  await claire.control('driver-dvir-search').fill('BRAKE');
  await item(claire, 'Lights').waitFor({ state: 'hidden' });
  await see(claire, 'Exterior - Side and underneath (0/5)').waitFor();
  await item(claire, 'Air brakes').getByTestId('driver-dvir-item-defect').tap();
  // Typed key by key while the search is active, as a person would, so that the field has to keep
  // its focus and text through each change.
  await claire.control('driver-dvir-item-comment').pressSequentially('Hisses');
  await claire.control('driver-dvir-search').fill('');
  const [template] = canadianTemplates;
  // The other items are ticked by their ids, which come from the same template that the demo cloud
  // hands out.
  for (const { uuid, label } of template?.defectTypes ?? []) {
    if (label !== 'Air brakes')
      await claire.control(`driver-dvir-item-${uuid}`).getByTestId('driver-dvir-item-fine').tap();
  }
  // Only the section with the defect has stayed open.
  await expect.poll(() => claire.control('driver-dvir-item-fine').count()).toBe(5);
  await claire.control('driver-dvir-checklist-done').tap();
  await arriveAt(claire, 'Form');
  // Coming back from the checklist, the driver finds the form where he left it and not at its top.
  await expectInView(claire, claire.control('driver-dvir-edit-vehicleDefects'));
  await claire.control('driver-dvir-next').tap();
  await expectInView(claire, claire.control('driver-dvir-safe'));
  await claire.control('driver-dvir-safe').tap();
  await claire.control('driver-dvir-next').tap();
  await arriveAt(claire, 'Sign');
  await see(claire, /requirements of Schedule 1 and/).waitFor();
  // A double tap on the button must still file one report. The comparison at the end holds a
  // single entry and would fail with two.
  await claire.control('driver-dvir-certify').dblclick();
  await waitForDownloadOf(world, see(claire, 'Safe'));
  await see(claire, 'Safe').tap();
  await claire
    .control('driver-dvir-signature-author')
    .getByText(/requirements of Schedule 1 and/)
    .waitFor();
  expect(await world.pull('readInspections', { vehicleId: unit301 })).toMatchObject([
    {
      address: 'Mississauga yard',
      odometerMeters: 4_120_009_000,
      vehicleDefects: [{ comment: 'Hisses', dvirDefectType: { label: 'Air brakes' } }],
    },
  ]);
});

worldTest('bad input gets nowhere, and the back button loses nothing', async ({ phone, world }) => {
  // Comments on defects become compulsory before the driver signs in, so his first form already
  // follows the rule.
  await world.pull('setOrganizationSettings', {
    organizationId: britishFirm,
    settings: { settingsProto: { dvirDefectCommentsRequired: true } },
  });
  const harry = await openList(phone, 'harry', lorry7);
  await harry.control('driver-dvir-create').tap();
  await arriveAt(harry, 'SelectTarget');
  await back(harry);
  await arriveAt(harry, 'List');
  await harry.control('driver-dvir-create').tap();
  await harry.control('driver-dvir-target-truck').tap();

  // The ninth character of a VIN is a check digit. Here it is 1 where the others call for X, so
  // the number is refused; the next one has the X and passes, though typed in small letters.
  await harry.control('driver-dvir-vin').fill('1M8GDM9A1KP042788');
  await see(harry, 'Invalid VIN').waitFor();
  await arriveAt(harry, 'Form');
  await harry.control('driver-dvir-vin').fill('1m8gdm9axkp042788');
  await see(harry, 'Invalid VIN').waitFor({ state: 'hidden' });
  // This source file stands in for a photo. It cannot be read as a picture, so an alert comes and
  // the tile stays empty.
  await chooseInspectionPhoto(harry, walkaroundTile(harry, 0), fileURLToPath(import.meta.url));
  await harry.page.getByRole('alertdialog').getByText('OK', { exact: true }).click();
  await chooseInspectionPhoto(harry, walkaroundTile(harry, 1), pathOfDemoPicture('worn_tire.jpg'));
  await waitForPicture(walkaroundTile(harry, 1));
  expect(await walkaroundTile(harry, 0).locator('img').count()).toBe(0);

  await harry.control('driver-dvir-edit-vehicleDefects').tap();
  await item(harry, 'Lights').getByTestId('driver-dvir-item-defect').tap();
  await back(harry);
  await see(harry, 'Please add a comment for each defect').waitFor();
  // A second try gets no further: the comment field is still there to be filled in.
  await back(harry);
  await harry.control('driver-dvir-item-comment').fill('Flickers');
  await see(harry, 'Please add a comment for each defect').waitFor({ state: 'hidden' });
  await back(harry);
  await arriveAt(harry, 'Form');
  await back(harry);
  // Leaving a form that has been changed raises a question first. The defect's comment is looked
  // for afterwards to show that nothing was lost by asking.
  await see(harry, 'Keep editing').tap();
  await see(harry, 'Keep editing').waitFor({ state: 'hidden' });
  await see(harry, 'Flickers').waitFor();
  await back(harry);
  await see(harry, 'Discard').tap();

  await harry.control('driver-dvir-create').tap();
  await harry.control('driver-dvir-target-truck+trailer').tap();
  // The new form covers truck and trailer with 37 items, none of them done, and without the defect
  // from before: what was discarded does not come back.
  await see(harry, /\(0\/37 completed\)/).waitFor();
  expect(await harry.control('driver-dvir-defect-row').count()).toBe(0);
});

worldTest('the list grows to its end, at night and in German', async ({ phone, world }) => {
  await world.pull('setDriverSettings', {
    driverId: demoDrivers.tom,
    settings: { languageOverride: 'de-de', themePreference: 'night' },
  });
  await phone.page.setViewportSize({ width: 360, height: 740 });
  const tom = await openList(phone, 'tom');
  const [more, list] = [tom.control('driver-dvir-load-more'), tom.control('driver-dvir-list')];
  await more.waitFor();
  // Returns the height of the whole content, which grows with the rows, even if the list draws
  // just a part of them.
  const scrollToEnd = () =>
    list.evaluate((scroller) => {
      scroller.scrollBy(0, scroller.scrollHeight);
      return scroller.scrollHeight;
    });
  const rowHeight = (await tom.control('driver-dvir-row').first().boundingBox())?.height ?? 0;
  const firstHeight = (await more.boundingBox())?.y ?? 0;
  // Nine taps, each adding five rows. After the first the list must be taller than at the start by
  // more than four rows, after the second by more than nine; the row held back leaves room for
  // small differences in height.
  for (let added = 5; added < 50; added += 5) {
    await more.tap();
    await expect.poll(scrollToEnd).toBeGreaterThan(firstHeight + (added - 1) * rowHeight);
  }
  await see(tom, 'Mehr kann nicht geladen werden').waitFor();

  await tom.control('driver-dvir-create').tap();
  await tom.control('driver-dvir-target-truck').tap();
  await waitForPicture(tom.control('driver-dvir-previous-defect-3'));
  await tom.control('driver-dvir-previous-defect-2').tap();
  await tom.control('driver-dvir-edit-vehicleDefects').tap();
  await tom.control('driver-dvir-item-30').getByTestId('driver-dvir-item-check').tap();
  // The keyboard takes the lower half.
  await phone.page.setViewportSize({ width: 360, height: 420 });
  await tom.control('driver-dvir-item-comment').pressSequentially('Profil fehlt');
  // The caret goes to the start and has to stay where the typing is. If the field threw it to the
  // end after the first letter, the result would be "DProfil fehltas ".
  await tom.page.keyboard.press('Home');
  await tom.page.keyboard.type('Das ');
  expect(await tom.control('driver-dvir-item-comment').inputValue()).toBe('Das Profil fehlt');
  await phone.page.setViewportSize({ width: 360, height: 740 });
  await back(tom);
  await tom.control('driver-dvir-unsafe').tap();
  await tom.control('driver-dvir-next').tap();
  await arriveAt(tom, 'Sign');
  // Going back from the signature returns to the form and not to the list, so the report can still
  // be changed.
  await back(tom);
  await arriveAt(tom, 'Form');
});
