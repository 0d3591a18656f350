/*
 * Lets the user narrow the drivers list by tags and, where the feature is switched on, by duty
 * status. The page holds no draft: a tap on a status dispatches at once, and the changed set comes
 * back through the selector to redraw the check marks. The list's subscription reads the same
 * selectors, so while the list is still in the navigation history its query changes with each tap.
 * Tags are chosen on a page of their own, and only their number is shown here.
 */
import { ScrollView } from 'react-native';
import { getTitleCaseFromUpperCase } from '#core/texts/title_case.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { DutyStatusLabelFromDutyStatusId } from '#design_system/duty_status/duty_status_entries.ts';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { fleetHosClearFilterState, fleetHosToggleDutyStatusFilter } from '#fleet/driver_hours/fleet_hos_actions.ts';
import {
  selectFleetDriversListTagIds,
  selectFleetHosDriverListFiltersDutyStatusIds,
} from '#fleet/drivers/list/drivers_list_selectors.ts';
import { selectFleetHasHosDriversListDutyStatusFilters } from '#frame/feature_flags/fleet_features_selectors.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFleetDriverListTagSelect } from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly tagIds: readonly number[];
  /**
   * Governs only whether the status section is drawn. The ids reach the query through their own
   * selector, which does not look at this flag.
   */
  readonly hasDutyStatusFilters: boolean;
  /**
   * An empty set leaves every row unchecked.
   */
  readonly dutyStatusIds: ReadonlySet<DutyStatusId>;
  /**
   * Gets the id alone. The page does not say whether the status is being turned on or off.
   */
  readonly onToggleDutyStatus: (id: DutyStatusId) => void;
  readonly onOpenTags: () => void;
  readonly onClear: () => void;
  /**
   * Serves the back button as well as "Apply", so leaving by either keeps the changes already
   * made.
   */
  readonly onGoBack: () => void;
}

const { Driving, OnDuty, YardMove, OffDuty, PersonalConveyance, SleeperBerth, WaitingTime, AutoDuty } = DutyStatusId;
/**
 * The order here is the order of the rows on screen. A status missing from this array gets no row
 * and cannot be toggled on this page.
 */
const offeredStatuses = [Driving, OnDuty, YardMove, OffDuty, PersonalConveyance, SleeperBerth, WaitingTime, AutoDuty];

/** Every change counts at once, so "Apply" only goes back. */
function FleetDriversListFiltersPage(props: Props) {
  const { tagIds, onGoBack, translate } = props;
  // With no tags the row reads as the "none selected" phrase; with the two ids 8101 and 8102 the
  // quantity is 2. Status labels are turned from upper case to title case, and a status without a
  // label would get an empty header.
  return (
    <GlobalPageComponent orientationLock="portrait" testID="FleetDriversList">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onGoBack}
        rightButton={translate('reusable-verb-clear')}
        rightButtonOnPress={props.onClear}
        title={translate('reusable-label-filter')}
      />
      <ScrollView>
        <GlobalSectionComponent>
          <GlobalNavRowComponent
            header={translate('reusable-label-tags')}
            onPress={props.onOpenTags}
            subheaders={[
              tagIds.length === 0
                ? translate('reusable-phrase-noneSelected')
                : translate('reusable-phrase-quantitySelected', { quantity: tagIds.length }),
            ]}
            testID="fleet-drivers-list-filters-tags"
          />
        </GlobalSectionComponent>
        {props.hasDutyStatusFilters && (
          <GlobalSectionComponent>
            <GlobalSectionHeaderComponent title={translate('reusable-noun-status')} />
            {offeredStatuses.map((id) => (
              <GlobalSelectableRowComponent
                header={getTitleCaseFromUpperCase(DutyStatusLabelFromDutyStatusId[id] ?? '')}
                key={id}
                onPress={() => props.onToggleDutyStatus(id)}
                selectState={props.dutyStatusIds.has(id) ? 'selected' : 'unselected'}
                style="check"
                testID={`fleet-drivers-list-filters-duty-status-${id}`}
              />
            ))}
          </GlobalSectionComponent>
        )}
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-verb-apply' },
          color: 'primary',
          onPress: onGoBack,
          testID: 'fleet-installer-single-input-done-button',
        }}
      />
    </GlobalPageComponent>
  );
}

/**
 * The handlers are functions that are called on a tap. Opening the tags needs a fixed id, so its
 * helper is called here once, as the module loads, and the function it returns becomes the
 * handler. The toggle is passed as it stands, since its id comes from the tapped row. Under mocks
 * each prop has an array of sample values, so a prop that is itself a list is nested: [[], [8101,
 * 8102]] holds two samples, one empty and one with two tags.
 */
export const FleetDriversListFiltersPageComponent = makeConnectedComponent({
  name: 'FleetDriversListFiltersPage',
  component: withTranslate(FleetDriversListFiltersPage),
  selectors: {
    tagIds: selectFleetDriversListTagIds,
    hasDutyStatusFilters: selectFleetHasHosDriversListDutyStatusFilters,
    dutyStatusIds: selectFleetHosDriverListFiltersDutyStatusIds,
  },
  mapDispatchToProps: {
    onToggleDutyStatus: fleetHosToggleDutyStatusFilter,
    onOpenTags: navigateToFleetDriverListTagSelect(0, 'in'),
    onClear: fleetHosClearFilterState,
    onGoBack: popNavigationCallback,
  },
  mocks: {
    tagIds: [[], [8101, 8102]],
    hasDutyStatusFilters: [true, false],
    dutyStatusIds: [new Set([Driving, OnDuty]), new Set<DutyStatusId>()],
  },
});
