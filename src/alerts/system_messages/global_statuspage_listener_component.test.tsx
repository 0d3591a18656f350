import { act } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { GlobalStatuspageListenerComponent } from '#alerts/system_messages/global_statuspage_listener_component.tsx';
import { selectDriverActiveSystemMessages } from '#alerts/system_messages/system_messages_selectors.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

const updated_at = '2024-06-03T12:00Z';
const update = { updated_at, body: 'The map is slow.', affected_components: [{ code: 'korvane-fleet-app' }] };
const outage = { id: '1', name: 'Outage', updated_at, incident_updates: [update] };

test('an outage stays on the banner until the status page has ended it, whatever polls fail between', async () => {
  const phone = installFakePhone();
  onTestFinished(phone.restore);
  const { store } = showWithStore(<GlobalStatuspageListenerComponent appId="admin" />);
  const startMs = phone.clock.nowMs();
  const readBannersAfter = async (minutes: number, answer: object | undefined) => {
    phone.http.answer = () => answer && { status: 200, body: JSON.stringify(answer) };
    await act(async () => {
      store.dispatch(globalHeartbeat(startMs + minutes * MILLISECONDS_IN_MINUTE));
      await phone.clock.advance(MILLISECONDS_IN_SECOND);
    });
    return selectDriverActiveSystemMessages(store.getState()).length;
  };
  expect([
    await readBannersAfter(5, { incidents: [outage] }),
    await readBannersAfter(10, undefined),
    await readBannersAfter(15, { incidents: [] }),
  ]).toEqual([1, 1, 0]);
});
