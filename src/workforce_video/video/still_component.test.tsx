import { act, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { WorkforceVideoStillComponent } from '#workforce_video/video/still_component.tsx';

/** Pictures whose address begins with "/good" load, and all others fail. */
class Picture {
  onload: ((event: Event) => void) | undefined;
  onerror: ((event: Event) => void) | undefined;
  readonly decode = () => Promise.resolve();

  set src(address: string) {
    queueMicrotask(() => (address.startsWith('/good') ? this.onload : this.onerror)?.(new Event('load')));
  }
}

test('a still gives way only to a picture that has loaded', async () => {
  vi.stubGlobal('Image', Picture);
  const { rerender } = render(null);
  async function show(url: string, fallbackUrl?: string) {
    rerender(
      <WorkforceVideoStillComponent
        fallback={<Text>none</Text>}
        height={9}
        stillUrl={{ url, fallbackUrl }}
        width={16}
      />,
    );
    // The first address, the second, and the picture that shows.
    for (let load = 0; load < 3; load += 1) await act(() => new Promise((resolve) => setTimeout(resolve)));
    return (
      screen.queryByTestId('still')?.querySelector('img')?.getAttribute('src') ?? screen.getByText('none').textContent
    );
  }

  expect(await show('/bad1', '/bad2')).toBe('none');
  expect(await show('/bad3', '/good1')).toBe('/good1');
  expect(await show('/bad4', '/bad5')).toBe('/good1');
  expect(await show('/good2', '/good1')).toBe('/good1');
  expect(await show('/good3')).toBe('/good3');
});
