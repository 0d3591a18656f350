import type { BackendPlace } from '#connection/hosts/service_hosts.ts';

type TextByPrincipalId = Readonly<Record<string, string>>;

/** The sessions of everybody for whom something may still have to be sent, by the principal's id ("driver:1000"). */
export interface GlobalCookieState {
  /** The whole "Set-Cookie" text of the sign-in. */
  readonly cookieForPrincipalId: TextByPrincipalId;
  readonly csrfForPrincipalId: TextByPrincipalId;
  /** The part of the backend where each session counts. Former versions haven't kept it. */
  readonly placeForPrincipalId: Readonly<Record<string, BackendPlace>>;
  /** When the sessions were last looked through. Heartbeat time. */
  readonly lastAuditMs: number;
}

export const initialGlobalCookieState: GlobalCookieState = {
  cookieForPrincipalId: {},
  csrfForPrincipalId: {},
  placeForPrincipalId: {},
  lastAuditMs: 0,
};

export const mockGlobalCookieState: GlobalCookieState = {
  cookieForPrincipalId: { 'driver:1000': 'mock-cookie' },
  csrfForPrincipalId: { 'driver:1000': 'mock-csrf-token' },
  placeForPrincipalId: { 'driver:1000': { domain: null, cell: 'prod' } },
  lastAuditMs: 100,
};
