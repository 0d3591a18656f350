/*
 * Checks the selectors behind the overview map on states built by hand, without an app or a
 * server. `device` makes a device at a chosen distance north of one point, `showing` puts devices
 * and clusters into the subscription result that the selectors read, and each test compares what
 * comes out. Positions are replayed with a delay, so the samples are older than the heartbeat in
 * the state. Some selectors of the camera, the list and the bottom sheet are tested here too,
 * since they read the same state.
 */
import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { EMPTY_OBJECT } from '#core/store/selectors.ts';
import { initialBottomSheetState } from '#fleet/bottom_sheet/bottom_sheet_state.ts';
import { DEFAULT_REGION_BUFFER, regionFromViewport } from '#fleet/map/camera/regions.ts';
import { initialMapState } from '#fleet/map/map_state.ts';
import {
  selectFleetMapDisableAnimations,
  selectFleetOverviewMarkerInfo,
  selectFleetResultDeviceIdsForMap,
  selectFleetResultDeviceLabelsForMap,
} from '#fleet/map/markers/overview_markers_selectors.ts';
import { makeMockViewport, mockParkedDevice } from '#fleet/map/mock_server/mock_devices.ts';
import { ENGINE_STATE_ON } from '#fleet/map/replay/engine_state_constants.ts';
import {
  selectFleetOverviewClustersDevicesLength,
  selectFleetOverviewDevicesWithDelayedEngineStateAndLocationSorted,
} from '#fleet/map/replay/overview_selectors.ts';
import type { OverviewCluster, OverviewDevice, OverviewEntry } from '#fleet/map/replay/overview_types.ts';
import { FleetOverviewSortStrategy } from '#fleet/map/search/overview_search_constants.ts';
import { initialFleetOverviewSearchState } from '#fleet/map/search/overview_search_state.ts';
import { selectFleetBottomSheetIsDisabled } from '#fleet/map_page/overview_sheet_selectors.ts';
import { initialSubscriptionsState } from '#frame/live_results/subscriptions_state.ts';
import { initialTogglesState } from '#frame/toggles/toggles_state.ts';

/**
 * The heartbeat of each state; the samples of `device` count back from it.
 */
const NOW_MS = Date.UTC(2024, 5, 3, 12);
/**
 * Holds for latitude only, so devices are moved north and never east: 300 m is about 0.0027
 * degrees.
 */
const METERS_IN_DEGREE = 111_195;

/** A device this many meters north of a fixed place. */
function device(id: number, meters: number, fields: Partial<OverviewDevice> & { readonly drives?: boolean } = {}) {
  // Two samples, 30 and 25 seconds before the heartbeat. With `drives` the second lies 100 m
  // further north, which the replay takes for movement; without it both are at the same place and
  // the device stands still.
  const [first] = mockParkedDevice.location;
  const location = [0, fields.drives ? 100 : 0].map((driven, index) => ({
    ...first,
    time: NOW_MS - 30_000 + index * 5000,
    latitude: 41 + (meters + driven) / METERS_IN_DEGREE,
  }));
  // `fields` comes last, so a test can replace even the samples made above, as `location: []`
  // does.
  return { ...mockParkedDevice, id, name: `Unit ${id}`, location, ...fields } as OverviewDevice;
}

const tractor = device(1, 0, { engineState: [{ time: NOW_MS, value: ENGINE_STATE_ON }] });
/**
 * Stands at the same place as its tractor. The filled `tractors` list is what keeps it from having
 * a marker of its own.
 */
const trailer = device(9, 0, { isAsset: true, associatedTractors: { tractors: [{ device: tractor }] } });

/**
 * The counts are powers of two, so a total shows which of them went into it. Together they make
 * 31.
 */
const cluster: OverviewCluster = {
  latLng: { lat: 42, lng: -88 },
  viewport: makeMockViewport(),
  stats: { movingVehicles: 1, idleVehicles: 2, offVehicles: 4, cableOnAssets: 8, cableOffAssets: 16 },
};

/**
 * The state of an overview at rest with its sheet down. `slices` is spread last and replaces whole
 * slices: a test that passes `toggles` also loses the `isFleetMapMoving: false` set here.
 */
function showing(onScreen: readonly OverviewEntry[], slices: Partial<RootState> = {}): RootState {
  const value = { group: { id: 1, organization: null, clusteredDevices: { onScreen, allDevicesViewport: null } } };
  return {
    ...defaultReduxState,
    heartbeat: NOW_MS,
    bottomSheet: { snapPoint: 600, snapTarget: -1 },
    toggles: { ...initialTogglesState, isFleetMapMoving: false },
    map: {
      ...initialMapState,
      currentRegion: { latitude: 41, longitude: -88, latitudeDelta: 0.003, longitudeDelta: 0.003 },
    },
    subscriptions: {
      ...initialSubscriptionsState,
      BrixFleetListPageDetailedClusters: { value, state: 'subscribed', resubscribeKey: 0 },
    },
    ...slices,
  };
}

