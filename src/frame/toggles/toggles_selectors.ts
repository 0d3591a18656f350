/*
 * Gives each toggle a named selector and builds the version of the toggles meant for storage. The
 * single selectors all go through selectToggle and so read the same slice; the storable one
 * combines initial values with the current values of the names that outlive a restart.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import type { ToggleName, TogglesState } from '#frame/toggles/toggles_state.ts';
import { initialTogglesState, restoredToggles } from '#frame/toggles/toggles_state.ts';

export const selectGlobalToggles = createSelector('selectGlobalToggles', selectState, (state) => state.toggles);

/**
 * The ToggleName type makes a misspelt toggle a compile error, although the state itself accepts
 * any string as a key. The result may be undefined, for instance after a damaged value was
 * restored, so callers should test for truth rather than compare with false.
 */
function selectToggle(name: string, toggle: ToggleName) {
  return createSelector(name, selectGlobalToggles, (toggles) => toggles[toggle]);
}

export const selectDriverDebugWebviewHosCalcs = selectToggle(
  'selectDriverDebugWebviewHosCalcs',
  'debugWebviewHosCalcs',
);
/**
 * Starts as true, unlike most toggles, and does so again after each restart.
 */
export const selectDriverFeedbackPhoneChecked = selectToggle(
  'selectDriverFeedbackPhoneChecked',
  'driverFeedbackPhoneChecked',
);
export const selectDriverHasCheckedConfigurationOnSignIn = selectToggle(
  'selectDriverHasCheckedConfigurationOnSignIn',
  'hasCheckedConfigurationOnSignIn',
);
export const selectDriverHasShownClockDriftPromptOnSignIn = selectToggle(
  'selectDriverHasShownClockDriftPromptOnSignIn',
  'hasShownClockDriftPromptOnSignIn',
);
export const selectDriverHasShownEngineDisconnectedPrompt = selectToggle(
  'selectDriverHasShownEngineDisconnectedPrompt',
  'hasShownEngineDisconnectedPrompt',
);
export const selectDriverHasShownReviewAndCertifyPromptOnSignIn = selectToggle(
  'selectDriverHasShownReviewAndCertifyPromptOnSignIn',
  'hasShownReviewAndCertifyPromptOnSignIn',
);
/**
 * Sign-out sets this toggle back to false; the reducer leaves the others as they are at that
 * point.
 */
export const selectDriverHasShownSigninWizard = selectToggle(
  'selectDriverHasShownSigninWizard',
  'hasShownSigninWizard',
);
export const selectDriverIsDebuggingSignOutRatingFlow = selectToggle(
  'selectDriverIsDebuggingSignOutRatingFlow',
  'isDebuggingDriverSignOutRatingFlow',
);
export const selectDriverIsShowingCanadaCycleChangePrompt = selectToggle(
  'selectDriverIsShowingCanadaCycleChangePrompt',
  'isShowingCanadaCycleChangePrompt',
);
export const selectDriverShouldShowUnassignedDrivingTimeAlert = selectToggle(
  'selectDriverShouldShowUnassignedDrivingTimeAlert',
  'shouldShowUnassignedDrivingTimeAlert',
);
/**
 * Begins each run as false, since the toggle is not among the restored ones: a boot in an earlier
 * run says nothing about this one.
 */
export const selectDriverWebviewHosCalcsHasBooted = selectToggle(
  'selectDriverWebviewHosCalcsHasBooted',
  'webviewHosCalcsHasBooted',
);
export const selectDriverWebviewHosCalcsHasThrown = selectToggle(
  'selectDriverWebviewHosCalcsHasThrown',
  'webviewHosCalcsHasThrown',
);
/**
 * The toggle goes by another name than the selector: it is hasClickedFleetJoinWaitlist in the
 * state, and that is the key under which it is stored.
 */
export const selectFleetHasJoinedWaitlist = selectToggle('selectFleetHasJoinedWaitlist', 'hasClickedFleetJoinWaitlist');
export const selectFleetIsDebuggingAnimation = selectToggle('selectFleetIsDebuggingAnimation', 'isDebuggingAnimation');
export const selectFleetShowHamburgerMenuContent = selectToggle(
  'selectFleetShowHamburgerMenuContent',
  'isShowingHamburgerMenuContent',
);
export const selectGlobalIsShowingInteractionLatencyHistory = selectToggle(
  'selectGlobalIsShowingInteractionLatencyHistory',
  'isShowingInteractionLatencyHistory',
);
/**
 * Follows the store only. The device's performance timers have a switch of their own, which the
 * reducer's load command turns on when the stored value is true.
 */
export const selectInternalIsDebuggingPerf = selectToggle('selectInternalIsDebuggingPerf', 'isDebuggingPerf');
export const selectInternalIsGQLTracingEnabled = selectToggle(
  'selectInternalIsGQLTracingEnabled',
  'isGqlTracingEnabled',
);
export const selectInternalIsMeasuringPerf = selectToggle('selectInternalIsMeasuringPerf', 'isMeasuringPerf');
export const selectInternalIsNightModeOverrideEnabled = selectToggle(
  'selectInternalIsNightModeOverrideEnabled',
  'isNightModeOverrideEnabled',
);
export const selectInternalIsPersistingNavigation = selectToggle(
  'selectInternalIsPersistingNavigation',
  'isPersistingNavigation',
);
export const selectInternalIsSendingPerfServerLogs = selectToggle(
  'selectInternalIsSendingPerfServerLogs',
  'isSendingPerfServerLogs',
);
export const selectInternalIsShowingReduxActionLog = selectToggle(
  'selectInternalIsShowingReduxActionLog',
  'isShowingReduxActionLog',
);
export const selectInternalIsShowingReduxState = selectToggle(
  'selectInternalIsShowingReduxState',
  'isShowingReduxState',
);
export const selectInternalIsUsingMockVehicleStates = selectToggle(
  'selectInternalIsUsingMockVehicleStates',
  'isUsingMockVehicleStates',
);

/**
 * With isSendingPerfServerLogs left out, the storable object carries its initial false even while
 * the switch is on.
 */
const storedToggles = restoredToggles.filter((name) => name !== 'isSendingPerfServerLogs');

/**
 * Spreading the initial state first keeps the shape complete, with passing toggles at their start
 * values. When isFleetMapMoving flips, the slice is a new object and this runs again, but the
 * result is equal in content; the deep comparison is there so that such a result does not count as
 * a change.
 */
export const selectGlobalPersistableToggles = createSelector(
  'selectGlobalPersistableToggles',
  selectGlobalToggles,
  (toggles): TogglesState => ({
    ...initialTogglesState,
    ...Object.fromEntries(storedToggles.map((name) => [name, toggles[name]])),
  }),
  { outputsAreEqual: deepEquals },
);
