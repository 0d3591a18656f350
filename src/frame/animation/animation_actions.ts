/*
 * Makes the action that registers an animation under a name; its payload carries a function that
 * returns the live value, not the value itself.
 */
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { LiveValue } from '#frame/animation/live_value.ts';

export const globalRegisterAnimation = makeSimpleActionCreator<{
  readonly name: string;
  readonly animation: () => LiveValue;
}>('GLOBAL_REGISTER_ANIMATION');
