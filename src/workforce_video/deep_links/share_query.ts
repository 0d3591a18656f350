/** The query of a link to the web dashboard's video pages. Its keys are written in the order of the three lists. */

export const QUERY_PARAM_HIDE_MOTION_EVENTS = 'hide_motion_events';
export const QUERY_PARAM_HIDE_PEOPLE_EVENTS = 'hide_people_events';
export const QUERY_PARAM_HIDE_VEHICLE_EVENTS = 'hide_vehicle_events';
export const QUERY_PARAM_SEARCH_MOTION_EVENTS = 'motion';
export const QUERY_PARAM_SEARCH_PEOPLE_EVENTS = 'people';
export const QUERY_PARAM_SHOW_BOUNDING_BOXES = 'bounding_box';
export const QUERY_PARAM_SHOW_MOTION_DEBUG = 'motion_debug';
export const QUERY_PARAM_SHOW_MOTION_OVERLAY = 'motion_overlay';
export const QUERY_PARAM_SHOW_STREAM_SEARCH = 'search';
export const QUERY_PARAM_SHOW_SPURIOUS_DETECTIONS = 'spurious_detections';
/**
 * These lists drive the types, the writing and the reading alike: a key added to one is handled in
 * all three places, in the manner of that list.
 */
const flagKeys = [
  QUERY_PARAM_HIDE_MOTION_EVENTS,
  QUERY_PARAM_HIDE_PEOPLE_EVENTS,
  QUERY_PARAM_HIDE_VEHICLE_EVENTS,
  QUERY_PARAM_SEARCH_MOTION_EVENTS,
  QUERY_PARAM_SEARCH_PEOPLE_EVENTS,
  QUERY_PARAM_SHOW_BOUNDING_BOXES,
  QUERY_PARAM_SHOW_MOTION_DEBUG,
  QUERY_PARAM_SHOW_MOTION_OVERLAY,
  QUERY_PARAM_SHOW_STREAM_SEARCH,
  QUERY_PARAM_SHOW_SPURIOUS_DETECTIONS,
] as const;

export const QUERY_PARAM_SCRUB_TIME_MS = 't';
export const QUERY_PARAM_TIMELINE_DURATION_MS = 'duration_ms';
export const QUERY_PARAM_TIMELINE_START_MS = 'start_ms';
const numberKeys = [
  QUERY_PARAM_SCRUB_TIME_MS,
  QUERY_PARAM_TIMELINE_DURATION_MS,
  QUERY_PARAM_TIMELINE_START_MS,
] as const;

export const QUERY_PARAM_SEARCH_FIRST_CORNER = 'firstCorner';
export const QUERY_PARAM_SEARCH_OPPOSITE_CORNER = 'oppositeCorner';
const cornerKeys = [QUERY_PARAM_SEARCH_FIRST_CORNER, QUERY_PARAM_SEARCH_OPPOSITE_CORNER] as const;

export type ShareQueryParams = { [K in (typeof flagKeys)[number]]?: boolean | undefined } & {
  [K in (typeof numberKeys)[number]]?: number | undefined;
} & { [K in (typeof cornerKeys)[number]]?: readonly number[] | undefined };

export function writeQueryParams(params: ShareQueryParams): URLSearchParams {
  const keys = [...flagKeys, ...numberKeys, ...cornerKeys];
  // Undefined gives an empty list and so no entry, while false and 0 pass `??` and are written. A
  // list repeats its key: firstCorner [1, 2] becomes firstCorner=1&firstCorner=2, and an empty
  // list leaves no trace.
  return new URLSearchParams(keys.flatMap((key) => [params[key] ?? []].flat().map((value) => [key, String(value)])));
}

/** Leaves out what it can't read. */
export function getQueryParams(raw: Readonly<Record<string, unknown>>): ShareQueryParams {
  const params: ShareQueryParams = {};
  // Flags are read only when true, so a written motion=false comes back as an absent key.
  for (const key of flagKeys) if (raw[key] === 'true' || raw[key] === true) params[key] = true;
  // readNumber answers a list of one number or none, so the inner loop assigns only what could be
  // read and still keeps a 0.
  for (const key of numberKeys) for (const number of readNumber(raw[key])) params[key] = number;
  // A corner that is present but unreadable becomes an empty list, not an absent key: true gives
  // [].
  for (const key of cornerKeys) if (raw[key] !== undefined) params[key] = readCorner(raw[key]);
  return params;
}

export const getQueryParamsFromRouterQuery = getQueryParams;

function readNumber(value: unknown): [number] | [] {
  if (typeof value === 'number') return [value];
  // Blank text is refused first because Number('') is 0. 'Infinity' does pass, so a caller that
  // needs a range must check it, as makePageActions does.
  return typeof value === 'string' && value.trim() !== '' && !Number.isNaN(Number(value)) ? [Number(value)] : [];
}

function readCorner(value: unknown): number[] {
  // A key given once arrives as text and a repeated one as a list, so '2' gives [2] and ['1', 'x']
  // gives [1].
  if (typeof value === 'string') return readNumber(value);
  return Array.isArray(value) ? value.flatMap(readNumber) : [];
}
