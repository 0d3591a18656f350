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
      endSession(findSession(headers.cookie));
      const page = answerWebPage('You are signed out', '');
      return { ...page, headers: { ...page.headers, 'set-cookie': expiredSessionCookie } };
    },
  },
];

async function signIn(request: CloudRequest): Promise<CloudAnswer> {
  const form = new URLSearchParams(String(await request.readBody()));
  const email = (form.get('email') ?? '').trim();
  const user = users.all().find((known) => known.email === email.toLowerCase());
  if (!user || user.password !== form.get('password')) {
    return answerForm(email, 'This e-mail address and password don’t belong together. Try again.');
  }
  const cookie = sessionCookie(startSession({ userId: user.id }));
  return { status: 303, headers: { 'set-cookie': cookie, location: 'signed_in' } };
}

/** With an error it is still status 200: it is the page that the user is meant to see. */
function answerForm(email = '', error = ''): CloudAnswer {
  return answerWebPage(
    'Sign in to Korvane',
    `<form method="post" action="signin">
      ${error && `<p role="alert">${error}</p>`}
      <label>E-mail address
        <input name="email" type="email" autocomplete="username" required value="${escapeHtml(email)}"></label>
      <label>Password
        <input name="password" type="password" autocomplete="current-password" required></label>
      <button>Sign in</button>
    </form>`,
  );
}
