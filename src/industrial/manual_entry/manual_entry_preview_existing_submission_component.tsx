/*
 * Shows one earlier submission, read only. The sections, the asset's name and the time come from
 * selectors, pass through fallbacks for null, and go to the preview inside a blue page whose back
 * button pops the navigation.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { BluePage } from '#industrial/manual_entry/blue_page.tsx';
import { mockEditableSections } from '#industrial/manual_entry/field_rows/field_row_mocks.ts';
import {
  selectManualEntryCurrentAssetName,
  selectManualEntrySelectedAssetSubmissionSimplified,
  selectManualEntrySelectedAssetSubmissionTimestamp,
} from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { convertManualEntryEditableSectionToManualEntrySection } from '#industrial/manual_entry/manual_entry_fields.ts';
import { ManualEntrySubmissionPreviewComponent } from '#industrial/manual_entry/manual_entry_submission_preview_component.tsx';
import type { ManualEntrySection } from '#industrial/manual_entry/manual_entry_types.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * The fields arrive as finished texts, unlike the editable sections of the form, so nothing is
 * formatted here.
 */
interface Props {
  readonly sections: readonly ManualEntrySection[];
  readonly assetName: string | null;
  readonly submissionTime: number | null;
  readonly onPressBack: () => void;
}

function ManualEntryPreviewExistingSubmission({ sections, assetName, submissionTime, onPressBack }: Props) {
  // The preview is given plain values, so null is replaced at this point. The operator ?? replaces
  // only null and undefined, so an asset whose name is an empty text keeps it and isn't called
  // unknown.
  return (
    <BluePage onPressBack={onPressBack} testID="ManualEntryPreviewExistingSubmission">
      <ManualEntrySubmissionPreviewComponent
        assetName={assetName ?? 'Unknown Asset'}
        dayMs={submissionTime ?? 0}
        sections={sections}
      />
    </BluePage>
  );
}

/**
 * The mocks start from editable sections and are converted to the display form, since that is what
 * the real selector delivers. The null among the names exercises the fallback.
 */
export const ManualEntryPreviewExistingSubmissionComponent = makeConnectedComponent({
  name: 'ManualEntryPreviewExistingSubmission',
  component: ManualEntryPreviewExistingSubmission,
  selectors: {
    sections: selectManualEntrySelectedAssetSubmissionSimplified,
    assetName: selectManualEntryCurrentAssetName,
    submissionTime: selectManualEntrySelectedAssetSubmissionTimestamp,
  },
  mapDispatchToProps: { onPressBack: popNavigationCallback },
  mocks: {
    sections: [mockEditableSections.map(convertManualEntryEditableSectionToManualEntrySection)],
    assetName: ['Boiler 1', null],
    submissionTime: [jan_2_2019_12pm_Utc],
  },
});
