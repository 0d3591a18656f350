/*
 * Picks the text to show for a message: the translated redaction notice if shouldBlur is set,
 * otherwise its body.
 */
import type { FleetMessage } from '#fleet/messages/fleet_messages_types.ts';
import { translate } from '#localization/translate.ts';

export function formatMessageBody(
  { shouldBlur, messageBody }: Pick<FleetMessage, 'shouldBlur' | 'messageBody'>,
  language: string,
): string {
  return shouldBlur ? translate(language, 'messages-label-redacted') : messageBody;
}
