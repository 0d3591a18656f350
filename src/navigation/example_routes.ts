/*
 * Builds, for six path tables, a map from each pattern to the parameter sets that a page can be
 * opened with. One helper fills in the empty set for the patterns of a table and then lays the
 * hand-written sets over it, while its types make the compiler ask for an entry wherever a pattern
 * has parameters. The tables are built once, when the module loads, and are then merged into one.
 * A new pattern with parameters therefore needs its example here before the program compiles.
 */
import { KorvaneDesignSystemPaths } from '#navigation/design_system_paths_constants.ts';
import {
  DriverEldResourceType,
  DriverHomePageModals,
  DriverLeaderboardModals,
  DriverSafetyWebviewTabName,
  DriverTransferLogsRequestType,
  KorvaneDriverPaths,
} from '#navigation/driver_paths_constants.ts';
import {
  EventReviewModals,
  FleetMapOverviewModals,
  FleetMapPaths,
  KorvaneFleetPaths,
  SafetyTab,
  VideoRetrievalRequestModals,
  VideoRetrievalViewModals,
} from '#navigation/fleet_paths_constants.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import type { PathParams } from '#navigation/route_matching.ts';
import { KorvaneWorkforceVideoPaths, WorkforceVideoStreamModals } from '#navigation/workforce_video_paths_constants.ts';

/** Parameter sets with which the gallery and the devtools open every page, by pattern. */
export type ExampleRoutes = Readonly<Record<string, readonly PathParams<string>[]>>;

/**
 * The outer condition always holds and is there to split a union, so that each pattern is judged
 * by itself. One whose parameter set has no keys turns into `never` and drops out of the result.
 */
type WithParams<Pattern extends string> = Pattern extends string
  ? [keyof PathParams<Pattern>] extends [never]
    ? never
    : Pattern
  : never;
/**
 * No key is optional, so leaving out a pattern with parameters is a compile error. An empty list
 * would still pass, and would give that page no example at all.
 */
type ExamplesOf<Pattern extends string> = { readonly [P in WithParams<Pattern>]: readonly PathParams<P>[] };

/** A pattern without parameters has one example, the empty set; the others name theirs. */
function makeExampleRoutes<Pattern extends string>(
  paths: Readonly<Record<string, Pattern>>,
  examples: ExamplesOf<Pattern>,
): ExampleRoutes {
  // The order of the two spreads matters: the written examples must come second to replace the
  // `[{}]` that each pattern gets first. A replaced key keeps its position, so the result follows
  // the order of the path table. Two names for one pattern end up as a single entry.
  return { ...Object.fromEntries(Object.values(paths).map((pattern) => [pattern, [{}]])), ...examples };
}

/**
 * Used in shorthand as `{ tagId }`, so the constant's name is also the parameter's name in the
 * patterns and can't be changed alone.
 */
const tagId = 1234;
/**
 * Both numbers lie below 2^53, so they are exact and print as plain digits, which the `(\\d+)` in
 * the fleet patterns demands. The object is shared by several entries; the one that adds a modal
 * spreads it into a copy, so the others stay without a modal.
 */
const event = { deviceId: 281474976710655, eventMs: 1700000000000 };
/**
 * For the pages that need both ids. `dispatchRoute` names only the route, and so writes its 12
 * separately.
 */
const dispatchJob = { dispatchRouteId: 12, dispatchJobId: 34 };

/**
 * A leading `{}` opens a page with its optional parameters left out, and the set after it fills
 * them in. The two lists made with `Object.values` grow by themselves when a resource or request
 * type is added, whereas the `mutexType` and `certifyType` values are written out and must be kept
 * up by hand.
 */
