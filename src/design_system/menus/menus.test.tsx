/*
 * Tests the menu and the drawer through what a user does: clicks, the back button and a finger. A
 * fake phone is installed before each test and restored after it, and `showDrawer` plays the
 * parent that decides on `open`. The parent does not react to `onDrawerClose`, so a drawer that
 * was closed by the user comes back unless the test calls `setOpen(false)`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { makeStore } from '#core/store/store.ts';
import { GlobalLayoutDrawerComponent } from '#design_system/menus/global_layout_drawer_component.tsx';
import { GlobalMenuComponent, keyExtractor } from '#design_system/menus/global_menu_component.tsx';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { IsSampleContext } from '#device/screen/sample_context.ts';
import { viewMotion } from '#device/screen/view_motion.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { StoreProvider } from '#frame/store_binding.tsx';

let phone: FakePhone;
beforeEach(() => {
  phone = installFakePhone();
});
afterEach(() => phone.restore());

test('a menu hands over the action of what was pressed, and nothing for what has none', () => {
  const ownDispatch = vi.fn();
  // The two actions differ only in their type, which is enough to tell in the assertion which
  // press sent which.
  const [home, site] = ['HOME', 'SITE'].map((type) => ({ type, payload: {} }));
  const sectionData = [
    { title: 'Home', action: home, data: [] },
    { title: 'Sites', data: [{ title: 'Springfield', action: site }, { title: 'Shelbyville' }] },
  ];
  render(
    <StoreProvider store={makeStore((state) => state, {} as RootState)}>
      <SafeAreaProvider>
        <GlobalMenuComponent ownDispatch={ownDispatch} sectionData={sectionData} />
      </SafeAreaProvider>
    </StoreProvider>,
  );
  for (const title of ['Home', 'Sites', 'Springfield', 'Shelbyville']) fireEvent.click(screen.getByText(title));
  // Four presses leave two calls, in the order of the clicks: the header Sites and the item
  // Shelbyville have no action.
  expect(ownDispatch.mock.calls).toEqual([[home], [site]]);
});

test('a menu item without a key has its position for one', () => {
  expect([keyExtractor({ title: 'a', key: 'x' }, 3), keyExtractor({ title: 'a', key: '' }, 3)]).toEqual(['x', '3']);
});

function showDrawer(isOpenAtFirst: boolean) {
  const onDrawerClose = vi.fn();
  const drawer = (open: boolean) => (
    <GlobalLayoutDrawerComponent onDrawerClose={onDrawerClose} open={open} renderDrawer={() => <Text>menu</Text>}>
      <Text>page</Text>
    </GlobalLayoutDrawerComponent>
  );
  const { rerender } = render(drawer(isOpenAtFirst));
  return {
    onDrawerClose,
    // Renders the same tree with another `open`, so the drawer is updated and keeps its state
    // instead of being mounted anew.
    setOpen: (open: boolean) => rerender(drawer(open)),
    // Two steps up from the text, past the drawer's own view, is the layer that gets `display:
    // 'none'`. The value is not inherited, so the text itself would not show it.
    isShown: () =>
      getComputedStyle(screen.getByText('menu').parentElement?.parentElement as Element).display !== 'none',
    /** Whether the drawer took the press. */
    pressBack() {
      // `act` does not hand back what its callback returns, so the answer leaves through a
      // variable.
      let isTaken = false;
      act(() => {
        isTaken = phone.pressBack();
      });
      return isTaken;
    },
  };
}

test('a drawer is open as its parent says, from the start on', () => {
  const { isShown, setOpen, onDrawerClose } = showDrawer(true);
  // Opening must not count as a closing, hence no call so far.
  expect([isShown(), onDrawerClose.mock.calls.length]).toEqual([true, 0]);
  setOpen(false);
  expect(isShown()).toBe(false);
  setOpen(true);
  expect(isShown()).toBe(true);
});

test('the back button closes an open drawer, and then passes it by', () => {
  const { isShown, setOpen, pressBack } = showDrawer(false);
  expect(pressBack()).toBe(false);
  setOpen(true);
  expect(pressBack()).toBe(true);
  // The parent still said open after the press, so the drawer had come back. It takes this call to
  // keep it closed.
  setOpen(false);
  expect([isShown(), pressBack()]).toEqual([false, false]);
});

test('a drawer that its parent keeps open comes back', () => {
  const { isShown, pressBack, onDrawerClose } = showDrawer(true);
  pressBack();
  // The two calls are the reports of Settling and Idle from one closing. The return to open adds
  // none.
  expect([isShown(), onDrawerClose.mock.calls.length]).toEqual([true, 2]);
});

/** With a finger, over the drawer. */
function drag(byX: number) {
  const menu = screen.getByText('menu');
  // The height stays at 300, so dy is 0 and the move counts as horizontal.
  const touch = (pageX: number) => [{ identifier: 1, target: menu, pageX, pageY: 300, clientX: pageX, clientY: 300 }];
  fireEvent.touchStart(menu, { touches: touch(250), changedTouches: touch(250) });
  // Several moves are needed: the first one only wins the gesture, and the later ones move the
  // drawer.
  for (const part of [0.2, 0.6, 1]) {
    const moved = touch(250 + part * byX);
    fireEvent.touchMove(menu, { touches: moved, changedTouches: moved });
  }
  fireEvent.touchEnd(menu, { touches: [], changedTouches: touch(250 + byX) });
}

test.each<[string, isClosed: boolean, () => void]>([
  ['dragged to the left', true, () => drag(-200)],
  ['dragged to the right', false, () => drag(200)],
  ['left for the page beside it', true, () => fireEvent.click(screen.getByTestId('drawer-overlay'))],
])('a drawer that is %s is closed: %s', (_, isClosed, leave) => {
  const { onDrawerClose } = showDrawer(true);
  leave();
  // Asks for at least one call, because a single closing reports more than once.
  expect(onDrawerClose.mock.calls.length > 0).toBe(isClosed);
});

test('a drawer goes with the finger', () => {
  showDrawer(true);
  // The spy is set after the drawer has opened, so that first slide is not among the recorded
  // calls. The real `move` still runs.
  const move = vi.spyOn(viewMotion.current, 'move');
  onTestFinished(() => move.mockRestore());
  // The finger moves by -40, -120 and -200. The first move starts the drag and distances count
  // from there, so -80 and -160 remain: 260 - 80 = 180 and 260 - 160 = 100. As 100 is below half
  // of the width, the drop slides to 0.
  drag(-200);
  // The drawer's parent keeps it open, so it comes back in the end.
  expect(move.mock.calls.map(([[drawer]]) => drawer?.to.x)).toEqual([180, 100, 0, 260]);
});

test('an open drawer that is a sample of the gallery leaves the back button to the gallery', () => {
  render(
    <IsSampleContext value>
      <GlobalLayoutDrawerComponent onDrawerClose={() => {}} open renderDrawer={() => <Text>menu</Text>}>
        <Text>page</Text>
      </GlobalLayoutDrawerComponent>
    </IsSampleContext>,
  );
  // The drawer is open here, so only the sample context can be the reason that the press is not
  // taken.
  expect(phone.pressBack()).toBe(false);
});
