/*
 * Turns an alert's edge into the flat item that the inbox lists, with its labels already in words.
 * The object's type picks an entry of a table, which says how the thing is labelled and where the
 * event holds its name. The time label is worded relative to the `nowMs` passed in, so it is as
 * old as the item.
 */
import type {
  AlertContact,
  AlertEvent,
  AlertEventEdge,
  FleetAlertItem,
} from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import { AlertObjectType } from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import { createDriverMessageSentAtTimeLabel } from '#localization/message_time_labels.ts';
import { translate } from '#localization/translate.ts';

interface Entity {
  readonly labelKey: string;
  /**
   * The placeholder that the name fills; it has to be the one used by the text of `labelKey`.
   */
  readonly variable: string;
  /**
   * Undefined where the event came without the object.
   */
  readonly nameOf: (event: AlertEvent) => string | undefined;
}

/**
 * Looked up by plain number, so a type without an entry finds nothing and its label stays empty.
 */
const entities: ReadonlyMap<number, Entity> = new Map<AlertObjectType, Entity>([
  [
    AlertObjectType.Device,
    { labelKey: 'alerts-label-source', variable: 'entityName', nameOf: ({ device }) => device?.name },
  ],
  [
    AlertObjectType.Widget,
    { labelKey: 'alerts-label-source', variable: 'entityName', nameOf: ({ widget }) => widget?.userIdentifier },
  ],
  [
    AlertObjectType.Driver,
    { labelKey: 'alerts-label-driver', variable: 'driverName', nameOf: ({ driver }) => driver?.name },
  ],
  [
    AlertObjectType.DispatchRoute,
    { labelKey: 'alerts-label-route', variable: 'routeName', nameOf: ({ route }) => route?.name },
  ],
]);

/** Null for an edge that came without its event. */
export function makeAlertItem(
  { cursor, event }: AlertEventEdge,
  language: string,
  nowMs: number,
): FleetAlertItem | null {
  if (!event) return null;
  const { summary, objectType, objectId, happenedAtMs } = event;
  return {
    id: cursor,
    isResolved: Boolean(event.resolvedAtMs),
    occurrenceTimeLabel: createDriverMessageSentAtTimeLabel(happenedAtMs, language, nowMs),
    recipientLabel: formatRecipients(event.alert?.contacts ?? []),
    entityLabel: formatEntity(event, language),
    summary,
    viewable: objectType === AlertObjectType.Device,
    objectType,
    objectId,
    happenedAtMs,
    conditionType: event.alertConditionType,
  };
}

function formatEntity(event: AlertEvent, language: string): string {
  // A driver called Ann gives the text `alerts-label-driver` with { driverName: 'Ann' }. Without a
  // name the label is empty, rather than a caption with nothing behind it.
  const entity = entities.get(event.objectType);
  const name = entity?.nameOf(event);
  return entity && name ? translate(language, entity.labelKey, { [entity.variable]: name }) : '';
}

function formatRecipients(contacts: readonly AlertContact[]): string {
  const names = contacts.map(({ firstName, lastName }) => `${firstName} ${lastName}`);
  if (names.length === 0) return '';
  // One name takes this way too, as joining it adds no separator. From three on, two are named and
  // the rest counted: four contacts end in "& 2 more".
  if (names.length <= 2) return `Sent to ${names.join(' & ')}`;
  return `Sent to ${names[0]}, ${names[1]} & ${names.length - 2} more`;
}
