/*
 * Runs a NAT discovery against the STUN host of the build record and prints the outcome as JSON. A
 * press takes the state from idle or done to running, which blocks the button, and the answer
 * takes it to done.
 */
import { useState } from 'react';
import { messageOf } from '#core/texts/error_messages.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { natDiscovery } from '#device/network/nat_discovery.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { DevtoolsInset } from '#internal/devtools/devtools_frames.tsx';

const STUN_PORT = 3478;
const STUN_TIMEOUT_MS = 3000;

/**
 * The outcome exists only in the done step, so the type checker demands a look at the step before
 * it is read.
 */
type NatTest = { readonly step: 'idle' | 'running' } | { readonly step: 'done'; readonly outcome: unknown };

export function NatBehaviorSection() {
  const [test, setTest] = useState<NatTest>({ step: 'idle' });
  const { stunHost } = buildRecord.current;

  // A rejected discovery is turned into an object with the error's message. It thus ends in the
  // done step like a result, is printed the same way, and the button becomes usable again.
  async function run() {
    setTest({ step: 'running' });
    const outcome = await natDiscovery.current
      .discover({ server: { host: stunHost, port: STUN_PORT }, sendCount: 1, timeoutMs: STUN_TIMEOUT_MS })
      .catch((error: unknown) => ({ error: messageOf(error) }));
    setTest({ step: 'done', outcome });
  }

  return (
    <DevtoolsInset>
      <GlobalButtonComponent
        isDisabled={!stunHost || test.step === 'running'}
        label="Run NAT Behavior Test"
        onPress={() => void run()}
        testID="devtools-nat-run"
      />
      <GlobalTextComponent fontSize="small" monospace testID="devtools-nat-result">
        {test.step === 'running' && 'In Progress'}
        {test.step === 'done' && JSON.stringify(test.outcome, null, 2)}
      </GlobalTextComponent>
    </DevtoolsInset>
  );
}
