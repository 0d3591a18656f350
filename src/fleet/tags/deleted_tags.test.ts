import '../../../test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import {
  selectFleetDriversListDrivers,
  selectFleetDriversListTagIds,
} from '#fleet/drivers/list/drivers_list_selectors.ts';
import {
  fleetMessagesCreateBatchMessage,
  fleetMessagesSelectDriverIds,
  fleetMessagesSelectTagIds,
  fleetMessagesUpdateBatchDraftMessageText,
  fleetNavigateToComposeMessage,
} from '#fleet/messages/fleet_messages_actions.ts';
import { ComposeFlowSource } from '#fleet/messages/fleet_messages_types.ts';
import { fleetTagSelectTagIds } from '#fleet/tags/tags_actions.ts';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToDriverList } from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { demoDrivers } from '../../../local/cloud/demo/drivers.ts';
import { demoTags, tags } from '../../../local/cloud/demo/tags.ts';
import { messagesOf } from '../../../local/cloud/dispatch/driver_messages.ts';
import type { FleetApp } from '../../../test/apps/fleet_app.ts';
import { startFleetApp } from '../../../test/apps/fleet_app.ts';

async function startBeforeDeletion(): Promise<FleetApp> {
  const app = await startFleetApp();
  await app.signIn('ines');
  return app;
}

async function deleteTag(app: FleetApp): Promise<void> {
  tags.remove(demoTags.trainees);
  await app.pass(30 * MILLISECONDS_IN_SECOND);
}

test('the list of drivers is no longer narrowed by a tag that was deleted', async () => {
  const app = await startBeforeDeletion();
  app.dispatch(navigateToDriverList());
  const tagIds = [demoTags.trainees, demoTags.toronto];
  app.dispatch(fleetTagSelectTagIds({ featureSet: FleetTagSetFeature.DriversListFilters, tagIds }));
  await app.until(selectFleetDriversListDrivers);
  await deleteTag(app);
  expect(app.select(selectFleetDriversListTagIds)).toEqual([demoTags.toronto]);
});

test('a message goes to the others when one of its tags was deleted', async () => {
  const app = await startBeforeDeletion();
  app.dispatch(fleetNavigateToComposeMessage({ recipientIds: [], source: ComposeFlowSource.MessagesInbox }));
  app.dispatch(fleetMessagesSelectTagIds([String(demoTags.trainees)]));
  app.dispatch(fleetMessagesSelectDriverIds([demoDrivers.maria]));
  await deleteTag(app);
  app.dispatch(globalNavigate(KorvaneFleetPaths.messagesCompose));
  app.dispatch(fleetMessagesUpdateBatchDraftMessageText('Class at nine'));
  app.dispatch(fleetMessagesCreateBatchMessage());
  await app.pass(2 * MILLISECONDS_IN_SECOND);
  expect(messagesOf(demoDrivers.maria).at(-1)?.messageBody).toBe('Class at nine');
});
