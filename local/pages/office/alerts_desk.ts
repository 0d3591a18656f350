/** The alerts of the chosen driver's organization. The form plays its trucks. */

import type { AlertKind } from '../../cloud/alerts/alert_rules.ts';
import type { Desk } from './desk.ts';
import { drawOnChange, element, formatOfficeTime, pullLever } from './desk.ts';

/**
 * One request per refresh fills three places. Each is compared with its own part of the answer, so
 * a new alert redraws the week but leaves both lists, and what is selected in them, alone.
 */
export const alertsDesk: Desk = {
  name: 'alerts',
  title: 'Alerts',
  open(place, { driver: { organizationId, organizationName }, act }) {
    const kindList = element('select', { required: true, ariaLabel: 'Kind of alert' });
    const vehicleList = element('select', { required: true, ariaLabel: 'Vehicle' });
    const onsubmit = (event: Event) => {
      // Without this the browser would submit the form itself and load the page anew.
      event.preventDefault();
      // A select holds only strings, so the vehicle's id is turned back into a number: "12"
      // becomes 12.
      void act(pullLever('raiseAlert', { kind: kindList.value as AlertKind, vehicleId: Number(vehicleList.value) }));
    };
    const week = element('dl', { className: 'lines' });
    place.append(
      element(
        'article',
        {},
        element('h2', {}, `This week at ${organizationName}`),
        element('form', { onsubmit }, kindList, vehicleList, element('button', {}, 'Raise')),
        week,
      ),
    );

    // Serves both lists, since kinds and trucks alike have an id and a name.
    const drawOptions = (choices: readonly { readonly id: string | number; readonly name: string }[]) =>
      choices.map(({ id, name }) => new Option(name, String(id)));
    // `act` reads the alerts again after the press, and an alert that then has a `resolvedAtMs` is
    // drawn with a note in place of this button.
    const drawResolveButton = (alertId: string) =>
      element('button', { onclick: () => act(pullLever('resolveAlert', { alertId })) }, 'Resolve');

    return async () => {
      const { kinds, trucks, alerts } = await pullLever('readAlerts', { organizationId });
      drawOnChange(kindList, kinds, drawOptions);
      drawOnChange(vehicleList, trucks, drawOptions);
      drawOnChange(week, alerts, () =>
        alerts.flatMap(({ id, vehicleName, happenedAtMs, summary, resolvedAtMs }) => [
          element('dt', {}, `${vehicleName}\n${formatOfficeTime(happenedAtMs)}`),
          element(
            'dd',
            {},
            summary,
            resolvedAtMs ? element('span', { className: 'note' }, 'Resolved') : drawResolveButton(id),
          ),
        ]),
      );
    };
  },
};
