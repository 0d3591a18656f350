/*
 * Answers an organization's alert queries: a page of the alerts in a time range, and the condition
 * types found in the alert rules. The connection takes the alerts of the range, drops those of an
 * unwanted condition type or of a vehicle the asker may not see, and cuts a page from the rest.
 * Each event then goes through describeAlert, which joins the alert to the rule of its kind and
 * lets the rule's object type choose the subject fields.
 */
import type { TimeRange } from '#core/time/time_ranges.ts';
import { AlertObjectType } from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import type { CloudAlert } from '../alerts/alert_events.ts';
import { alertsBetween } from '../alerts/alert_events.ts';
import { alertContacts, alertRules } from '../alerts/alert_rules.ts';
import { regularDriverOf } from '../demo/drivers.ts';
import type { Organization } from '../demo/organizations.ts';
import { tagIdsOfDevice } from '../demo/tags.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { trackedTrailersOf, vehicles } from '../demo/vehicles.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { driverOf } from '../map/crews.ts';
import type { PageRequest } from '../pages.ts';
import { pageOf } from '../pages.ts';
import { makeRightFilter, may } from '../rights.ts';

interface AlertsRequest extends PageRequest, TimeRange {
  readonly conditionTypes?: readonly number[] | null;
}

/** What an alert is about, told from its truck. */
const subjects = {
  [AlertObjectType.Device]: (truck) => ({ objectId: truck.id, device: truck }),
  [AlertObjectType.Widget](truck) {
    // With no tracked trailer the truck itself supplies the id and the name, so the widget is
    // never left without either.
    const { id, name } = trackedTrailersOf(truck)[0] ?? truck;
    return { objectId: id, widget: { userIdentifier: `Door sensor of ${name}` } };
  },
  [AlertObjectType.Driver](truck, atMs) {
    // The regular driver goes before whoever was driving when the alert happened. With neither,
    // the object id falls back to 0.
    const driver = regularDriverOf(truck.id) ?? driverOf(truck, atMs);
    return { objectId: driver?.id ?? 0, driver };
  },
  [AlertObjectType.DispatchRoute]: ({ id, name }) => ({ objectId: id, route: { name: `Day run of ${name}` } }),
} satisfies Record<AlertObjectType, (truck: Vehicle, atMs: number) => { readonly objectId: number }>;

function describeAlert({ kind, vehicleId, happenedAtMs, resolvedAtMs }: CloudAlert) {
  // The count cuts the start off one shared contact list: a count of 2 gives its first two
  // contacts.
  const { summary, objectType, conditionType: alertConditionType, contactCount } = alertRules[kind];
  return {
    happenedAtMs,
    resolvedAtMs,
    summary,
    objectType,
    alertConditionType,
    alert: { contacts: alertContacts.slice(0, contactCount) },
    ...subjects[objectType](vehicles.get(vehicleId), happenedAtMs),
  };
}

export const resolvers = {
  Group: {
    alertEventsConnection(
      { organization: { id } }: { organization: Organization },
      request: AlertsRequest,
      asker: Asker,
    ) {
      const isVisible = makeRightFilter('readAlerts', id, asker);
      // Condition types that are left out or null let every alert pass this half of the test, but
      // an empty list lets none pass, because includes then gives false and the fallback is not
      // used.
      const alerts = alertsBetween(id, request).filter(
        ({ kind, vehicleId }) =>
          (request.conditionTypes?.includes(alertRules[kind].conditionType) ?? true) &&
          isVisible(tagIdsOfDevice(vehicles.get(vehicleId))),
      );
      // Paging comes after the filters, so hidden alerts take up no places on a page.
      return pageOf(alerts, request, (alert) => alert.id);
    },
  },
  AlertEventNode: { event: describeAlert },
  Organization: {
    alertParentConditionTypeEntriesForOrg: ({ id: organizationId }: Organization, _: unknown, asker: Asker) =>
      may('readAlerts', organizationId, asker)
        ? Object.entries(alertRules).map(([id, { name, conditionType }]) => ({
            id,
            name,
            conditionTypes: [conditionType],
          }))
        : null,
  },
} satisfies Resolvers;