export const mockKorvaneDriverPaths = makeExampleRoutes(KorvaneDriverPaths, {
  [KorvaneDriverPaths.documentMultiStepInput]: [{ multiStepIndex: 0 }, { multiStepIndex: 0, fieldSubIndex: 1 }],
  [KorvaneDriverPaths.documentTemplateSelect]: [{}, { dispatchJobId: 34 }],
  [KorvaneDriverPaths.eldKitPdfPage]: Object.values(DriverEldResourceType).map((resourceType) => ({ resourceType })),
  [KorvaneDriverPaths.home]: [{}, { modal: DriverHomePageModals.ConnectivityInfoOffline }],
  [KorvaneDriverPaths.leaderboard]: [{}, { modal: DriverLeaderboardModals.Info }],
  [KorvaneDriverPaths.safetyWebview]: [{}, { safetyWebviewTabName: DriverSafetyWebviewTabName.inbox }],
  [KorvaneDriverPaths.scoreDashboard]: [{}, { scoreDashboardTabIdx: 1 }],
  [KorvaneDriverPaths.vehiclePicker]: [{ vehiclePickerTabIdx: 0 }],
  [KorvaneDriverPaths.mutexWarningVehicleConfirm]: [
    { mutexType: 'vehicle' },
    { mutexType: 'trailer' },
    { mutexType: 'pinnedVehicle' },
  ],
  [KorvaneDriverPaths.bulkAssignDrivingSegments]: [{ drivingAssignmentsTabIdx: 0 }],
  [KorvaneDriverPaths.dispatchRoutesList]: [{ dispatchRoutesListTabIdx: 0 }],
  [KorvaneDriverPaths.dispatchRoutesListCalendar]: [{ dispatchRoutesListCalendarTabIdx: 0 }],
  [KorvaneDriverPaths.dispatchRouteManualEvent]: [dispatchJob],
  [KorvaneDriverPaths.dispatchJob]: [dispatchJob],
  [KorvaneDriverPaths.dispatchRoute]: [{ dispatchRouteId: 12 }],
  [KorvaneDriverPaths.dispatchConfirmOutOfSequenceArrival]: [dispatchJob],
  [KorvaneDriverPaths.dvirShow]: [{ dvirId: 1, dvirCreatedAtMs: 1700000000000 }],
  [KorvaneDriverPaths.hosCertifyLog]: [{ certifyType: 'single' }, { certifyType: 'bulk' }],
  [KorvaneDriverPaths.hosDailyLogEdit]: [{ dailyLogEditTabIdx: 0 }],
  [KorvaneDriverPaths.hosTransferLogs]: Object.values(DriverTransferLogsRequestType).map((requestType) => ({
    requestType,
  })),
  [KorvaneDriverPaths.hosCarrierEdits]: [{ hosCarrierEditsTabIdx: 0 }],
  [KorvaneDriverPaths.tripDetails]: [{ timestamp: 1700000000000 }],
  [KorvaneDriverPaths.tripsPicker]: [{ tripsPickerTabIdx: 0 }],
  [KorvaneDriverPaths.coachableEventDetail]: [event],
  [KorvaneDriverPaths.settingsKnowledgeBase]: [{ questionAnswerId: 7 }],
  [KorvaneDriverPaths.settingsHelpQuestionAnswer]: [{ questionAnswerId: 7 }],
  [KorvaneDriverPaths.devtools]: [{ tab: 0 }],
});

/**
 * `uri` is a list because `:uri*` may repeat, and its one address holds slashes and a question
 * mark, characters that also mean something in a path. `SafetyTab.NeedsReview` is 0, so the
 * `safety` example stands for `/fleet/safety/tab/0`. Where a modal is added, the page is listed
 * both without and with it.
 */
