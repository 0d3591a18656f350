import type { NatAnswer, NatBehavior, NatRequest } from '#device/network/nat_protocol.ts';
import { phoneHostPaths } from '#device/network/phone_host_protocol.ts';
import { makeService } from '#device/service.ts';
import { deviceIdentity } from '#device/system/identity.ts';

/** Finds out, with a STUN server, what the network between the phone and the internet does to UDP. */
export interface NatDiscovery {
  discover(request: NatRequest): Promise<NatBehavior>;
}

/** A page has no UDP: phone_host opens the socket, and closes it again. */
export const natDiscovery = makeService<NatDiscovery>(() => ({
  async discover(request) {
    const body = JSON.stringify({ ...request, bundleId: deviceIdentity.current.bundleId });
    const answer: NatAnswer = await (await fetch(phoneHostPaths.nat, { method: 'POST', body })).json();
    if ('error' in answer) throw new Error(answer.error);
    return answer.behavior;
  },
}));