// A label needs room around its device. The first two cases put the radius between 300 m and 500 m
// for this state. In the last two the trailer isn't in the spatial index: beside its tractor it
// finds one neighbour, alone it finds none, and two would be needed to lose the label.
test.each([
  ['none 300 m from another', [device(1, 0), device(2, 300)], {}],
  [
    'both 500 m apart, with a driver who has a name',
    [device(1, 0, { currentDriver: { name: 'Maria' } }), device(2, 500, { currentDriver: { name: '' } })],
    { 1: 'Unit 1 (Maria)', 2: 'Unit 2' },
  ],
  ['a tractor in spite of its trailer', [tractor, trailer], { 1: 'Unit 1', 9: 'Unit 9' }],
  ['a trailer with no free device in view', [trailer], { 9: 'Unit 9' }],
])('labels: %s', (_, devices, labels) => {
  expect(selectFleetResultDeviceLabelsForMap(showing(devices))).toEqual(labels);
});

test('a trailer on a tractor, and a device without a position, have a row and no marker', () => {
  const state = showing([tractor, trailer, device(3, 0, { location: [] })]);
  // Device 9 drops out because it has a tractor, device 3 because it has no current location.
  expect(selectFleetResultDeviceIdsForMap(state)).toEqual([1]);
  // `toBe` asks for the very same object, so a marker without a position sees no change between
  // updates. The id is a string, as the lookup is keyed by strings.
  expect(selectFleetOverviewMarkerInfo(state, { id: '3' })).toBe(EMPTY_OBJECT);
  const rows = selectFleetOverviewDevicesWithDelayedEngineStateAndLocationSorted(state);
  // The devices went in as 1, 9, 3 and come out sorted. Only the trailer has a status, and its
  // `true` comes from the engine state of the tractor.
  expect(rows.map((row) => [row.id, row.attachedToTractorWithEngineOnStatus])).toEqual([
    [1, undefined],
    [3, undefined],
    [9, true],
  ]);
});

// By activity, the two that drive come first, in alphabetical order. "axle" is last although its
// `isMoving` is set, because its samples stay in one place. Case is ignored: a plain comparison of
// strings would put "Crane" before "axle".
test.each([
  [FleetOverviewSortStrategy.Activity, ['bus', 'Crane', 'axle']],
  [FleetOverviewSortStrategy.Alphabetically, ['axle', 'bus', 'Crane']],
])('the list by %s', (sortStrategy, names) => {
  const devices = [
    device(1, 0, { name: 'Crane', drives: true }),
    device(2, 0, { name: 'axle', isMoving: true }),
    device(3, 0, { name: 'bus', drives: true }),
  ];
  const state = showing(devices, { fleetOverviewSearch: { ...initialFleetOverviewSearchState, sortStrategy } });
  expect(selectFleetOverviewDevicesWithDelayedEngineStateAndLocationSorted(state).map(({ name }) => name)).toEqual(
    names,
  );
});

test('markers glide while at most 15 devices move and the sheet is down', () => {
  const moving = (count: number) => Array.from({ length: count }, (_, index) => device(index + 1, 0, { drives: true }));
  // The state in which the sheet starts counts as up, unlike the snap point that `showing` sets.
  const sheetUp = { bottomSheet: initialBottomSheetState };
  // Fifteen moving devices are still within the limit, and the parked one with id 99 isn't
  // counted. The sixteenth exceeds it. With the sheet up, one moving device is enough to stop the
  // gliding.
  const states = [showing([...moving(15), device(99, 0)]), showing(moving(16)), showing(moving(1), sheetUp)];
  expect(states.map(selectFleetMapDisableAnimations)).toEqual([false, true, true]);
});

test('the sheet opens only over single devices and a camera at rest', () => {
  // One state that allows the sheet, then three that each break one condition: a cluster in view,
  // nothing in view, and toggles that don't say the camera is at rest.
  const states = [
    showing([tractor]),
    showing([tractor, cluster]),
    showing([]),
    showing([tractor], { toggles: initialTogglesState }),
  ];
  expect(states.map(selectFleetBottomSheetIsDisabled)).toEqual([false, true, true, true]);
  // Two clusters of 31 make 62. The single tractor between them adds nothing.
  expect(selectFleetOverviewClustersDevicesLength(showing([cluster, tractor, cluster]))).toBe(62);
});

test('a region around points has a margin of their larger span', () => {
  const viewport = { northEast: { lat: 42, lng: -86 }, southWest: { lat: 40, lng: -90 } };
  // The points span 2 degrees of latitude and 4 of longitude. The larger span, 4, is added to
  // both, which gives about 6 and 8, and the centre stays halfway between the corners.
  expect(regionFromViewport(viewport, DEFAULT_REGION_BUFFER)).toEqual({
    latitude: 41,
    longitude: -88,
    latitudeDelta: expect.closeTo(6.002),
    longitudeDelta: expect.closeTo(8.002),
  });
});
