/*
 * Closes the flow by showing the cameras that were created, with placeholders while some are still
 * to come. The result of the request and the list of cameras arrive through separate selectors and
 * may be out of step, so their lengths are compared to tell whether the list is complete. The
 * single button resets the form and leaves the page.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalListItemSkeletonComponent } from '#design_system/pages/global_list_item_skeleton_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { WHITE } from '#design_system/tokens/palette_constants.ts';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { mockWorkforceVideoCamerasWithStreams } from '#mocks/sites/site_samples_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { workforceVideoCamerasAddSetForm } from '#workforce_video/add_cameras/add_cameras_actions.ts';
import {
  selectWorkforceVideoCamerasAddCreatedCameras,
  selectWorkforceVideoCamerasAddCreationResult,
} from '#workforce_video/add_cameras/add_cameras_selectors.ts';
import type { CreationResult } from '#workforce_video/add_cameras/add_cameras_types.ts';
import { workforceVideoAddCamerasStyles } from '#workforce_video/add_cameras/forms/add_cameras_styles_constants.ts';
import { Button } from '#workforce_video/add_cameras/forms/button.tsx';
import type { AddCamerasFormHandler, AddCamerasFormProps } from '#workforce_video/add_cameras/forms/form_parts.tsx';
import { AddCamerasHeader } from '#workforce_video/add_cameras/forms/form_parts.tsx';
import { CameraRows } from '#workforce_video/cameras/camera_rows.tsx';
import type { WorkforceVideoCameraDevice } from '#workforce_video/streams/streams_types.ts';

const styles = workforceVideoAddCamerasStyles;
const doneLabel = 'Done';

interface Props extends AddCamerasFormProps {
  /**
   * The created cameras known so far; the title counts these, not the ones in the result.
   */
  readonly cameras: readonly WorkforceVideoCameraDevice[];
  readonly creationResult: CreationResult | undefined;
  readonly setForm: AddCamerasFormHandler;
  readonly onLeave: () => void;
}

/**
 * Rows and placeholders can show together, so cameras that are known already don't wait for the
 * rest.
 */
function FormReview({ cameras, creationResult, setForm, onLeave }: Props) {
  // A successful request alone doesn't end the wait. If the result has 3 cameras and the list has
  // 2, the placeholders stay until the third arrives. Without a result, or with one in another
  // state, there is no wait and the list is shown as it is.
  const isWaiting =
    creationResult?.state === 'loading' ||
    (creationResult?.state === 'success' && creationResult.cameras.length !== cameras.length);
  // The new form holds nothing but its step, so the selected keys, names and credentials of this
  // run are not carried into the next. The reset is sent before the navigation, while this form is
  // still on the screen.
  const finish = () => {
    setForm({ step: 'gateway' });
    onLeave();
  };
  // The three placeholders are a fixed number, whatever the count of cameras still missing, and
  // stand above the rows. The title reads "1 camera added" for one and "0 cameras added" for an
  // empty list, so during the wait it can show less than the final count. The footer is built
  // here, because the shared one would bring a Back button along.
  return (
    <>
      <AddCamerasHeader
        icon={
          <GlobalIconComponent color={colors.green} name="check-circle" set="MaterialIcon" size={iconSizes.large} />
        }
        testID="FormReview"
        title={`${cameras.length} ${cameras.length === 1 ? 'camera' : 'cameras'} added`}
      />
      <GlobalViewComponent style={styles.content}>
        {isWaiting && [1, 2, 3].map((row) => <GlobalListItemSkeletonComponent key={row} />)}
        <CameraRows cameras={cameras} />
      </GlobalViewComponent>
      <GlobalViewComponent style={styles.footer}>
        <Button fontColor={WHITE} onPress={finish} style={styles.wideButton} testID="Button-done">
          {doneLabel}
        </Button>
      </GlobalViewComponent>
    </>
  );
}

/**
 * The empty list among the mocks, taken with the loading result, gives the sample in which
 * placeholders stand alone.
 */
export const WorkforceVideoFormReviewComponent = makeConnectedComponent({
  name: 'WorkforceVideoFormReview',
  component: FormReview,
  selectors: {
    cameras: selectWorkforceVideoCamerasAddCreatedCameras,
    creationResult: selectWorkforceVideoCamerasAddCreationResult,
  },
  mapDispatchToProps: { setForm: workforceVideoCamerasAddSetForm, onLeave: popNavigationCallback },
  mocks: {
    form: [{ step: 'review' }],
    cameras: [mockWorkforceVideoCamerasWithStreams, []],
    creationResult: [undefined, { state: 'loading' }],
  },
});
