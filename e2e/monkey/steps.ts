/** What the monkey can do. Steps are plain JSON and name their controls, so that a walk can be kept and taken again. */
import type { Faults } from '#local/faults.ts';
import type { Point } from './screen_reading.ts';

export type Step =
  | { readonly kind: 'press' | 'hold'; readonly control: string }
  | { readonly kind: 'type'; readonly control: string; readonly text: string; readonly submits: boolean }
  | { readonly kind: 'pick'; readonly control: string; readonly share: number }
  /** The points are in shares of the screen's width and height. */
  | { readonly kind: 'swipe'; readonly from: Point; readonly to: Point }
  | { readonly kind: 'back' | 'turn' | 'reopen' | 'wait' }
  /** Faults that the step doesn't name are switched off. */
  | { readonly kind: 'faults'; readonly faults: Partial<Faults> }
  | { readonly kind: 'passTime'; readonly byMs: number }
  | { readonly kind: 'link'; readonly url: string }
  | { readonly kind: 'driveTruck' | 'standFiveMinutes'; readonly vehicleId: number };

/** One phone from its box to its last step, in a world that begins with it. */
export interface Walk {
  readonly startMs: number;
  readonly operatingSystem: 'android' | 'ios';
  readonly colorScheme: 'light' | 'dark';
  readonly steps: Step[];
}

export function formatStep({ kind, ...details }: Step): string {
  return [kind, ...Object.values(details).map((detail) => JSON.stringify(detail).slice(0, 100))].join(' ');
}
