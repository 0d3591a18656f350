import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { EditRefusalTexts } from '#driver/hos/graph_edit/graph_edit_constants.ts';

export function enqueueEditRefusalAlert({ title, variables, subtitle }: EditRefusalTexts) {
  return globalEnqueueBaseBlockingAlert({
    dismissOnPressMask: true,
    title: { id: title, variables },
    ...(subtitle && { subtitle: { id: subtitle } }),
    primaryButtonText: { id: 'reusable-interjection-okSentenceCase' },
  });
}
