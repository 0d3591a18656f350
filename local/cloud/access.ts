/** Who asks, as resolvers need to know it: queries show strangers nothing, mutations refuse them. */
import type { Driver } from './demo/drivers.ts';
import { drivers } from './demo/drivers.ts';
import type { User } from './demo/users.ts';
import { users } from './demo/users.ts';
import type { Asker } from './graphql_schema.ts';
import { Refusal } from './records.ts';

export function findCurrentUser({ session }: Asker): User | undefined {
  return session.userId === undefined ? undefined : users.find(session.userId);
}

/** The one whose data the device shows, where a team is on it. */
export function findCurrentDriver({ session }: Asker): Driver | undefined {
  const [id] = session.driverIds ?? [];
  return id === undefined ? undefined : drivers.find(id);
}

export function belongsTo(asker: Asker, organizationId: number): boolean {
  const memberships = findCurrentUser(asker)?.memberships ?? [];
  return (
    memberships.some((membership) => membership.organizationId === organizationId) ||
    findCurrentDriver(asker)?.organizationId === organizationId
  );
}

/** For the author's column of a record: "driver:1001", "user:7001". Refuses everybody who isn't of the organization. */
export function authorIn(organizationId: number, asker: Asker): string {
  const { session } = asker;
  const author = session.userId === undefined ? `driver:${session.driverIds?.[0]}` : `user:${session.userId}`;
  if (!belongsTo(asker, organizationId)) throw new Refusal('Not signed in to this organization', 'unauthorized');
  return author;
}
