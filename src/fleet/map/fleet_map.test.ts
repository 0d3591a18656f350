/*
 * Drives the signed-in fleet app through a real camera link and a fake camera, and judges the map
 * by where that camera was sent. Actions go into the store, the phone's clock is moved on, and the
 * flights recorded meanwhile are compared with the expected regions. `openMap` builds this setup
 * for all tests but the one that calls the reducer directly. Since the fake camera comes to rest
 * only when the clock moves, it matters whether actions are dispatched together or with time
 * between them. Several tests hold back query answers through `app.swallows` to look at the state
 * before an answer has come.
 */
import '#test/apps/as_fleet_app.ts';
import { describe, expect, test, vi } from 'vitest';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import { globalReset, globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { EMPTY_OBJECT } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { MapCamera, MapRegion } from '#device/maps/map_surface.ts';
import { queries } from '#documents/operations.ts';
import { makeCameraLink } from '#fleet/map/camera/camera_link_commands.ts';
import {
  fleetMapCenterButton,
  fleetMapCenterFleet,
  fleetMapDrag,
  fleetMapHelicopterModeToggle,
  fleetMapOnPressCornerBackButton,
  fleetMapRegionChange,
  fleetMapSetBaseLayer,
  fleetNavigateToVehicleShow,
  fleetUpdateUserLocation,
} from '#fleet/map/map_actions.ts';
import { mapReducer } from '#fleet/map/map_reducer.ts';
import { selectFleetCurrentRegion, selectFleetMapMode, selectFleetMapState } from '#fleet/map/map_selectors.ts';
import { initialMapState, mockMapStates } from '#fleet/map/map_state.ts';
import type { VehicleShowRequest } from '#fleet/map/map_types.ts';
import { MapBaseLayer, MapCenteringMode } from '#fleet/map/map_types.ts';
import { selectFleetVehicleShowMarkerInfo } from '#fleet/map/markers/vehicle_marker_selectors.ts';
import { selectFleetOverviewClustersSubscription } from '#fleet/map/overview/overview_subscriptions_selectors.ts';
import { selectFleetOverviewSubscription } from '#fleet/map/replay/overview_selectors.ts';
import { selectFleetVehicleShowSpeed } from '#fleet/map/replay/vehicle_facts_selectors.ts';
import {
  selectFleetVehicleShowDevice,
  selectFleetVehicleShowDeviceWithDelayedEngineStateAndLocation,
} from '#fleet/map/replay/vehicle_show_selectors.ts';
import {
  fleetApplyTags,
  fleetChangeOverviewSearchQuery,
  fleetChangeSortStrategy,
  fleetClearVehicleTypeFilters,
  fleetDeselectFilter,
  fleetDeselectTagIds,
  fleetSelectFilter,
  fleetSelectTagIds,
} from '#fleet/map/search/overview_search_actions.ts';
import {
  FleetOverviewFilterVehicleStatus,
  FleetOverviewFilterVehicleType,
  FleetOverviewSortStrategy,
} from '#fleet/map/search/overview_search_constants.ts';
import { selectFleetOverviewSearch } from '#fleet/map/search/overview_search_selectors.ts';
import { selectFleetSearchResultsFromDevices } from '#fleet/map/search/search_results_selectors.ts';
import { fleetMapAnimateToVehicle } from '#fleet/map/vehicle_show_actions.ts';
import { selectFleetMapViewIsLoading } from '#fleet/map_page/overview_sheet_selectors.ts';
import { globalUpdate, guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { fleetCases } from '#local/cloud/demo/fleet_devices.ts';
import { largeFleet } from '#local/cloud/demo/organizations.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { vehicles } from '#local/cloud/demo/vehicles.ts';
import { FleetMapOverviewModals, FleetMapPaths, KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import {
  navigateToFleetEditDeviceDetails,
  navigateToFleetTagSelect,
  navigateToVehicleShowTripHistory,
} from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

const SECOND = MILLISECONDS_IN_SECOND;
const aroundChicago: MapRegion = { latitude: 41.8, longitude: -88, latitudeDelta: 1, longitudeDelta: 1 };

/** The signed-in app with a map view whose camera reaches each target a second later. */
async function openMap(user: DemoUser = 'ines') {
  const app = await startFleetApp();
  await app.signIn(user);
  const link = makeCameraLink(app.store);
  const flights: MapRegion[] = [];
  // Stands in for the native map: a flight is noted at once, but its rest is reported only when
  // `durationMs` has passed on the phone's clock. Until then the store still has the former
  // `currentRegion`.
  const camera: MapCamera = {
    animateToRegion(region, durationMs) {
      flights.push(region);
      app.phone.clock.setTimeout(() => link.onRest(region), durationMs);
    },
    animateToCenter: vi.fn(),
  };
  const closeMap = link.open();
  link.onMapReady(camera);
  await app.pass(3 * SECOND);
  // `splice(0)` hands over the opening flights and empties the same array, so that the lists
  // returned later hold new flights only.
  const firstFlights = flights.splice(0);

  /** Where the camera flew because of these actions. */
  async function flightsAfter(...actions: Dispatchable[]): Promise<MapRegion[]> {
    // No time passes between the actions, so each later one meets a camera that has not yet
    // arrived. Tests that need an arrival in between call this function twice.
    for (const action of actions) app.dispatch(action);
    await app.pass(3 * SECOND);
    return flights.splice(0);
  }
  // The finger moves the map, not the camera object, so the rest is reported here directly and the
  // drag itself adds no flight. The pause lets whatever the new region sets off run its course.
  async function dragTo(region: MapRegion): Promise<void> {
    link.onDrag();
    link.onRest(region);
    await app.pass(2 * SECOND);
  }
  return { app, link, closeMap, camera, firstFlights, flightsAfter, dragTo };
}

/**
 * Opens a vehicle as the list does, with no `waitForLocation`; `more` comes last in the spread and
 * can therefore override the source too.
 */
const open = (id: number, more: Partial<VehicleShowRequest> = {}) =>
  fleetNavigateToVehicleShow({ id, source: 'list', ...more });
/**
 * A single point has no span of its own, so `regionFromFeature` makes both spans equal to the
 * buffer, here the 0.01 of `SINGLE_VEHICLE_REGION_BUFFER`. Only the spans are compared, not the
 * place.
 */
const atOneVehicle = expect.objectContaining({ latitudeDelta: 0.01, longitudeDelta: 0.01 });
/**
 * Given to `app.swallows`, this keeps the overview's answers from the store, as if they were still
 * on their way.
 */
const isOverview = (action: Action) => guardUpdateAction(queries.BrixFleetListPageDetailedClusters, action);

describe('centering', () => {
  test('the map opens on the fleet; the button goes to the phone and back, once its position is known', async () => {
    const { app, firstFlights, flightsAfter, dragTo } = await openMap();
    expect(firstFlights.at(-1)?.longitudeDelta).toBeGreaterThan(10);
    // The mode is already the fleet's and no position is known, so `takeNextCentering` returns the
    // state as it is and no flight starts.
    expect(await flightsAfter(fleetMapCenterButton())).toEqual([]);

    const position = mockMapStates.currentLocation.currentUserLocation;
    // Now the position is in the store before the button is pressed, and the mode goes on to GPS.
    // The spans are the 0.02 of `BLUE_DOT_REGION_BUFFER`, again because one point has no span.
    expect(await flightsAfter(fleetUpdateUserLocation(position), fleetMapCenterButton())).toEqual([
      { latitude: 41.88, longitude: -87.63, latitudeDelta: 0.02, longitudeDelta: 0.02 },
    ]);
    const [toFleet] = await flightsAfter(fleetMapCenterButton());
    expect(toFleet?.longitudeDelta).toBeGreaterThan(10);

    await dragTo(aroundChicago);
    expect(app.select(selectFleetMapMode)).toBe(MapCenteringMode.None);
    await app.signOut();
    // The position is the one field expected to differ from the initial state, as the reducer
    // carries it over a sign-out.
    expect(app.select(selectFleetMapState)).toMatchObject({ ...initialMapState, currentUserLocation: position });
  });

  test('the button does nothing while a target waits for the map view', () => {
    const waiting = { ...initialMapState, animateToRegion: aroundChicago };
    // `toBe` asks for the very same object: a press while `animateToRegion` is set must not even
    // make an equal copy.
    expect(mapReducer(waiting, fleetMapCenterButton())).toBe(waiting);
  });

  test('reports of a drag less than 600 ms apart are one drag, and the map loads until a second after its rest', async () => {
    const { app, link } = await openMap();
    // Drops what was recorded while the app opened, so that the counts below cover the drag
    // reports alone.
    app.actions.length = 0;
    // The reports come at 0, 500, 1000 and 1700 ms. Only the last gap is longer than 600 ms, so
    // they form two groups; at 1700 ms, when they are counted, one `fleetMapDrag` and two
    // `globalToggleOn` have been dispatched.
    for (const pauseMs of [500, 500, 700, 0]) {
      link.onDrag();
      await app.pass(pauseMs);
    }
    expect([app.actions.filter(fleetMapDrag.guard).length, app.actions.filter(globalToggleOn.guard).length]).toEqual([
      1, 2,
    ]);

    link.onRest(aroundChicago);
    // 990 ms after the rest lies just before the one-second mark, and 20 ms more, 1010 in all,
    // just past it. The two checks together pin the delay from both sides.
    await app.pass(990);
    expect(app.select(selectFleetMapViewIsLoading)).toBe(true);
    await app.pass(20);
    expect(app.select(selectFleetMapViewIsLoading)).toBe(false);
  });

  test('the camera follows a leg only in helicopter mode, on a vehicle, while it rests', async () => {
    const { app, link, camera, flightsAfter } = await openMap();
    // The latitude serves as the leg's label: it alone differs between the five legs, so the
    // recorded calls tell which one was followed.
    const leg = (latitude: number) =>
      fleetMapAnimateToVehicle({ mapRefAccessFunction: () => camera, latitude, longitude: -88, duration: 5000 });
    // Legs 1 and 2 come while helicopter mode is still off. Leg 3 follows the toggle within the
    // same batch, so it is the first that meets all conditions.
    await flightsAfter(open(fleetCases.driving), leg(1));
    await flightsAfter(leg(2), fleetMapHelicopterModeToggle(), leg(3));
    // Leg 4 arrives between a drag and its rest, and must be ignored although the mode is on and
    // the vehicle is shown. After the pop no vehicle is shown, which rules out leg 5.
    link.onDrag();
    app.dispatch(leg(4));
    link.onRest(aroundChicago);
    await flightsAfter(globalPopNavigation());
    app.dispatch(leg(5));
    expect(vi.mocked(camera.animateToCenter).mock.calls).toEqual([[{ latitude: 3, longitude: -88 }, 5000]]);
  });
});

describe('going back', () => {
  test('finds the overview as it was, whatever lay between; the sort sheet flies nowhere', async () => {
    const { flightsAfter, dragTo } = await openMap();
    await dragTo(aroundChicago);
    expect(await flightsAfter(open(fleetCases.parked))).toEqual([atOneVehicle]);
    // Trip history still counts as the vehicle in `selectFleetMapSubject`, and the edit page
    // belongs to the vehicle as well. Neither going there nor coming back may be taken for a
    // return to the overview.
    for (const visit of [navigateToVehicleShowTripHistory, navigateToFleetEditDeviceDetails]) {
      expect(await flightsAfter(visit(fleetCases.parked))).toEqual([]);
      expect(await flightsAfter(globalPopNavigation())).toEqual([]);
    }
    // `turnTo` saved this region when the vehicle was opened, and now makes it the camera's
    // target.
    expect(await flightsAfter(fleetMapOnPressCornerBackButton())).toEqual([aroundChicago]);

    const sort = globalNavigate(makePath(FleetMapPaths.fleetList, { modal: FleetMapOverviewModals.Sort }));
    // The sheet lies over the overview, and `turnTo` gives back the state untouched when the
    // subject is the same as before.
    expect(await flightsAfter(sort)).toEqual([]);
  });

  test('also where the map is left before the camera is there', async () => {
    const { app, closeMap, flightsAfter, dragTo } = await openMap();
    await dragTo(aroundChicago);
    await flightsAfter(open(fleetCases.parked));
    // Dispatched without moving the clock, so the flight back cannot have reported its rest when
    // the map closes. The store must hold the overview's region all the same, not the vehicle's.
    app.dispatch(globalPopNavigation());
    closeMap();
    expect(app.select(selectFleetCurrentRegion)).toEqual(aroundChicago);
  });

  test('also after a vehicle was opened on the way back', async () => {
    const { flightsAfter, dragTo } = await openMap();
    await dragTo(aroundChicago);
    await flightsAfter(open(fleetCases.parked));
    // Both actions go out together: the overview is left again before the camera has rested there,
    // while `currentRegion` is still the vehicle's. `turnTo` therefore has to keep the region
    // saved earlier; taking the current one would make the last pop fly to the vehicle's
    // surroundings.
    await flightsAfter(globalPopNavigation(), open(fleetCases.parked));
    expect(await flightsAfter(globalPopNavigation())).toEqual([aroundChicago]);
  });

  test.each([
    ['a sign-out', () => globalResetStateOnSignout({})],
    ['a change of organization', () => globalChangeSelectedOrgId(null)],
  ])('not after %s', async (_, makeAction) => {
    const { flightsAfter, dragTo } = await openMap();
    await dragTo(aroundChicago);
    await flightsAfter(open(fleetCases.parked));
    // The pop may well cause some flight, so the list need not be empty. It only must not hold the
    // region of the former session or organization.
    expect(await flightsAfter(makeAction(), globalPopNavigation())).not.toContainEqual(aroundChicago);
  });
});

describe('waits', () => {
  test('a link flies to its vehicle when the position comes; a hint at once; the list only if it is at hand', async () => {
    const { flightsAfter, dragTo } = await openMap();
    // Takes the map far south of the Chicago region used elsewhere, before any vehicle has been
    // opened.
    await dragTo({ ...aroundChicago, latitude: 20 });
    // Without `waitForLocation` a request whose position is not at hand is dropped, not postponed:
    // three seconds later there is still no flight.
    expect(await flightsAfter(open(fleetCases.driving))).toEqual([]);
    // Another vehicle than before, because the first one has been opened by now and its position
    // may be known.
    expect(await flightsAfter(open(fleetCases.idling, { waitForLocation: true }))).toEqual([atOneVehicle]);
    const locationHint = { latitude: 50, longitude: 8 };
    // The vehicle has no position of its own, so the flight can only come from the hint. Just the
    // center is compared.
    expect(await flightsAfter(open(fleetCases.neverReported, { locationHint }))).toMatchObject([locationHint]);
  });

  test.each([
    ['it drives', fleetCases.driving, true],
    ['it is parked', fleetCases.parked, true],
    ['it drives, and its opener waits for no position', fleetCases.driving, false],
  ])('a vehicle that is opened again minutes later is in the picture: %s', async (_, id, waitForLocation) => {
    const { app, flightsAfter, dragTo } = await openMap();
    await dragTo({ ...aroundChicago, latitude: 20 });
    await flightsAfter(open(id));
    await flightsAfter(globalPopNavigation());
    // Long enough for a driving vehicle to have moved well away from where it was first seen, so a
    // flight to a remembered position would miss it.
    await app.pass(5 * MILLISECONDS_IN_MINUTE);
    const [flight] = await flightsAfter(open(id, { waitForLocation }));
    const place = app.select(selectFleetVehicleShowMarkerInfo).currLocation;
    // With two digits `closeTo` accepts a difference below 0.005 degrees. That is half of the 0.01
    // span around one vehicle, so a center this close keeps the marker in view. A missing place is
    // compared as 0 and fails the test.
    expect([flight?.latitude, flight?.longitude]).toEqual([
      expect.closeTo(place?.latitude ?? 0, 2),
      expect.closeTo(place?.longitude ?? 0, 2),
    ]);
  });

  test('the wait for a vehicle ends when its page is left', async () => {
    const { app, flightsAfter, dragTo } = await openMap();
    await dragTo({ ...aroundChicago, latitude: 20 });
    // Holds back the vehicle's details, so that the wait started next is still pending when its
    // page is left.
    app.swallows = (action) => guardUpdateAction(queries.BrixFleetVehicleShow, action);
    await flightsAfter(open(fleetCases.driving, { waitForLocation: true }));
    await flightsAfter(globalPopNavigation());
    app.swallows = undefined;
    // Answers flow again, but this request does not wait itself. A flight here could only stem
    // from the wait that should have ended with the first page.
    expect(await flightsAfter(open(fleetCases.parked))).toEqual([]);
    // Proves that a position did arrive after the swallowing stopped; otherwise the empty list
    // above would say nothing.
    expect(app.select(selectFleetVehicleShowMarkerInfo).currLocation).toBeDefined();
  });

  // Each row gives the actions dispatched while the fleet is unknown, and the number of flights
  // once its answer comes.
  test.each([
    ['flies when the fleet is known', [], 1],
    ['ends with a drag', [fleetMapDrag()], 0],
    ['flies nowhere while a vehicle is shown', [open(fleetCases.neverReported)], 0],
  ])('the wait for the fleet %s', async (_, meanwhile, flightCount) => {
    const { app, flightsAfter } = await openMap();
    // Kept before the reset, so that the same answer can be given by hand at a chosen moment.
    const result = app.select(selectFleetOverviewSubscription);
    app.swallows = isOverview;
    await flightsAfter(globalReset(), fleetMapCenterFleet({ waitForLocation: true }));
    await flightsAfter(...meanwhile);
    // Must come before the hand-made answer, which matches `isOverview` and would be swallowed
    // too.
    app.swallows = undefined;
    const answer = globalUpdate({ query: queries.BrixFleetListPageDetailedClusters, result, state: 'subscribed' });
    expect(await flightsAfter(answer)).toHaveLength(flightCount);
  });

  test("after a change of organization the camera goes to the new fleet, not to the former one's", async () => {
    const { app, flightsAfter } = await openMap();
    app.swallows = isOverview;
    // The new fleet's overview is held back, so the empty list shows that the former fleet's
    // positions are not used in its place.
    expect(await flightsAfter(globalChangeSelectedOrgId({ org: largeFleet, group: 40501 }))).toEqual([]);
  });
});

describe('one vehicle', () => {
  test('one that the user may not see closes again, and says so once', async () => {
    const { app, flightsAfter } = await openMap('milo');
    // The vehicle is opened twice, with time for the refusal after each, yet the list of toasts
    // below has a single entry.
    await flightsAfter(open(fleetCases.inCanada));
    await flightsAfter(open(fleetCases.inCanada));
    expect(app.page).toBe(KorvaneFleetPaths.fleet);
    expect(app.actions.filter(globalCreateToastMessage.guard).map(({ payload }) => payload.testID)).toEqual([
      'fleet-vehicle-show-incorrect-permissions-toast',
    ]);
  });

  test('one that disappears under an open trip history is left together with it', async () => {
    const { app, flightsAfter } = await openMap();
    // Trip history is opened on top of the vehicle's page, so a plain pop would land on that page.
    await flightsAfter(open(fleetCases.parked), navigateToVehicleShowTripHistory(fleetCases.parked));
    vehicles.remove(fleetCases.parked);
    await app.until(() => app.actions.some(globalCreateToastMessage.guard));
    // The toast alone moves nobody: the trip history stays open. Only the pop, on which the
    // reducer runs `fleetAskAgainForMissingVehicleCommand`, leads past the vehicle's page to the
    // fleet.
    expect(app.page).toBe(KorvaneFleetPaths.vehicleShowTripHistory);
    await flightsAfter(globalPopNavigation());
    expect(app.page).toBe(KorvaneFleetPaths.fleet);
  });

  test('the former one is never shown in its place; without positions it has details and no marker', async () => {
    const { app, flightsAfter } = await openMap();
    await flightsAfter(open(fleetCases.driving));
    expect(app.select(selectFleetVehicleShowSpeed)).toBeGreaterThan(40);
    // Dispatched without letting time pass, so the new vehicle's details cannot have come yet. The
    // device must be undefined at this moment, not still the driving one.
    app.dispatch(open(fleetCases.neverReported));
    expect(app.select(selectFleetVehicleShowDevice)).toBeUndefined();
    await app.pass(SECOND);
    expect(app.select(selectFleetVehicleShowDeviceWithDelayedEngineStateAndLocation)?.name).toBe('Unit 189');
    // Compared by identity: without a position the selector gives the shared empty object, not a
    // fresh one.
    expect(app.select(selectFleetVehicleShowMarkerInfo)).toBe(EMPTY_OBJECT);
  });

  test('a trailer is drawn as its tractor', async () => {
    const { app, flightsAfter } = await openMap();
    await flightsAfter(open(fleetCases.attachedTrailer));
    // The marker has the id of the driving vehicle, not that of the trailer that was opened.
    expect(app.select(selectFleetVehicleShowMarkerInfo)).toMatchObject({ id: fleetCases.driving, isMoving: true });
  });
});

test('filters and tags go into the query, and outlive a restart with the order and the base layer; texts and deleted tags do not', async () => {
  const { app, flightsAfter } = await openMap();
  const { Offline, Driving, Idling } = FleetOverviewFilterVehicleStatus;
  const { joliet, toronto, refrigerated } = demoTags;
  const deletedTag = 12;
  await flightsAfter(
    ...[Offline, FleetOverviewFilterVehicleType.Asset, Idling, Driving, Offline].map(fleetSelectFilter),
    fleetDeselectFilter(Idling),
    fleetSelectTagIds([toronto, `00${joliet}`, deletedTag, refrigerated].map(String)),
    fleetDeselectTagIds([String(refrigerated)]),
    fleetChangeSortStrategy(FleetOverviewSortStrategy.Alphabetically),
    fleetChangeOverviewSearchQuery('trailer 240'),
    fleetMapSetBaseLayer(MapBaseLayer.Satellite),
    fleetMapHelicopterModeToggle(),
  );
  // The search text works before the restart; afterwards it is expected to be empty.
  expect(app.select(selectFleetSearchResultsFromDevices)?.[0]?.device.id).toBe(fleetCases.looseTrailer);

  await app.restart();
  await app.untilPage();
  const assets = ['trailer', 'unpowered_tracking', 'equipment'];
  // A function, because the variables have to be read anew after each of the later actions.
  const variables = () => app.select(selectFleetOverviewClustersSubscription)?.variables;
  expect(variables()).toMatchObject({
    tagIds: [toronto, joliet],
    engineStates: ['off', 'on'],
    features: assets,
    zoomLevel: 3,
  });
  expect(app.select(selectFleetOverviewSearch)).toMatchObject({
    sortStrategy: 'alphabetically',
    fleetOmnibarSearchQuery: '',
  });
  // Strict equality with a single exception: the base layer is restored, while helicopter mode,
  // switched on above, is back at its initial value.
  expect(app.select(selectFleetMapState)).toEqual({ ...initialMapState, mapBaseLayer: 'hybrid' });

  app.dispatch(fleetClearVehicleTypeFilters());
  expect(variables()).toMatchObject({ engineStates: ['off', 'on'], features: ['fleetTrackable'] });
  // By `selectFleetMapZoomLevel` a span of 360 degrees is level 0, as log2(360 / 360) is 0. For
  // such a region there is no overview query at all.
  app.dispatch(fleetMapRegionChange({ ...aroundChicago, longitudeDelta: 360 }));
  expect(variables()).toBeUndefined();
});

// The picker opens one page for each level, so one or three of them lie on top of the options
// page. Applying must leave them all, whatever the depth.
test.each([[[0]], [[0, 8001, 8011]]])(
  'applying tags leaves the picker and the options, from the levels %j',
  async (levels) => {
    const { app, flightsAfter } = await openMap();
    const pages = levels.map((tagId) => navigateToFleetTagSelect(tagId)());
    await flightsAfter(globalNavigate(KorvaneFleetPaths.fleetMapOptions), ...pages, fleetApplyTags());
    expect(app.page).toBe(KorvaneFleetPaths.fleet);
  },
);
