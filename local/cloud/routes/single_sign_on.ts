/**
 * Single sign-on, both sides: the identity provider's page, which answers a right password with a code, and the cloud's
 * pages, which take the code for the driver.
 */

import { identityProvider } from '#connection/hosts/deployment_constants.ts';
import { wirePaths } from '#connection/wire_types.ts';
import { SSO_CALLBACK_URL, SSO_CONNECTION_PREFIX, SSO_LANDING_URL } from '#driver/auth_flows/sign_in/sso_addresses.ts';
import { findDriverByUsername } from '../demo/drivers.ts';
import { issueOneTimeToken, redeemOneTimeToken } from '../demo/one_time_tokens.ts';
import type { Organization } from '../demo/organizations.ts';
import { organizations } from '../demo/organizations.ts';
import type { CloudAnswer, CloudRequest, CloudRoute } from '../server.ts';
import { asDriverCookie, changeSession, findSession, sessionCookie, startSession } from '../sessions.ts';
import { answerWebPage, escapeHtml } from '../web_page.ts';

/**
 * The order of a sign-in: GET /authorize shows the form, POST checks it and redirects with a code,
 * the callback trades the code for a session, and the landing page ends the trip.
 */
export const routes: readonly CloudRoute[] = [
  { method: 'GET', path: '/authorize', answer: authorize },
  { method: 'POST', path: '/authorize', answer: authorize },
  { method: 'GET', path: wirePaths.ssoCallback, answer: takeCode },
  {
    method: 'GET',
    path: wirePaths.ssoLanding,
    answer: () => answerWebPage('You are signed in', '<p>The app opens in a moment.</p>'),
  },
];

/**
 * Serves both methods. The query is checked on GET and again on POST, since the form posts back to
 * an address that still carries it.
 */
async function authorize(request: CloudRequest): Promise<CloudAnswer> {
  const { query } = request;
  // A connection is the prefix followed by the organization's id. A fleet without single sign-on
  // isn't found, even if its id is right.
  const organization = organizations
    .all()
    .find(({ id, hasSingleSignOn }) => hasSingleSignOn && query.get('connection') === `${SSO_CONNECTION_PREFIX}${id}`);
  // The client and the callback address must both be the driver app's.
  const isOurApp =
    query.get('client_id') === identityProvider.driverAppClientId && query.get('redirect_uri') === SSO_CALLBACK_URL;
  if (!organization || !isOurApp) return answerProblem('This fleet has no single sign-on.');
  if (request.method === 'GET') return answerForm(organization);

  const form = new URLSearchParams(String(await request.readBody()));
  const username = form.get('username') ?? '';
  // The name is looked up within this organization only.
  const driver = findDriverByUsername(organization.id, username);
  if (!driver || driver.password !== form.get('password')) {
    return answerForm(organization, username, 'This user name and password don’t belong together. Try again.');
  }
  // The code stands for the driver's id and is issued for this purpose alone. "state" goes back as
  // it came, and URLSearchParams encodes it for the address.
  const handBack = new URLSearchParams({
    code: issueOneTimeToken('singleSignOn', driver.id),
    state: query.get('state') ?? '',
  });
  // The redirect goes to the constant address, not to the text from the query.
  return { status: 303, headers: { location: `${SSO_CALLBACK_URL}?${handBack}` } };
}

/** Leads to the app's landing page alone, whatever "state" names: anybody can write that. */
function takeCode(request: CloudRequest): CloudAnswer {
  // Redeeming comes before any change to the session, so a code that yields no driver leaves the
  // current session as it was.
  const vouchedDriverId = redeemOneTimeToken('singleSignOn', request.query.get('code') ?? '');
  if (vouchedDriverId === undefined) return answerProblem('This sign-in has expired. Go back and try again.');
  const current = findSession(request.headers.cookie);
  // A session that has drivers and isn't signed out is kept, and the newly vouched driver is noted
  // in it. In every other case a fresh session starts.
  const isTeam = current.driverIds && !current.isSignedOut;
  const session = isTeam ? changeSession(current, { vouchedDriverId }) : startSession({ vouchedDriverId });
  // The cookie is set in both cases, for the session that was kept or the one just started.
  return {
    status: 303,
    headers: { 'set-cookie': asDriverCookie(sessionCookie(session), request), location: SSO_LANDING_URL },
  };
}

/**
 * The text goes into the page unescaped, so callers must pass fixed text and nothing from the
 * request.
 */
function answerProblem(problem: string): CloudAnswer {
  return answerWebPage('Sign-in failed', `<p role="alert">${problem}</p>`);
}

/** Without an action the form goes back to the page's own address, query and all. */
function answerForm({ name }: Organization, username = '', error = ''): CloudAnswer {
  // The organization's name and the typed user name are escaped; the error is fixed text and
  // isn't. An empty error leaves no paragraph.
  return answerWebPage(
    `Sign in to ${escapeHtml(name)}`,
    `<form method="post">
      ${error && `<p role="alert">${error}</p>`}
      <label>User name
        <input name="username" autocomplete="username" autocapitalize="none" required value="${escapeHtml(username)}"></label>
      <label>Password
        <input name="password" type="password" autocomplete="current-password" required></label>
      <button>Sign in</button>
    </form>`,
  );
}
