/*
 * Draws the whole discovery page on a simulated phone and checks the back button across two loads
 * of a gateway's page. The stored address opens a frame, messages from that frame report its
 * state, and a failure sends the page back to searching.
 */
import { act, render } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { IndustrialIgDiscoveryGatewayDiscoveryPageComponent } from '#industrial/gateway_discovery/industrial_ig_discovery_gateway_discovery_page_component.tsx';
import { createTestStore } from '#test/apps/every_app.ts';

test('back leads out of a gateway’s page that doesn’t come, however far somebody was in its pages before', async () => {
  const phone = installFakePhone({ identity: { bundleId: 'com.korvane.igdiscovery' } });
  onTestFinished(() => phone.restore());
  phone.storage.disk.set('IG_DISCOVERY_DEFAULT_ADDRESS', '10.0.0.5');
  phone.http.answer = async () => ({ status: 200 });
  const screen = render(
    <AppProviders store={createTestStore()}>
      <SafeAreaProvider>
        <IndustrialIgDiscoveryGatewayDiscoveryPageComponent />
      </SafeAreaProvider>
    </AppProviders>,
    // Drawn outside the simulated page, which would say of each frame that it loads nothing.
    { container: document.createElement('div') },
  );
  const pass = (seconds: number) => act(() => phone.clock.advance(seconds * 1000));
  const frame = () => screen.getByTitle('Gateway');
  // Plays the part of the gateway's page. The message's `source` has to be the frame's
  // `contentWindow`, so both are set to the test's own window.
  const report = (data: object) => {
    // The frame of a simulated page has no window of its own.
    Object.defineProperty(frame(), 'contentWindow', { value: window });
    act(() => void window.dispatchEvent(new MessageEvent('message', { data, source: window })));
  };

  // A stored address is first tried after 4 seconds, so the frame is there after 5.
  await pass(5);
  report({ canGoBack: true });
  act(() => void phone.pressBack());
  report({ hasFailed: true });
  screen.getByText('Attempting to connect to 10.0.0.5');
  await pass(5);
  // Serves as a check: `getByTitle` throws if the frame hasn't come back.
  frame();
  // The new frame has reported nothing yet, so the earlier `canGoBack` must not count for it.
  act(() => void phone.pressBack());
  expect(screen.queryByTitle('Gateway')).toBeNull();
});
