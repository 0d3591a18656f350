import { deepEquals } from '#core/values/deep_equality.ts';

/** A driver in the driver app, a user in the others. */
export type PushPrincipal = { readonly driverId: number } | { readonly userId: number };

/** By the id of the organization. */
export type PrincipalsForOrg = Readonly<Record<string, readonly PushPrincipal[]>>;

export function hasPrincipal(principals: PrincipalsForOrg, orgId: number | string, principal: PushPrincipal): boolean {
  return principals[orgId]?.some((known) => deepEquals(known, principal)) ?? false;
}

/** Each pair once. */
export function mergePrincipals(first: PrincipalsForOrg, second: PrincipalsForOrg): PrincipalsForOrg {
  const merged = { ...first };
  for (const [orgId, principals] of Object.entries(second)) {
    const added = principals.filter((principal) => !hasPrincipal(first, orgId, principal));
    if (added.length > 0) merged[orgId] = [...(first[orgId] ?? []), ...added];
  }
  return merged;
}
