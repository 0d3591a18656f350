import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import { isEnqueueBlockingAlertAction } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { DriverSignoutTooltipListenerComponent } from '#driver/update_notifications/driver_signout_tooltip_listener_component.tsx';
import { DriverUpdateNotificationListenerComponent } from '#driver/update_notifications/driver_update_notification_listener_component.tsx';
import { driverRetrievedUpdateNotifications } from '#driver/update_notifications/update_notifications_actions.ts';
import {
  selectDriverShouldShowSignoutMovedToolTip,
  selectDriverToolTips,
} from '#driver/update_notifications/update_notifications_selectors.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { updateNotices } from '#local/cloud/demo/update_notices.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { navigateToSettings } from '#navigation/navigate_to_driver_actions.ts';
import { globalClearNavigationHistory, globalPopNavigation } from '#navigation/navigation_actions.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

const publish = driverAppLevers.publishUpdateNotice;
const viewersOf = (id: string) => updateNotices.get(id).viewedByDriverIds;

async function startWithListeners() {
  const app = await startDriverApp();
  render(
    <StoreProvider store={app.store}>
      <DriverSignoutTooltipListenerComponent />
      <DriverUpdateNotificationListenerComponent />
    </StoreProvider>,
  );
  const shownTexts = () =>
    app.actions
      .filter(isEnqueueBlockingAlertAction)
      .flatMap(({ payload: { content } }) => (content.key === 'updateNotification' ? content.description : []));
  return { app, shownTexts };
}

test('of the notices at a sign-in the newest shows on the home page, once, and all count as viewed', async () => {
  const { app, shownTexts } = await startWithListeners();
  const older = publish({ type: 'feature_flag', text: 'Older' });
  await app.pass(1000);
  const newer = publish({ type: 'feature_flag', text: 'Newer', value: 'hasRestModeScreen' });
  publish({ type: 'feature_flag', text: 'As new, but second' });
  const ofOtherFirms = publish({ type: 'feature_flag', text: 'Not for her', value: 'hasRovenhillFF' });
  await app.signIn('maria');
  app.dispatch(globalClearNavigationHistory());
  await app.untilSent();
  expect(shownTexts()).toEqual(['Newer']);
  expect([older, newer, ofOtherFirms].map(viewersOf)).toEqual([[demoDrivers.maria], [demoDrivers.maria], []]);
});

test('a return to the app shows one at once, and two fetches that overlap show it once', async () => {
  const { app, shownTexts } = await startWithListeners();
  await app.signIn('maria');
  app.dispatch(navigateToSettings());
  publish({ type: 'feature_flag', text: 'News' });
  app.dispatch(globalUpdateAppState('active'));
  app.dispatch(globalUpdateAppState('active'));
  await app.pass(3000);
  expect(app.actions.filter(driverRetrievedUpdateNotifications.guard)).toHaveLength(2);
  expect(shownTexts()).toEqual(['News']);
});

test('a firm without the flag is told nothing', async () => {
  const { app } = await startWithListeners();
  publish({ type: 'feature_flag', text: 'News' });
  await app.signIn('sam');
  expect(app.actions.some(driverRetrievedUpdateNotifications.guard)).toBe(false);
});

test('the tooltip asks until it is answered, and goes after five seconds that end on the home page', async () => {
  const { app } = await startWithListeners();
  await app.signIn('maria');
  app.dispatch(globalClearNavigationHistory());
  while (app.alert) app.press();
  const tooltip = publish({ type: 'tooltip', value: 'driverSignoutMoved', text: '' });
  app.dispatch(globalUpdateAppState('active'));
  await app.until(() => app.alert);
  app.press();
  expect(app.select(selectDriverShouldShowSignoutMovedToolTip)).toBe(false);
  app.dispatch(navigateToSettings());
  app.dispatch(globalPopNavigation());
  app.press('reusable-interjection-okAllCaps');

  await app.pass(3000);
  app.dispatch(navigateToSettings());
  app.dispatch(globalUpdateAppState('active'));
  await app.pass(10_000);
  app.dispatch(globalPopNavigation());
  await app.pass(4900);
  expect([app.select(selectDriverShouldShowSignoutMovedToolTip), viewersOf(tooltip)]).toEqual([true, []]);
  await app.pass(200);
  await app.untilSent();
  expect([app.select(selectDriverToolTips), viewersOf(tooltip)]).toEqual([[], [demoDrivers.maria]]);
});