export const mockKorvaneFleetPaths = makeExampleRoutes(KorvaneFleetPaths, {
  [KorvaneFleetPaths.messagesSettingsTagSelection]: [{ tagId }],
  [KorvaneFleetPaths.vehicleShowDriver]: [{ vehicleId: 1, driverId: 2 }],
  [KorvaneFleetPaths.vehicleShowTripHistory]: [{ vehicleId: 1 }],
  [KorvaneFleetPaths.vehicleShow]: [{ vehicleId: 1 }],
  [KorvaneFleetPaths.editDeviceDetails]: [{ vehicleId: 1 }],
  [KorvaneFleetPaths.editDeviceDetailsTagSelect]: [{ tagId }],
  [KorvaneFleetPaths.fleetTagSelect]: [{ tagId }],
  [KorvaneFleetPaths.fleetVehicleLiveShare]: [{ vehicleId: 1 }],
  [KorvaneFleetPaths.driverListFilterTagSelect]: [{ tagId }],
  [KorvaneFleetPaths.driverHosDetails]: [{ driverId: 2 }],
  [KorvaneFleetPaths.installerActivateTagSelect]: [{ tagId }],
  [KorvaneFleetPaths.installerTagSelect]: [{ tagId }],
  [KorvaneFleetPaths.lightbox]: [{ uri: ['https://pictures.example/still.jpg?size=large'] }],
  [KorvaneFleetPaths.safety]: [{ safetyTabIdx: SafetyTab.NeedsReview }],
  [KorvaneFleetPaths.safetySearch]: [{ safetySearchTabIdx: SafetyTab.NeedsReview }],
  [KorvaneFleetPaths.safetyEventReview]: [event, { ...event, modal: EventReviewModals.DriverDetails }],
  [KorvaneFleetPaths.safetyEventReviewLabelOptions]: [event],
  [KorvaneFleetPaths.safetyEventReviewComments]: [event],
  [KorvaneFleetPaths.safetyVideoRetrievalView]: [
    { deviceId: 1, eventId: 2, startMs: 1700000000000 },
    { deviceId: 1, eventId: 2, startMs: 1700000000000, modal: VideoRetrievalViewModals.VideoDetails },
  ],
  [KorvaneFleetPaths.safetyVideoRetrievalRequest]: [
    { safetyVideoRetrievalRequestTabIdx: 0 },
    { safetyVideoRetrievalRequestTabIdx: 0, modal: VideoRetrievalRequestModals.VehicleSelection },
  ],
  [KorvaneFleetPaths.messageChannel]: [{ driverId: 2 }],
  [KorvaneFleetPaths.devtools]: [{ tab: 0 }],
});

/**
 * The three vehicle patterns are the same strings as in the fleet table, so in the merged table
 * these sets replace the fleet ones. They are equal now; an example added only to the fleet table
 * would be lost there.
 */
export const mockFleetMapPaths = makeExampleRoutes(FleetMapPaths, {
  [FleetMapPaths.fleetList]: [{}, { modal: FleetMapOverviewModals.Sort }],
  [FleetMapPaths.vehicleShowDriver]: [{ vehicleId: 1, driverId: 2 }],
  [FleetMapPaths.vehicleShowTripHistory]: [{ vehicleId: 1 }],
  [FleetMapPaths.vehicleShow]: [{ vehicleId: 1 }],
});

/**
 * A modal has no pattern of its own, so `streamShow` holds two sets under one key: the bare
 * stream, and the same stream with its time range options open.
 */
export const mockKorvaneWorkforceVideoPaths = makeExampleRoutes(KorvaneWorkforceVideoPaths, {
  [KorvaneWorkforceVideoPaths.viewShow]: [{ viewUuid: '0f2b6c1e-8a4d-4b57-9c39-5d1e7a60f3b2' }],
  [KorvaneWorkforceVideoPaths.streamShow]: [
    { streamId: 1 },
    { streamId: 1, modal: WorkforceVideoStreamModals.TimeRangeOptions },
  ],
  [KorvaneWorkforceVideoPaths.streamSeamless]: [{ streamId: 1 }],
});

/**
 * `submissionTs` must be digits, giving `/manual_entry/submissions/1700000000000`, while
 * `assetUuid` may be any text that fits one path segment.
 */
export const mockKorvaneManualEntryPaths = makeExampleRoutes(KorvaneManualEntryPaths, {
  [KorvaneManualEntryPaths.assetSubmissionsList]: [{ assetUuid: '3d0a7c52-6e1f-4f0b-8b8e-2a9d4c6f1e70' }],
  [KorvaneManualEntryPaths.previewExistingSubmission]: [{ submissionTs: 1700000000000 }],
});

/**
 * `id` is given as a list, as `uri` is for the lightbox, so one parameter carries two values. The
 * empty set opens the same page without it.
 */
export const mockKorvaneDesignSystemPaths = makeExampleRoutes(KorvaneDesignSystemPaths, {
  [KorvaneDesignSystemPaths.styleguide]: [{}, { id: [3, 2] }],
});

/** The examples of all apps. Where two tables know one pattern, the later holds. */
export const allMockedNavigationRoutes: ExampleRoutes = {
  ...mockKorvaneDriverPaths,
  ...mockKorvaneFleetPaths,
  ...mockFleetMapPaths,
  ...mockKorvaneWorkforceVideoPaths,
  ...mockKorvaneManualEntryPaths,
  ...mockKorvaneDesignSystemPaths,
};
