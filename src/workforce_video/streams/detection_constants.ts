/** What a site's gateway detects in a camera's picture, by the backend's numbers. */

export const PersonDetectionEventType = 0;
export const VehicleDetectionEventType = 1;
export const MotionDetectionEventType = 2;
export const UnsafeDistancingEventType = 3;

/**
 * The keys are the constants' own names and the values their numbers, so the type and the list
 * below both follow from this one table.
 */
export const EVENT_TYPE_MAP = {
  PersonDetectionEventType,
  VehicleDetectionEventType,
  MotionDetectionEventType,
  UnsafeDistancingEventType,
} as const;
/**
 * The union of the four numbers, 0 to 3, which makes the two records below fail to compile if a
 * type lacks an entry.
 */
export type EventType = (typeof EVENT_TYPE_MAP)[keyof typeof EVENT_TYPE_MAP];

export const EVENT_TYPE_HUMANIZED_MAP: Readonly<Record<EventType, string>> = {
  [PersonDetectionEventType]: 'Person',
  [VehicleDetectionEventType]: 'Vehicle',
  [MotionDetectionEventType]: 'Motion',
  [UnsafeDistancingEventType]: 'Unsafe Distancing',
};

/**
 * One colour for each type, keyed by the same numbers as the names above.
 */
export const EVENT_TYPE_COLORS_MAP: Readonly<Record<EventType, string>> = {
  [PersonDetectionEventType]: '#3278ff',
  [VehicleDetectionEventType]: '#0fb6c2',
  [MotionDetectionEventType]: '#7a8496',
  [UnsafeDistancingEventType]: '#d4971e',
};

/**
 * The names are string keys, so the values keep the order in which the map lists them.
 */
export const EVENT_TYPES: readonly EventType[] = Object.values(EVENT_TYPE_MAP);
export const USER_VISIBLE_EVENT_TYPES: readonly EventType[] = [PersonDetectionEventType, MotionDetectionEventType];
export const DEFAULT_EVENT_TYPES: readonly EventType[] = [];
/** What both scrubbers ask for. */
export const SCRUBBER_EVENT_TYPES: readonly EventType[] = [MotionDetectionEventType, PersonDetectionEventType];

/**
 * Compares strictly, so the string '0' is refused while the number 0 passes.
 */
export function isEventType(value: unknown): value is EventType {
  return EVENT_TYPES.some((type) => type === value);
}

export const PersonDetectionClothingDetectionColorStringToEnum = {
  UNKNOWN: 0,
  BLACK: 1,
  BLUE: 2,
  BROWN: 3,
  GRAY: 4,
  GREEN: 5,
  ORANGE: 6,
  PINK: 7,
  PURPLE: 8,
  RED: 9,
  WHITE: 10,
  YELLOW: 11,
} as const;

/**
 * The same table turned round, so 3 reads 'BROWN'. A number that is not in the table reads
 * undefined.
 */
export const PersonDetectionClothingDetectionColorEnumToString: Readonly<Record<number, string>> = Object.fromEntries(
  Object.entries(PersonDetectionClothingDetectionColorStringToEnum).map(([name, number]) => [number, name]),
);
