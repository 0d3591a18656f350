/** The gallery without its app, for `gallery.e2e.ts`: it shows one item after the other without a way through the menu. */

import { findEveryComponent } from '#design_system/gallery/every_component.ts';
import { InternalDesignSystemPageComponent } from '#design_system/gallery/internal_design_system_page_component.tsx';
import { makeStyleGuideSections } from '#design_system/gallery/style_guide_sections.tsx';
import { selectGlobalTheme } from '#design_system/themes/theme_selectors.ts';
import type { Theme } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { driverApp } from '#driver/driver_app.tsx';
import { paths as driverPages } from '#driver/root/driver_pages.tsx';
import { fleetApp } from '#fleet/fleet_app.tsx';
import { paths as fleetPages } from '#fleet/root/fleet_pages.tsx';
import { globalToggle } from '#frame/toggles/toggles_actions.ts';
import { paths as discoveryPages } from '#industrial/gateway_discovery/industrial_ig_discovery_navigator_component.tsx';
import { paths as manualEntryPages } from '#industrial/manual_entry/manual_entry_navigator_component.tsx';
import { paths as visionPages } from '#industrial/vision/industrial_vision_navigator_component.tsx';
import { globalReplaceNavigation } from '#navigation/navigation_actions.ts';
import { createTestStore } from '#test/apps/every_app.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';
import { paths as sitesPages } from '#workforce_video/root/workforce_video_pages.tsx';
import { workforceVideoApp } from '#workforce_video/workforce_video_app.tsx';

const store = createTestStore();
makeTestScreen(store)(<InternalDesignSystemPageComponent />);

const components = findEveryComponent();

/** From an item's title to its path. */
const paths = new Map(
  makeStyleGuideSections(components).flatMap(({ data }, section) =>
    data.map(({ title }, i) => [title, `/design_system/styleGuide/${section}/${i}`] as const),
  ),
);

/** The items that needn't draw anything with their first samples. */
const namesWithoutLook = new Set([
  // These work unseen.
  ...['DriverClosePage', 'DriverHosCalcWebview', 'FleetCurrentLocation', 'GlobalHeartbeat', 'GlobalInteractable'],
  ...['GlobalActiveSubscription', 'GlobalActiveSubscriptions'],
  // The roots of the apps show whatever the route names.
  ...['Driver', 'Fleet', 'IndustrialIgDiscovery', 'ManualEntry', 'WorkforceVideo'],
  // What these show comes from the store or from a camera.
  ...['DriverHosDailyLogChartBlock', 'DriverHosSizedDrivingDials', 'WorkforceVideoSeamlessStills'],
  // A closed drawer, and a page that is blank.
  ...['InternalStyleGuideDrawer', 'ManualEntrySubmissionCompleted'],
]);
const hasLook = (name = '') => !namesWithoutLook.has(name) && !/(Listener|Navigator|StatusBar)$/.test(name);

const nextTurn = () => new Promise((resolve) => setTimeout(resolve, 10));
const byTestId = (id: string) => document.querySelector(`[data-testid=${id}]`);

/** How long an item may wait for a layout, a timer or a library before it draws. */
const LONGEST_WAIT_MS = 5000;

/**
 * Shows one item after the other, and tells what is wrong. An item that fails in an effect says so only in the console.
 */
async function showAll(theme: Theme): Promise<{ drawn: number; faults: readonly string[] }> {
  if (selectGlobalTheme(store.getState()) !== theme) store.dispatch(globalToggle('isNightModeOverrideEnabled'));
  const ground = asComputedColor(themedColors[theme].white);
  const faults: string[] = [];
  let drawn = 0;
  for (const [title, path] of paths) {
    const mustDraw = hasLook(title);
    const findSample = () => byTestId('style-guide-sample') ?? byTestId('style-guide-tokens');
    const before = findSample();
    store.dispatch(globalReplaceNavigation(path));
    // The sample of the item before doesn't count. The first item is there from the start.
    const draws = () => {
      const sample = findSample();
      return sample !== null && (sample !== before || drawn === 0) && paintsSomething(sample, ground);
    };
    const endMs = performance.now() + LONGEST_WAIT_MS;
    const findFailure = () => byTestId('style-guide-failure');
    do await nextTurn();
    while (mustDraw && !draws() && !findFailure() && performance.now() < endMs);
    const failure = findFailure();
    for (const control of findNameless(findSample())) faults.push(`${title}: no name or role: ${control}`);
    if (failure) faults.push(`${title}: ${failure.textContent}`);
    else if (draws()) drawn += 1;
    else if (mustDraw) faults.push(`${title}: draws nothing`);
  }
  return { drawn, faults };
}

