/** Which vehicles the picker offers, in which order, and under which header. */

import { byName } from '#core/values/lists.ts';
import type { DriverVehicle, VehicleListSection } from '#driver/vehicles/driver_vehicles_types.ts';

export interface VehicleListInputs {
  readonly vehicles: readonly DriverVehicle[];
  /**
   * 0 means that there is no current vehicle.
   */
  readonly currentVehicleId: number;
  /**
   * When false, a vehicle with its maker's telematics is still listed if it has a gateway.
   */
  readonly showsOemVehicles: boolean;
  readonly searchQuery: string;
  /** The backend's latest answer, with the text that it answers to; absent where the backend doesn't search. */
  readonly search: { readonly query: string; readonly vehicles: readonly DriverVehicle[] } | undefined;
  /** Absent where nothing is suggested. */
  readonly hints: SuggestionHints | undefined;
}

/**
 * Each hint is matched against the vehicle's id, and one vehicle may match several. The order of
 * nearbyIds has no effect.
 */
export interface SuggestionHints {
  readonly nearbyIds: readonly number[];
  readonly linkedDeviceId: number | undefined;
  readonly lastVehicleId: number | undefined;
}

/**
 * One shared array, so that repeated calls while loading return the same reference.
 */
const loadingSections: readonly VehicleListSection[] = [{ title: 'loadingDriverVehicles', data: [] }];

/**
 * The driver's own list always comes first. Where the backend searches, a section with the search
 * header follows, and then, with hints, the results split into suggested and other ones; the
 * header's own section is empty in that case.
 */
export function makeVehicleListSections(inputs: VehicleListInputs): readonly VehicleListSection[] {
  const { vehicles, currentVehicleId, showsOemVehicles, searchQuery, search, hints } = inputs;
  const listed = filterSortVehicleListVehicles(vehicles, showsOemVehicles, currentVehicleId, searchQuery);
  const local: readonly VehicleListSection[] = hints
    ? splitLocalList(listed, currentVehicleId, hints)
    : [{ title: 'driverVehicle', data: listed }];
  // An empty list means loading only without a search text; with one, it means that nothing
  // matched.
  if (!search) return listed.length === 0 && searchQuery === '' ? loadingSections : local;

  // While 'man' is typed, an answer to 'ma' doesn't count: its vehicles are held back and the
  // header says that the search is running.
  const isAnswered = search.query === searchQuery;
  const title = searchQuery === '' ? 'trySearchingHeader' : isAnswered ? 'searchResultsHeader' : 'searchingHeader';
  const listedIds = new Set(listed.map(({ id }) => id));
  // Passes no search text, because the backend has already matched it and because filterSort heeds
  // the excluded ids only without one. It also goes around filterSortVehicleListVehicles, whose
  // single kept answer belongs to the local list.
  const found = isAnswered ? filterSort(search.vehicles, showsOemVehicles, undefined, undefined, listedIds) : [];
  return hints
    ? [...local, { title, data: [] }, ...splitSearchResults(found, hints)]
    : [...local, { title, data: found }];
}

/** Whether the vehicles of a section count as suggested. Where only those may be picked, the others are disabled. */
export function isSuggestedSection({ title }: VehicleListSection): boolean {
  // Names the sections that are not suggested, so a new title counts as suggested until it is
  // added here.
  return title !== 'otherVehiclesHeader' && title !== 'disabledDriverVehicle';
}

function splitLocalList(
  listed: readonly DriverVehicle[],
  currentVehicleId: number,
  hints: SuggestionHints,
): VehicleListSection[] {
  // Relies on filterSort putting the current vehicle first, so a look at the first entry is
  // enough. A search may have filtered it out, and then the top section stays empty.
  const topCount = currentVehicleId && listed[0]?.id === currentVehicleId ? 1 : 0;
  const top: VehicleListSection = { title: 'driverVehicle', data: listed.slice(0, topCount) };
  // The current vehicle is cut off before the split, or a hint for it would list it twice.
  const [suggested, other] = splitByHints(listed.slice(topCount), hints);
  if (suggested.length === 0) return [top, { title: 'disabledDriverVehicle', data: other }];
  return [top, { title: 'suggestedVehiclesHeader', data: suggested }, { title: 'otherVehiclesHeader', data: other }];
}

