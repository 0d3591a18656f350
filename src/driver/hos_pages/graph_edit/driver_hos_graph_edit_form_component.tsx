/*
 * Renders the scrolling form that gives a stretch of a driver's log new times, a duty status, a
 * remark and, where the feature is on, a location. It keeps no state of its own: selectors read
 * the values from the store, the change actions write them back, and the next render shows the
 * result. A field not filled in yet holds cleanFormValue, which is turned into undefined or an
 * empty string just before a child gets it. A change has to be examined for violations before it
 * can be saved, so the button stays disabled for as long as violationInvalidatedAt is set.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import type { HosEditConflictLog } from '#driver/hos/charts/chart_graphic_types.ts';
import { selectDriverHosIsEditingCertifiedLogs } from '#driver/hos/charts/selected_chart_selectors.ts';
import { selectDriverCertificationTextTranslationKey } from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import { driverHosValidateThenSubmitLogEdit } from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import {
  selectDriverHosGraphEditConflictLogs,
  selectDriverHosGraphEditDutyStatusId,
  selectDriverHosGraphEditEndTimeMs,
  selectDriverHosGraphEditRemark,
  selectDriverHosGraphEditStartTimeMs,
  selectDriverHosGraphEditViolationInvalidatedAt,
} from '#driver/hos/graph_edit/driver_hos_graph_edit_selectors.ts';
import { selectDriverHosGraphEditChartAnnotations } from '#driver/hos/graph_edit/edit_preview_selectors.ts';
import type { SelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import { DriverHosRemarkInputRowComponent } from '#driver/hos/log_rows/driver_hos_remark_input_row_component.tsx';
import { sampleChosenRange, sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import { driverShowGraphEditDateTimePicker } from '#driver/hos/pickers/hos_time_picker_actions.ts';
import { DriverHosGraphEditConflictRowsComponent } from '#driver/hos_pages/graph_edit/driver_hos_graph_edit_conflict_rows_component.tsx';
import { DriverHosGraphEditDutyStatusPickerComponent } from '#driver/hos_pages/graph_edit/driver_hos_graph_edit_duty_status_picker_component.tsx';
import { DriverHosGraphEditLocationRowComponent } from '#driver/hos_pages/graph_edit/driver_hos_graph_edit_location_row_component.tsx';
import { DriverHosGraphEditSubmitButtonComponent } from '#driver/hos_pages/graph_edit/driver_hos_graph_edit_submit_button_component.tsx';
import {
  changeDriverHosGraphEditEndTimeMs,
  changeDriverHosGraphEditRemark,
  changeDriverHosGraphEditStartTimeMs,
} from '#driver/hos_pages/graph_edit/graph_edit_form_actions.ts';
import type { RangeFormProps } from '#driver/hos_pages/graph_edit/range_fields.tsx';
import { RangeFields } from '#driver/hos_pages/graph_edit/range_fields.tsx';
import { selectDriverHasLocationEditAndPrompt } from '#frame/feature_flags/driver_features_selectors.ts';
import type { CleanFormValue } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';
import { GlobalAutomaticallyMeasuredInteractionLatencyStateMachineMeasurementKey } from '#platform/interaction_latency/interaction_latency_key_constants.ts';

/**
 * An interface cannot widen a property it inherits, so dutyStatusId is taken out of RangeFormProps
 * first and declared again with cleanFormValue among its values.
 */
interface Props extends Omit<RangeFormProps, 'dutyStatusId'>, TranslateProps {
  readonly day: SelectedDay;
  readonly dutyStatusId: DutyStatusId | CleanFormValue;
  /**
   * Holds cleanFormValue until there is a remark, though the type says only string; compare with
   * that constant before showing it.
   */
  readonly remark: string;
  /**
   * An empty list is a normal value and means there are no conflict rows to fill.
   */
  readonly conflictLogs: readonly HosEditConflictLog[];
  /** Set from a change until it is examined for violations. */
  readonly violationInvalidatedAt: number | undefined;
  /**
   * Decides whether the location row is mounted at all; whether that row can be typed in is
   * decided inside it, by the recorded location.
   */
  readonly hasLocationEdit: boolean;
  /**
   * Changes two things together: the certification texts appear above the button, and the button's
   * label becomes the recertify one.
   */
  readonly isEditingCertifiedLogs: boolean;
  /**
   * A translation key and not finished text: it goes to the text component as its id, and is used
   * only while certified logs are being edited.
   */
  readonly certificationTextKey: string;
  readonly onChangeRemark: (remark: string) => void;
  /**
   * Takes no values, so the submit action has to find the edit in the store, where the change
   * actions have put it.
   */
  readonly onPressSave: () => void;
}

/**
 * The id of the latency marker below. The marker is mounted only while no check is pending, so it
 * goes away when a change invalidates the violations and mounts again once the check is done.
 */
const { driverSelectDutyStatusButtonOnLogEditPage } =
  GlobalAutomaticallyMeasuredInteractionLatencyStateMachineMeasurementKey;

