/*
 * Signs drivers in and out over the phone's web requests. Password, impersonation and single
 * sign-on share one path: `signIn` finds out who the driver is and whether that is proven, and
 * `admit` then opens a session or adds him to the one that the phone's cookie names. Signing out
 * records a last duty status for the drivers and marks the session, but doesn't delete it. Both
 * directions check the CSRF token before they change anything.
 */
import { DEFAULT_CELL, resolveServiceStatelessly } from '#connection/hosts/service_hosts.ts';
import { wirePaths } from '#connection/wire_types.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import { isRecord, isText, restoreValue } from '#frame/persistence/restored_values.ts';
import { DutyStatusBackendProtoId } from '#hos_rules/duty_status_constants.ts';
import { getDomain } from '#platform/web_sign_in/regional_domain.ts';
import { isOwnName } from '../../phone_host/hosts.ts';
import { phoneKey } from '../../phones.ts';
import { findCurrentDrivers } from '../access.ts';
import { recordDriverApp } from '../demo/driver_apps.ts';
import type { Driver } from '../demo/drivers.ts';
import { drivers, findDriverByUsername } from '../demo/drivers.ts';
import { redeemOneTimeToken } from '../demo/one_time_tokens.ts';
import type { Organization } from '../demo/organizations.ts';
import { organizations } from '../demo/organizations.ts';
import { vehicles } from '../demo/vehicles.ts';
import { recordSignOut } from '../hours/sign_outs.ts';
import type { CloudAnswer, CloudRequest, CloudRoute } from '../server.ts';
import type { Session } from '../sessions.ts';
import {
  asDriverCookie,
  changeSession,
  expiredSessionCookie,
  findSession,
  ownsCsrfToken,
  sessionCookie,
  sessionsOfSameDrivers,
  startSession,
} from '../sessions.ts';

/**
 * The two proofs are constants declared further down, so they are named inside arrow functions,
 * which read them only when a request comes.
 */
export const routes: readonly CloudRoute[] = [
  { method: 'GET', path: wirePaths.checkOrgType, answer: tellOrgType },
  { method: 'POST', path: wirePaths.driverSignIn, answer: (request) => signIn(request, knowsPassword) },
  { method: 'POST', path: wirePaths.driverImpersonation, answer: (request) => signIn(request, holdsToken) },
  { method: 'GET', path: wirePaths.driverSignOut, answer: signOut },
];

const wrongCsrf: CloudAnswer = { status: 401, body: 'csrf' };
/**
 * The same answer for an unknown fleet, an unknown username and a wrong password, so it doesn't
 * tell which it was.
 */
const unknownDriver: CloudAnswer = { status: 401, body: 'Unknown driver or password' };

const knowsPassword = (driver: Driver, typed: string) => driver.password === typed;
/**
 * The token must belong to the very driver whose username was sent.
 */
const holdsToken = (driver: Driver, typed: string) => redeemOneTimeToken('impersonation', typed) === driver.id;

/**
 * An unknown fleet is answered like one without single sign-on; the sign-in itself refuses it
 * later.
 */
function tellOrgType({ query }: CloudRequest): CloudAnswer {
  const organization = findOrganization(query.get('login_domain') ?? '');
  return answerJson(
    organization?.hasSingleSignOn
      ? { driver_sso_enabled: true, org_id: organization.id }
      : { driver_sso_enabled: false },
  );
}

async function signIn(request: CloudRequest, isProven: typeof knowsPassword): Promise<CloudAnswer> {
  const session = findSession(request.headers.cookie);
  if (!ownsCsrfToken(session, request)) return wrongCsrf;
  const body = await readJsonRecord(request);
  if (!body) return { status: 400, body: 'A JSON record is needed' };

  // A sign-in without a username is a single sign-on: the identity provider has said who the driver is.
  if (body.username === undefined) {
    // Undefined also when the driver was removed after the provider vouched for him.
    const vouched = session.vouchedDriverId === undefined ? undefined : drivers.find(session.vouchedDriverId);
    return vouched ? admit(vouched, session, request, body) : unknownDriver;
  }
  const organization = findOrganization(textOf(body.login_domain));
  if (!organization) return unknownDriver;
  const region = organization.region ?? null;
  // A fleet of another region is sent to its own host with a 422 before any password is looked at.
  // Names that `isOwnName` accepts serve every region.
  if (region !== getDomain(`https://${request.hostname}`) && !isOwnName(request.hostname)) {
    return {
      ...answerJson({ domain: resolveServiceStatelessly('http', region, DEFAULT_CELL, 'cloudserver') }),
      status: 422,
    };
  }
  // Only the password is barred here; impersonation by token works for these fleets too.
  if (organization.hasSingleSignOn && isProven === knowsPassword) {
    return { status: 403, body: `The drivers of ${organization.name} sign in through single sign-on.` };
  }
  const driver = findDriverByUsername(organization.id, textOf(body.username));
  // The proof is tried only once the driver is found, so an unknown username never reaches the
  // token's redemption.
  if (!driver || !isProven(driver, textOf(body.password))) return unknownDriver;
  return admit(driver, session, request, body);
}

