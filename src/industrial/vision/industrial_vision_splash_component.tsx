import { industrialVisionSignOut } from '#connection/session/connection_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { CenteredNotice } from '#industrial/centered_notice.tsx';

interface Props {
  readonly signOut: () => void;
}

/** For a user none of whose organizations has the app. His session outlives a restart, so he must be able to end it. */
function IndustrialVisionSplash({ signOut }: Props) {
  return (
    <GlobalPageComponent testID="IndustrialVisionSplash">
      <GlobalNavbarComponent rightButton="Sign out" rightButtonOnPress={signOut} title="Cameras" />
      <CenteredNotice text="This app is not enabled for your organization. Please contact your administrator." />
    </GlobalPageComponent>
  );
}

export const IndustrialVisionSplashComponent = makeConnectedComponent({
  name: 'IndustrialVisionSplash',
  component: IndustrialVisionSplash,
  selectors: {},
  mapDispatchToProps: { signOut: industrialVisionSignOut },
  mocks: { signOut: [() => {}] },
});
