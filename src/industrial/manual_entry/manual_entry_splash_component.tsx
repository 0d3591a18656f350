/*
 * Draws a page that holds one centered notice and whose single control is the left button of its
 * navbar. Pressing that button dispatches a toggle action and changes nothing in the page itself.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { CenteredNotice } from '#industrial/centered_notice.tsx';

interface Props {
  readonly openManualEntrySettings: () => void;
}

/** For a user none of whose organizations has the app. */
function ManualEntrySplash({ openManualEntrySettings }: Props) {
  return (
    <GlobalPageComponent testID="ManualEntrySplash">
      <GlobalNavbarComponent
        leftButton="more-horiz"
        leftButtonOnPress={openManualEntrySettings}
        leftButtonType="icon"
        title="Mobile Forms"
      />
      <CenteredNotice text="Mobile Forms is not enabled for this organization. Please Contact your adminstrator." />
    </GlobalPageComponent>
  );
}

/**
 * The empty `selectors` mean that the page takes no data from the store: its one prop comes from
 * `mapDispatchToProps`. The action only turns the toggle on, so closing the settings again has to
 * happen elsewhere.
 */
export const ManualEntrySplashComponent = makeConnectedComponent({
  name: 'ManualEntrySplash',
  component: ManualEntrySplash,
  selectors: {},
  mapDispatchToProps: { openManualEntrySettings: () => globalToggleOn('isShowingManualEntrySettings') },
  mocks: { openManualEntrySettings: [() => {}] },
});
