/*
 * Draws one defect of a report as a row: a button to remove it, its photo, its name with the
 * comment, its resolution status and a dividing line. The button and the status appear only if
 * their props are given, so one row can serve where defects are edited and where they are just
 * read. It keeps no state: a tap on the button goes to the caller, who has to take the defect out
 * and render again.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { DvirDefectResolutionStatus } from '#driver/dvirs/model/dvir_defect_constants.ts';
import { DvirDefectResolutionStatuses } from '#driver/dvirs/model/dvir_defect_constants.ts';
import type { AnnotatedDvirDefect } from '#driver/dvirs/model/dvir_form_types.ts';
import { mockAnnotatedDvirDefect } from '#driver/dvirs/model/dvir_mocks.ts';
import { DriverDvirDefectImage } from '#driver/dvirs/rows/driver_dvir_defect_image_component.tsx';
import { DriverDvirDefectLabelContainer } from '#driver/dvirs/rows/driver_dvir_defect_label_container_component.tsx';
import { DriverDvirResolutionStatusComponent } from '#driver/dvirs/rows/driver_dvir_resolution_status_component.tsx';
import { driverDvirCommonStyles } from '#driver/dvirs/rows/dvir_style_constants.ts';

interface Props {
  /**
   * Asks for no more than a comment and photos besides what the annotated type itself brings, so a
   * defect still being entered and one from a report can both fit.
   */
  readonly defect: AnnotatedDvirDefect<{
    readonly comment?: string | undefined;
    readonly photos: readonly { readonly uri?: string | undefined }[];
  }>;
  /**
   * Receives the key of the defect, not its position, so it still names the right one after others
   * were removed. Without it there is no button.
   */
  readonly removeDefect?: ((key: string) => void) | undefined;
  /**
   * Left out, no status is drawn. The check is against undefined, so that a status with a falsy
   * value would still show.
   */
  readonly resolutionStatus?: DvirDefectResolutionStatus | undefined;
  /** Has no line below it. */
  readonly lastRow?: boolean | undefined;
}

function DefectRow({ defect, removeDefect, resolutionStatus, lastRow, theme }: Props & ThemedProps) {
  // The fragment keeps the divider outside the row, whose children lie side by side. Only the
  // first photo is shown; an empty list gives an undefined uri, for which the image component
  // draws its placeholder.
  return (
    <>
      <GlobalViewComponent style={driverDvirCommonStyles.defectRow} testID="driver-dvir-defect-row">
        {removeDefect && (
          <GlobalTouchableComponent
            onPress={() => removeDefect(defect.key)}
            style={styles.remove}
            testID={`driver-dvir-remove-defect-${defect.key}`}
          >
            <GlobalIconComponent
              color={themedColors[theme].gray800}
              name="close"
              set="MaterialIcon"
              size={iconSizes.medium}
            />
          </GlobalTouchableComponent>
        )}
        <DriverDvirDefectImage uri={defect.photos[0]?.uri} />
        <DriverDvirDefectLabelContainer
          comment={defect.comment}
          labelFallback={defect.label}
          labelId={defect.translationId}
        />
        {resolutionStatus !== undefined && <DriverDvirResolutionStatusComponent status={resolutionStatus} />}
      </GlobalViewComponent>
      {!lastRow && <GlobalHorizontalDividerComponent inset />}
    </>
  );
}

// Large enough for a thumb, without taking the room.
const styles = StyleSheet.create({ remove: { margin: -distances.small, padding: distances.small } });

/**
 * The statuses are taken from the constants, so a new one joins the mocks without an edit here.
 */
export const DriverDvirDefectRow = makeDumbComponent<Props>({
  name: 'DriverDvirDefectRow',
  component: withTheme(DefectRow),
  mocks: {
    defect: [mockAnnotatedDvirDefect],
    removeDefect: [undefined, () => {}],
    resolutionStatus: [undefined, ...Object.values(DvirDefectResolutionStatuses)],
    lastRow: [false, true],
  },
});
