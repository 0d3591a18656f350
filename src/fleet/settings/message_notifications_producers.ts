import type { MessagePushNotifications } from '#fleet/settings/user_preferences_state.ts';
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
