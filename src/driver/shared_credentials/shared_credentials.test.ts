/*
 * Runs the driver app through sign-in and sign-out with a stubbed agent binding and checks what
 * the agent is sent. The helper replaces the binding and the build record, turns the feature on
 * and records the messages. One test covers the session being handed over and withdrawn, the other
 * the two failures, which must leave an error action and no message.
 */
import '#test/apps/as_driver_app.ts';
import { expect, onTestFinished, test, vi } from 'vitest';
import type { KorvaneAgentBinding } from '#device/system/agent_binding.ts';
import { agentBinding } from '#device/system/agent_binding.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { driverFailedToBindToForegroundService } from '#driver/shared_credentials/shared_credentials_actions.ts';
import { driverOverrideFeatures } from '#frame/feature_flags/driver_features_actions.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

async function startWithAgent(agentPackageName: string, bindToAgent: KorvaneAgentBinding['bindToAgent']) {
  const app = await startDriverApp();
  const sent: unknown[] = [];
  const sendStringPayloadToAgent = (text: string) => {
    // The message is JSON whose payload is itself a JSON text, so it takes two parses to get one
    // flat record for comparison.
    const { type, payload } = JSON.parse(text);
    sent.push({ type, ...JSON.parse(payload) });
  };
  // What replace returns is run when the test ends, so that the stub does not carry over into
  // later tests.
  onTestFinished(agentBinding.replace({ bindToAgent, sendStringPayloadToAgent }));
  onTestFinished(buildRecord.replace({ ...buildRecord.current, agentPackageName }));
  app.dispatch(driverOverrideFeatures({ shouldBindToKorvaneAgent: true }));
  return { app, sent };
}

test('the agent that the setting names gets the session at the sign-in, and none at the sign-out', async () => {
  const bindToAgent = vi.fn(async () => undefined);
  const { app, sent } = await startWithAgent('com.korvane.agent', bindToAgent);
  await app.signIn('maria');
  await app.signOut();
  expect(bindToAgent).toHaveBeenCalledWith('com.korvane.agent');
  expect(sent).toEqual([
    { type: 'cookie', cell: 'prod', cookie: expect.stringMatching(/^korvane-session=/) },
    { type: 'cookie', cell: 'prod', cookie: null },
  ]);
});

test.each([
  ['no setting names an agent', '', 'Error: no agent app is set'],
  ['the agent never answers', 'com.korvane.agent', 'Error: service binding timed out'],
])('where %s nothing is sent, and the driver is signed in all the same', async (_, packageName, error) => {
  // The promise never settles, which stands for the silent agent. Where no agent is named, the
  // command fails before it calls this stub.
  const { app, sent } = await startWithAgent(packageName, () => new Promise(() => undefined));
  await app.signIn('maria');
  // Equal to the binding time limit of 30 * 1000 ms, which the second case needs to reach its
  // error.
  await app.pass(30_000);
  expect(sent).toEqual([]);
  expect(app.actions.filter(driverFailedToBindToForegroundService.guard).map(({ payload }) => payload)).toEqual([
    { error },
  ]);
});
