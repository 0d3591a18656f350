import { MobileAppAppId } from '#core/build/app_identity.ts';
import { createSelector } from '#core/store/selectors.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { selectGlobalMobileAppAppId } from '#frame/phone/device_info_selectors.ts';
import { selectGlobalOrgId } from '#organizations/organizations_selectors.ts';
import { CODEPUSH_DEVELOPMENT_DEPLOYMENT_KEY } from '#platform/script_updates/script_update_constants.ts';

/** Tells the update service whose updates to look for: an organization can get them before or after the others. */
export const selectGlobalCodepushDeploymentKey = createSelector(
  'selectGlobalCodepushDeploymentKey',
  selectGlobalOrgId,
  selectGlobalMobileAppAppId,
  (orgId, app) =>
    orgId === null
      ? CODEPUSH_DEVELOPMENT_DEPLOYMENT_KEY
      : JSON.stringify({
          app,
          os: deviceIdentity.current.operatingSystem,
          org_id: orgId,
          proxy: app === MobileAppAppId.driver,
        }),
);
