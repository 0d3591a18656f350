/** What is taken from a payload, or spelled out in it, before it leaves the phone. */

import type { UnstampedAction } from '#core/store/actions.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { isRecord, isText } from '#frame/persistence/restored_values.ts';
import { allPathsMatcher } from '#navigation/path_matchers.ts';
import { Destination } from '#platform/analytics/action_destination_types.ts';

type Transform = (payload: unknown, destination: Destination) => unknown;

/**
 * Works on a copy, so the action in the store keeps its chart.
 */
const withoutChartData: Transform = (payload) => {
  if (!isRecord(payload)) return payload;
  const { chartData: _chartData, ...rest } = payload;
  return rest;
};

/**
 * The function declarations are hoisted and may stand below this table; `withoutChartData` is a
 * constant and must stand above it.
 */
const transforms: Readonly<Record<string, Transform>> = {
  GLOBAL_NAVIGATE: transformNavigation,
  GLOBAL_REPLACE_NAVIGATION: withoutPictures,
  GLOBAL_REPORT_PERF_MEASUREMENT: (payload) =>
    isRecord(payload) ? { ...payload, currentRouteId: withoutPictures(payload.currentRouteId) } : payload,
  DRIVER_HOS_CERTIFY_AND_SUBMIT_CHARTS: withoutChartData,
  DRIVER_HOS_DELETE_CHART_REMARK: withoutChartData,
  DRIVER_HOS_CREATE_CHART_REMARK: withoutChartData,
  DRIVER_HOS_UPDATE_CHART_TRAILER: withoutChartData,
  DRIVER_HOS_UPDATE_CHART_SHIPPING_DOCS: withoutChartData,
};

export function getTransformedPayload({ type, payload }: UnstampedAction, destination: Destination): unknown {
  // A type without an entry passes its payload on untouched, as the same object.
  const transform = ownEntry(transforms, type);
  return transform ? transform(payload, destination) : payload;
}

function transformNavigation(payload: unknown, to: Destination): unknown {
  if (!isRecord(payload) || !isText(payload.destination)) return payload;
  const { additionalHistory } = payload;
  // This is false when there is no history, and spreading false adds nothing.
  const history = Array.isArray(additionalHistory) && { additionalHistory: additionalHistory.map(withoutPictures) };
  // The log gets the real path, only with its pictures counted: two signed addresses become
  // `/fleet/lightbox/2`.
  if (to !== Destination.mixpanel_DOES_NOT_WORK_OFFLINE) {
    return { ...payload, ...history, destination: withoutPictures(payload.destination) };
  }
  // The tracker gets the page's pattern instead of its real path, and the path's parameters become
  // properties of their own: the page of vehicle 7 gives `dest_param_vehicleId: '7'`.
  const { mixpanelMetadata, destination: _destination, ...rest } = payload;
  const params = Object.entries(allPathsMatcher(payload.destination).routeParams).map(([name, value]) => [
    `dest_param_${name}`,
    name === 'uri' ? countPictures(value) : value,
  ]);
  // Later entries win: metadata over payload fields, route parameters over metadata, and the
  // pattern over any other `destination`.
  return {
    ...rest,
    ...history,
    ...(isRecord(mixpanelMetadata) && mixpanelMetadata),
    ...Object.fromEntries(params),
    destination: payload.cleanDestination,
  };
}

/** The addresses of pictures are signed: whoever reads one can fetch the picture. Their number takes their place. */
function withoutPictures(path: unknown): unknown {
  if (!isText(path)) return path;
  // Only a route with a `uri` parameter holds pictures; other paths come back unchanged.
  const { uri } = allPathsMatcher(path).routeParams;
  return uri ? path.replace(uri, String(countPictures(uri))) : path;
}

function countPictures(uri: string | undefined): number {
  // Slashes separate the addresses, so `a/b` counts 2. Empty text needs its own case, since
  // splitting it gives one empty part and would count 1.
  return uri ? uri.split('/').length : 0;
}
