/*
 * Draws cameras in a virtualized list, one connected row for each. The key and row functions stand
 * outside the component to stay the same between renders, so that they give `FlatList` no reason
 * to draw its rows again.
 */
import { FlatList } from 'react-native';
import { WorkforceVideoCameraRowComponent } from '#workforce_video/cameras/camera_row_component.tsx';
import type { WorkforceVideoCameraDevice } from '#workforce_video/streams/streams_types.ts';

/** In screens. Rows further away are not drawn, and so ask for no still. */
const DRAWN_WINDOW = 3;

const keyOfCamera = ({ id }: WorkforceVideoCameraDevice) => String(id);
const renderCamera = ({ item }: { readonly item: WorkforceVideoCameraDevice }) => (
  <WorkforceVideoCameraRowComponent camera={item} />
);

/**
 * A window of 3 covers the visible screen and one more on either side. `keyboardShouldPersistTaps`
 * lets a tap open a row while the keyboard is up, instead of only closing the keyboard.
 */
export function CameraRows({ cameras }: { readonly cameras: readonly WorkforceVideoCameraDevice[] }) {
  return (
    <FlatList
      data={cameras}
      keyboardShouldPersistTaps="handled"
      keyExtractor={keyOfCamera}
      renderItem={renderCamera}
      windowSize={DRAWN_WINDOW}
    />
  );
}
