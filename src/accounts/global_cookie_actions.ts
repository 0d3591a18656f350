import type { Principal } from '#accounts/principals.ts';
import type { BackendPlace } from '#connection/hosts/service_hosts.ts';
import { makeSimpleActionCreator } from '#core/store/actions.ts';

/** `cookie` is the whole "Set-Cookie" text of the sign-in, which counts at `place` alone. */
export const globalSetCookieAndCsrfForPrincipal = makeSimpleActionCreator<{
  readonly cookie: string;
  readonly principal: Principal;
  readonly csrfToken: string;
  readonly place: BackendPlace;
}>('GLOBAL_SET_COOKIE_AND_CSRF_FOR_PRINCIPAL');

export const globalClearCookieForPrincipalIds = makeSimpleActionCreator<readonly string[]>(
  'GLOBAL_CLEAR_COOKIE_FOR_PRINCIPAL_IDS',
);
