/** Speaks STUN for the page, with the one server that the settings name. */
import { lookup } from 'node:dns/promises';
import { messageOf } from '#core/texts/error_messages.ts';
import type { NatAnswer, NatBehavior, NatRequest } from '#device/network/nat_protocol.ts';
import { localServiceSettings, STUN_STAND_IN_HOST } from '../cloud/diagnostics/service_settings.ts';
import { hasInternet } from '../faults.ts';
import type { Phone } from '../phones.ts';
import { discoverNatBehavior } from '../stun/nat_behavior.ts';
import { startStunStandIn } from '../stun/stun_stand_in.ts';

export async function answerNatTest(phone: Phone, request: NatRequest): Promise<NatAnswer> {
  try {
    return { behavior: await runTest(phone, request) };
  } catch (error) {
    return { error: messageOf(error) };
  }
}

async function runTest(phone: Phone, request: NatRequest): Promise<NatBehavior> {
  const { host, port } = request.server;
  if (!hasInternet(phone) || host !== localServiceSettings().stunHost) throw new Error(`${host} can't be reached`);
  if (host !== STUN_STAND_IN_HOST) {
    const { address } = await lookup(host, { family: 4 });
    return discoverNatBehavior({ ...request, server: { host: address, port } });
  }
  // On free ports, for this test alone: several copies of the program may run.
  const standIn = await startStunStandIn();
  return discoverNatBehavior({ ...request, server: standIn.address }).finally(standIn.close);
}
