/*
 * Renders the add-cameras page from prepared slices and checks what the user meets: the capacity
 * bar with its next button, the text of a scan without cameras, and the shield against double
 * taps. The first two groups freeze one state through `show`, as they only look at the screen. The
 * last one builds a store with the app's logic, because its press has to change the step.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import { defaultReduxState } from '#app/default_state.ts';
import { createStore } from '#app/store.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { mockWorkforceVideoCamerasByAuthStatus } from '#mocks/sites/camera_scan_samples_constants.ts';
import { createTestStore } from '#test/apps/every_app.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';
import { WorkforceVideoCamerasAddPageComponent } from '#workforce_video/add_cameras/add_cameras_page_component.tsx';
import type { WorkforceVideoCamerasAddState } from '#workforce_video/add_cameras/add_cameras_state.ts';
import type { DiscoveryResult } from '#workforce_video/add_cameras/add_cameras_types.ts';
import { workforceVideoAppLogic } from '#workforce_video/workforce_video_app_logic.ts';

const sample = mockWorkforceVideoCamerasByAuthStatus;

/**
 * Replaces just this slice in the state of a complete test store, so the selectors of other slices
 * find their data.
 */
function show(workforceVideoCamerasAdd: WorkforceVideoCamerasAddState) {
  const state = { ...createTestStore().getState(), workforceVideoCamerasAdd };
  return showWithStore(<WorkforceVideoCamerasAddPageComponent />, state);
}

// The widths are percentages of existing plus selected cameras, or of the limit of 25 if that is
// more. 23 and 2 make 25: 92 and 8. 24 and 2 make 26, one over: 24/26, 1/26 and 1/26. With 30 and
// 2, none of the selected fit: 30/32 is 93.75, and the excess of 7/32 is 21.875, which includes
// five existing cameras.
test.each([
  [23, 'may go on', [92, 8, 0], null],
  [24, 'may not', [92.31, 3.85, 3.85], 'true'],
  [30, 'may not', [93.75, 0, 21.875], 'true'],
])('with %i cameras on the gateway, a user who selects two more %s', (existing, _, widths, isDisabled) => {
  // Copies of one sample camera, with the keys "0", "1" and so on, so that the count is exact and
  // a key can be selected below.
  const existingCameraDevices = Array.from({ length: existing }, (_, at) =>
    sample.existingCameraDevices.slice(0, 1).map((camera) => ({ ...camera, key: String(at) })),
  ).flat();
  // Key "0" is both selected and existing, and must count once. Counted twice, the first row would
  // have 26 cameras and its button would be disabled.
  show({
    // A login has found that the first selected camera is there already.
    form: { step: 'cameras', cameraKeys: ['0', ...sample.authedCameraDevices.map(({ key }) => key)] },
    discoveryResult: { state: 'success', camerasByAuthStatus: { ...sample, existingCameraDevices } },
  });
  const drawn = ['existing', 'selected', 'excess'].map((kind) => screen.getByTestId(`Capacity-${kind}`).style.width);
  // `parseFloat` drops the percent sign. `closeTo` allows for the rounding in the table, such as
  // 92.31 for 92.3077.
  expect(drawn.map(Number.parseFloat)).toEqual(widths.map((width) => expect.closeTo(width)));
  // `null` means that the attribute is absent, so the button can be pressed.
  expect(screen.getByTestId('Button-next').getAttribute('aria-disabled')).toBe(isDisabled);
});

const noCameras = { unauthedCameraDevices: [], authedCameraDevices: [], existingCameraDevices: [] };

// The error row expects a general heading, not the message of the result. The last row is a scan
// that succeeded with three empty lists.
test.each<[DiscoveryResult, string]>([
  [{ state: 'loading' }, 'Scanning for cameras will take up to 20 seconds'],
  [{ state: 'error', message: 'Camera discovery failed.' }, 'Something has gone wrong'],
  [{ state: 'success', camerasByAuthStatus: noCameras }, 'No cameras were found for this device.'],
])('a scan that has nothing to list says why: %o', (discoveryResult, text) => {
  show({ form: { step: 'cameras' }, discoveryResult });
  expect(screen.getByText(text)).toBeTruthy();
});

test('the second press of a double tap does not reach the next step, which would add the cameras unnamed', () => {
  // The clock is faked before the page is rendered, so that the shield's timer runs on it. The
  // real one returns even if an expectation fails.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const store = createStore(workforceVideoAppLogic, {
    ...defaultReduxState,
    workforceVideoCamerasAdd: {
      form: { step: 'cameras', cameraKeys: sample.authedCameraDevices.map(({ key }) => key) },
      discoveryResult: { state: 'success', camerasByAuthStatus: sample },
    },
  });
  render(
    <AppProviders store={store}>
      <SafeAreaProvider>
        <WorkforceVideoCamerasAddPageComponent />
      </SafeAreaProvider>
    </AppProviders>,
  );
  const isShielded = () => screen.queryByTestId('touch-shield') !== null;
  // The first step is an arrival too, so its shield has to run out before the press.
  act(() => vi.advanceTimersByTime(300));
  expect(isShielded()).toBe(false);
  // `fireEvent` goes straight to the button and would ignore anything lying over it. The test
  // therefore checks that the shield is there, not that it stops a tap.
  fireEvent.click(screen.getByTestId('Button-next'));
  // Both are checked right after one press: a shield that came later than the form would leave a
  // gap for the second tap.
  expect([screen.queryByTestId('FormCreate') !== null, isShielded()]).toEqual([true, true]);
  act(() => vi.advanceTimersByTime(300));
  expect(isShielded()).toBe(false);
});
