import { App } from '#core/build/app_identity.ts';

/** The path under which each app's pages lie. Both driver identities share one. */
export const appPaths = {
  [App.Driver]: '/driver',
  [App.admin]: '/fleet',
  [App.designSystem]: '/design_system',
  [App.driver]: '/driver',
  [App.igDiscovery]: '/industrial',
  [App.manualEntry]: '/manual_entry',
  [App.vision]: '/vision',
  [App.workforceVideo]: '/workforce_video',
} as const satisfies Record<App, string>;

export const appPathApps: Readonly<Record<string, App>> = {
  '/driver': App.driver,
  '/fleet': App.admin,
  '/design_system': App.designSystem,
  '/industrial': App.igDiscovery,
  '/manual_entry': App.manualEntry,
  '/vision': App.vision,
  '/workforce_video': App.workforceVideo,
};

/**
 * Internal pages that every app can open: templates whose "/internal" gives way to the current app's own path before
 * anybody goes there.
 */
export const SharedPaths = {
  devtools: '/internal/devtools/:tab(\\d+)',
  devtoolsPendingActions: '/internal/devtools-pendingActions',
  devtoolsMediaUpload: '/internal/devtools-mediaUpload',
  devtoolsInteractionLatencyMetrics: '/internal/devtools-interactionLatencyMetrics',
  devtoolsRambundleInfo: '/internal/devtools-rambundle',
} as const;
export type SharedPaths = (typeof SharedPaths)[keyof typeof SharedPaths];
