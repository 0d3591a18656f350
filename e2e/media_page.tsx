/** A place for one component that shows or takes pictures, for `media.e2e.ts`. */
import { useState } from 'react';
import { GlobalCameraBarcodeScannerComponent } from '#design_system/capture/global_camera_barcode_scanner_component.tsx';
import { GlobalImagePickerComponent } from '#design_system/capture/global_image_picker_component.tsx';
import type { PickedImage } from '#design_system/images/media_uris.ts';
import { GlobalVideoPlayerComponent } from '#design_system/video/global_video_player_component.tsx';
import { GlobalLightboxPageComponent } from '#fleet/root/global_lightbox_page_component.tsx';
import { globalReplaceNavigation } from '#navigation/navigation_actions.ts';
import { lightboxPath } from '#navigation/path_matchers.ts';
import { createTestStore } from '#test/apps/every_app.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';

/**
 * `show` and `showPictures` must share this store, since the lightbox gets its pictures through
 * it.
 */
const store = createTestStore();
const show = makeTestScreen(store);

/**
 * Keeps the last reading and hands it back as `value`: type CODE_39 with data A12 becomes
 * "CODE_39: A12", the text that the test waits for.
 */
function Scanner() {
  const [read, setRead] = useState('');
  return (
    <GlobalCameraBarcodeScannerComponent onChange={({ type, data }) => setRead(`${type}: ${data}`)} value={read} />
  );
}

/**
 * Holds no photo until one is picked, then gives it back to the picker to show.
 */
function PhotoTile() {
  const [photo, setPhoto] = useState<PickedImage>();
  return <GlobalImagePickerComponent imageCallback={setPhoto} imageSource={photo} maxWidth={100} testID="tile" />;
}

/** What the player has reported last. */
const video = { source: '', currentTime: 0, error: undefined as unknown };

const mediaPage = {
  video,
  playVideo(source: string) {
    // Changes the object in place, because `mediaPage.video` refers to it. The time goes back to 0
    // so that the last source's progress doesn't count for the next.
    Object.assign(video, { source, currentTime: 0 });
    show(
      <GlobalVideoPlayerComponent
        customControls
        muted
        onError={({ error }) => Object.assign(video, { error: String(error) })}
        onProgress={({ currentTime }) => Object.assign(video, { currentTime })}
        source={source}
        style={{ width: 390, height: 220 }}
      />,
    );
  },
  scanBarcodes: () => show(<Scanner />),
  pickPhoto: () => show(<PhotoTile />),
  showPictures(uris: readonly string[]) {
    // The lightbox takes no props, so the path with the pictures has to be in the store before it
    // is shown.
    store.dispatch(globalReplaceNavigation(lightboxPath(uris)));
    show(<GlobalLightboxPageComponent />);
  },
};
export type MediaPage = typeof mediaPage;
// Names in a module can't be reached from `page.evaluate`, but globals can.
Object.assign(globalThis, { mediaPage });
