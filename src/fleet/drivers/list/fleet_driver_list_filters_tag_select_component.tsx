/*
 * Fits the shared tag selection page to the filters of the drivers list. The tag set feature picks
 * which selection is read and changed, and the shared bindings supply the common selectors and
 * handlers.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { FleetTagSelectPage, tagSelectPageMocks } from '#fleet/tags/fleet_tag_select_page.tsx';
import { commonTagSelectionPageDispatch, commonTagSelectionPageSelectors } from '#fleet/tags/tag_page_bindings.tsx';
import { FleetTagSetFeature } from '#fleet/tags/tags_types.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToFleetDriverListTagSelect } from '#navigation/navigate_to_fleet_actions.ts';
import { globalPopNavigationTo } from '#navigation/navigation_actions.ts';

export const FleetDriverListFiltersTagSelectComponent = makeConnectedComponent({
  name: 'FleetDriverListFiltersTagSelect',
  component: withTranslate(FleetTagSelectPage),
  selectors: commonTagSelectionPageSelectors(FleetTagSetFeature.DriversListFilters),
  mapDispatchToProps: {
    ...commonTagSelectionPageDispatch(FleetTagSetFeature.DriversListFilters),
    // Stands after the spread so that it wins over a shared handler of the same name. It names the
    // filters page as its goal, however many tag levels lie between.
    onApply: () => globalPopNavigationTo(KorvaneFleetPaths.driverListFilters),
    // The navigation helper returns a function, which the last pair of parentheses calls at once.
    onSelectParentTagArrow: (tagId: number) => navigateToFleetDriverListTagSelect(tagId, 'in')(),
  },
  mocks: tagSelectPageMocks,
});
