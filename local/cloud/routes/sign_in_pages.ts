/*
 * Signs users of the web application in and out. The form and the shortcut buttons beneath it post
 * the same two fields to the same path, where a right password starts a session and sets its
 * cookie. The browser then goes on to a page that says so. Signing out ends the session and
 * replaces the cookie with an expired one.
 */
import { organizations } from '../demo/organizations.ts';
import type { User } from '../demo/users.ts';
import { users } from '../demo/users.ts';
import type { CloudAnswer, CloudRequest, CloudRoute } from '../server.ts';
import { endSession, expiredSessionCookie, findSession, sessionCookie, startSession } from '../sessions.ts';
import { answerWebPage, escapeHtml } from '../web_page.ts';

export const routes: readonly CloudRoute[] = [
  { method: 'GET', path: '/signin', answer: () => answerForm() },
  { method: 'POST', path: '/signin', answer: signIn },
  {
    method: 'GET',
    path: '/signed_in',
    answer: () => answerWebPage('You are signed in', '<p>The app opens in a moment.</p>'),
  },
  {
    method: 'GET',
    path: '/signout',
    answer({ headers }) {
      // The session ends on the server as well, so a copy of the old cookie is not all that is
      // dealt with by expiring the browser's.
      endSession(findSession(headers.cookie));
      const page = answerWebPage('You are signed out', '');
      return { ...page, headers: { ...page.headers, 'set-cookie': expiredSessionCookie } };
    },
  },
];

async function signIn(request: CloudRequest): Promise<CloudAnswer> {
  const form = new URLSearchParams(String(await request.readBody()));
  const email = (form.get('email') ?? '').trim();
  // Only the typed address is lowered, so the known ones must be stored in lower case to be found.
  // The password is compared exactly as typed, spaces included.
  const user = users.all().find((known) => known.email === email.toLowerCase());
  if (!user || user.password !== form.get('password')) {
    // One message covers both an unknown address and a wrong password. The address is filled in
    // again, the password isn't.
    return answerForm(email, 'This e-mail address and password don’t belong together. Try again.');
  }
  const cookie = sessionCookie(startSession({ userId: user.id }));
  // Status 303 makes the browser fetch the next page with GET instead of posting the password
  // again. The relative location resolves against /signin to /signed_in.
  return { status: 303, headers: { 'set-cookie': cookie, location: 'signed_in' } };
}

/** With an error it is still status 200: it is the page that the user is meant to see. */
function answerForm(email = '', error = ''): CloudAnswer {
  // An empty error adds nothing to the form. The error goes in unescaped, so it must be fixed
  // text; the address comes from the user and is escaped.
  return answerWebPage(
    'Sign in to Korvane',
    `<form method="post" action="signin">
      ${error && `<p role="alert">${error}</p>`}
      <label>E-mail address
        <input name="email" type="email" autocomplete="username" required value="${escapeHtml(email)}"></label>
      <label>Password
        <input name="password" type="password" autocomplete="current-password" required></label>
      <button>Sign in</button>
    </form>
    <aside>
      <h2>Just looking around?</h2>
      <p>This cloud runs on your own machine. Open the app as:</p>
      ${users.all().map(showShortCut).join('')}
    </aside>`,
  );
}

/** Whoever tries an app from the start page knows none of its people. */
function showShortCut({ name, email, password, memberships }: User): string {
  const places = memberships.map(({ organizationId }) => organizations.get(organizationId).name);
  // Hidden fields carry the same names as the typed ones, so signIn needs no case of its own for a
  // shortcut.
  return `<form method="post" action="signin">
    <input type="hidden" name="email" value="${escapeHtml(email)}">
    <input type="hidden" name="password" value="${escapeHtml(password)}">
    <button>${escapeHtml(name)}<small>${escapeHtml(places.join(', '))}</small></button>
  </form>`;
}
