/*
 * Draws one camera as a row with a still, its name and its device's name, and opens the stream
 * page on a tap. The parent hands over the camera, while the organization and the navigation come
 * through the store connection. The row stands for the camera's first stream, both in the still
 * and in the tap.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { NEUTRAL_200 } from '#design_system/tokens/palette_constants.ts';
import { borderRadii, hairlineWidth, heights, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { getOrgId1 } from '#mocks/mock_identities_constants.ts';
import { mockWorkforceVideoCamerasWithStreams } from '#mocks/sites/site_samples_constants.ts';
import { navigateToWorkforceVideoStreamPage } from '#navigation/navigate_to_workforce_video_actions.ts';
import { selectWorkforceVideoCurrentOrgId } from '#organizations/organizations_selectors.ts';
import type { WorkforceVideoCameraDevice } from '#workforce_video/streams/streams_types.ts';
import { WorkforceVideoStillComponent } from '#workforce_video/video/still_component.tsx';

interface Props {
  readonly camera: WorkforceVideoCameraDevice;
  readonly orgId: number | null | undefined;
  readonly onOpen: (params: { readonly streamId: number }) => void;
}

function CameraRow({ camera, orgId, onOpen }: Props) {
  // Destructuring an empty list gives undefined, which the next line catches.
  const [stream] = camera.cameraStreams;
  // Without a stream there is neither a still to show nor an id to open, so the row draws nothing.
  // The organization's id serves only as a condition here; the `typeof` check rules out both null
  // and undefined.
  if (typeof orgId !== 'number' || !stream) return null;
  return (
    <GlobalViewComponent style={styles.row}>
      <GlobalRowComponent
        header={camera.name}
        leftContent={
          <GlobalViewComponent style={styles.still}>
            <WorkforceVideoStillComponent height="100%" stillUrl={stream.stillUrl} width="100%" />
          </GlobalViewComponent>
        }
        onPress={() => onOpen({ streamId: stream.id })}
        rightContent={
          <GlobalIconComponent color={colors.gray300} name="chevron-thin-right" set="Entypo" size={iconSizes.medium} />
        }
        subheaders={[camera.device.name]}
        testID={`CameraRow-${camera.id}`}
      />
    </GlobalViewComponent>
  );
}

/**
 * The still fills its box, so the box decides the size: the width follows from the height, and a
 * height of 90 would make it 160 wide. `overflow` clips the image to the rounded corners, and the
 * gray shows wherever no image covers it.
 */
const styles = StyleSheet.create({
  row: { borderBottomWidth: hairlineWidth, borderBottomColor: NEUTRAL_200 },
  still: {
    height: heights.medium,
    aspectRatio: 16 / 9,
    borderRadius: borderRadii.medium,
    overflow: 'hidden',
    backgroundColor: colors.gray500,
  },
});

/**
 * `camera` has no selector, so whoever draws the row must pass it. `onOpen` takes the `{ streamId
 * }` object that the tap builds, which is the navigation action's own parameter.
 */
export const WorkforceVideoCameraRowComponent = makeConnectedComponent({
  name: 'WorkforceVideoCameraRow',
  component: CameraRow,
  selectors: { orgId: selectWorkforceVideoCurrentOrgId },
  mapDispatchToProps: { onOpen: navigateToWorkforceVideoStreamPage },
  mocks: { camera: mockWorkforceVideoCamerasWithStreams, orgId: [getOrgId1()] },
});
