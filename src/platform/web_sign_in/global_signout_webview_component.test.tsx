import { expect, test } from 'vitest';
import { selectGlobalOldestBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { IsSampleContext } from '#device/screen/sample_context.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { GlobalSignoutWebviewComponent } from '#platform/web_sign_in/global_signout_webview_component.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';

test('where the backend doesn’t end the session, it goes on after half a minute', async () => {
  const phone = installFakePhone();
  const { store, unmount } = showWithStore(
    <IsSampleContext value={true}>
      <GlobalSignoutWebviewComponent />
    </IsSampleContext>,
  );
  store.dispatch(globalNavigate(KorvaneManualEntryPaths.assetsList));
  store.dispatch(globalNavigate(KorvaneManualEntryPaths.signoutWebview));
  const look = () => [
    selectGlobalCurrentPath(store.getState()),
    selectGlobalOldestBlockingAlert(store.getState())?.content,
  ];
  await phone.clock.advance(29 * MILLISECONDS_IN_SECOND);
  expect(look()).toEqual([KorvaneManualEntryPaths.signoutWebview, undefined]);
  await phone.clock.advance(2 * MILLISECONDS_IN_SECOND);
  expect(look()).toMatchObject([
    KorvaneManualEntryPaths.assetsList,
    { subtitle: { id: 'auth-error-signoutNeedsNetwork' } },
  ]);
  unmount();
  phone.restore();
});
