/** What a safety event is, and the kinds that the gateways raise. */

import { NEEDS_REVIEW } from '#fleet/safety/review_state/coaching_state_constants.ts';
import type { LabelKey } from '#safety_events/labels/label_facts_constants.ts';
import type { BehaviorLabel, SafetyEventId } from '#safety_events/safety_event_types.ts';
import { safetyEventKey } from '#safety_events/safety_event_types.ts';
import type { DashcamFootageOptions } from '../footage/footage.ts';

/**
 * The id is made of the device and the millisecond, so a vehicle has at most one event at a time.
 * `safetyEventsBetween` drops duplicates by it with the kept events first, which is how a changed
 * event hides the one worked out anew. Changes go through a copy and `putSafetyEvent`, and the
 * copy must keep the id.
 */
export interface CloudSafetyEvent extends SafetyEventId {
  /** Its `safetyEventKey`. */
  readonly id: string;
  /** Absent where nobody was signed in to the vehicle. */
  readonly driverId?: number;
  /**
   * Kinds can share it: `braking` and `lateResponse` are both `haBraking`, and only their labels
   * differ.
   */
  readonly accelType: string;
  /**
   * The source is `SYSTEM` for labels an event arrives with and `CUSTOMER_USER` for those a
   * manager adds.
   */
  readonly behaviorLabels: readonly BehaviorLabel[];
  readonly coachingState: string;
  /** The user who is to look after it. */
  readonly managerId?: number;
  /** What its dashcam has left undone. */
  readonly footage?: Pick<DashcamFootageOptions, 'only' | 'missing'>;
}

/**
 * `as const` keeps the keys and texts literal, while `satisfies` still checks each label against
 * `LabelKey`.
 */
export const eventKinds = {
  braking: { accelType: 'haBraking', labels: ['Braking'] },
  lateResponse: { accelType: 'haBraking', labels: ['LateResponse', 'Braking'] },
  nearCollision: { accelType: 'haNearCollision', labels: ['NearCollison', 'Braking', 'DefensiveDriving'] },
  collisionWarning: { accelType: 'haNearCollision', labels: ['ForwardCollisionWarning'] },
  following: { accelType: 'haTailgating', labels: ['FollowingDistanceSevere'] },
  distraction: { accelType: 'haEvent', labels: ['GenericDistraction'] },
  turn: { accelType: 'haSharpTurn', labels: ['HarshTurn'] },
  acceleration: { accelType: 'haAccel', labels: ['Acceleration'] },
  rollingStop: { accelType: 'haRolledStopSign', labels: ['RollingStop'] },
  crash: { accelType: 'haCrash', labels: ['Crash'] },
  phone: { accelType: 'haPhonePolicy', labels: ['MobileUsage'] },
  seatbelt: { accelType: 'haSeatbeltPolicy', labels: ['NoSeatbelt'] },
} as const satisfies Record<string, { accelType: string; labels: readonly LabelKey[] }>;

/**
 * A kind added to the table is allowed here at once, but arrivals raise it only if `everydayKinds`
 * lists it too.
 */
export type SafetyEventKind = keyof typeof eventKinds;

/** Each as often as it happens. */
export const everydayKinds: readonly SafetyEventKind[] = [
  'braking',
  'following',
  'distraction',
  'braking',
  'turn',
  'lateResponse',
  'rollingStop',
  'collisionWarning',
  'braking',
  'acceleration',
  'seatbelt',
];

/** As it arrives: not yet reviewed. */
export function makeSafetyEvent(
  kind: SafetyEventKind,
  { deviceId, eventMs }: SafetyEventId,
  driverId: number | undefined,
): CloudSafetyEvent {
  // `lateResponse`, for example, gives `haBraking` and two labels, `LateResponse` before
  // `Braking`. The manager and the footage are left out.
  const { accelType, labels } = eventKinds[kind];
  return {
    id: safetyEventKey({ deviceId, eventMs }),
    deviceId,
    eventMs,
    ...(driverId !== undefined && { driverId }),
    accelType,
    behaviorLabels: labels.map((labelType) => ({ labelType, labelSource: 'SYSTEM' })),
    coachingState: NEEDS_REVIEW,
  };
}
