/*
 * Shows the app id, the bundle's version with its build number, and the git hash as three rows.
 * The id and the hash come from the store, the version from a build constant.
 */
import { BUNDLE_VERSION_AND_BUILD_NUMBER } from '#core/build/build_info.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { selectDriverCurrentAppId } from '#driver/auth/driver_current_app_selectors.ts';
import { selectGlobalSha } from '#frame/phone/device_info_selectors.ts';

interface Props {
  readonly appId: number | null | undefined;
  readonly sha: string | null | undefined;
}

/**
 * An undefined id is turned into null before it becomes text, so both cases read 'null', while 42
 * reads '42'.
 */
function DriverBuildInfo({ appId, sha }: Props) {
  return (
    <>
      <GlobalRowComponent header="App ID" subheaders={[String(appId ?? null)]} />
      <GlobalRowComponent header="Build Info" subheaders={[BUNDLE_VERSION_AND_BUILD_NUMBER]} />
      <GlobalRowComponent header="Git Hash" subheaders={[sha]} />
    </>
  );
}

export const DriverBuildInfoComponent = makeConnectedComponent({
  name: 'DriverBuildInfo',
  component: DriverBuildInfo,
  selectors: { appId: selectDriverCurrentAppId, sha: selectGlobalSha },
  mapDispatchToProps: {},
  mocks: { appId: [42, null], sha: ['brix:dev'] },
});
