/** An app that has nothing but its sign-in, its organizations and its sign-out, for `web_sign_in.e2e.ts`. */
import { createRoot } from 'react-dom/client';
import { Text, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import type { RootState } from '#app/root_state.ts';
import { createStore, init } from '#app/store.ts';
import { GlobalActiveSubscriptionsComponent } from '#connection/live_queries/global_active_subscriptions_component.tsx';
import { GlobalUserAuthState, selectGlobalUserAuthState } from '#connection/session/connection_selectors.ts';
import { StoreProvider, useStore, useStoreValue } from '#design_system/store_binding.tsx';
import { ThemeProvider } from '#design_system/themes/with_theme.tsx';
import { GlobalHeartbeatComponent } from '#frame/heartbeat_component.tsx';
import { selectManualEntryMenuSectionData } from '#industrial/industrial_menu_actions.ts';
import { LocalizationProvider } from '#localization/localization_context.tsx';
import { GlobalBackButtonListenerComponent } from '#navigation/global_back_button_listener_component.tsx';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { GlobalOrgSwitcherPageComponent } from '#platform/organizations/global_org_switcher_page_component.tsx';
import { selectGlobalSelectedOrgId } from '#platform/organizations/organizations_selectors.ts';
import { GlobalSigninWebviewComponent } from '#platform/web_sign_in/global_signin_webview_component.tsx';
import { GlobalSignoutWebviewComponent } from '#platform/web_sign_in/global_signout_webview_component.tsx';

/**
 * Pages that are chosen by the current path. The sign-in is not among them, because it depends on
 * the session and not on the path.
 */
const pages = {
  [KorvaneManualEntryPaths.orgSwitcher]: GlobalOrgSwitcherPageComponent,
  [KorvaneManualEntryPaths.signoutWebview]: GlobalSignoutWebviewComponent,
};

/**
 * The session decides before the path does: a user who is signed out gets the sign-in even if the
 * path still names the organizations. What is returned is the component itself, so as long as the
 * choice stays the same, React keeps the page mounted with its state.
 */
function selectPage(state: RootState) {
  const authState = selectGlobalUserAuthState(state);
  if (authState === GlobalUserAuthState.loading) return Loading;
  if (authState === GlobalUserAuthState.signedOut) return GlobalSigninWebviewComponent;
  // The cast only satisfies the type checker. A path that has no entry gives undefined, and so
  // ends at Home.
  return pages[selectGlobalCurrentPath(state) as keyof typeof pages] ?? Home;
}

const Loading = () => <Text>Loading</Text>;

function Home() {
  const { dispatch } = useStore();
  const orgId = useStoreValue(selectGlobalSelectedOrgId);
  const sections = useStoreValue(selectManualEntryMenuSectionData);
  // A section's own action becomes an entry before those of its data, so a section with two items
  // gives three entries. The titles also serve as React keys below and should differ. An entry
  // without an action does nothing when pressed.
  const entries = sections.flatMap(({ action, data }) => [{ title: 'Organizations', action }, ...data]);
  return (
    <View style={{ padding: 24 }}>
      <Text>{`Organization ${orgId}`}</Text>
      {entries.map(({ title, action }) => (
        <Text key={title} onPress={() => action && dispatch(action)}>
          {title}
        </Text>
      ))}
    </View>
  );
}

function CurrentPage() {
  // The capital letter is needed: JSX would take a lower-case name for an HTML tag.
  const Page = useStoreValue(selectPage);
  return <Page />;
}

const store = createStore();
// Runs before the first render, so that no component reads a store that has not been through it.
init(store);
const root = document.createElement('div');
// Spans the whole window, which gives pages that fill their parent a height to fill.
root.style.cssText = 'position: fixed; inset: 0; display: flex';
document.body.replaceChildren(root);
// The global components stand beside the current page and not within it, so they stay mounted
// while pages come and go.
createRoot(root).render(
  <StoreProvider store={store}>
    <ThemeProvider>
      <LocalizationProvider>
        <SafeAreaProvider>
          <CurrentPage />
          <GlobalActiveSubscriptionsComponent />
          <GlobalBackButtonListenerComponent />
          <GlobalHeartbeatComponent />
        </SafeAreaProvider>
      </LocalizationProvider>
    </ThemeProvider>
  </StoreProvider>,
);
