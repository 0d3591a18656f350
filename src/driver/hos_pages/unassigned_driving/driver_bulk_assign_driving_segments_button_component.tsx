/*
 * Chooses the buttons under the list of unassigned driving. As long as something can be selected,
 * or the wizard is still loading, it offers to claim the selection and, on the unassigned tab, to
 * reject it; otherwise a single Done button takes their place. The selection and the tab come from
 * the store, but the actions behind the buttons come from the page that renders it.
 */
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import {
  selectDriverHosCurrentDrivingSegmentClaimType,
  selectDriverHosCurrentlySelectedDrivingSegments,
  selectDriverHosHasSelectableDrivingSegments,
} from '#driver/hos/unassigned_driving/segment_review_selectors.ts';
import { HosDrivingSegmentClaimType } from '#driver/hos/unassigned_driving/unassigned_driving_constants.ts';
import { selectDriverHasUnassignedSegmentsForReview } from '#driver/hos/unassigned_driving/unassigned_driving_selectors.ts';
import type { UnassignedDrivingSegment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverCurrentDriverIdxForBulkAssignDrivingSegments } from '#driver/routes/driver_route_params_selectors.ts';
import {
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardIsLoading,
} from '#driver/wizards/driver_wizards_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * The three callbacks at the end are passed in by the parent; the rest is selected from the store
 * or added by `withTranslate`.
 */
interface Props extends TranslateProps {
  readonly claimType: HosDrivingSegmentClaimType;
  readonly hasSelectableSegments: boolean;
  readonly selectedSegments: readonly UnassignedDrivingSegment[];
  readonly isInWizard: boolean;
  /**
   * May be undefined, which counts as not loading.
   */
  readonly isWizardLoading: boolean | undefined;
  readonly hasUnassignedSegmentsForReview: boolean;
  readonly onDonePressed: () => void;
  readonly onClaimPressed: () => void;
  readonly onIgnorePressed: () => void;
}

/**
 * Done comes first as an early return, so the code after it can assume that there is something to
 * select or that loading still goes on.
 */
function DriverBulkAssignDrivingSegmentsButton(props: Props) {
  const { translate } = props;
  // The wizard's loading flag counts only while the wizard is active. Outside it, an empty list
  // leads straight to Done.
  const isLoading = Boolean(props.isInWizard && props.isWizardLoading);
  // Where a review is forced, this is the only way out of the page.
  if (!props.hasSelectableSegments && !isLoading) {
    return (
      <GlobalButtonDrawerComponent
        primary={{
          label: translate('reusable-adj-done'),
          style: 'small',
          onPress: props.onDonePressed,
          testID: 'DriverBulkDrivingAssignSegmentsDone',
        }}
      />
    );
  }
  // Counts segments, not days: a selected day with two segments adds two.
  const count = props.selectedSegments.length;
  // Adds the number only when there is one: with two segments the label reads `Claim (2)`, with
  // none just `Claim`.
  const counted = (key: string) => (count > 0 ? `${translate(key)} (${count})` : translate(key));
  const isUnassignedTab = props.claimType === HosDrivingSegmentClaimType.UnassignedSegments;
  // Nothing selected always disables both actions. On the unassigned tab a selection is also held
  // back while the wizard loads and there is nothing for review. With two selected on the other
  // tab, loading makes no difference.
  const isDisabled = count === 0 || (isUnassignedTab && isLoading && !props.hasUnassignedSegmentsForReview);
  // Built on each render but shown only on the unassigned tab. It shares `isDisabled` with the
  // claim button, so the two are enabled and disabled together.
  const notMine = {
    label: counted('reusable-label-notMine'),
    isDisabled,
    onPress: props.onIgnorePressed,
    testID: 'DriverBulkAssignDrivingSegmentsIgnore',
  };
  return (
    <GlobalButtonDrawerComponent
      primary={{
        label: counted('reusable-verb-claim'),
        isDisabled,
        onPress: props.onClaimPressed,
        testID: 'DriverBulkAssignDrivingSegmentsClaim',
      }}
      secondary={isUnassignedTab ? notMine : undefined}
    />
  );
}

/**
 * `mapDispatchToProps` is empty because the parent decides what the buttons do; Done, for one,
 * differs inside and outside the wizard. An index of -1 means the route is no longer this page's,
 * and the last props are kept from then on.
 */
export const DriverBulkAssignDrivingSegmentsButtonComponent = makeConnectedComponent({
  name: 'DriverBulkAssignDrivingSegmentsButton',
  component: withTranslate(DriverBulkAssignDrivingSegmentsButton),
  selectors: {
    claimType: selectDriverHosCurrentDrivingSegmentClaimType,
    hasSelectableSegments: selectDriverHosHasSelectableDrivingSegments,
    selectedSegments: selectDriverHosCurrentlySelectedDrivingSegments,
    isInWizard: selectDriverCurrentWizardIsActive,
    isWizardLoading: selectDriverCurrentWizardIsLoading,
    hasUnassignedSegmentsForReview: selectDriverHasUnassignedSegmentsForReview,
  },
  mapDispatchToProps: {},
  // The buttons stay while the page slides away.
  shouldFreezeComponent: (state) => selectDriverCurrentDriverIdxForBulkAssignDrivingSegments(state) === -1,
  mocks: {
    claimType: [HosDrivingSegmentClaimType.UnassignedSegments, HosDrivingSegmentClaimType.IgnoredSegments],
    hasSelectableSegments: [true, false],
    selectedSegments: [[{ vehicleId: 1, startMs: 0, endMs: 60_000, isSelected: true }], []],
    isInWizard: [false, true],
    isWizardLoading: [false, true],
    hasUnassignedSegmentsForReview: [true, false],
    onDonePressed: [() => {}],
    onClaimPressed: [() => {}],
    onIgnorePressed: [() => {}],
  },
});
