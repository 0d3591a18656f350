import { StyleSheet } from 'react-native';
import { selectGlobalIsOffline } from '#connection/network_state/global_net_info_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { DocumentMediaValue } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';
import type { UploadMark } from '#driver/documents/pictures/document_pictures_selectors.ts';
import { selectDriverDocumentUploadMarksForCurrentField } from '#driver/documents/pictures/document_pictures_selectors.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import { useStoreValue } from '#frame/store_binding.tsx';

interface Props extends ThemedProps {
  readonly pictures: readonly DocumentMediaValue[];
  readonly marks: readonly (UploadMark | undefined)[];
  readonly onRemove: (index: number) => void;
}

/** The photos or pages of the current step, two in a row, each with how far it is uploaded. */
function DriverDocumentPictureGrid({ pictures, marks, onRemove, theme }: Props) {
  const { width } = useStoreValue(selectGlobalAppLayout);
  const isOffline = useStoreValue(selectGlobalIsOffline);
  const { blue, gray500 } = themedColors[theme];
  const spinner = <GlobalSpinnerComponent fill={blue} size={iconSizes.xl} />;
  // Those on the backend alone are fetched once there is a network.
  const missing = isOffline ? (
    <GlobalIconComponent set="MaterialIcon" name="cloud-off" color={gray500} size={iconSizes.xl} />
  ) : (
    spinner
  );
  const look = styles[theme];
  return (
    <GlobalViewComponent style={look.grid}>
      {pictures.map(({ uuid, uri }, index) => (
        <GlobalViewComponent
          key={uuid}
          style={[look.cell, { height: width / 2 - distances.regular }]}
          testID={`driver-document-picture-${index}`}
        >
          <GlobalViewComponent style={[look.tile, uri && marks[index] === 'waiting' && look.dimmed]}>
            {uri && <GlobalImageComponent height="100%" resizeMode="cover" uri={uri} width="100%" />}
          </GlobalViewComponent>
          <GlobalViewComponent pointerEvents="none" style={look.middle}>
            {!uri && missing}
            {uri && marks[index] === 'waiting' && spinner}
            {uri && marks[index] === 'uploaded' && (
              <GlobalViewComponent style={look.uploaded} testID="driver-document-picture-uploaded">
                <GlobalIconComponent set="MaterialIcon" name="check" color={colors.white} size={iconSizes.large} />
              </GlobalViewComponent>
            )}
          </GlobalViewComponent>
          {uri && (
            <GlobalTouchableComponent
              onPress={() => onRemove(index)}
              style={look.remove}
              testID={`driver-document-remove-picture-${index}`}
            >
              <GlobalIconComponent set="MaterialIcon" name="close" color={colors.white} size={iconSizes.medium} />
            </GlobalTouchableComponent>
          )}
        </GlobalViewComponent>
      ))}
    </GlobalViewComponent>
  );
}

const styles = createThemedObject((themed) =>
  StyleSheet.create({
    grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -distances.xs },
    cell: { padding: distances.xs, width: '50%' },
    tile: {
      borderColor: themed.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.hairline,
      flex: 1,
      overflow: 'hidden',
    },
    dimmed: { opacity: 0.4 },
    middle: {
      position: 'absolute',
      top: 0,
      right: 0,
      bottom: 0,
      left: 0,
      alignItems: 'center',
      justifyContent: 'center',
    },
    uploaded: { backgroundColor: themed.green, borderRadius: borderRadii.round, padding: distances.xs },
    remove: {
      position: 'absolute',
      top: 0,
      right: 0,
      backgroundColor: themed.red,
      borderColor: colors.white,
      borderRadius: borderRadii.round,
      borderWidth: borderWidths.large,
      padding: distances.xxs,
    },
  }),
);

export const DriverDocumentPictureGridComponent = makeConnectedComponent({
  name: 'DriverDocumentPictureGrid',
  component: withTheme(DriverDocumentPictureGrid),
  selectors: { marks: selectDriverDocumentUploadMarksForCurrentField },
  mapDispatchToProps: {},
  mocks: {
    pictures: [mockDocumentFields.mediaUpload.value.values, [{ uuid: 'still being fetched' }]],
    marks: [[], ['uploaded'], ['waiting']],
    onRemove: [() => {}],
  },
});
