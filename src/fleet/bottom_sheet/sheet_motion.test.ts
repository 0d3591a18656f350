/*
 * Drives the sheet's motion on a fake phone's clock, then checks where sheet and content stand and
 * which rests were reported. Most tests get a settled sheet from one helper, move it by finger,
 * wheel or request, advance the clock and compare the pair of translation and scroll offset. The
 * first test checks the geometry alone, and the last runs the reducer without a sheet.
 */
import { expect, onTestFinished, test } from 'vitest';
import { getReducedState } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { globalBottomSheetSnapped, globalSnapBottomSheet } from '#fleet/bottom_sheet/bottom_sheet_actions.ts';
import { defaultSnapHeights, NO_SNAP_TARGET, SnapPoints } from '#fleet/bottom_sheet/bottom_sheet_constants.ts';
import { bottomSheetReducer } from '#fleet/bottom_sheet/bottom_sheet_reducer.ts';
import { initialBottomSheetState } from '#fleet/bottom_sheet/bottom_sheet_state.ts';
import type { SheetSurroundings } from '#fleet/bottom_sheet/sheet_geometry.ts';
import { makeSheetGeometry } from '#fleet/bottom_sheet/sheet_geometry.ts';
import type { SheetMotionOptions, SheetPart } from '#fleet/bottom_sheet/sheet_motion.ts';
import { SheetMotion } from '#fleet/bottom_sheet/sheet_motion.ts';
import { makeLiveValue } from '#frame/animation/live_value.ts';
import { globalAppLayoutChange } from '#frame/phone/app_layout_listener_actions.ts';

// 800 high, under a notch of 40, above the bottom navigation and an inset of 12.
const around: SheetSurroundings = { appHeight: 800, topInset: 40, bottomInset: 12, hasBottomNav: true };
/**
 * The open height is 800 - 40 = 760. Less a middle height of 400 that leaves 360, and less a
 * closed height of 160 it leaves 600. The midpoints that decide between rests are 180 and 480.
 */
const [OPEN, MIDDLE, CLOSED] = [0, 360, 600];

async function makeSheet(startsAt: number, options: Partial<SheetMotionOptions> = {}) {
  const phone = installFakePhone();
  onTestFinished(() => phone.restore());
  const translation = makeLiveValue(startsAt);
  const scrollOffset = makeLiveValue(0);
  const reports: number[] = [];
  const motion = new SheetMotion({
    geometry: makeSheetGeometry(defaultSnapHeights, around),
    translation,
    scrollOffset,
    hasInnerScrolling: true,
    overdragResistance: 0,
    onSnapped: (rest) => reports.push(rest),
    ...options,
  });
  // The scroll range starts at 0, so without this no content would scroll.
  motion.setMaxScroll(1000);
  const pass = (ms = 10_000) => phone.clock.advance(ms);
  await pass();
  // Building the motion has already started a spring and a report timer, which ran out in the pass
  // above. The array is emptied in place because the callback holds on to it.
  reports.length = 0;
  // Leaves the finger down: a test that wants a throw or a return to rest calls endDrag itself.
  const drag = (part: SheetPart, distance: number, velocity = 0) => {
    motion.beginDrag(part);
    motion.dragBy(distance, velocity);
  };
  return { motion, reports, pass, drag, place: () => [translation.get(), scrollOffset.get()] };
}

test('the closed height is the header’s, whatever was given, and the rests keep their given indices', () => {
  expect(makeSheetGeometry(defaultSnapHeights, around)).toEqual({
    openHeight: 760,
    rests: [OPEN, MIDDLE, CLOSED],
    restIndices: [0, 1, 2],
  });
  // The heights come to 300, 40 and 720 points. Open is 720 - 40 = 680, the middle rest 680 - 300
  // = 380, and the closed one 680 - (12 + 84) = 584 in place of the given 40.
  expect(makeSheetGeometry([300, '5', '90%'], { ...around, hasBottomNav: false })).toEqual({
    openHeight: 680,
    rests: [0, 380, 584],
    restIndices: [1, 2, 0],
  });
  expect(() => makeSheetGeometry([true as never], around)).toThrow('Invalid type for value true: boolean');
});

// The rest is chosen from the position plus one second of velocity: 360 - 181 = 179 is less than
// 180 and opens, while exactly 180 goes to the middle.
test.each([
  ['let go at rest, it stays', MIDDLE, 'header', 0, 0, MIDDLE],
  ['thrown up faster than half the way a second, it opens', MIDDLE, 'header', 0, -181, OPEN],
  ['from the very midpoint it takes the lower rest', OPEN, 'header', 180, 0, MIDDLE],
  ['a hard throw passes the middle', OPEN, 'header', 50, 2000, CLOSED],
  ['drawn above its open position, it comes back', MIDDLE, 'header', -500, 0, OPEN],
  ['the body draws a sheet that isn’t open', CLOSED, 'body', -200, 0, MIDDLE],
  ['the body at its top draws an open sheet down', OPEN, 'body', 300, 0, MIDDLE],
] as const)('%s', async (_, startsAt, part, distance, velocity, endsAt) => {
  const sheet = await makeSheet(startsAt);
  sheet.drag(part, distance, velocity);
  // Drawn up by 500 from 360, the position is -140, yet the translation shown stops at 0.
  expect(sheet.place()).toEqual([Math.max(0, startsAt + distance), 0]);
  sheet.motion.endDrag(velocity);
  await sheet.pass(1000);
  expect(sheet.place()).toEqual([endsAt, 0]);
  // The 1000 ms above outlast the report delay of 500. A rest that stays the same starts no new
  // report.
  expect(sheet.reports).toEqual(endsAt === startsAt ? [] : [endsAt]);
});

