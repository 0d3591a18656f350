import { createSelector } from '#core/store/selectors.ts';
import { AutoDutyEventTypes } from '#hos_rules/eld_event_constants.ts';

const promptedEventTypes = [
  AutoDutyEventTypes.PERSONAL_CONVEYANCE_DISTANCE_LIMIT_RESET,
  AutoDutyEventTypes.PERSONAL_CONVEYANCE_DISTANCE_LIMIT_EXCEEDED,
  AutoDutyEventTypes.YARD_MOVE_SPEED_LIMIT_EXCEEDED,
  AutoDutyEventTypes.ENGINE_RESTART_PROMPT_PERSONAL_CONVEYANCE,
  AutoDutyEventTypes.ENGINE_RESTART_PROMPT_YARD_MOVE,
  AutoDutyEventTypes.STILL_DRIVING_PROMPT,
] as const;

/** The events that the driver is prompted about: a mere update of a distance is none. */
export const selectDriverHosAutoDutyEventTypesToSubscribeTo = createSelector(
  'selectDriverHosAutoDutyEventTypesToSubscribeTo',
  () => promptedEventTypes,
);
