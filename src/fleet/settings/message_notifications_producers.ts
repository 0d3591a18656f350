import { deepEquals } from '#core/values/deep_equality.ts';
import type { MessagePushNotifications, UserPreferences } from '#fleet/settings/user_preferences_state.ts';
import { notificationsUntilSet } from '#fleet/settings/user_preferences_state.ts';
import { isFiniteNumber, isFlag, isListOf, isRecord } from '#frame/persistence/restored_values.ts';

/** A text that isn't such a setting counts as none. */
export function parseNotifications(text: string | undefined): MessagePushNotifications | undefined {
  try {
    const parsed: unknown = JSON.parse(text ?? 'null');
    if (!isRecord(parsed) || !isFlag(parsed.enabled)) return undefined;
    const { enabled, tagIds } = parsed;
    return isListOf(isFiniteNumber)(tagIds) ? { enabled, tagIds } : { enabled };
  } catch {
    return undefined;
  }
}

interface PreferencesEdit {
  readonly newKvs: UserPreferences;
  readonly seenKvs?: UserPreferences | undefined;
}

/** What the user has changed of the preferences that he saw, changed in these: he may have another phone. */
export function editPreferences(latest: UserPreferences, { newKvs, seenKvs }: PreferencesEdit): UserPreferences {
  const current = latest.messagePushNotifications;
  // Without a download he has seen the switch off.
  const seen = seenKvs && (seenKvs.messagePushNotifications ?? notificationsUntilSet);
  const entered = newKvs.messagePushNotifications;
  if (!current || !seen || !entered || deepEquals(current, seen)) return { ...latest, ...newKvs };
  const { enabled } = entered.enabled === seen.enabled ? current : entered;
  const { tagIds } = deepEquals(entered.tagIds, seen.tagIds) ? current : entered;
  return { ...latest, messagePushNotifications: tagIds ? { enabled, tagIds } : { enabled } };
}
