/*
 * Checks the top bar, the arrow bar and the tab view by rendering them into a store and pressing
 * what they show. A fake phone stands in for the device, and its clock moves only when a test
 * advances it. The store keeps its state and merely notes the route replacements, so a test that
 * wants another current tab has to pass the new index itself.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { pretendTestEnv } from '#core/build/test_env.ts';
import { makeStore } from '#core/store/store.ts';
import { GlobalArrowNavBarComponent } from '#design_system/navigation_bars/global_arrow_nav_bar_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalTabViewComponent } from '#design_system/navigation_bars/global_tab_view_component.tsx';
import type { GlobalNavbarProps, GlobalTabViewProps } from '#design_system/navigation_bars/navigation_bars_types.ts';
import { joinLooks, statusBar } from '#device/screen/status_bar.tsx';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { StoreProvider } from '#frame/store_binding.tsx';

/**
 * Installed anew for each test and put back afterwards, so no clock time is carried over.
 */
let phone: FakePhone;
let navigations: unknown[];
beforeEach(() => {
  phone = installFakePhone();
  navigations = [];
});
afterEach(() => {
  // Takes back the override that the test of the pause sets; otherwise later tests would run with
  // the pause in force.
  pretendTestEnv(undefined);
  phone.restore();
});

function withStore(element: ReactElement) {
  // The state is returned unchanged, so a replaced route is recorded in `navigations` but has no
  // effect on what is shown.
  const store = makeStore((state, { type, payload }) => {
    if (type === 'GLOBAL_REPLACE_NAVIGATION') navigations.push(payload);
    return state;
  }, {} as RootState);
  return <StoreProvider store={store}>{element}</StoreProvider>;
}

/**
 * Undefined when there is no button, which is how the case without text tells a missing button
 * from an empty one.
 */
const buttonText = () => screen.queryByTestId('nav-bar-left-button-content')?.textContent;

// Icons are glyphs of a font, so the expected text of an icon button is a single character.
test.each<[string, GlobalNavbarProps, string | undefined]>([
  ['its text', { leftButton: 'Cancel' }, 'Cancel'],
  ['a back arrow for "<"', { leftButton: '<' }, '\ue5c4'],
  ['the glyph of that name', { leftButton: 'menu', leftButtonType: 'icon' }, '\ue5d2'],
  ['nothing for no text', { leftButton: '' }, undefined],
])('a button of the bar shows %s', (_, props, text) => {
  render(withStore(<GlobalNavbarComponent {...props} />));
  expect(buttonText()).toBe(text);
});

test('a button of the bar counts again only after it was left alone for half a second', async () => {
  // The pause is skipped in a test environment, so this test has to pretend not to be in one.
  pretendTestEnv(false);
  const onPress = vi.fn();
  render(withStore(<GlobalNavbarComponent leftButton="Save" leftButtonOnPress={onPress} />));
  const counts: number[] = [];
  // The clicks fall at 0, 400, 800 and 1400 ms. The third is 800 ms after the one that counted but
  // only 400 ms after the ignored one, so it is ignored as well.
  for (const waitMs of [0, 400, 400, 600]) {
    await phone.clock.advance(waitMs);
    fireEvent.click(screen.getByText('Save'));
    counts.push(onPress.mock.calls.length);
  }
  expect(counts).toEqual([1, 1, 1, 2]);
});

test('under the blue bar the phone writes in white', () => {
  // Collects the looks the bar asks for, in place of a real status bar.
  const looks: object[] = [];
  const restore = statusBar.replace({
    height: 0,
    wish: () => ({ change: (look) => void looks.push(joinLooks([look])), withdraw: () => {} }),
  });
  // Asks for dark writing on purpose: the blue bar has to overrule it.
  render(withStore(<GlobalNavbarComponent color="primary" statusBarStyle="dark-content" />));
  // Put back before the check, so a failed expectation does not leave the replacement to the next
  // tests.
  restore();
  expect(looks).toEqual([{ barStyle: 'light-content', backgroundColor: '#0D6EDE' }]);
});

test('an arrow at the end of the days does nothing, the other one steps', () => {
  const onPress = vi.fn();
  render(
    withStore(
      <GlobalArrowNavBarComponent
        disableRightArrow
        onPressLeft={() => onPress('left')}
        onPressRight={() => onPress('right')}
      />,
    ),
  );
  // The disabled side is pressed first; a single 'left' in the calls shows that this press was
  // lost.
  for (const side of ['right', 'left']) fireEvent.click(screen.getByTestId(`globalArrowNavBar_${side}_button`));
  expect(onPress.mock.calls).toEqual([['left']]);
});

const tabs = ['Drivers', 'Vehicles'].map((title) => ({ title, element: <Text>{`${title} list`}</Text> }));
/**
 * Two tabs with the first one current, unless a test overrides it.
 */
const tabView = (props: Partial<GlobalTabViewProps>) => (
  <GlobalTabViewComponent currentTabIdx={0} genTabRoute={(index) => `/tab/${index}`} tabs={tabs} {...props} />
);
const selectedTab = () => screen.getByRole('tab', { selected: true }).textContent;
/**
 * Looks for the page's content, not its tab: "Drivers list" exists only once that page was built,
 * even if another one is current now.
 */
const hasBeenShown = (title: string) => screen.queryByText(`${title} list`) !== null;

// 5 lies beyond the last tab, and -1 on a first render has no earlier tab to keep, so both show
// the first.
test.each([
  [1, 'Vehicles'],
  [5, 'Drivers'],
  [-1, 'Drivers'],
])('tab %s of two shows %s', (currentTabIdx, title) => {
  render(withStore(tabView({ currentTabIdx })));
  expect(selectedTab()).toBe(title);
});

test.each([
  ['replaces the route', (index: number) => `/tab/${index}`, ['/tab/1']],
  ['without a route of its own is only told', () => undefined, []],
])('another tab %s', (_, genTabRoute, expected) => {
  const onChangeTab = vi.fn();
  render(withStore(tabView({ genTabRoute, onChangeTab })));
  fireEvent.click(screen.getByTestId('global-tab-view-tab-bar-tab-1'));
  // The tab stays 'Drivers' in both cases, because the index passed in has not changed: a press
  // alone never selects a tab.
  expect([onChangeTab.mock.calls, navigations, selectedTab()]).toEqual([[[1]], expected, 'Drivers']);
});

test('a tab is built when its turn comes, and stays while another page shows', () => {
  const { rerender } = render(withStore(tabView({})));
  expect([hasBeenShown('Drivers'), hasBeenShown('Vehicles')]).toEqual([true, false]);
  // The first page has to survive the change, so both contents are expected now.
  rerender(withStore(tabView({ currentTabIdx: 1 })));
  expect([hasBeenShown('Drivers'), hasBeenShown('Vehicles')]).toEqual([true, true]);
  // Here -1 follows a shown tab, so the render is skipped and 'Vehicles' stays, unlike the first
  // render with -1 above.
  rerender(withStore(tabView({ currentTabIdx: -1 })));
  expect(selectedTab()).toBe('Vehicles');
});
