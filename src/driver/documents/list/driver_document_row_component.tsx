/*
 * Draws one document as a pressable row with a divider under it, in one of two layouts. The
 * classic layout puts the status and the date in a line below the header. The new one puts the
 * date there and the status on the right, or, while files are still uploading, the number of
 * uploads and a spinner. The colour of the status is worked out once and shared by both layouts.
 * Theme and translations come from the two wrappers around the component at the end.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { DriverDocumentRowValues } from '#driver/documents/list/document_row_values.ts';
import { DocumentState } from '#driver/documents/model/document_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * The two kinds of uuid are left out because the row doesn't use them: onPress arrives already
 * bound to its document.
 */
interface Props extends ThemedProps, TranslateProps, Omit<DriverDocumentRowValues, 'uuid' | 'mediaUuids'> {
  readonly onPress: () => void;
  readonly newDesign?: boolean | undefined;
  readonly hasDocumentCustomNaming?: boolean | undefined;
  readonly testID?: string;
}

function DriverDocumentRow(props: Props) {
  const {
    templateName,
    statusLabel,
    lastModifiedDate,
    pendingUploadsCount,
    newDesign = false,
    theme,
    translate,
  } = props;
  // With custom naming off the name is dropped, so the header falls back to the template's name
  // and the line that would repeat it disappears.
  const ownName = props.hasDocumentCustomNaming ? props.name : undefined;
  const hasPendingUploads = pendingUploadsCount !== 0;
  // The submitted state alone doesn't make the status green. A submitted document with
  // pendingUploadsCount 2, or with isPending set, stays gray until both have cleared.
  const isArrived = props.state === DocumentState.submitted && !hasPendingUploads && !props.isPending;
  const { blue, gray500, gray800, green } = themedColors[theme];
  const color = isArrived ? green : gray500;
  const status = (
    <GlobalTextComponent fontColor={color} fontSize="regular" fontWeight="medium" testID="driver-document-status">
      {statusLabel}
    </GlobalTextComponent>
  );
  const classicLine = (
    <GlobalTextComponent fontColor={gray800} fontSize="regular">
      {status}
      {` - ${lastModifiedDate}`}
    </GlobalTextComponent>
  );
  // A count of 0 selects the plural key too, but the key is not translated then, because newLine
  // shows the date.
  const pendingKey =
    pendingUploadsCount === 1
      ? 'driverDocuments-documentsList-pendingUploadCountSingular'
      : 'driverDocuments-documentsList-pendingUploadCountPlural';
  const newLine = hasPendingUploads ? translate(pendingKey, { pendingUploadsCount }) : lastModifiedDate;
  // The spinner takes the place of the status, so in the new layout the status label is hidden
  // while uploads are pending.
  const newRight = hasPendingUploads ? (
    <GlobalSpinnerComponent fill={blue} size={iconSizes.medium} />
  ) : (
    <GlobalViewComponent style={styles.status}>
      {status}
      <GlobalIconComponent set="MaterialIcon" name="chevron-right" color={color} size={iconSizes.medium} />
    </GlobalViewComponent>
  );
  // With custom naming on and a name such as "Northfield Foods, dock 4", that name is the header
  // and "Proof of delivery" moves to the first subheader. An empty or null name leaves the
  // template's name as the header.
  return (
    <>
      <GlobalRowComponent
        header={ownName || templateName}
        onPress={props.onPress}
        rightContent={newDesign && newRight}
        subheaders={[ownName && templateName, newDesign ? newLine : classicLine]}
        testID={props.testID}
        useHighlight={newDesign}
      />
      <GlobalHorizontalDividerComponent />
    </>
  );
}

const styles = StyleSheet.create({
  status: { alignItems: 'center', flexDirection: 'row', marginLeft: -distances.xs },
});

export const DriverDocumentRowComponent = makeDumbComponent({
  name: 'DriverDocumentRow',
  component: withTranslate(withTheme(DriverDocumentRow)),
  mocks: {
    templateName: ['Proof of delivery'],
    name: ['Northfield Foods, dock 4', null],
    statusLabel: ['Submitted'],
    isPending: [false, true],
    lastModifiedDate: ['Jun 3, 11:00 AM'],
    state: Object.values(DocumentState),
    pendingUploadsCount: [0, 1, 3],
    onPress: [() => {}],
    newDesign: [false, true],
    hasDocumentCustomNaming: [true, false],
  },
});
