/*
 * Checks that a question about one driver's change of cycle survives being closed while the other
 * driver is viewing. It runs against a real store: the change waits there, the alert is rendered
 * from the queue, and the queue is read again after each switch of driver.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { globalDismissBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { selectGlobalBlockingAlertAlertsQueue } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import { AppProviders } from '#app/app_providers.tsx';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { mockDriverHosRuleset } from '#driver/hos/mocks/mock_rulesets.ts';
import { DriverCycleChangeAlertComponent } from '#driver/hos_pages/cycle_changes/driver_cycle_change_alert_component.tsx';
import { CYCLES } from '#hos_rules/cycle_constants.ts';
import { firstDriver } from '#test/hours/hours_day.ts';
import { secondDriver, startHoursStore } from '#test/hours/hours_store.ts';

// Both labels must have the same outcome here, so even "Confirm" may not count as the driver's
// answer.
test.each(['Confirm', 'Cancel'])('a question that the co-driver closes with "%s" waits for the driver', (label) => {
  const { driverId, orgId } = firstDriver;
  const change = { orgId, driverId, boundingState: 'CS', newCycleNum: 2, serverCreatedAtMs: 77 };
  // The second ruleset has the same "CS" as the pending change.
  const allGroupRulesets = [
    mockDriverHosRuleset('', CYCLES.EIGHT_DAYS_SEVENTY_HOURS),
    mockDriverHosRuleset('CS', CYCLES.CANADA_EXTRAPROVINCIAL_SOUTH_SEVEN_DAYS_SEVENTY_HOURS),
  ];
  const app = startHoursStore({ driver: { allGroupRulesets, pendingCycleChangeEvents: [change] }, codriver: {} });
  // Keeps only the alerts about cycles, so others in the queue cannot disturb the comparison.
  const questions = () =>
    selectGlobalBlockingAlertAlertsQueue(app.getState()).flatMap(({ id, content }) =>
      content.key === 'cycleChange' ? [{ id, content }] : [],
    );

  // Must come before the click, so that the co-driver is the one who answers.
  app.dispatch(driverChangeViewingDriverId(secondDriver.id));
  const [question] = questions();
  if (!question) throw new Error('The driver was not asked');
  render(
    <AppProviders store={app}>
      <DriverCycleChangeAlertComponent
        blockingAlertId={question.id}
        content={question.content}
        dismiss={(id) => app.dispatch(globalDismissBlockingAlert(id))}
      />
    </AppProviders>,
  );
  fireEvent.click(screen.getByText(label));
  // After new data has come in, the question must not return, and nothing may have been sent.
  app.download();
  expect([questions(), app.sentNames()]).toEqual([[], []]);

  // Back with the first driver, the same change is asked again, recognisable by its 77.
  app.dispatch(driverChangeViewingDriverId(driverId));
  expect(questions()).toMatchObject([{ content: { driverId, newCycleNum: 2, serverCreatedAtMs: 77 } }]);
});
