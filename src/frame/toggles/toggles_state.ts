/** Named booleans: prompts already shown, debugging switches, small pieces of screen state. */
export type ToggleName = keyof typeof keptToggles | keyof typeof passingToggles;

/** Any name is accepted, so a look-up may find nothing. */
export type TogglesState = Readonly<Record<ToggleName, boolean | undefined>> &
  Readonly<Record<string, boolean | undefined>>;

/** A restart keeps these. */
const keptToggles = {
  /** The configuration check after sign-in ran. */
  hasCheckedConfigurationOnSignIn: false,
  /** The fleet user joined the waitlist. */
  hasClickedFleetJoinWaitlist: false,
  /** The clock-drift prompt was shown for this sign-in. */
  hasShownClockDriftPromptOnSignIn: false,
  /** The engine-disconnected prompt was shown. */
  hasShownEngineDisconnectedPrompt: false,
  /** The review-and-certify prompt was shown for this sign-in. */
  hasShownReviewAndCertifyPromptOnSignIn: false,
  /** The sign-in wizard ran. */
  hasShownSigninWizard: false,
  /** Performance debugging. */
  isDebuggingPerf: false,
  /** The night theme is forced. */
  isNightModeOverrideEnabled: false,
  /** The navigation state is persisted. */
  isPersistingNavigation: false,
  /** Performance logs go to the performance server. */
  isSendingPerfServerLogs: false,
};

/** A restart begins these anew. */
const passingToggles = {
  /** Debugging of the HOS calculation web view (devtools). */
  debugWebviewHosCalcs: false,
  /** The checkbox of the driver feedback page that offers the driver's phone number. */
  driverFeedbackPhoneChecked: true,
  /** Held in the state only; the driver feature flag of the same name decides the tractor-trailer prompt. */
  hasTractorTrailerPromptDisabled: false,
  /** Animation debugging of the fleet map. */
  isDebuggingAnimation: false,
  /** Debugging of the sign-out rating flow. */
  isDebuggingDriverSignOutRatingFlow: false,
  /** The fleet map is moving. */
  isFleetMapMoving: true,
  /** Active subscriptions ask the server for tracing. */
  isGqlTracingEnabled: false,
  /** Performance measuring. */
  isMeasuringPerf: false,
  /** Measuring of selector recomputations. */
  isMeasuringSelectorCausedRecomputations: false,
  /** The Canadian cycle-change prompt is showing. */
  isShowingCanadaCycleChangePrompt: false,
  /** The menu's content is showing. */
  isShowingHamburgerMenuContent: false,
  /** The latency history overlay is showing. */
  isShowingInteractionLatencyHistory: false,
  /** The manual-entry app's settings are showing. */
  isShowingManualEntrySettings: false,
  /** The devtools' action log is showing. */
  isShowingReduxActionLog: false,
  /** The devtools' state view is showing. */
  isShowingReduxState: false,
  /** The vision app's settings are showing. */
  isShowingVisionSettings: false,
  /** The workforce-video app's settings are showing. */
  isShowingWorkforceSettings: false,
  /** The fleet map shows mock vehicle states. */
  isUsingMockVehicleStates: false,
  /** The fleet map has loaded. */
  mapHasLoaded: false,
  /** The fleet map has loaded at least once. */
  mapHasLoadedOnce: false,
  /** The unassigned-driving alert is due. */
  shouldShowUnassignedDrivingTimeAlert: false,
  /** The HOS calculation web view has booted. */
  webviewHosCalcsHasBooted: false,
  /** The HOS calculation web view has thrown. */
  webviewHosCalcsHasThrown: false,
};

export const initialTogglesState: TogglesState = Object.freeze({ ...keptToggles, ...passingToggles });

export const restoredToggles = Object.keys(keptToggles) as readonly (keyof typeof keptToggles)[];

export const mockTogglesState: TogglesState = {
  ...initialTogglesState,
  debugWebviewHosCalcs: true,
  hasTractorTrailerPromptDisabled: true,
  isDebuggingAnimation: true,
  isGqlTracingEnabled: true,
  isShowingReduxActionLog: true,
  isShowingReduxState: true,
  isUsingMockVehicleStates: true,
  webviewHosCalcsHasBooted: true,
  webviewHosCalcsHasThrown: true,
};