function asComputedColor(color: string): string {
  const { style } = document.createElement('div');
  style.color = color;
  return style.color;
}

/** A text, a picture, a line or a fill that isn't the ground's: empty boxes and a blank page are nothing. */
function paintsSomething(sample: Element, ground: string): boolean {
  return [...sample.querySelectorAll('*')].some((element) => {
    const { width, height } = element.getBoundingClientRect();
    if (width === 0 || height === 0) return false;
    const { backgroundColor, borderTopWidth, borderBottomWidth } = getComputedStyle(element);
    return (
      element.matches('img, svg *, canvas, video, input, textarea') ||
      [...element.childNodes].some((node) => node.nodeType === node.TEXT_NODE && node.nodeValue?.trim()) ||
      ![ground, 'rgba(0, 0, 0, 0)'].includes(backgroundColor) ||
      Number.parseFloat(borderTopWidth) + Number.parseFloat(borderBottomWidth) > 0
    );
  });
}

/**
 * The controls at which the keyboard stops, and for which a screen reader has no word. A field's placeholder counts as
 * its name.
 */
function findNameless(sample: Element | null): readonly string[] {
  return [...(sample?.querySelectorAll<HTMLElement>(controls) ?? [])]
    .filter((control) => control.checkVisibility() && !control.closest('[aria-hidden=true]') && !isNamed(control))
    .map((control) => control.dataset.testid ?? control.outerHTML.slice(0, 200));
}

const controls = '[tabindex="0"], [role=button], a[href], :is(button, input, select, textarea):not([tabindex="-1"])';

function isNamed(control: HTMLElement): boolean {
  if (control.matches('div, span') && !control.role) return false;
  const labels = control.getAttribute('aria-labelledby')?.split(' ') ?? [];
  const texts = [
    control.ariaLabel,
    control.getAttribute('placeholder'),
    ...labels.map((id) => document.getElementById(id)?.textContent),
    control.matches('select, textarea') ? '' : readAloud(control),
  ];
  return texts.some((text) => text?.trim());
}

function readAloud(node: Node): string {
  if (!(node instanceof Element)) return node.textContent ?? '';
  if (node.ariaHidden === 'true') return '';
  return node.ariaLabel ?? node.getAttribute('alt') ?? [...node.childNodes].map(readAloud).join('');
}

const tables = {
  driver: { ...driverPages, ...driverApp.alertViews },
  fleet: { ...fleetPages, ...fleetApp.alertViews },
  sites: { ...sitesPages, ...workforceVideoApp.alertViews },
  'gateway discovery': discoveryPages,
  vision: visionPages,
  'manual entry': manualEntryPages,
};

/** The rows of the apps' tables that `showAll` doesn't hold to drawing something. */
async function findPagesWithoutItem(): Promise<readonly string[]> {
  const held = new Set<unknown>(components.filter(({ displayName }) => hasLook(displayName)));
  const missing: string[] = [];
  for (const [app, table] of Object.entries(tables)) {
    for (const [key, row] of Object.entries(table)) {
      const page: unknown = row && 'load' in row && typeof row.load === 'function' ? await row.load() : row;
      if (!held.has(page)) missing.push(`${app}: ${key}`);
    }
  }
  return missing;
}

const galleryPage = { showAll, findPagesWithoutItem };
export type GalleryPage = typeof galleryPage;
Object.assign(globalThis, { galleryPage });