/** Gives a stretch of the driver's own log another status. */
function DriverHosGraphEditForm(props: Props) {
  // Only what this function reads often is unpacked. The whole props object is spread into
  // RangeFields, which takes the chart values, change handlers and picker from it; dutyStatusId
  // and testID stand after the spread there so that they win over it.
  const { day, dutyStatusId, remark, isEditingCertifiedLogs, translate } = props;
  // Compared with undefined and not tested for truth, so that a time of 0 would count as pending
  // too. With sampleHour(20) this is true, the button is disabled and the marker is absent; with
  // undefined it is false and both are ready.
  const isCheckPending = props.violationInvalidatedAt !== undefined;
  return (
    <GlobalViewComponent style={flexOne}>
      <ScrollView>
        <RangeFields
          {...props}
          dutyStatusId={dutyStatusId === cleanFormValue ? undefined : dutyStatusId}
          testID="driver-hos-graph-edit"
        >
          <DriverHosGraphEditConflictRowsComponent conflictLogs={props.conflictLogs} timezone={day.timezone} />
        </RangeFields>
        <GlobalLazyComponent>
          <DriverHosGraphEditDutyStatusPickerComponent />
        </GlobalLazyComponent>
        <DriverHosRemarkInputRowComponent
          label={translate('reusable-noun-remark')}
          onComplete={props.onChangeRemark}
          required
          testID="driver-hos-graph-edit-remark-row"
          value={remark === cleanFormValue ? '' : remark}
        />
        {props.hasLocationEdit && (
          <>
            <GlobalHorizontalDividerComponent />
            <DriverHosGraphEditLocationRowComponent />
          </>
        )}
        {isEditingCertifiedLogs && (
          <GlobalViewComponent style={styles.certification}>
            <GlobalTextComponent id={props.certificationTextKey} textAlign="left" />
            <GlobalTextComponent id="hos-recertify-logs-finalizeLogs" textAlign="left" />
          </GlobalViewComponent>
        )}
      </ScrollView>
      {!isCheckPending && <GlobalInteractableComponent interactionId={driverSelectDutyStatusButtonOnLogEditPage} />}
      <DriverHosGraphEditSubmitButtonComponent
        isDisabled={isCheckPending}
        label={translate(isEditingCertifiedLogs ? 'hos-recertify-logs-save' : 'reusable-verb-save')}
        onPress={props.onPressSave}
      />
    </GlobalViewComponent>
  );
}

/**
 * The gap parts the two certification texts; the paddings set the block off from the rows above it
 * and from the screen's edges.
 */
const styles = StyleSheet.create({
  certification: { gap: distances.small, paddingHorizontal: distances.xl, paddingVertical: distances.regular },
});

/**
 * The day is the one value that is neither selected nor dispatched here: the page passes it in,
 * and so has to have one before it renders the form. The handler names must match those in
 * RangeFormProps, because they reach RangeFields through the spread. Each mock is a list of
 * alternatives for one prop, which is why annotations has double brackets: one alternative that is
 * itself an array.
 */
export const DriverHosGraphEditFormComponent = makeConnectedComponent({
  name: 'DriverHosGraphEditForm',
  component: withTranslate(DriverHosGraphEditForm),
  selectors: {
    annotations: selectDriverHosGraphEditChartAnnotations,
    startTimeMs: selectDriverHosGraphEditStartTimeMs,
    endTimeMs: selectDriverHosGraphEditEndTimeMs,
    dutyStatusId: selectDriverHosGraphEditDutyStatusId,
    remark: selectDriverHosGraphEditRemark,
    conflictLogs: selectDriverHosGraphEditConflictLogs,
    violationInvalidatedAt: selectDriverHosGraphEditViolationInvalidatedAt,
    hasLocationEdit: selectDriverHasLocationEditAndPrompt,
    isEditingCertifiedLogs: selectDriverHosIsEditingCertifiedLogs,
    certificationTextKey: selectDriverCertificationTextTranslationKey,
  },
  mapDispatchToProps: {
    onChangeStartTimeMs: changeDriverHosGraphEditStartTimeMs,
    onChangeEndTimeMs: changeDriverHosGraphEditEndTimeMs,
    onChangeRemark: changeDriverHosGraphEditRemark,
    showTimePicker: driverShowGraphEditDateTimePicker,
    showAlert: globalEnqueueBaseBlockingAlert,
    // The arrow function drops whatever the button passes to its press handler, so the submit
    // action is called without arguments.
    onPressSave: () => driverHosValidateThenSubmitLogEdit(),
  },
  mocks: {
    day: [sampleDay],
    annotations: [[sampleChosenRange]],
    startTimeMs: [sampleChosenRange.timeMs],
    endTimeMs: [sampleChosenRange.endTimeMs],
    dutyStatusId: [ON_DUTY_ID],
    remark: ['Unloading', cleanFormValue],
    conflictLogs: [sampleChosenRange.editConflictLogs, []],
    violationInvalidatedAt: [undefined, sampleHour(20)],
    hasLocationEdit: [false, true],
    isEditingCertifiedLogs: [false, true],
    certificationTextKey: ['drivingSegments-confirmation-certifyDataEntriesTrueAndCorrect'],
  },
});
