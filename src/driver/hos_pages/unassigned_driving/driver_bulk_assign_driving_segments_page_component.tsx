/*
 * Lets a driver go through unassigned driving in two tabs, select segments or whole days, and
 * claim or reject them. It runs either as a page of its own or as a wizard step, and the mode
 * decides the navbar, the place of the select-all control and what Done does. The selection lives
 * in the store and is shared by the tabs, the button drawer and the navbar, so changing the tab,
 * closing the page or pausing the wizard clears it. Claiming and rejecting only open a
 * confirmation prompt from here.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalTabViewComponent } from '#design_system/navigation_bars/global_tab_view_component.tsx';
import type { GlobalNavbarProps } from '#design_system/navigation_bars/navigation_bars_types.ts';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import {
  selectDriverHosHasAllDrivingSegmentsCurrentlySelected,
  selectDriverHosHasCurrentlyVisibleDrivingSegments,
} from '#driver/hos/unassigned_driving/segment_review_selectors.ts';
import {
  driverCreateToggleUnassignedSegmentSelection,
  driverDeselectAllUnassignedSegments,
  driverSelectAllUnassignedSegments,
  driverShowClaimUnassignedSegmentsConfirmationPrompt,
  driverShowIgnoreUnassignedSegmentsConfirmationPrompt,
  driverUpdateUnassignedSegmentsAlertVehicleId,
} from '#driver/hos/unassigned_driving/unassigned_driving_actions.ts';
import { selectDriverHasUnassignedSegmentsForReview } from '#driver/hos/unassigned_driving/unassigned_driving_selectors.ts';
import type { SegmentDayItem } from '#driver/hos/unassigned_driving/unassigned_driving_types.ts';
import { DriverBulkAssignDrivingSegmentsButtonComponent } from '#driver/hos_pages/unassigned_driving/driver_bulk_assign_driving_segments_button_component.tsx';
import {
  DriverBulkAssignDrivingSegmentsIgnoredTabComponent,
  DriverBulkAssignDrivingSegmentsUnassignedTabComponent,
} from '#driver/hos_pages/unassigned_driving/segment_tab_components.tsx';
import { selectDriverHosEldUnassignedVehicleId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { UnassignedDrivingSegment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverHosSettingsForceReviewUnassignedHos } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCurrentDriverIdxForBulkAssignDrivingSegments } from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverCurrentWizardIsLoading } from '#driver/wizards/driver_wizards_selectors.ts';
import type { WizardStepProps } from '#driver/wizards/wizard_step.tsx';
import {
  makeWizardNavbarProps,
  wizardStepActions,
  wizardStepMocks,
  wizardStepSelectors,
} from '#driver/wizards/wizard_step.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

/**
 * `WizardStepProps` brings the step's state and its `finishStep` and `pauseWizard` callbacks,
 * which are used only when `isInWizard` is true.
 */
interface Props extends WizardStepProps, TranslateProps {
  /**
   * Removes the close button outside the wizard and makes the step count as required inside it.
   */
  readonly forceReviewUnassignedHosSettingEnabled: boolean;
  /** -1 while the route is another page's. */
  readonly currentTabIdx: number;
  /**
   * Turns the select-all control into one that clears the selection.
   */
  readonly allSegmentsAreSelected: boolean;
  /**
   * Without visible segments there is nothing to select, so the select-all control is left out in
   * both modes.
   */
  readonly hasVisibleSegments: boolean;
  readonly isWizardLoading: boolean | undefined;
  /**
   * Ends the waiting screen as soon as there is something to review, even if the wizard is still
   * loading.
   */
  readonly hasUnassignedSegmentsForReview: boolean;
  readonly vehicleId: number | undefined;
  readonly selectAll: () => void;
  readonly deselectAll: () => void;
  /**
   * Takes a list, so a single row and a whole day go through the same action.
   */
  readonly toggle: (pieces: readonly UnassignedDrivingSegment[]) => void;
  readonly askToClaim: () => void;
  readonly askToIgnore: () => void;
  /**
   * Called from an effect, not from a press, so it must keep its identity between renders or the
   * effect would run again each time.
   */
  readonly markVehicleAlerted: (vehicleId: number | undefined) => void;
  readonly goBack: () => void;
}