test('one drag of the body opens the sheet, scrolls, and hands back; it flings nothing', async () => {
  const { drag, motion, place, pass } = await makeSheet(MIDDLE);
  drag('body', -MIDDLE - 100);
  // Of the 460 points, 360 open the sheet and the other 100 scroll.
  expect(place()).toEqual([OPEN, 100]);
  motion.dragBy(130, 0);
  expect(place()).toEqual([30, 0]);
  motion.dragBy(-230, 0);
  // The drag has moved the sheet, so letting go starts no fling and the offset stays at 200.
  motion.endDrag(900);
  await pass();
  expect(place()).toEqual([OPEN, 200]);
});

test('the content flings on until a touch stops it or it ends, and never throws the sheet', async () => {
  const { drag, motion, place, pass, reports } = await makeSheet(OPEN);
  drag('body', -100);
  motion.endDrag(-200);
  await pass();
  // The finger's speed of 200 is doubled to 400, which carries the content from 100 to about 495.
  // A precision of -1 accepts a difference below 5.
  expect(place()[1]).toBeCloseTo(495, -1);

  drag('body', 50, 3000);
  motion.endDrag(3000);
  await pass();
  expect([place(), reports]).toEqual([[OPEN, 0], []]);

  drag('body', -10);
  motion.endDrag(-1000);
  await pass(100);
  // True because the content still flies faster than 60 when it is caught.
  expect(motion.catchContent()).toBe(true);
  const caught = place();
  await pass();
  expect(place()).toEqual(caught);
});

test('content that is shorter than the body, or has become so, doesn’t scroll', async () => {
  const { drag, motion, place } = await makeSheet(OPEN);
  drag('body', -400);
  // A negative range counts as 0 and pulls the content back from 400 at once.
  motion.setMaxScroll(-50);
  motion.dragBy(-100, 0);
  expect(place()).toEqual([OPEN, 0]);
});

test('requests take the sheet from the finger, and only the last is reported, also where nothing moves', async () => {
  const { drag, motion, place, pass, reports } = await makeSheet(MIDDLE);
  drag('header', 20);
  motion.snapTo(SnapPoints.Open);
  motion.dragBy(200, 0);
  // Shorter than the report delay, so the next request replaces the report for the open position.
  await pass(400);
  motion.snapTo(SnapPoints.Closed);
  await pass();
  motion.snapTo(SnapPoints.Closed);
  await pass();
  expect([place(), reports]).toEqual([
    [CLOSED, 0],
    [CLOSED, CLOSED],
  ]);
});

test('one gesture of the wheel moves the sheet by one rest, or scrolls', async () => {
  const { motion, place, pass } = await makeSheet(CLOSED);
  const places = [];
  for (const distance of [40, 40, 40, -100, -100]) {
    // The three turns come at the same moment and count as one gesture; the pass after them
    // outlasts the pause of 200 ms. In the fourth gesture the offset goes from 120 to 20 to 0, and
    // its last turn still doesn't move the sheet.
    for (let turn = 0; turn < 3; turn += 1) motion.turnWheel('body', distance);
    await pass();
    places.push(place());
  }
  expect(places).toEqual([
    [MIDDLE, 0],
    [OPEN, 0],
    [OPEN, 120],
    [OPEN, 0],
    [MIDDLE, 0],
  ]);
});

test('without inner scrolling the body drags as the header does, against a resistance at the top', async () => {
  const { drag, place } = await makeSheet(OPEN, { hasInnerScrolling: false, overdragResistance: 2 });
  // The position is -99, and what shows is -2 * √(1 + 99) = -20.
  drag('body', -99);
  expect(place()).toEqual([-20, 0]);
});

test('a sign-out returns to the position of the last layout', () => {
  // The layout comes first, then a reported position of 0 and a pending request, both of which the
  // sign-out has to undo.
  const actions = [
    globalAppLayoutChange({ x: 0, y: 0, width: 360, height: 800 }),
    globalBottomSheetSnapped(0),
    globalSnapBottomSheet(SnapPoints.Middle),
    globalResetStateOnSignout({}),
  ];
  const state = actions.reduce(
    (held, action) => getReducedState(bottomSheetReducer(held, action)),
    initialBottomSheetState,
  );
  expect(state).toMatchObject({ snapPoint: 640, snapTarget: NO_SNAP_TARGET });
});
