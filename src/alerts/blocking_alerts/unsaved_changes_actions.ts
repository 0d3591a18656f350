import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';

/** Before a form is left in which something has been entered. */
export function askToDiscardChanges(discard: () => void, subtitleId?: string) {
  return globalEnqueueBigButtonBlockingAlert({
    dismissOnPressMask: false,
    title: { id: 'reusable-label-unsavedChanges' },
    ...(subtitleId && { subtitle: { id: subtitleId } }),
    buttons: [
      { label: { id: 'reusable-verb-discard' }, color: 'danger', onPress: discard },
      { label: { id: 'dvir-prompt-keep-editing' }, color: 'default' },
    ],
  });
}
