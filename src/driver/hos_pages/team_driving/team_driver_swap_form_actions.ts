/*
 * Builds the change actions for the fields of the `driverHosTeamDriverSwap` form, which keeps the
 * field paths in one place for the pages that write them.
 */
import { globalChangeField } from '#frame/forms/forms_actions.ts';

export const changeDriverHosTeamDriverSwapStartTimeMs = (value: number) =>
  globalChangeField({ field: 'driverHosTeamDriverSwap.startTimeMs', value });
export const changeDriverHosTeamDriverSwapEndTimeMs = (value: number) =>
  globalChangeField({ field: 'driverHosTeamDriverSwap.endTimeMs', value });
export const changeDriverHosTeamDriverSwapCodriverId = (value: number) =>
  globalChangeField({ field: 'driverHosTeamDriverSwap.codriverId', value });
