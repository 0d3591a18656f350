import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { makeStore } from '#core/store/store.ts';
import { GlobalCameraBarcodeScannerComponent } from '#design_system/capture/global_camera_barcode_scanner_component.tsx';
import { GlobalImagePickerComponent } from '#design_system/capture/global_image_picker_component.tsx';
import { GlobalMultiImageSelectRowComponent } from '#design_system/capture/global_multi_image_select_row_component.tsx';
import type { CameraOptions } from '#device/media/camera.ts';
import { deviceCamera } from '#device/media/camera.ts';
import type { PhotoPickerAnswer } from '#device/media/photo_picker.ts';
import { photoPicker } from '#device/media/photo_picker.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { StoreProvider } from '#frame/store_binding.tsx';

let phone: FakePhone;
beforeEach(() => {
  phone = installFakePhone();
});
afterEach(() => phone.restore());

/**
 * The components need a store around them; its reducer returns the state unchanged, and the state
 * itself is empty.
 */
const show = (screenPart: ReactNode) =>
  render(<StoreProvider store={makeStore((state) => state, {} as RootState)}>{screenPart}</StoreProvider>);

/** A camera held by the test; without access it stays closed. */
function installCamera({ isAllowed = true } = {}) {
  // Filled when the component opens the camera. Until then `read` does nothing, so a test must
  // first wait for the mounted scanner.
  let options: CameraOptions | undefined;
  const camera = { setTorch: vi.fn(), takePicture: vi.fn(), close: vi.fn() };
  const restore = deviceCamera.replace({
    async open(given) {
      options = given;
      // An undefined answer instead of a camera is how `open` reports missing access.
      return isAllowed ? camera : undefined;
    },
  });
  // `act` lets React apply the state changes of one read before the next one arrives.
  const read = (data: string) => act(() => options?.onBarcodeRead?.({ data, rawData: data, type: 'CODE_128' }));
  return { ...camera, read, restore };
}

test('the scanner reports each new code once, and none that it shows already', async () => {
  const camera = installCamera();
  const onChange = vi.fn();
  const { unmount } = show(<GlobalCameraBarcodeScannerComponent onChange={onChange} onSubmit={() => {}} value="A-1" />);
  // Waiting for the shown value gives the scanner time to open the camera before any code is read.
  await screen.findByText('A-1');
  // Three reads, one report: 'A-1' equals the shown value, the empty text is no code, and only
  // 'B-2' is new.
  for (const data of ['A-1', '', 'B-2']) camera.read(data);
  expect(onChange.mock.calls).toEqual([[{ data: 'B-2', rawData: 'B-2', type: 'CODE_128' }]]);
  expect(screen.getByText('Accept')).toBeTruthy();
  unmount();
  // Unmounting has to release the camera, and exactly once.
  expect(camera.close).toHaveBeenCalledOnce();
  camera.restore();
});

test('the light goes on and off; a scanner without prompt, value and dismissal has no other control', async () => {
  const camera = installCamera();
  const { container } = show(<GlobalCameraBarcodeScannerComponent displayBarcodeBorderOverlay={false} />);
  const torch = await screen.findByTestId('global-scanner-torch');
  fireEvent.click(torch);
  fireEvent.click(torch);
  // Two presses but three calls: the first `false` comes without a press and sets the light's
  // starting state.
  expect(camera.setTorch.mock.calls).toEqual([[false], [true], [false]]);
  // Counting every test id catches any control that appears unasked; the one that remains is the
  // torch.
  expect(container.querySelectorAll('[data-testid]').length).toBe(1);
  camera.restore();
});

test('without access to the camera a press leads to the settings', async () => {
  const camera = installCamera({ isAllowed: false });
  const onNavigation = vi.fn();
  show(<GlobalCameraBarcodeScannerComponent onPermissionSettingsNavigation={onNavigation} prompt="Scan" />);
  fireEvent.click(await screen.findByText('Tap here to grant access to your camera'));
  expect(onNavigation).toHaveBeenCalledOnce();
  // The prompt must give way to the refusal text, since nothing can be scanned.
  expect(screen.queryByText('Scan')).toBeNull();
  camera.restore();
});

const photo = { path: '/documents/images/1.jpg', uri: 'file:///documents/images/1.jpg', data: 'AAAA' };

// The third column holds the expected calls of `imageCallback`, each with two arguments: an image
// source and the picture as a data URI. The last column says whether the user is told of a
// failure. A cancelled choice or an empty path stays silent; only the rejected promise leads to a
// dialog.
test.each<[string, () => Promise<PhotoPickerAnswer | undefined>, unknown[][], boolean?]>([
  ['a chosen photo', async () => photo, [[{ uri: photo.uri, isStatic: true }, 'data:image/jpeg;base64,AAAA']]],
  ['one without a file', async () => ({ ...photo, path: '' }), []],
  ['a canceled choice', async () => undefined, []],
  ['a file that is no picture', () => Promise.reject(new Error('no picture')), [], true],
])('the photo tile reports what can be used: %s', async (_, pick, expected, isTold) => {
  const restore = photoPicker.replace({ pick });
  const tell = vi.fn();
  // Registered with the test runner, so the dialogs are put back even if an expectation fails.
  onTestFinished(alertDialogs.replace({ show: tell }));
  const imageCallback = vi.fn();
  show(<GlobalImagePickerComponent imageCallback={imageCallback} onDelete={() => {}} testID="tile" />);
  // `onDelete` alone is not enough for a delete control: the tile holds no image yet.
  expect(screen.queryByTestId('global-image-picker-delete')).toBeNull();
  // The async `act` waits for the picker's promise and the updates that follow it; `void` drops
  // the click's return value.
  await act(async () => void fireEvent.click(screen.getByTestId('tile')));
  expect(imageCallback.mock.calls).toEqual(expected);
  expect(tell).toHaveBeenCalledTimes(isTold ? 1 : 0);
  restore();
});

test('a row of photos without callbacks can only be looked at, and still offers a place for more', async () => {
  const pick = vi.fn(async () => photo);
  const restore = photoPicker.replace({ pick });
  const images = [{ image: { uri: 'data:image/png;base64,' }, name: 'Front' }];
  const { rerender } = show(<GlobalMultiImageSelectRowComponent canAddMoreImages images={images} />);
  // A function, because the tile must be looked up again after the rerender instead of using an
  // old element. It finds the focusable part inside the first image.
  const tile = () => screen.getByTestId('global-multi-image-select-image-idx-0').querySelector('[tabindex]') as Element;
  fireEvent.click(tile());
  expect(pick).not.toHaveBeenCalled();
  expect(screen.queryByTestId('global-image-picker-delete')).toBeNull();
  expect(screen.getByTestId('global-multi-image-select-add')).toBeTruthy();

  const [onImageReplaced, onImageRemoved] = [vi.fn(), vi.fn()];
  const row = { images, onImageReplaced, onImageRemoved };
  // `rerender` replaces the whole tree, so the provider has to be given again. Now both callbacks
  // are present and the same tile reacts.
  rerender(
    <StoreProvider store={makeStore((state) => state, {} as RootState)}>
      <GlobalMultiImageSelectRowComponent {...row} />
    </StoreProvider>,
  );
  await act(async () => void fireEvent.click(tile()));
  fireEvent.click(screen.getByTestId('global-image-picker-delete'));
  // The row puts the image's index first, 0 here, and passes on only the source, without the data
  // URI that the single tile reports.
  expect(onImageReplaced.mock.calls).toEqual([[0, { uri: photo.uri, isStatic: true }]]);
  expect(onImageRemoved.mock.calls).toEqual([[0]]);
  restore();
});
