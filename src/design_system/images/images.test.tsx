/*
 * Checks when the fallback takes a picture's place, with an Image class whose loads all fail.
 */
import { render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { GlobalImageWithFallbackComponent } from '#design_system/images/global_image_with_fallback_component.tsx';

/** Every picture fails to load. */
class BrokenPicture {
  onerror: ((event: Event) => void) | undefined;

  set src(_address: string) {
    // Failing a moment later leaves the first render without the fallback, which the test looks
    // for before it waits.
    queueMicrotask(() => this.onerror?.(new Event('error')));
  }
}

test('the fallback shows without an address, and for good after a failed load', async () => {
  vi.stubGlobal('Image', BrokenPicture);
  const onError = vi.fn();
  const fallback = <Text>no picture</Text>;
  const { rerender } = render(<GlobalImageWithFallbackComponent fallback={fallback} uri="" />);
  expect(screen.getByText('no picture')).toBeTruthy();

  rerender(<GlobalImageWithFallbackComponent fallback={fallback} onError={onError} uri="/missing.png" />);
  expect(screen.queryByText('no picture')).toBeNull();
  await screen.findByText('no picture');
  expect(onError).toHaveBeenCalledOnce();

  // The same component stays mounted, so its failed state outlives the new address.
  rerender(<GlobalImageWithFallbackComponent fallback={fallback} uri="/another.png" />);
  expect(screen.getByText('no picture')).toBeTruthy();
});
