const unwantedFeatures = [
  // Each new phone would get pages for an address bar that nobody sees, and a process in reserve: a fifth of all the work.
  ...['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup', 'WebUIOmniboxFullPopup', 'InitialWebUI', 'WebUIReloadButton'],
  ...['PreloadTopChromeWebUI', 'SpareRendererForSitePerProcess'],
  // Playwright's own list gives way to this one; these are what the stories need of it.
  ...['DestroyProfileOnBrowserClose', 'HttpsUpgrades', 'MediaRouter', 'OptimizationHints', 'PaintHolding'],
  ...['AvoidUnnecessaryBeforeUnloadCheckSync', 'NetworkTimeServiceQuerying', 'ThirdPartyStoragePartitioning'],
  ...['AvoidCorsURLLoaderRestartOnRedirect', 'HttpsFirstBalancedModeAutoEnable', 'PreconnectToSearch', 'AimEnabled'],
];

export const chromiumArguments = [
  ...['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
  '--allow-loopback-in-peer-connection',
  `--disable-features=${unwantedFeatures.join(',')}`,
];
