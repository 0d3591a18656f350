/*
 * Lists the earlier submissions of the current asset and leads on to one of them or to a new form.
 * Name and submissions come from the selectors, which look up the current asset in the state. A
 * press hands over the timestamp, which goes into the path of the preview, and an open submission
 * is later found again by its timestamp.
 */
import { ScrollView } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { ManualEntryAssetManualEntrySubmissionRowComponent } from '#industrial/manual_entry/manual_entry_asset_manual_entry_submission_row_component.tsx';
import type { ManualEntrySubmissionListItem } from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import {
  selectManualEntryAssetSubmissions,
  selectManualEntryCurrentAssetName,
} from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { jan_1_2019_12pm_Utc, jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { globalNavigate, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

interface Props {
  /**
   * Null if the current asset is not among the assets that have a form. The title then falls back
   * to 'Unknown Asset'.
   */
  readonly assetName: string | null;
  /**
   * Shown in the order given, which the selector makes latest first. The component doesn't sort.
   */
  readonly submissions: readonly ManualEntrySubmissionListItem[];
  /**
   * Takes the timestamp and not the submissionId, because the timestamp is what the path carries.
   * The id serves only as the key of the row.
   */
  readonly onSubmissionPress: (timestamp: number) => void;
  readonly onPressBack: () => void;
  readonly onCreateNewSubmission: () => void;
}

/** What was read at an asset in the last month. */
function ManualEntryAssetManualEntrySubmissionsList(props: Props) {
  const { assetName, submissions, onSubmissionPress, onPressBack, onCreateNewSubmission } = props;
  return (
    <GlobalPageComponent testID="ManualEntryAssetManualEntrySubmissionsList">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onPressBack}
        rightButton="Add"
        rightButtonOnPress={onCreateNewSubmission}
        title={assetName ?? 'Unknown Asset'}
      />
      {submissions.length > 0 ? (
        <ScrollView>
          {submissions.map(({ submissionId, timestamp }) => (
            <GlobalViewComponent key={submissionId}>
              <ManualEntryAssetManualEntrySubmissionRowComponent
                onPress={() => onSubmissionPress(timestamp)}
                submissionTs={timestamp}
              />
              <GlobalHorizontalDividerComponent />
            </GlobalViewComponent>
          ))}
        </ScrollView>
      ) : (
        <GlobalEmptyStateComponent label="There are no submissions in the last month" />
      )}
    </GlobalPageComponent>
  );
}

/**
 * The mocks cover both fallbacks, the missing name and the empty list, beside the usual case.
 */
export const ManualEntryAssetManualEntrySubmissionsListComponent = makeConnectedComponent({
  name: 'ManualEntryAssetManualEntrySubmissionsList',
  component: ManualEntryAssetManualEntrySubmissionsList,
  selectors: { assetName: selectManualEntryCurrentAssetName, submissions: selectManualEntryAssetSubmissions },
  mapDispatchToProps: {
    // The timestamp has to go into the path unrounded: the lookup of the submission compares with
    // ===, so a time cut to seconds would find nothing.
    onSubmissionPress: (timestamp: number) =>
      globalNavigate(makePath(KorvaneManualEntryPaths.previewExistingSubmission, { submissionTs: timestamp })),
    onPressBack: popNavigationCallback,
    // This path gets no parameter. The current asset is held in the state, by its uuid.
    onCreateNewSubmission: () => globalNavigate(KorvaneManualEntryPaths.createSubmission),
  },
  mocks: {
    assetName: [null, 'Slicer'],
    submissions: [
      [],
      [
        { submissionId: 'second', timestamp: jan_2_2019_12pm_Utc },
        { submissionId: 'first', timestamp: jan_1_2019_12pm_Utc },
      ],
    ],
  },
});
