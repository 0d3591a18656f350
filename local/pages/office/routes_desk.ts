/** The dispatcher's view of a driver's routes. The buttons play his truck. */
import { DispatchRouteJobState } from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchJob } from '#driver/dispatch/dispatch_types.ts';
import type { RouteHappening, RouteRecord } from '../../cloud/dispatch/dispatch_types.ts';
import type { Desk, DeskContext } from './desk.ts';
import { drawOnChange, element, formatOfficeTime, pullLever } from './desk.ts';

const { Unassigned, Scheduled, EnRoute, Completed, Cancelled, Arrived } = DispatchRouteJobState;

const stateNames: Readonly<Record<DispatchRouteJobState, string>> = {
  [Unassigned]: 'Unassigned',
  [Scheduled]: 'Scheduled',
  [EnRoute]: 'En route',
  [Completed]: 'Completed',
  [Cancelled]: 'Skipped',
  [Arrived]: 'Arrived',
};

/**
 * Phrases that run on into a stop's name, as in "Truck entered Depot"; those for the route's start
 * and end stand alone.
 */
const happeningNames: Readonly<Record<RouteHappening['kind'], string>> = {
  driverArrival: 'Arrival by hand at',
  driverCompletion: 'Departure by hand from',
  driverRouteStart: 'Route started by hand',
  driverRouteEnd: 'Route ended by hand',
  driverDismissPendingEvent: 'Arrival declined at',
  driverConfirmPendingEvent: 'Arrival confirmed at',
  geofenceEntry: 'Truck entered',
  geofenceExit: 'Truck left',
};

export const routesDesk: Desk = {
  name: 'routes',
  title: 'Routes',
  open:
    (place, { driver, act }) =>
    async () => {
      const routes = await pullLever('readRoutes', { driverId: driver.id });
      drawOnChange(place, routes, () =>
        routes.length > 0
          ? routes.map((route) => drawRoute(route, act))
          : [element('article', {}, `${driver.name} has no routes.`)],
      );
    },
};

function drawRoute(route: RouteRecord, act: DeskContext['act']): HTMLElement {
  // Entries without a job drop out here, so the stops are numbered without gaps: of three entries
  // whose second has no job, the others become 1 and 2.
  const jobs = route.dispatchJobs.flatMap(({ job }) => job ?? []);
  // The keys are printed as labels, and their order is the order on the page.
  const times = { Scheduled: route.scheduledStartMs, started: route.actualStartMs, ended: route.actualEndMs };
  const stops = jobs.flatMap((job, i) => [
    element('dt', {}, `${i + 1}. ${job.destinationName}`),
    drawStop(route, job, act),
  ]);
  const history = route.history.map(({ kind, dispatchJobId, atMs }) => {
    // A happening without a matching job has no destination name. The filter removes the
    // undefined, so no stray space follows the phrase.
    const what = [happeningNames[kind], jobs.find(({ id }) => id === dispatchJobId)?.destinationName]
      .filter(Boolean)
      .join(' ');
    return element('li', {}, `${formatOfficeTime(atMs)}: ${what}`);
  });
  return element(
    'article',
    { ariaLabel: route.name },
    element('h2', {}, route.name),
    element('p', { className: 'note' }, listTimes(times).join(', ')),
    element('dl', {}, ...stops),
    element('ol', { className: 'lines' }, ...history),
  );
}

function drawStop(route: RouteRecord, job: DispatchJob, act: DeskContext['act']): HTMLElement {
  const { id: dispatchJobId, jobState, destinationName } = job;
  // Without an audit log this is undefined, which counts as not asked.
  const isAsked = route.latestAuditLog?.pendingEvents.some(({ jobId }) => jobId === dispatchJobId);
  const times = { due: job.scheduledArrivalTime, ETA: job.eta?.etaMs, in: job.arrivalTimeMs, out: job.departureTimeMs };
  const facts = [isAsked ? 'Out of sequence, the driver is asked' : stateNames[jobState], ...listTimes(times)];
  const cell = element('dd', {}, element('span', { className: 'whole-line' }, facts.join(', ')));
  const addButton = (label: string, lever: 'enterStop' | 'leaveStop') => {
    // The lever is already being pulled when act receives the promise.
    const onclick = () => act(pullLever(lever, { dispatchJobId }));
    cell.append(element('button', { ariaLabel: `${label} ${destinationName}`, onclick }, label));
  };
  // Such a stop keeps its facts but gets no buttons and no ETA form. While the driver is being
  // asked, that notice also takes the place of the state's name.
  if (jobState === Completed || isAsked) return cell;
  // A stop with a scheduled arrival of 0 is offered "Leave" even before an arrival, and listTimes
  // prints no due time for it.
  if (jobState === Arrived || job.scheduledArrivalTime === 0) addButton('Leave', 'leaveStop');
  else addButton('Enter', 'enterStop');
  if (jobState === EnRoute) cell.append(drawEtaForm(dispatchJobId, act));
  return cell;
}

function drawEtaForm(dispatchJobId: number, act: DeskContext['act']): HTMLElement {
  const minutes = element('input', {
    type: 'number',
    min: '0',
    required: true,
    placeholder: 'Minutes from now',
    ariaLabel: 'Minutes from now',
  });
  // Without preventDefault the browser would submit the form itself and load the page anew. The
  // input is required, so an empty field is stopped before this handler and valueAsNumber isn't
  // NaN.
  const onsubmit = (event: Event) => {
    event.preventDefault();
    void act(pullLever('changeEta', { dispatchJobId, inMinutes: minutes.valueAsNumber }));
  };
  return element('form', { onsubmit }, minutes, element('button', {}, 'Set ETA'));
}

function listTimes(times: Readonly<Record<string, number | null | undefined>>): readonly string[] {
  // Null, undefined and 0 all count as no time: { due: 0, ETA: 1000, in: null } gives a single
  // text that starts with "ETA".
  return Object.entries(times).flatMap(([label, atMs]) => (atMs ? `${label} ${formatOfficeTime(atMs)}` : []));
}