/** The driver opens a session, or joins the drivers whose session the phone has. */
function admit(driver: Driver, current: Session, request: CloudRequest, appInfo: StoredRecord): CloudAnswer {
  if (driver.isDeactivated) return { status: 403, body: 'Your account is deactivated. Ask your fleet manager.' };
  // A signed-out session counts as empty, so the driver gets a new one and its former drivers
  // don't come back with him.
  const team = current.isSignedOut ? [] : findCurrentDrivers({ session: current, nowMs: request.nowMs });
  if (team.some(({ organizationId }) => organizationId !== driver.organizationId)) {
    return { status: 403, body: 'A driver of another fleet is signed in on this device.' };
  }
  // The set keeps a driver who signs in again from being listed twice: 4 and 7 joined by 7 stay 4
  // and 7, joined by 9 they become 4, 7 and 9.
  const driverIds = [...new Set([...team.map(({ id }) => id), driver.id])];
  // The provider's word is good for one sign-in; left in place, it would let the driver in again
  // without a password.
  if (current.vouchedDriverId !== undefined) changeSession(current, { vouchedDriverId: undefined });
  const session =
    team.length > 0
      ? changeSession(current, { driverIds })
      : startSession(
          {
            driverIds,
            phone: request.phone && phoneKey(request.phone),
            deviceUuid: textOf(appInfo.device_uuid_v4),
          },
          String(request.headers['x-csrf-token']),
        );

  recordDriverApp({
    deviceUUID: textOf(appInfo.device_uuid_v4),
    appId: textOf(appInfo.app_id),
    appType: textOf(appInfo.app_type),
    appVersion: textOf(appInfo.app_version),
  });
  // Taken before the record is cleared, so each message is delivered with one sign-in. Clearing
  // puts a new record in the table and leaves this list as it was.
  const messages = driver.signInMessages ?? [];
  if (messages.length > 0) drivers.change(driver.id, { signInMessages: [] });
  const organization = organizations.get(driver.organizationId);
  return answerJson(
    {
      drivers: driverIds.map((id) => ({ id, username: drivers.get(id).username })),
      org_id: organization.id,
      group_id: organization.groups[0]?.id,
      cell: `${DEFAULT_CELL}-driver`,
      messages,
    },
    asDriverCookie(sessionCookie(session), request),
  );
}

/** The session lives on for what its drivers have queued; only the phone's jar loses it. */
function signOut(request: CloudRequest): CloudAnswer {
  const session = findSession(request.headers.cookie);
  if (!ownsCsrfToken(session, request)) return wrongCsrf;
  // After this refusal the phone keeps the drivers' last statuses, and sends them later.
  if (!session.driverIds) return { status: 401, body: 'No driver is signed in' };
  const vehicleId = Number(request.query.get('vehicleId'));
  // "12:3,15:1" becomes the pairs 12, 3 and 15, 1. An empty text becomes a lone 0 without a
  // status.
  const statuses = (request.query.get('dutyStatus') ?? '').split(',').map((entry) => entry.split(':').map(Number));
  // Drivers who have signed in again while the request was on its way.
  const returned = sessionsOfSameDrivers(session).later.flatMap(({ driverIds = [] }) => driverIds);
  // Read once, so that co-drivers are signed out at the same moment.
  const atMs = request.nowMs();
  // Recorded also for a second request: the first answer may have been lost, and the driver may have put the sign-out
  // off and worked on.
  for (const driverId of session.driverIds.filter((id) => !returned.includes(id))) {
    // A driver whom the phone didn't mention, or mentioned without a status, goes off duty.
    const [, backendDutyStatus = DutyStatusBackendProtoId.OffDuty] = statuses.find(([id]) => id === driverId) ?? [];
    // The vehicle comes from the phone, so it counts only if it belongs to the driver's fleet.
    // Otherwise, as when none was sent, 0 is recorded.
    const isOwnVehicle = vehicles.find(vehicleId)?.organizationId === drivers.get(driverId).organizationId;
    recordSignOut({ driverId, backendDutyStatus, vehicleId: isOwnVehicle ? vehicleId : 0, atMs });
  }
  // Comes after the recording, and from now on `admit` no longer lets anybody join this session.
  changeSession(session, { isSignedOut: true });
  return answerJson({}, asDriverCookie(expiredSessionCookie, request));
}

function findOrganization(typed: string): Organization | undefined {
  // Only the typed text is trimmed and put in lower case, so " Demo " finds "demo"; the stored
  // domains must be in lower case already.
  return organizations.all().find(({ loginDomain }) => loginDomain === typed.trim().toLowerCase());
}

/**
 * A body that can't be read, isn't JSON or isn't a record gives undefined, which the caller
 * answers with a 400.
 */
async function readJsonRecord(request: CloudRequest): Promise<StoredRecord | undefined> {
  try {
    return restoreValue(JSON.parse(String(await request.readBody())), isRecord, undefined);
  } catch {
    return undefined;
  }
}

/**
 * Lets a missing field pass as empty text, so callers needn't check each one.
 */
function textOf(value: unknown): string {
  return restoreValue(value, isText, '');
}

function answerJson(body: object, setCookie?: string): CloudAnswer {
  // Without a cookie the spread adds nothing, and the phone's jar stays as it is.
  return {
    headers: { 'content-type': 'application/json', ...(setCookie && { 'set-cookie': setCookie }) },
    body: JSON.stringify(body),
  };
}
