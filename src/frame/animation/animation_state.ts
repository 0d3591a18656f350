import type { LiveValue } from '#frame/animation/live_value.ts';

/** Shared animated values by name, so that one screen can follow an animation that another drives. */
export type AnimationState = Readonly<Record<string, (() => LiveValue) | undefined>>;

export const initialAnimationState: AnimationState = Object.freeze({ bottomsheetTranslation: undefined });

export const mockAnimationState = initialAnimationState;
