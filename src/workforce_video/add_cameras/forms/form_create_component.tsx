/*
 * Shows a tile with a still and a name field for each camera about to be added, and sends the
 * names off with the form. Typing goes from a tile through its callback into a reference, keyed by
 * camera, and the forward button reads that reference when pressed. The result of the request
 * comes back through a selector and makes the footer busy while it loads.
 */
import { Fragment, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalImageWithFallbackComponent } from '#design_system/images/global_image_with_fallback_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import { NEUTRAL_500, WHITE } from '#design_system/tokens/palette_constants.ts';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { mockWorkforceVideoCamerasByAuthStatus } from '#mocks/sites/camera_scan_samples_constants.ts';
import {
  workforceVideoCamerasAddRequestCreate,
  workforceVideoCamerasAddSetForm,
} from '#workforce_video/add_cameras/add_cameras_actions.ts';
import {
  selectWorkforceVideoCamerasAddCamerasForCreate,
  selectWorkforceVideoCamerasAddCreationResult,
} from '#workforce_video/add_cameras/add_cameras_selectors.ts';
import { mockWorkforceVideoCamerasAddState } from '#workforce_video/add_cameras/add_cameras_state.ts';
import type { CameraForCreate, CreationResult } from '#workforce_video/add_cameras/add_cameras_types.ts';
import { workforceVideoAddCamerasStyles } from '#workforce_video/add_cameras/forms/add_cameras_styles_constants.ts';
import type { AddCamerasFormHandler, AddCamerasFormProps } from '#workforce_video/add_cameras/forms/form_parts.tsx';
import {
  AddCamerasDivider,
  AddCamerasFooter,
  AddCamerasHeader,
} from '#workforce_video/add_cameras/forms/form_parts.tsx';
import { SvgWorkforceVideoCameras } from '#workforce_video/layout/sites_glyphs.tsx';

const styles = workforceVideoAddCamerasStyles;
/**
 * The input stops taking characters at this length, so no longer name can be typed into it.
 */
const LONGEST_NAME = 255;

interface Props extends AddCamerasFormProps {
  readonly cameras: readonly CameraForCreate[];
  /**
   * Just its loading state is used here; with any other result, or none, the button can be
   * pressed.
   */
  readonly creationResult: CreationResult | undefined;
  readonly onCreate: AddCamerasFormHandler;
  readonly setForm: AddCamerasFormHandler;
}

/**
 * The cameras and the result come from selectors, but the names stay local until `onCreate` puts
 * them into the form.
 */
function FormCreate({ form, cameras, creationResult, onCreate, setForm }: Props) {
  // The names are in a reference: typing then draws nothing anew, least of all the stills.
  const names = useRef(form.cameraKeyToName ?? {});
  // Builds a new object each time, since the reference starts out with the form's own record,
  // which must not be changed in place. With `{ a: 'Door' }`, naming `b` "Till" gives `{ a:
  // 'Door', b: 'Till' }`. A camera whose field was never touched gets no entry, whereas one whose
  // field was emptied again has an empty string.
  const rename = (key: string, name: string) => {
    names.current = { ...names.current, [key]: name };
  };
  // Dividers go before each tile but the first, so they stand between tiles and not at the ends.
  // With "handled", a tap on a control inside the list works at once even with the keyboard open.
  // Back doesn't send the names along; the camera step hands over an empty record when it leads
  // here again.
  return (
    <>
      <AddCamerasHeader subtitle="What should we call these cameras?" testID="FormCreate" title="Camera names" />
      <ScrollView contentContainerStyle={styles.list} keyboardShouldPersistTaps="handled" style={styles.content}>
        {cameras.map((camera, at) => (
          <Fragment key={camera.key}>
            {at > 0 && <AddCamerasDivider />}
            <CameraTile camera={camera} onRename={(name) => rename(camera.key, name)} />
          </Fragment>
        ))}
      </ScrollView>
      <AddCamerasFooter
        forwardLabel={cameras.length === 1 ? 'Add camera' : `Add ${cameras.length} cameras`}
        forwardTestID="Button-add"
        isBusy={creationResult?.state === 'loading'}
        onBack={() => setForm({ ...form, step: 'cameras' })}
        onForward={() => onCreate({ ...form, cameraKeyToName: names.current })}
      />
    </>
  );
}

/**
 * The input gets no `value`: the names sit in a reference, whose changes cause no render, so a
 * controlled field would not follow the typing. The camera's address is merely the placeholder and
 * is not sent as a name.
 */
function CameraTile({
  camera,
  onRename,
}: {
  readonly camera: CameraForCreate;
  readonly onRename: (name: string) => void;
}) {
  // The still of the first stream stands for the camera. A camera without streams, or whose first
  // stream has no still, gives a falsy value here and gets the icon.
  const uri = camera.streams[0]?.stillS3Url;
  // Used in two places: instead of the image when there is no URL, and as the image's fallback.
  const icon = <SvgWorkforceVideoCameras fill={WHITE} size="xl" />;
  return (
    <GlobalViewComponent style={tileStyles.tile} testID={`CameraTile-${camera.key}`}>
      <GlobalViewComponent style={tileStyles.still}>
        {uri ? (
          <GlobalImageWithFallbackComponent
            fallback={icon}
            height="100%"
            resizeMode="cover"
            source={{ uri }}
            width="100%"
          />
        ) : (
          icon
        )}
      </GlobalViewComponent>
      <GlobalTextInputComponent
        autoCapitalize="words"
        autoCorrect
        maxLength={LONGEST_NAME}
        onChangeText={onRename}
        placeholder={camera.ipAddress}
        testID="TextInput-name"
      />
    </GlobalViewComponent>
  );
}

/**
 * The height follows from the width, so a still 320 wide is 180 high whether it holds an image or
 * the icon, and the field beneath doesn't move when an image arrives. The image fills this box by
 * percentage and therefore relies on the ratio for its height.
 */
const tileStyles = StyleSheet.create({
  tile: { gap: distances.xs },
  still: {
    aspectRatio: 16 / 9,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: borderRadii.large,
    overflow: 'hidden',
    backgroundColor: NEUTRAL_500,
  },
});

/**
 * The cameras for creation differ in shape from the scanned ones: the mock moves `macAddress` to
 * `macAddressInt64` and sets `macAddress` itself to null.
 */
export const WorkforceVideoFormCreateComponent = makeConnectedComponent({
  name: 'WorkforceVideoFormCreate',
  component: FormCreate,
  selectors: {
    cameras: selectWorkforceVideoCamerasAddCamerasForCreate,
    creationResult: selectWorkforceVideoCamerasAddCreationResult,
  },
  mapDispatchToProps: { onCreate: workforceVideoCamerasAddRequestCreate, setForm: workforceVideoCamerasAddSetForm },
  mocks: {
    form: [{ ...mockWorkforceVideoCamerasAddState.form, step: 'create' }],
    cameras: [
      mockWorkforceVideoCamerasByAuthStatus.authedCameraDevices.map((camera) => ({
        ...camera,
        macAddress: null,
        macAddressInt64: camera.macAddress,
      })),
    ],
    creationResult: [undefined, { state: 'loading' }],
  },
});
