/**
 * For addresses that leave the app. No network knows a host under ".example": the page's own server plays it, and
 * answers its paths under its own name too.
 */
export function asReachableFromBrowser(text: string): string {
  return text.replace(/https:\/\/[\w.-]+\.example(?=\/)/g, window.location.origin);
}
