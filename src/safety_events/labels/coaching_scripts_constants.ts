/*
 * Supplies the spoken advice for each behavior label as one record, which `makeBaseConfig` copies
 * into the label's config as `coachingScript`. The record is typed over all of `LabelKey`, so a
 * label added to the facts doesn't compile until it has an entry here. Advice that several labels
 * share is held in the constants above the record.
 */
import type { LabelKey } from '#safety_events/labels/label_facts_constants.ts';

/**
 * Shared by Crash, RolloverProtection and YawControl, so a change of wording reaches all three.
 */
const avoidCrashes =
  'Most crashes can be avoided. Look far ahead, keep a way out, and slow down before curves and ramps.';
/**
 * Serves both GenericDistraction and EdgeDistractedDriving. MobileUsage has advice of its own and
 * doesn't follow a change made here.
 */
const watchTheRoad = 'Keep your eyes on the road. Whatever needs more than a glance can wait until you have parked.';
/**
 * Serves the four labels whose `coachableItemType` is TAILGATING, so it must stay true for a
 * severe following distance as well as for a moderate one.
 */
const keepDistance =
  'A loaded truck needs room to stop. Stay at least six seconds behind, and more in rain or at night.';
/**
 * Serves EatingDrinking, Eating and Drinking. They share the advice but not the
 * `coachableItemType`, so the wording has to fit food and drink alike.
 */
const eatAtRest = 'Eating and drinking take a hand from the wheel and your eyes from the road. Save them for a break.';

/** What a coach would tell the driver, in English. */
export const coachingScripts: Readonly<Record<LabelKey, string>> = {
  Acceleration: 'Pull away gently. It spares the load and the fuel, and leaves you time to react.',
  Braking: 'Hard braking means that something came as a surprise. Look further ahead and lift off early.',
  Crash: avoidCrashes,
  HarshTurn: 'Slow down before the turn, not in it. A high load tips long before the tires slide.',
  RolloverProtection: avoidCrashes,
  YawControl: avoidCrashes,
  Speeding: 'Keep to the limit, and below it where traffic or weather ask for it. Speed lengthens every stop.',
  RollingStop: 'Come to a full stop at the line, then look both ways before you move on.',
  EdgeRailroadCrossingViolation: '',
  NoSeatbelt: 'Buckle up before the wheels turn, however short the way.',
  NearCollison: 'That was close. Think about the first sign of the danger, and what you could have done then.',
  MobileUsage: 'Put the phone away while you drive. Pull over where it is safe if a call or a message is urgent.',
  Drowsy: 'Nothing but sleep helps against tiredness. Stop at the first signs, and tell your dispatcher.',
  DefensiveDriving: 'Well done. You saw the danger early and left yourself the room to avoid it.',
  ObstructedCamera: 'Keep the camera clear. Its video is your best witness when something happens.',
  DidNotYield: 'Approach every junction ready to stop, and go only when you are sure that the way is yours.',
  GenericDistraction: watchTheRoad,
  EdgeDistractedDriving: watchTheRoad,
  GenericTailgating: keepDistance,
  LaneDeparture: 'Hold the middle of your lane. Check your mirrors and signal before you leave it.',
  FollowingDistanceSevere: keepDistance,
  FollowingDistanceModerate: keepDistance,
  LateResponse: 'Scan well ahead, and cover the brake as soon as traffic begins to slow.',
  RanRedLight: 'Expect a light that has long been green to change, and stop on yellow whenever you safely can.',
  ForwardCollisionWarning: 'You were closing in fast on the vehicle ahead. Leave more room, and brake sooner.',
  EatingDrinking: eatAtRest,
  Smoking: 'Smoking distracts you and is not allowed in the cab. Wait for your next break.',
  FollowingDistance: keepDistance,
  PolicyViolationMask: 'Wear your mask wherever the company asks for it, for your own sake and that of others.',
  Drinking: eatAtRest,
  Eating: eatAtRest,
};
