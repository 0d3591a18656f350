/** What stands above each section of the vehicle list. */

import { selectGlobalIsOffline } from '#connection/network_state/global_net_info_selectors.ts';
import { makeConnectedComponent, makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { DriverListNoteComponent } from '#driver/vehicles/driver_list_note_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';

interface CountProps {
  readonly count: number;
}

/**
 * Returns a component, not an element. Each header calls it once while the module loads, which
 * keeps the component's identity stable; a call during rendering would mount the header anew each
 * time. The count is compared with undefined, so 0 still reaches the translation as a number.
 */
function makeTitleHeader(id: TranslationKey) {
  return withTranslate(({ count, translate }: Partial<CountProps> & TranslateProps) => (
    <GlobalSectionHeaderComponent
      backgroundColor="gray"
      title={translate(id, count === undefined ? undefined : { count })}
    />
  ));
}

interface WaitingProps {
  readonly isSearch: boolean;
  readonly isOffline: boolean;
  readonly hasList: boolean;
}

/** An organization may have no vehicle to offer; and without a network nothing is on its way until there is one. */
function chooseWaitingNote({ isSearch, isOffline, hasList }: WaitingProps): TranslationKey {
  // The order decides. With the list subscribed and the network gone, a plain list says that there
  // are no results, because what it has is complete enough to say so; a search in the same state
  // falls through and asks the driver to check the connection.
  if (hasList && !isSearch) return 'reusable-phrase-noResults';
  return isOffline ? 'reusable-message-checkConnectivity' : 'vehicles-placeholder-loadingVehiclesList';
}

export const DriverVehicleListLoadingSearchingHeaderComponent = makeConnectedComponent({
  name: 'DriverVehicleListLoadingSearchingHeader',
  // The parent passes isSearch, and the selectors below supply the other two values.
  component: (props: WaitingProps) => <DriverListNoteComponent id={chooseWaitingNote(props)} />,
  selectors: {
    isOffline: selectGlobalIsOffline,
    // A subscription that does not exist yet gives undefined here, which compares as false just
    // like one in another state, so the note stays with loading or connectivity.
    hasList: ({ subscriptions }) => subscriptions.BrixDriverVehicleList?.state === 'subscribed',
  },
  mapDispatchToProps: {},
  mocks: { isSearch: [true, false], isOffline: [false, true], hasList: [true] },
});

export const DriverVehicleListTrySearchingHeaderComponent = makeDumbComponent({
  name: 'DriverVehicleListTrySearchingHeader',
  component: () => <DriverListNoteComponent id="vehiclePicker-label-trySearchingByName" />,
  mocks: {},
});

/**
 * The empty props type keeps a count from being passed, so this title is translated without a
 * number.
 */
export const DriverVehicleListSearchResultsHeaderComponent = makeDumbComponent<Record<never, never>>({
  name: 'DriverVehicleListSearchResultsHeader',
  component: makeTitleHeader('vehiclePicker-label-moreResults'),
  mocks: {},
});

export const DriverVehicleListSuggestedVehiclesHeaderComponent = makeDumbComponent<Partial<CountProps>>({
  name: 'DriverVehicleListSuggestedVehiclesHeader',
  component: makeTitleHeader('vehiclePicker-label-suggested'),
  mocks: { count: [2] },
});

export const DriverVehicleListOtherVehiclesHeaderComponent = makeDumbComponent<Partial<CountProps>>({
  name: 'DriverVehicleListOtherVehiclesHeader',
  component: makeTitleHeader('vehiclePicker-label-other'),
  mocks: { count: [14] },
});
