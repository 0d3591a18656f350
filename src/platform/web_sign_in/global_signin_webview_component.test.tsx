/*
 * Shows the sign-in page on a fake phone and counts its requests to the CSRF path, to prove that
 * the page repeats its question by itself.
 */
import { expect, test } from 'vitest';
import { wirePaths } from '#connection/wire_types.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { IsSampleContext } from '#device/screen/sample_context.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { GlobalSigninWebviewComponent } from '#platform/web_sign_in/global_signin_webview_component.tsx';
import { createTestStore } from '#test/apps/every_app.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

test('when the network fails behind the cookie, the app asks again, though it has the token of nobody', async () => {
  const phone = installFakePhone();
  const state = createTestStore().getState();
  // A token is present on purpose: it must not be taken for a finished sign-in and stop the
  // repeats.
  const connection = { ...state.connection, graphqlToken: 'of nobody' };
  const { unmount } = showWithStore(
    <IsSampleContext value={true}>
      <GlobalSigninWebviewComponent />
    </IsSampleContext>,
    { ...state, connection },
  );
  const countQuestions = () => phone.http.requests.filter(({ url }) => url.endsWith(wirePaths.csrf)).length;
  await phone.clock.settle();
  expect(countQuestions()).toBe(1);
  // The first pause lasts 10 s and the next 20 s, so 11 s bring exactly one more question.
  await phone.clock.advance(11 * MILLISECONDS_IN_SECOND);
  expect(countQuestions()).toBe(2);
  // Unmounting clears the pending timer while the fake clock is still in place.
  unmount();
  phone.restore();
});
