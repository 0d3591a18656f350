import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Dispatch } from '#core/store/actions.ts';
import { selectDriverShowNoOpenVehicleAssignmentPrompt } from '#driver/hos/vehicle_sessions/missing_vehicle_selectors.ts';

/** Only informs: the change that the driver is making goes on. */
export function warnOfMissingVehicle(state: RootState, dispatch: Dispatch): void {
  if (!selectDriverShowNoOpenVehicleAssignmentPrompt(state)) return;
  dispatch(
    globalEnqueueBigButtonBlockingAlert({
      dismissOnPressMask: true,
      title: { id: 'reusable-message-noVehicleSelectedCapitalized' },
      subtitle: { id: 'hos-prompt-noVehicle' },
      buttons: [
        {
          label: { id: 'reusable-interjection-okAllCaps' },
          color: 'primary',
          testID: 'driver-no-vehicle-prompt-button',
        },
      ],
    }),
  );
}
