/*
 * Shows the fleet app's menu as a full page: the name of the group or organization on top, the
 * menu's entries below it and the version at the end. Selectors supply the name, the switcher flag
 * and the sections, and a press sends the matching action back through `dispatch`. The page keeps
 * no state of its own, so it changes when the store does. The top row stays in place while the
 * entries and the version scroll.
 */
import { ScrollView, StyleSheet } from 'react-native';
import type { Dispatch, Dispatchable } from '#core/store/actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { MenuSection } from '#design_system/menus/menus_types.ts';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import {
  navigateToFleetDevtools,
  navigateToFleetOrgSwitcher,
  selectFleetHamburgerMenuSectionData,
} from '#fleet/more/fleet_menu_actions.ts';
import { FleetVersionLabel } from '#fleet/more/fleet_version_label.tsx';
import { selectFleetGroupOrOrgName, selectFleetShowOrgSwitcher } from '#fleet/navigation/fleet_menu_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly groupOrOrgName: string;
  /**
   * Chooses between a row that opens the switcher and a plain row with the name alone. Both carry
   * the same testID, so a test that looks for the row finds it in either case.
   */
  readonly shouldShowOrgSwitcher: boolean;
  /**
   * The sections are flattened and their titles dropped. An entry's title serves as its React key
   * and in its testID, so it has to be unique across all sections, not just within its own. An
   * entry without an action gets no press handler.
   */
  readonly sectionData: readonly MenuSection[];
  readonly dispatch: (action: Dispatchable) => void;
}

function FleetMoreNavigationPage({ groupOrOrgName, shouldShowOrgSwitcher, sectionData, dispatch, translate }: Props) {
  return (
    <GlobalPageComponent testID="FleetMoreNavigation">
      <GlobalNavbarComponent title="" />
      {shouldShowOrgSwitcher ? (
        <GlobalNavRowComponent
          header={translate('fleet-switch-organization-label-2')}
          onPress={() => dispatch(navigateToFleetOrgSwitcher())}
          subheaders={[groupOrOrgName]}
          testID="fleet-more-switch-organization"
        />
      ) : (
        <GlobalRowComponent header={groupOrOrgName} testID="fleet-more-switch-organization" />
      )}
      <ScrollView>
        {sectionData
          .flatMap(({ data }) => data)
          .map(({ title, action }) => (
            <GlobalNavRowComponent
              header={title}
              key={title}
              onPress={action && (() => dispatch(action))}
              testID={`more-navigation-row-${title}`}
            />
          ))}
        <FleetVersionLabel openDevtools={() => dispatch(navigateToFleetDevtools())} style={styles.version} />
      </ScrollView>
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({ version: { paddingHorizontal: distances.xl, paddingVertical: distances.large } });

export const FleetMoreNavigationPageComponent = makeConnectedComponent({
  name: 'FleetMoreNavigationPage',
  component: withTranslate(FleetMoreNavigationPage),
  selectors: {
    groupOrOrgName: selectFleetGroupOrOrgName,
    shouldShowOrgSwitcher: selectFleetShowOrgSwitcher,
    sectionData: selectFleetHamburgerMenuSectionData,
  },
  mapDispatchToProps: (dispatch: Dispatch) => ({ dispatch }),
  mocks: {
    groupOrOrgName: ['Lakeside Haulage'],
    shouldShowOrgSwitcher: [true, false],
    sectionData: [[{ title: '', data: [{ title: 'Drivers' }, { title: 'Settings' }, { title: 'Sign out' }] }]],
  },
});
