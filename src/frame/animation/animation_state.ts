/** Shared animated values by name, so that one screen can follow an animation that another drives. */
export type AnimationState = Readonly<Record<string, (() => unknown) | undefined>>;

export const initialAnimationState: AnimationState = Object.freeze({ bottomsheetTranslation: undefined });

export const mockAnimationState = initialAnimationState;
