import { drivers } from '../demo/drivers.ts';
import { organizations } from '../demo/organizations.ts';
import type { CloudAnswer, CloudRequest, CloudRoute } from '../server.ts';
import { expiredSessionCookie, findSession, ownsCsrfToken, sessionCookie, startSession } from '../sessions.ts';

export const routes: readonly CloudRoute[] = [
  { method: 'POST', path: '/r/auth/signin_driver', answer: signIn },
  {
    method: 'GET',
    path: '/r/auth/signout',
    // The session itself lives on: what the driver has queued is still sent with it.
    answer: () => ({ headers: { 'set-cookie': expiredSessionCookie } }),
  },
];

interface SignIn {
  readonly login_domain: string;
  readonly username: string;
  readonly password: string;
}

async function signIn(request: CloudRequest): Promise<CloudAnswer> {
  const current = findSession(request.headers.cookie);
  if (!ownsCsrfToken(current, request)) return { status: 401, body: 'csrf' };
  const typed = JSON.parse(String(await request.readBody())) as SignIn;
  const organization = organizations.all().find(({ loginDomain }) => isSame(loginDomain, typed.login_domain));
  const driver = drivers
    .all()
    .find(({ organizationId, username }) => organizationId === organization?.id && isSame(username, typed.username));
  if (!organization || !driver || driver.password !== typed.password)
    return { status: 401, body: 'Unknown driver or password' };

  // A passenger signs in on the device of a driver: from then on they share one session.
  const driverIds = [...new Set([...(current.driverIds ?? []), driver.id])];
  const session = startSession({ driverIds }, String(request.headers['x-csrf-token']));
  return {
    headers: { 'content-type': 'application/json', 'set-cookie': sessionCookie(session) },
    body: JSON.stringify({
      drivers: driverIds.map((id) => drivers.get(id)).map(({ id, username }) => ({ id, username })),
      org_id: organization.id,
      group_id: organization.groups[0]?.id,
      cell: 'prod',
      messages: [],
    }),
  };
}

function isSame(one: string, other: unknown): boolean {
  return one.toLowerCase() === String(other ?? '').toLowerCase();
}