/**
 * Starts with an empty section, as splitLocalList does when the current vehicle isn't listed.
 */
function splitSearchResults(found: readonly DriverVehicle[], hints: SuggestionHints): VehicleListSection[] {
  const [suggested, other] = splitByHints(found, hints);
  const middle: VehicleListSection[] = suggested.length > 0 ? [{ title: 'driverVehicle', data: suggested }] : [];
  return [{ title: 'driverVehicle', data: [] }, ...middle, { title: 'disabledDriverVehicle', data: other }];
}

function splitByHints(vehicles: readonly DriverVehicle[], hints: SuggestionHints) {
  return filterSortSuggestedOtherVehicleLists(vehicles, hints.nearbyIds, hints.linkedDeviceId, hints.lastVehicleId);
}

/** The suggested vehicles, the surest first: linked to the phone, then nearby, then used last. The others keep their order. */
export function filterSortSuggestedOtherVehicleLists(
  vehicles: readonly DriverVehicle[],
  nearbyIds: readonly number[],
  linkedDeviceId: number | undefined,
  lastVehicleId: number | undefined,
): [suggested: readonly DriverVehicle[], other: readonly DriverVehicle[]] {
  const nearby = new Set(nearbyIds);
  // Each weight exceeds the sum of the lower ones: a linked vehicle (4) beats one that is both
  // nearby and used last (2 + 1 = 3), which in turn beats one that is only nearby (2). A linked or
  // last id of 0 matches nothing.
  const weightOf = ({ id }: DriverVehicle) =>
    (linkedDeviceId && id === linkedDeviceId ? 4 : 0) +
    (nearby.has(id) ? 2 : 0) +
    (lastVehicleId && id === lastVehicleId ? 1 : 0);
  // The sort works on the new array that filter returns and is stable, so vehicles of equal weight
  // keep the order they came in.
  return [
    vehicles.filter((vehicle) => weightOf(vehicle) > 0).sort((a, b) => weightOf(b) - weightOf(a)),
    vehicles.filter((vehicle) => weightOf(vehicle) === 0),
  ];
}

type FilterArguments = Parameters<typeof filterSort>;
/**
 * A single entry for the whole module: a call with other arguments replaces it.
 */
let lastFiltering: { readonly given: FilterArguments; readonly vehicles: readonly DriverVehicle[] } | undefined;

/** Keeps its last answer: positions and search results arrive far more often than the list changes. */
export function filterSortVehicleListVehicles(...given: FilterArguments): readonly DriverVehicle[] {
  const last = lastFiltering;
  // Compares by identity, so a changed list must arrive as a new array; one altered in place would
  // get the old answer. The lengths are compared too, as the optional last argument may be left
  // out.
  if (last?.given.length === given.length && given.every((value, i) => value === last.given[i])) return last.vehicles;
  lastFiltering = { given, vehicles: filterSort(...given) };
  return lastFiltering.vehicles;
}

/** The excluded ids count only without a search text. */
function filterSort(
  vehicles: readonly DriverVehicle[],
  showsOemVehicles: boolean,
  currentVehicleId: number | undefined,
  searchQuery: string | undefined,
  excludedIds?: ReadonlySet<number>,
): readonly DriverVehicle[] {
  const searched = searchQuery?.toLowerCase();
  // A missing gateway and a gateway id of 0 both exclude a vehicle, even the current one, unless
  // it is an OEM vehicle and those are shown. The filters also make a copy, so the sort leaves the
  // caller's array as it was. Each comparison yields 0 on a tie and hands over to the next:
  // current vehicle, device without a vehicle, name.
  return vehicles
    .filter((vehicle) => (showsOemVehicles && vehicle.isOemVehicle) || vehicle.gateway?.id)
    .filter(({ id, name }) => (searched ? name.toLowerCase().includes(searched) : !excludedIds?.has(id)))
    .sort(
      (a, b) =>
        Number(b.id === currentVehicleId) - Number(a.id === currentVehicleId) ||
        Number(b.isNoVehicleELDDevice) - Number(a.isNoVehicleELDDevice) ||
        byName(a, b),
    );
}
