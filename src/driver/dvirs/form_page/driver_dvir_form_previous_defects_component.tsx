/*
 * Lists the defects recorded earlier for the inspected target and lets the driver mark them as
 * resolved. The records themselves are not changed here: a separate set of ids in the form state
 * says which ones count as resolved, and a press dispatches the id of the row. Each row combines
 * the record, that set and a photo looked up by id. When resolution is disallowed, the same list
 * is shown for reading only.
 */
import { Fragment } from 'react';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { driverTogglePreviousDefectResolution } from '#driver/dvirs/form/dvir_form_actions.ts';
import {
  selectDriverDvirPreviousDefectPhotos,
  selectDriverDvirResolvedPreviousDefects,
} from '#driver/dvirs/form/dvir_form_selectors.ts';
import { selectDriverDisallowDefectResolution } from '#driver/dvirs/form/dvir_settings_selectors.ts';
import { DvirDefectResolutionStatuses } from '#driver/dvirs/model/dvir_defect_constants.ts';
import type { AnnotatedDvirDefect } from '#driver/dvirs/model/dvir_form_types.ts';
import { mockDvirChecklistItem, mockDvirDefectRecord } from '#driver/dvirs/model/dvir_mocks.ts';
import type { DvirDefectRecord } from '#driver/dvirs/model/dvir_report_types.ts';
import { selectDriverDvirTargetPreviousDefects } from '#driver/dvirs/reports/driver_dvirs_selectors.ts';
import { DriverDvirDefectImage } from '#driver/dvirs/rows/driver_dvir_defect_image_component.tsx';
import { DriverDvirDefectLabelContainer } from '#driver/dvirs/rows/driver_dvir_defect_label_container_component.tsx';
import { DriverDvirResolutionStatusComponent } from '#driver/dvirs/rows/driver_dvir_resolution_status_component.tsx';
import { driverDvirCommonStyles } from '#driver/dvirs/rows/dvir_style_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  /**
   * Undefined and an empty list are treated alike: the component renders nothing.
   */
  readonly defects: readonly AnnotatedDvirDefect<DvirDefectRecord>[] | undefined;
  /**
   * The driver's marks, kept apart from resolutionStatus on the record. Taking an id out of the
   * set brings the record's own status back into view.
   */
  readonly resolvedIds: ReadonlySet<number>;
  /**
   * Keyed by defect id and possibly without an entry for some of them, in which case the image
   * component receives an undefined uri.
   */
  readonly previousDefectPhotos: Readonly<Record<number, string>>;
  readonly disallowDefectResolution: boolean;
  /**
   * Gets only the id, both when marking and when unmarking. The row does not say which of the two
   * is meant, so that must be settled by whoever handles the action.
   */
  readonly onPressDefect: (id: number) => void;
}

function DriverDvirFormPreviousDefects(props: Props) {
  // Read-only disables the press and drops the check icon, as there is nothing to tick. The photo,
  // the label and the status stay.
  const { defects, disallowDefectResolution: isReadOnly } = props;
  // Leaves before the header is built, so the title can't stand above an empty list.
  if (!defects?.length) return null;
  const colors = themedColors[props.theme];
  // Dividers go before each row but the first, so three rows get two dividers and none trails at
  // the end. The key sits on the Fragment because that is the outermost element of each entry.
  return (
    <>
      <GlobalSectionHeaderComponent title={props.translate('dvir-label-previousDefects')} />
      {defects.map(({ id, translationId, label, comment, resolutionStatus }, index) => {
        // The mark overrides the recorded status. If the set holds 7, row 7 shows a green check
        // and RESOLVED; without it, the row shows a grey circle and whatever status its record
        // carries.
        const isResolved = props.resolvedIds.has(id);
        return (
          <Fragment key={id}>
            {index > 0 && <GlobalHorizontalDividerComponent inset />}
            <GlobalTouchableComponent
              disabled={isReadOnly}
              onPress={() => props.onPressDefect(id)}
              style={driverDvirCommonStyles.defectRow}
              testID={`driver-dvir-previous-defect-${id}`}
            >
              {!isReadOnly && (
                <GlobalIconComponent
                  color={isResolved ? colors.green : colors.gray300}
                  name={isResolved ? 'check-circle' : 'radio-button-unchecked'}
                  set="MaterialIcon"
                  size={distances.xl}
                />
              )}
              <DriverDvirDefectImage uri={props.previousDefectPhotos[id]} />
              <DriverDvirDefectLabelContainer comment={comment} labelFallback={label} labelId={translationId} />
              <DriverDvirResolutionStatusComponent
                status={isResolved ? DvirDefectResolutionStatuses.RESOLVED : resolutionStatus}
              />
            </GlobalTouchableComponent>
          </Fragment>
        );
      })}
    </>
  );
}

/**
 * The mock defect merges a record with a checklist item, and the item's fields win where both have
 * the same name. The second resolvedIds mock holds the record's id, so the list can be shown with
 * its one defect marked as resolved.
 */
export const DriverDvirFormPreviousDefectsComponent = makeConnectedComponent({
  name: 'DriverDvirFormPreviousDefects',
  component: withTranslate(withTheme(DriverDvirFormPreviousDefects)),
  selectors: {
    defects: selectDriverDvirTargetPreviousDefects,
    resolvedIds: selectDriverDvirResolvedPreviousDefects,
    previousDefectPhotos: selectDriverDvirPreviousDefectPhotos,
    disallowDefectResolution: selectDriverDisallowDefectResolution,
  },
  mapDispatchToProps: { onPressDefect: driverTogglePreviousDefectResolution },
  mocks: {
    defects: [[{ ...mockDvirDefectRecord, ...mockDvirChecklistItem }]],
    resolvedIds: [new Set<number>(), new Set([mockDvirDefectRecord.id])],
    previousDefectPhotos: [{}],
    disallowDefectResolution: [false, true],
  },
});
