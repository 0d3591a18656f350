/** Whether a stored "Set-Cookie" text still counts. One that names no date lasts as long as its session. */
export function checkCookieIsValid(setCookieText: string, nowMs: number): boolean {
  const [pair = '', ...attributes] = setCookieText.split(';');
  if (!pair.includes('=')) return false;
  const expires = attributes.map((text) => text.trim()).find((text) => /^expires=/i.test(text));
  const expiresAtMs = expires ? Date.parse(expires.slice('expires='.length)) : Number.NaN;
  return Number.isNaN(expiresAtMs) || expiresAtMs > nowMs;
}
