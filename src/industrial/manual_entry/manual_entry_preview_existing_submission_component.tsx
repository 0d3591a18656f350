import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { BluePage } from '#industrial/manual_entry/blue_page.tsx';
import {
  selectManualEntryCurrentAssetName,
  selectManualEntrySelectedAssetSubmissionSimplified,
  selectManualEntrySelectedAssetSubmissionTimestamp,
} from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { ManualEntrySubmissionPreviewComponent } from '#industrial/manual_entry/manual_entry_submission_preview_component.tsx';
import type { ManualEntrySection } from '#industrial/manual_entry/manual_entry_types.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props {
  readonly sections: readonly ManualEntrySection[];
  readonly assetName: string | null;
  readonly submissionTime: number | null;
  readonly onPressBack: () => void;
}

function ManualEntryPreviewExistingSubmission({ sections, assetName, submissionTime, onPressBack }: Props) {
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

export const ManualEntryPreviewExistingSubmissionComponent = makeConnectedComponent({
  name: 'ManualEntryPreviewExistingSubmission',
  component: ManualEntryPreviewExistingSubmission,
  selectors: {
    sections: selectManualEntrySelectedAssetSubmissionSimplified,
    assetName: selectManualEntryCurrentAssetName,
    submissionTime: selectManualEntrySelectedAssetSubmissionTimestamp,
  },
  mapDispatchToProps: { onPressBack: popNavigationCallback },
  mocks: {},
});
