/*
 * Shows the entered values as the finished submission will read, and sends them when the operator
 * presses Submit. The sections for display and the payload for sending come from separate
 * selectors on the same state. The page adds only the time of the press and passes the whole to
 * manualEntryCreateSubmissionAndNavigate. Going back pops the page and dispatches nothing else.
 */
import { StyleSheet } from 'react-native';
import type { Dispatch } from '#core/store/actions.ts';
import { now } from '#core/time/synced_clock.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectGlobalStartOfCurrentDayMs } from '#frame/clocks/heartbeat_selectors.ts';
import { BluePage } from '#industrial/manual_entry/blue_page.tsx';
import { mockEditableSections } from '#industrial/manual_entry/field_rows/field_row_mocks.ts';
import { manualEntryCreateSubmissionAndNavigate } from '#industrial/manual_entry/manual_entry_actions.ts';
import { selectManualEntryCurrentAssetName } from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { convertManualEntryEditableSectionToManualEntrySection } from '#industrial/manual_entry/manual_entry_fields.ts';
import { ManualEntrySubmissionPreviewComponent } from '#industrial/manual_entry/manual_entry_submission_preview_component.tsx';
import type {
  ManualEntryEditableSection,
  ManualEntrySubmissionPayload,
} from '#industrial/manual_entry/manual_entry_types.ts';
import {
  selectManualEntryNewSubmissionPayload,
  selectManualEntryNewSubmissionSimplified,
} from '#industrial/manual_entry/new_submission_selectors.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props {
  /**
   * Still in the editable shape. Each section is converted while rendering, as the preview is also
   * given plain sections and not the form's own.
   */
  readonly sections: readonly ManualEntryEditableSection[];
  readonly assetName: string | null;
  /**
   * The start of the current day, used only as the day of the preview. It is not the time that is
   * sent.
   */
  readonly submissionTime: number;
  /**
   * Null while the selector has no submission to offer. The page is still shown then, but a press
   * on Submit sends nothing. The type leaves out `createdAtMs` because that is known only at the
   * press.
   */
  readonly payload: Omit<ManualEntrySubmissionPayload, 'createdAtMs'> | null;
  readonly onSubmit: (submission: ManualEntrySubmissionPayload) => void;
  readonly onPressBack: () => void;
}

/** The submission as it will read, before it is sent. */
function ManualEntryConfirmSubmission(props: Props) {
  const { sections, assetName, submissionTime, payload, onSubmit, onPressBack } = props;
  return (
    <BluePage onPressBack={onPressBack} testID="ManualEntryConfirmSubmission">
      <GlobalViewComponent style={styles.top}>
        <GlobalTextComponent fontColor={colors.white} fontSize="xxl" fontWeight="bold">
          Confirm Data
        </GlobalTextComponent>
        <GlobalTextComponent fontColor={colors.white} fontSize="regular" fontWeight="medium">
          Double check that the values you've entered are accurate
        </GlobalTextComponent>
      </GlobalViewComponent>
      <ManualEntrySubmissionPreviewComponent
        assetName={assetName ?? 'Unknown Asset'}
        dayMs={submissionTime}
        sections={sections.map(convertManualEntryEditableSectionToManualEntrySection)}
      />
      <GlobalViewComponent style={styles.button}>
        <GlobalButtonComponent
          label="Submit"
          onPress={() => {
            // The clock is read at the press and not while rendering: on a page left open for ten
            // minutes, a time taken at rendering would be ten minutes old. The payload is spread
            // last and would override the time if it had one, which its type rules out.
            if (payload) onSubmit({ createdAtMs: now(), ...payload });
          }}
          testID="manual-entry-submit"
        />
      </GlobalViewComponent>
    </BluePage>
  );
}

const styles = StyleSheet.create({
  top: { gap: distances.xxs, paddingBottom: distances.regular },
  button: { paddingTop: distances.regular },
});

/**
 * The mocks pass a null payload, so Submit does nothing with them, and a null name to show the
 * 'Unknown Asset' title.
 */
export const ManualEntryConfirmSubmissionComponent = makeConnectedComponent({
  name: 'ManualEntryConfirmSubmission',
  component: ManualEntryConfirmSubmission,
  selectors: {
    sections: selectManualEntryNewSubmissionSimplified,
    assetName: selectManualEntryCurrentAssetName,
    submissionTime: selectGlobalStartOfCurrentDayMs,
    payload: selectManualEntryNewSubmissionPayload,
  },
  mapDispatchToProps: (dispatch: Dispatch) => ({
    // Uses the action that also leads back to the asset. manualEntryCreateSubmission alone stands
    // for the submission without the navigation.
    onSubmit: (submission: ManualEntrySubmissionPayload) =>
      dispatch(manualEntryCreateSubmissionAndNavigate(submission)),
    // Wrapped so that the creator is called without arguments, whatever the button passes to its
    // handler.
    onPressBack: () => dispatch(popNavigationCallback()),
  }),
  mocks: {
    sections: [mockEditableSections],
    assetName: ['Boiler 1', null],
    submissionTime: [jan_2_2019_12pm_Utc],
    payload: [null],
  },
});