/** The driver says which of his vehicle's unassigned driving was his. */
function DriverBulkAssignDrivingSegmentsPage(props: Props) {
  // `vehicleId` may be undefined, and it is passed on as it is.
  const { isInWizard, hasUnassignedSegmentsForReview, vehicleId, markVehicleAlerted, translate } = props;
  useEffect(() => {
    // The alert about this vehicle would send the driver to the page where he is already.
    if (hasUnassignedSegmentsForReview) markVehicleAlerted(vehicleId);
  }, [hasUnassignedSegmentsForReview, vehicleId, markVehicleAlerted]);

  // The spinner needs all three: an active wizard, loading, and nothing to review yet. If the
  // first segment arrives while loading goes on, the tabs appear at once.
  const isChecking = Boolean(isInWizard && props.isWizardLoading && !hasUnassignedSegmentsForReview);
  // The selection is in the store and would outlive the page, so it is dropped before going back.
  const close = () => {
    props.deselectAll();
    props.goBack();
  };
  // The button drawer stays outside the choice between spinner and tabs, so it is there in both
  // states and works out for itself what to show. Done finishes the step in a wizard and closes
  // the page otherwise.
  return (
    <GlobalPageComponent testID="DriverBulkAssignDrivingSegmentsPage">
      <GlobalNavbarComponent
        {...(isInWizard ? makeStepNavbarProps(props, isChecking) : makeNavbarProps(props, close))}
        title={translate('hos-label-unassignedDriving')}
      />
      {isChecking ? (
        <GlobalViewComponent style={styles.checking}>
          <GlobalSpinnerComponent />
          <GlobalTextComponent
            fontSize="regular"
            id="wizards-label-checkingForUnassignedDriving"
            testID="driver-unassigned-driving-page-loader"
            textAlign="center"
          />
        </GlobalViewComponent>
      ) : (
        <Tabs {...props} />
      )}
      <DriverBulkAssignDrivingSegmentsButtonComponent
        onClaimPressed={props.askToClaim}
        onDonePressed={isInWizard ? props.finishStep : close}
        onIgnorePressed={props.askToIgnore}
      />
    </GlobalPageComponent>
  );
}

/**
 * The navbar outside the wizard. A forced review gets no close button, which leaves Done in the
 * drawer as the way out, and that shows only when nothing selectable remains. `close` is passed in
 * so that both exits clear the selection in the same way.
 */
function makeNavbarProps(props: Props, close: () => void): GlobalNavbarProps {
  const { label, onPress } = makeSelectAllControl(props);
  return {
    leftButton: props.forceReviewUnassignedHosSettingEnabled ? undefined : 'x',
    leftButtonOnPress: close,
    rightButton: props.hasVisibleSegments ? label : undefined,
    rightButtonOnPress: onPress,
  };
}

/** A review that the carrier forces is like a required step, once there is something to review. */
function makeStepNavbarProps(props: Props, isChecking: boolean): GlobalNavbarProps {
  // With a forced review and a step that is optional by itself, `isStepRequired` is false during
  // the check and true after it, while `hasRequiredStepsLeft` is true throughout.
  const isForced = props.forceReviewUnassignedHosSettingEnabled;
  // A copy with overrides, so the wizard's navbar builder needs no knowledge of this page. The
  // spread has to come first, or the original values would win.
  const step: WizardStepProps = {
    ...props,
    isStepRequired: props.isStepRequired || (isForced && !isChecking),
    hasRequiredStepsLeft: props.hasRequiredStepsLeft || isForced,
    // Pausing leaves the page too, so it clears the selection as `close` does. The inner call goes
    // to the original callback in `props`, not to this method.
    pauseWizard() {
      props.deselectAll();
      props.pauseWizard();
    },
  };
  // The right button is taken away during the check only if the step is required by itself, so
  // this reads `props` and not the adjusted `step`. When the condition is false, spreading it adds
  // nothing. It has to follow the builder's props to override them.
  return {
    ...makeWizardNavbarProps(step, props.translate),
    ...(isChecking && props.isStepRequired && { rightButton: undefined }),
  };
}

/**
 * Label and action are chosen together so that they cannot disagree. The result feeds the navbar
 * outside the wizard and the first row of the tab inside it, where the navbar belongs to the step.
 */
function makeSelectAllControl({ allSegmentsAreSelected, selectAll, deselectAll, translate }: Props) {
  return allSegmentsAreSelected
    ? { label: translate('reusable-verb-clearAll'), onPress: deselectAll }
    : { label: translate('reusable-verb-selectAll'), onPress: selectAll };
}

/** In the order of `HosDrivingSegmentClaimType`. */
const tabs = [
  {
    titleKey: 'reusable-label-unassigned',
    Content: DriverBulkAssignDrivingSegmentsUnassignedTabComponent,
    selectAllTestID: 'unassigned-select-all-button',
  },
  {
    titleKey: 'reusable-label-annotated',
    Content: DriverBulkAssignDrivingSegmentsIgnoredTabComponent,
    selectAllTestID: 'ignored-select-all-button',
  },
];

