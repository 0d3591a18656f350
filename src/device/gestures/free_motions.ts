/** How something moves on once the finger has let it go. Speeds are in points per second. */
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';

/** Takes the seconds of a frame, and tells where that leads. */
export type FreeMotion = (seconds: number) => { readonly position: number; readonly isOver: boolean };

export interface SpringConfig {
  readonly mass: number;
  readonly stiffness: number;
  /** It is at rest below this speed and this distance from its target. */
  readonly restSpeed: number;
  readonly restDistance: number;
}

/** Damped critically: as fast as can be without swinging. It ends at the target, however hard it was thrown. */
export function makeSpring(from: number, velocity: number, target: number, config: SpringConfig): FreeMotion {
  const frequency = Math.sqrt(config.stiffness / config.mass);
  const startOffset = from - target;
  const slope = velocity + frequency * startOffset;
  let elapsed = 0;
  return (seconds) => {
    elapsed += seconds;
    const envelope = Math.exp(-frequency * elapsed);
    const offset = envelope * (startOffset + slope * elapsed);
    const speed = envelope * slope - frequency * offset;
    const hasPassed = offset * startOffset <= 0;
    const isOver = hasPassed || (Math.abs(speed) < config.restSpeed && Math.abs(offset) < config.restDistance);
    return { position: isOver ? target : target + offset, isOver };
  };
}

const DECAY_REST_SPEED = 5;

/** A motion that slows down: every millisecond it keeps the share `deceleration` of its speed. */
export function makeDecay(from: number, velocity: number, deceleration: number): FreeMotion {
  const rate = -Math.log(deceleration) * MILLISECONDS_IN_SECOND;
  let elapsed = 0;
  return (seconds) => {
    elapsed += seconds;
    const speed = velocity * Math.exp(-rate * elapsed);
    return { position: from + (velocity - speed) / rate, isOver: Math.abs(speed) < DECAY_REST_SPEED };
  };
}
