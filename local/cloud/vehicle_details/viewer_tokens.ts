/** The links with which anybody may watch one vehicle. */

import { organizations } from '../demo/organizations.ts';
import { vehicles } from '../demo/vehicles.ts';
import type { ArgsOf, Asker } from '../graphql_schema.ts';
import { makeTable, Refusal } from '../records.ts';
import { assertMayForDevice } from '../rights.ts';
import { drawToken } from '../sessions.ts';

export interface ViewerToken {
  /** The secret in the link. */
  readonly id: string;
  /**
   * Copied from the vehicle when the link is made; a link is found only under this organization.
   */
  readonly organizationId: number;
  readonly vehicleId: number;
  /** For the office's list of links. */
  readonly name: string;
  /** The title of the page. */
  readonly description: string;
  readonly createdByUserId: number;
  /**
   * Null means that the link doesn't expire.
   */
  readonly expirationAtMs: number | null;
}

const viewerTokens = makeTable<ViewerToken>('viewer token');

/**
 * The token is stored only after all checks have passed, and the asker's right comes before the
 * others. The result is the secret itself, from which the caller can build the link.
 */
export function createViewerToken(request: ArgsOf<'BrixFleetCreateFleetViewerToken'>, asker: Asker): string {
  const { groupId, vehicleId, name, description, expirationAtMs = null } = request;
  const vehicle = vehicles.get(vehicleId);
  const { organizationId } = vehicle;
  const user = assertMayForDevice('shareLocation', vehicle, asker);
  // The group must belong to the vehicle's organization. It is only checked, not kept in the
  // token.
  if (!organizations.get(organizationId).groups.some(({ id }) => id === groupId)) {
    throw new Refusal(`The group ${groupId} has no vehicle ${vehicleId}`, 'not found');
  }
  if (vehicle.kind !== 'vehicle') throw new Refusal('Only a vehicle can be shared', 'invalid');
  // A time equal to now is refused too, as the lookup below needs now to be strictly earlier.
  if (expirationAtMs !== null && expirationAtMs <= asker.nowMs())
    throw new Refusal('The link would have expired already', 'invalid');
  const token = { organizationId, vehicleId, name, description, createdByUserId: user.id, expirationAtMs };
  return viewerTokens.put({ id: drawToken(), ...token }).id;
}

/** Undefined once the token has expired. */
export function findViewerToken(organizationId: number, secret: string, nowMs: number): ViewerToken | undefined {
  const token = viewerTokens.find(secret);
  // An unknown secret, another organization and an expired link all give undefined, so the caller
  // can't tell them apart.
  return token?.organizationId === organizationId && nowMs < (token.expirationAtMs ?? Infinity) ? token : undefined;
}
