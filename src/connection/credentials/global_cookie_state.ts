type TextByPrincipalId = Readonly<Record<string, string>>;

/** The sessions of everybody for whom something may still have to be sent, by the principal's id ("driver:1000"). */
export interface GlobalCookieState {
  /** The whole "Set-Cookie" text of the sign-in. */
  readonly cookieForPrincipalId: TextByPrincipalId;
  readonly csrfForPrincipalId: TextByPrincipalId;
  /** Heartbeat time. */
  readonly lastAuditMs: number;
}

export const initialGlobalCookieState: GlobalCookieState = {
  cookieForPrincipalId: {},
  csrfForPrincipalId: {},
  lastAuditMs: 0,
};

export const mockGlobalCookieState: GlobalCookieState = {
  cookieForPrincipalId: { 'driver:1000': 'mock-cookie' },
  csrfForPrincipalId: { 'driver:1000': 'mock-csrf-token' },
  lastAuditMs: 100,
};
