/*
 * Opens one lazy page three times, with a first fetch that fails, and counts the fetches.
 */
import { act, render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Component } from 'react';
import { expect, test, vi } from 'vitest';
import { makeLazyPage } from '#design_system/navigators/lazy_page.tsx';

class Boundary extends Component<{ readonly children: ReactNode }, { readonly hasFailed: boolean }> {
  static getDerivedStateFromError = () => ({ hasFailed: true });
  override state = { hasFailed: false };
  override render() {
    return this.state.hasFailed ? 'failed' : this.props.children;
  }
}

test('a page is fetched when it is opened; after a failure the next attempt fetches it again, then never more', async () => {
  // React logs an error that a boundary catches; this keeps it out of the test's output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const load = vi.fn(async () => () => 'the page');
  load.mockRejectedValueOnce(new Error('offline'));
  const Page = makeLazyPage('Page', load);
  // Each call mounts a fresh tree, so only what `makeLazyPage` itself keeps can carry over.
  const open = async () => {
    const { container } = render(
      <Boundary>
        <Page />
      </Boundary>,
    );
    // Lets the promise of `load` settle and its result be drawn.
    await act(async () => {});
    return container.textContent;
  };
  expect([await open(), await open(), await open()]).toEqual(['failed', 'the page', 'the page']);
  // One failed fetch and one that worked; the third opening uses the kept page.
  expect(load).toHaveBeenCalledTimes(2);
});
