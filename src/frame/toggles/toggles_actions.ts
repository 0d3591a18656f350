/*
 * Flips a named toggle or sets it outright. Setting is repeatable without further effect, while
 * two flips cancel each other out.
 */
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { ToggleName } from '#frame/toggles/toggles_state.ts';

export const globalToggle = makeSimpleActionCreator<ToggleName>('GLOBAL_TOGGLE');
export const globalToggleOn = makeSimpleActionCreator<ToggleName>('GLOBAL_TOGGLE_ON');
export const globalToggleOff = makeSimpleActionCreator<ToggleName>('GLOBAL_TOGGLE_OFF');
