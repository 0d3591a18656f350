import { act, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import { globalGotNetInfo } from '#connection/network_state/global_net_info_actions.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import { createTestStore } from '#test/apps/every_app.ts';
import { WorkforceVideoStillComponent } from '#workforce_video/video/still_component.tsx';

const wifi = { connectionType: 'wifi', isInternetReachable: true } as const;
const noNetwork = { connectionType: 'none', isInternetReachable: false } as const;

let hasNetwork = true;

/** Pictures whose address begins with "/good" load over a network, and all others fail. */
class Picture {
  onload: ((event: Event) => void) | undefined;
  onerror: ((event: Event) => void) | undefined;
  readonly decode = () => Promise.resolve();

  set src(address: string) {
    queueMicrotask(() => (hasNetwork && address.startsWith('/good') ? this.onload : this.onerror)?.(new Event('load')));
  }
}

function showStills() {
  vi.stubGlobal('Image', Picture);
  const store = createTestStore(defaultReduxState);
  const { rerender } = render(null);
  const readShown = async () => {
    // The first address, the second, and the picture that shows.
    for (let load = 0; load < 3; load += 1) await act(() => new Promise((resolve) => setTimeout(resolve)));
    return (
      screen.queryByTestId('still')?.querySelector('img')?.getAttribute('src') ?? screen.getByText('none').textContent
    );
  };
  const show = (url: string, fallbackUrl?: string) => {
    rerender(
      <StoreProvider store={store}>
        <WorkforceVideoStillComponent
          fallback={<Text>none</Text>}
          height={9}
          stillUrl={{ url, fallbackUrl }}
          width={16}
        />
      </StoreProvider>,
    );
    return readShown();
  };
  const report = (network: typeof wifi | typeof noNetwork) => {
    hasNetwork = network.isInternetReachable;
    act(() => store.dispatch(globalGotNetInfo(network)));
    return readShown();
  };
  return { show, report };
}

test('a still gives way only to a picture that has loaded', async () => {
  const { show } = showStills();
  expect(await show('/bad1', '/bad2')).toBe('none');
  expect(await show('/bad3', '/good1')).toBe('/good1');
  expect(await show('/bad4', '/bad5')).toBe('/good1');
  expect(await show('/good2', '/good1')).toBe('/good1');
  expect(await show('/good3')).toBe('/good3');
});

test('a still that failed without a network is tried again once there is one', async () => {
  const { show, report } = showStills();
  await show('/bad1');
  expect(await report(noNetwork)).toBe('none');
  expect(await show('/good1', '/bad2')).toBe('none');
  expect(await report(wifi)).toBe('/good1');
});
