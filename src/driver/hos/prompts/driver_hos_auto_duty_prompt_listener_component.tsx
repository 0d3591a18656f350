import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { driverShowAutoDutyPromptIfNew } from '#driver/hos/prompts/auto_duty_prompt_actions.ts';
import {
  selectDriverHosDrivingStoppedHosLog,
  selectDriverHosEngineRestartEvent,
  selectDriverHosEngineRestartHosLog,
  selectDriverHosPcDistanceLimitExceededEvent,
  selectDriverHosStillDrivingPromptEvent,
  selectDriverHosYmSpeedLimitExceededEvent,
} from '#driver/hos/prompts/auto_duty_prompt_selectors.ts';
import { makeListener } from '#driver/hos/prompts/make_listener.tsx';

export const DriverHosAutoDutyPromptListenerComponent = makeListener({
  name: 'DriverHosAutoDutyPromptListener',
  // By the names under which the action carries their former values.
  inputs: {
    driverId: selectDriverCurrentDriverId,
    previousDrivingStoppedHosLog: selectDriverHosDrivingStoppedHosLog,
    previousEngineRestartHosLog: selectDriverHosEngineRestartHosLog,
    previousStillDrivingEvent: selectDriverHosStillDrivingPromptEvent,
    previousEngineRestartEvent: selectDriverHosEngineRestartEvent,
    previousPcDistanceLimitExceededEvent: selectDriverHosPcDistanceLimitExceededEvent,
    previousYmSpeedLimitExceededEvent: selectDriverHosYmSpeedLimitExceededEvent,
  },
  owner: 'driverId',
  check: (dispatch, _, { driverId: _driverId, ...previous }) => dispatch(driverShowAutoDutyPromptIfNew(previous)),
});
