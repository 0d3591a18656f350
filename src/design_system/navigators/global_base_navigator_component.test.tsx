/*
 * Checks which pages the navigator mounts, in what order they lie and when touches are held back.
 * The sample pages draw nothing but their own names, so the container's text lists the mounted
 * pages from the lowest to the highest. Each test draws once, then changes props and moves a fake
 * clock by hand, because slides and touch shields end by time.
 */
import { act, render, screen as view } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { BaseNavigatorProps } from '#design_system/navigators/global_base_navigator_component.tsx';
import { GlobalBaseNavigatorComponent } from '#design_system/navigators/global_base_navigator_component.tsx';

/**
 * The name is both what the page draws and its `displayName`, by which the navigator tells whether
 * a change needs a transition.
 */
function makePage(displayName: string) {
  return Object.assign(() => displayName, { displayName });
}

/**
 * One component under two patterns: moving between them keeps the same id, so the navigator sees
 * no new page.
 */
const FleetMap = makePage('map');
const paths = {
  '/list': makePage('list'),
  '/details': makePage('details'),
  '/map': FleetMap,
  '/map/vehicle': FleetMap,
};

/**
 * `show` starts again from the base and the first props, not from the last `show`: a direction
 * given in one call is gone in the next.
 */
function draw(first: Partial<BaseNavigatorProps>) {
  const base: BaseNavigatorProps = {
    paths,
    currentPage: '/list',
    pageHistory: [],
    direction: 'in',
    shouldAnimateTransitions: true,
    isDoneLoading: true,
    shouldBreadcrumbToSentry: false,
  };
  const { container, rerender } = render(<GlobalBaseNavigatorComponent {...base} {...first} />);
  return {
    text: () => container.textContent,
    show: (props: Partial<BaseNavigatorProps>) =>
      rerender(<GlobalBaseNavigatorComponent {...base} {...first} {...props} />),
  };
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

// The home page case also passes a `notFoundElement`: its pattern is not in the table, and the
// empty text shows that home is handled before the lookup.
test.each<[string, Partial<BaseNavigatorProps>, string]>([
  ['a page', {}, 'list'],
  ['nothing while the stored state is read', { isDoneLoading: false }, ''],
  ['what stands for a page that is missing', { currentPage: '/missing', notFoundElement: 'Not here' }, 'Not here'],
  ["nothing over the driver's home page", { currentPage: '/driver/home/:modal?', notFoundElement: 'Not here' }, ''],
  ['all pages of a mounted history', { pageHistory: ['/list', '/details'] }, 'listdetails'],
])('shows %s', (_, props, text) => {
  expect(draw(props).text()).toBe(text);
});

test('both pages are there while one slides over the other, in the order in which they lie', () => {
  const screen = draw({});
  screen.show({ currentPage: '/details' });
  expect(screen.text()).toBe('listdetails');
  // A slide lasts 350 ms; at its end the leaving page is unmounted.
  act(() => vi.advanceTimersByTime(350));
  expect(screen.text()).toBe('details');

  // On the way out the arriving page lies beneath the leaving one, so the text reads the same as
  // on the way in.
  screen.show({ currentPage: '/list', direction: 'out' });
  expect(screen.text()).toBe('listdetails');
});

test('a change in the middle of a transition shows the newest page at once', () => {
  const screen = draw({});
  screen.show({ currentPage: '/details' });
  // With 100 of 350 ms gone, the list is still leaving when the map is asked for.
  act(() => vi.advanceTimersByTime(100));
  screen.show({ currentPage: '/map' });
  expect(screen.text()).toBe('map');
});

test('routes that one component serves change without a transition', () => {
  const screen = draw({ currentPage: '/map' });
  screen.show({ currentPage: '/map/vehicle' });
  expect(screen.text()).toBe('map');
});

test('the second press of a double tap does not reach the page that has just come', () => {
  const isShielded = () => view.queryByTestId('touch-shield') !== null;
  const screen = draw({ shouldAnimateTransitions: false });
  // The first page has an arrival shield too, which must run out before the test can see a new
  // one.
  act(() => vi.advanceTimersByTime(300));
  expect(isShielded()).toBe(false);
  screen.show({ currentPage: '/map' });
  expect(isShielded()).toBe(true);
  act(() => vi.advanceTimersByTime(300));
  // The shield is keyed by the page's id, which is still 'map', so the one that ran out stays and
  // no new one comes up.
  screen.show({ currentPage: '/map/vehicle' });
  expect(isShielded()).toBe(false);
  screen.show({ currentPage: '/driver/home/:modal?' });
  expect(isShielded()).toBe(true);
});