/**
 * The tab's position in the array is its index in the route, so reordering the tabs would change
 * which list a path opens.
 */
function Tabs(props: Props) {
  const { toggle, translate } = props;
  // Made once for both tabs, since the store tells only whether everything in the current one is
  // selected.
  const selectAll = makeSelectAllControl(props);
  // Passes on only the segments whose state has to change. With one of three selected,
  // `areAllSelected` is false and the two unselected ones are toggled, which completes the day.
  // With all three selected, all three are toggled off. Toggling the full list in the first case
  // would drop the one already selected.
  const toggleDay = (items: readonly SegmentDayItem[], areAllSelected: boolean) =>
    toggle(items.map(({ segment }) => segment).filter(({ isSelected }) => isSelected === areAllSelected));
  // The open tab is kept in the route, not in local state. Changing it clears the selection, so
  // that Claim never acts on segments picked in a tab that is out of sight.
  return (
    <GlobalTabViewComponent
      currentTabIdx={props.currentTabIdx}
      genTabRoute={(drivingAssignmentsTabIdx) =>
        makePath(KorvaneDriverPaths.bulkAssignDrivingSegments, { drivingAssignmentsTabIdx })
      }
      onChangeTab={props.deselectAll}
      tabs={tabs.map(({ titleKey, Content, selectAllTestID }) => ({
        title: translate(titleKey),
        element: (
          <GlobalLazyComponent placeholder={<GlobalEmptyStateComponent label={translate('home-label-loading')} />}>
            {props.isInWizard && props.hasVisibleSegments && (
              <GlobalSelectableRowComponent
                header={selectAll.label}
                onPress={selectAll.onPress}
                selectState={props.allSegmentsAreSelected ? 'selected' : 'unselected'}
                style="check"
                testID={selectAllTestID}
              />
            )}
            <Content onSectionPressed={toggleDay} onSegmentPressed={toggle} />
          </GlobalLazyComponent>
        ),
      }))}
    />
  );
}

/**
 * `flex: 1` lets the waiting message fill the space between navbar and drawer, so it is centred
 * there.
 */
const styles = StyleSheet.create({
  checking: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: distances.regular, padding: distances.xl },
});

/**
 * The wizard's selectors, actions and mocks are spread in first, and the page's own entries
 * follow, so an entry of the same name here would win.
 */
export const DriverBulkAssignDrivingSegmentsPageComponent = makeConnectedComponent({
  name: 'DriverBulkAssignDrivingSegmentsPage',
  component: withTranslate(DriverBulkAssignDrivingSegmentsPage),
  selectors: {
    ...wizardStepSelectors,
    forceReviewUnassignedHosSettingEnabled: selectDriverHosSettingsForceReviewUnassignedHos,
    currentTabIdx: selectDriverCurrentDriverIdxForBulkAssignDrivingSegments,
    allSegmentsAreSelected: selectDriverHosHasAllDrivingSegmentsCurrentlySelected,
    hasVisibleSegments: selectDriverHosHasCurrentlyVisibleDrivingSegments,
    isWizardLoading: selectDriverCurrentWizardIsLoading,
    hasUnassignedSegmentsForReview: selectDriverHasUnassignedSegmentsForReview,
    vehicleId: selectDriverHosEldUnassignedVehicleId,
  },
  mapDispatchToProps: {
    ...wizardStepActions,
    // The arrow takes no arguments, so whatever a press handler passes along does not end up in
    // the action creator.
    selectAll: () => driverSelectAllUnassignedSegments(),
    // Also serves as the tab view's change handler, and again nothing passed by the caller gets
    // through.
    deselectAll: () => driverDeselectAllUnassignedSegments(),
    toggle: driverCreateToggleUnassignedSegmentSelection,
    // Opens the prompt without naming segments; the selection has to be read from the store, so it
    // must not be cleared before the driver answers.
    askToClaim: () => driverShowClaimUnassignedSegmentsConfirmationPrompt(),
    askToIgnore: () => driverShowIgnoreUnassignedSegmentsConfirmationPrompt(),
    markVehicleAlerted: driverUpdateUnassignedSegmentsAlertVehicleId,
    goBack: popNavigationCallback,
  },
  mocks: {
    ...wizardStepMocks,
    forceReviewUnassignedHosSettingEnabled: [false, true],
    currentTabIdx: [0, 1],
    allSegmentsAreSelected: [false, true],
    hasVisibleSegments: [true, false],
    isWizardLoading: [false, true],
    hasUnassignedSegmentsForReview: [true, false],
    vehicleId: [1],
  },
});
