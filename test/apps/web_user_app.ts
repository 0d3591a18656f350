import type { RootState } from '#app/root_state.ts';
import { fleetGotCookie, globalSignedOut } from '#connection/session/connection_actions.ts';
import {
  GlobalUserAuthState,
  selectGlobalSignInWebviewHttpsUrl,
  selectGlobalUserAuthState,
} from '#connection/session/connection_selectors.ts';
import type { Action } from '#core/store/actions.ts';
import { globalReset } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { deviceHttp } from '#device/network/http.ts';
import { organizations } from '#local/cloud/demo/organizations.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import { globalClearNavigationHistory } from '#navigation/navigation_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';
import { ScreenlessApp } from './screenless_app.ts';

/** An app whose people sign in on the cloud's own page, and switch between their organizations. */
export abstract class WebUserApp extends ScreenlessApp {
  protected abstract readonly paths: Readonly<Record<'loading' | 'signinWebview' | 'signoutWebview', string>>;
  protected abstract readonly selectPage: (state: RootState) => string | null;
  protected abstract readonly askToSignOut: () => Action;

  /** The pattern of the page that a screen would show now. */
  get page(): string {
    return this.select(this.selectPage) ?? '';
  }

  /** Ends on the user's first page. The question about notifications is put off, unless the test is about it. */
  async signIn(name: DemoUser, { keepsQuestion = false } = {}): Promise<void> {
    const { email, password } = users.get(demoUsers[name]);
    await this.visit('/signin', String(new URLSearchParams({ email, password })));
    await this.until((state) => selectGlobalUserAuthState(state) === GlobalUserAuthState.signedIn);
    await this.untilPage();
    if (this.alert && !keepsQuestion) this.press();
  }

  /** Presses "Sign out", which first sends what can go. */
  pressSignOut(): void {
    this.dispatch(this.askToSignOut());
  }

  /** As the sign-out page does it. A user who is told that some of his changes stay signs out all the same. */
  async signOut(): Promise<void> {
    const isAsked = () => this.alertButtons.has('auth-prompt-signOutAnyway');
    this.pressSignOut();
    await this.until((state) => this.selectPage(state) === this.paths.signoutWebview || isAsked());
    if (isAsked()) this.press('auth-prompt-signOutAnyway');
    await this.visit('/signout');
    await this.until((state) => this.selectPage(state) === this.paths.signinWebview);
    this.dispatch(globalSignedOut());
    await this.pass(MILLISECONDS_IN_SECOND);
  }

  /** As the switcher does it, to the organization's first group. */
  async switchTo(org: number): Promise<void> {
    this.dispatch(globalChangeSelectedOrgId({ org, group: organizations.get(org).groups[0]?.id ?? 0 }));
    this.dispatch(globalReset());
    this.dispatch(globalClearNavigationHistory());
    await this.untilPage();
  }

  /** Until the loading page has gone, and the live queries of the page behind it have answered. */
  async untilPage(): Promise<void> {
    await this.until((state) => this.selectPage(state) !== this.paths.loading);
    await this.pass(MILLISECONDS_IN_SECOND);
  }

  /** A page of the cloud, as the web view loads it; with a form, it is posted. */
  private async visit(path: string, form?: string): Promise<void> {
    const url = this.select(selectGlobalSignInWebviewHttpsUrl) + path;
    const loading = deviceHttp.current.fetch(url, form ? { method: 'POST', body: form } : {});
    await this.pass(MILLISECONDS_IN_SECOND);
    await loading;
    this.dispatch(fleetGotCookie());
  }

  protected describeState(): object {
    return { page: this.page };
  }
}
