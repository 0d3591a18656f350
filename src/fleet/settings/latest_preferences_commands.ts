import type { EditOfWhole } from '#connection/queues/edits_of_wholes_types.ts';
import { queries } from '#documents/operations.ts';
import { editPreferences, parseNotifications } from '#fleet/settings/message_notifications_producers.ts';
import { fleetUserPreferencesSetNewValue } from '#fleet/settings/user_preferences_actions.ts';

export const editLatestPreference: EditOfWhole<'BrixFleetUpdateUserPreferences'> = async (change, ask) => {
  const { triggeringSourceAction: edit, mutation } = change;
  const { variables } = mutation;
  if (!fleetUserPreferencesSetNewValue.guard(edit)) return variables;
  const { organization } = await ask(queries.BrixFleetUserPreferences, { orgId: variables.orgId });
  const latest = parseNotifications(organization?.messagePushNotifications?.[0]?.value);
  if (!latest) return variables;
  const { messagePushNotifications } = editPreferences({ messagePushNotifications: latest }, edit.payload);
  return { ...variables, value: JSON.stringify(messagePushNotifications) };
};
