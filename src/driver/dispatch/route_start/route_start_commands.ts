/** Before a route is started by hand, the driver is told what that does to the one before it. */
import type { DispatchRouteManualStartAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { driverEnqueueDispatchRouteManualStartBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { makeCommand } from '#core/store/commands.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { now } from '#core/time/synced_clock.ts';
import { DispatchRouteJobState } from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchRoute } from '#driver/dispatch/dispatch_types.ts';
import type { NamedRoute } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import { driverDispatchRouteManualEventSubmitted } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import {
  selectDriverDispatchRoutesAll,
  selectDriverDispatchRoutesCompleted,
  selectDriverDispatchRoutesLive,
  selectDriverOrgTrackingWindow,
} from '#driver/dispatch/driver_dispatch_routes_selectors.ts';
import type { TrackingWindow } from '#driver/dispatch/route_rules.ts';
import { isInTrackingWindow, listStopNumbers } from '#driver/dispatch/route_rules.ts';
import type { TranslationVariables } from '#localization/translate.ts';

type Subtitles = NonNullable<DispatchRouteManualStartAlertContent['subtitles']>;

/** The route that ends with the start of another. */
interface Ending {
  readonly routeId: number;
  readonly subtitles: Subtitles;
}

export const driverStartRouteAlertCommand = ({ dispatchRouteId, dispatchRouteName: routeName }: NamedRoute) =>
  makeCommand('driverStartRouteAlertCommand', async (getState, dispatch) => {
    const state = getState();
    const route = selectDriverDispatchRoutesAll(state).find(({ id }) => id === dispatchRouteId);
    const window = selectDriverOrgTrackingWindow(state);
    if (!route || !window) return;

    const earliestStartMs = route.scheduledStartMs - window.startBufferMs;
    if (now() < earliestStartMs) {
      const trackingWindowStartTime = formatDateTime(earliestStartMs, 'LLLL z', route.startLocationTimezone);
      return dispatch(
        driverEnqueueDispatchRouteManualStartBlockingAlert({
          title: { id: 'manualRouteStart-alert-earlyTitle', variables: { routeName } },
          subtitle: { id: 'manualRouteStart-alert-earlySubtitle', variables: { trackingWindowStartTime } },
          buttons: [{ label: { id: 'reusable-interjection-okAllCaps' }, color: 'primary' }],
        }),
      );
    }

    const ending = findLiveEnding(state) ?? findCompletedEnding(state, window);
    const start = () => {
      const before = selectDriverDispatchRoutesAll(getState());
      dispatch(driverDispatchRouteManualEventSubmitted({ eventType: 'driverRouteStart', dispatchRouteId }));
      // A refused start changes no route, and must not cost the driver the one that he is on.
      if (!ending || selectDriverDispatchRoutesAll(getState()) === before) return;
      dispatch(
        driverDispatchRouteManualEventSubmitted({ eventType: 'driverRouteEnd', dispatchRouteId: ending.routeId }),
      );
    };
    dispatch(
      driverEnqueueDispatchRouteManualStartBlockingAlert({
        title: { id: 'manualRouteStart-alert-title', variables: { routeName } },
        ...(ending ? { subtitles: ending.subtitles } : { subtitle: { id: 'manualRouteStart-alert-normalSubtitle' } }),
        buttons: [
          { label: { id: 'manualRouteStart-alert-startButton' }, color: 'primary', onPress: start },
          { label: { id: 'reusable-verb-cancel' }, color: 'default' },
        ],
      }),
    );
  });

function findLiveEnding(state: RootState): Ending | undefined {
  const [live] = selectDriverDispatchRoutesLive(state);
  if (!live) return undefined;
  const toSkip = listStopNumbers(live, DispatchRouteJobState.Scheduled, DispatchRouteJobState.EnRoute);
  const warning =
    toSkip.length === 1
      ? warn('manualRouteStart-alert-liveSingularSkipSubtitle', { stopNumberToSkip: toSkip[0] })
      : warn('manualRouteStart-alert-livePluralSkipSubtitle', {
          firstStopToSkip: toSkip[0],
          lastStopToSkip: toSkip.at(-1),
        });
  const progress = { subtitle: { id: 'manualRouteStart-alert-liveProgressSubtitle' } };
  return { routeId: live.id, subtitles: toSkip.length > 0 ? [warning, progress] : [progress] };
}

/** While the backend still follows the latest route, the driver could go back to the stops that he has skipped. */
function findCompletedEnding(state: RootState, window: TrackingWindow): Ending | undefined {
  const endOf = ({ actualEndMs }: DispatchRoute) => actualEndMs || Number.MAX_SAFE_INTEGER;
  const [latest] = selectDriverDispatchRoutesCompleted(state).toSorted((a, b) => endOf(b) - endOf(a));
  if (!latest || !isInTrackingWindow(latest, window, now())) return undefined;
  const skipped = listStopNumbers(latest, DispatchRouteJobState.Cancelled);
  if (skipped.length === 0) return undefined;
  const warning =
    skipped.length === 1
      ? warn('manualRouteStart-alert-singularSkippedSubtitle', { stopNumberSkipped: skipped[0] })
      : warn('manualRouteStart-alert-pluralSkippedSubtitle', { stopNumbersSkipped: skipped.join(', ') });
  return {
    routeId: latest.id,
    subtitles: [warning, { subtitle: { id: 'manualRouteStart-alert-completedProgressSubtitle' } }],
  };
}

function warn(id: string, variables: TranslationVariables): Subtitles[number] {
  return { subtitle: { id, variables }, fontColor: 'red' };
}
