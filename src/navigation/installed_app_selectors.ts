import { App, bundleIdsToAppName, globalCapabilities, SpecialMode } from '#core/build/app_identity.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectGlobalCurrentApp } from '#navigation/navigator_selectors.ts';

/** The display name of the app whose page is shown, which need not be the installed one. */
export const selectGlobalAppName = createSelector('selectGlobalAppName', selectGlobalCurrentApp, (app) =>
  app ? bundleIdsToAppName[app] : undefined,
);

/** What the installed bundle may show. It never changes while the program runs. */
export const selectGlobalCapabilities = createSelector('selectGlobalCapabilities', globalCapabilities);

const selectHas = (name: string, ...wanted: readonly (App | SpecialMode)[]) =>
  createSelector(name, selectGlobalCapabilities, (capabilities) => wanted.some((one) => capabilities.has(one)));

export const selectGlobalIsKorvaneDeveloper = selectHas('selectGlobalIsKorvaneDeveloper', SpecialMode.korvaneDeveloper);
export const selectGlobalHasKorvaneFleet = selectHas('selectGlobalHasKorvaneFleet', App.admin);
export const selectGlobalHasKorvaneDriver = selectHas('selectGlobalHasKorvaneDriver', App.driver, App.Driver);
export const selectGlobalHasKorvaneIGDiscovery = selectHas('selectGlobalHasKorvaneIGDiscovery', App.igDiscovery);
export const selectGlobalHasKorvaneVision = selectHas('selectGlobalHasKorvaneVision', App.vision);
export const selectGlobalHasKorvaneDesignSystem = selectHas('selectGlobalHasKorvaneDesignSystem', App.designSystem);
