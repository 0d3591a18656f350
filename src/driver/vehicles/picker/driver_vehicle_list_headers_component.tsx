/** What stands above each section of the vehicle list. */

import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { DriverListNoteComponent } from '#driver/vehicles/picker/driver_list_note_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';

/**
 * The headers take it as Partial, since a title may also stand without a number.
 */
interface CountProps {
  readonly count: number;
}

/**
 * Run once for each header when the module loads, not during a render, where a new component type
 * each time would make React mount the header anew. The count is compared with undefined, so 0
 * still reaches the translation as { count: 0 }. Callers give only the count; withTranslate
 * supplies translate.
 */
function makeTitleHeader(id: TranslationKey) {
  return withTranslate(({ count, translate }: Partial<CountProps> & TranslateProps) => (
    <GlobalSectionHeaderComponent
      backgroundColor="gray"
      title={translate(id, count === undefined ? undefined : { count })}
    />
  ));
}

export const DriverVehicleListLoadingSearchingHeaderComponent = makeDumbComponent({
  name: 'DriverVehicleListLoadingSearchingHeader',
  // A note in place of a title bar, without props.
  component: () => <DriverListNoteComponent id="vehicles-placeholder-loadingVehiclesList" />,
  mocks: {},
});

export const DriverVehicleListTrySearchingHeaderComponent = makeDumbComponent({
  name: 'DriverVehicleListTrySearchingHeader',
  component: () => <DriverListNoteComponent id="vehiclePicker-label-trySearchingByName" />,
  mocks: {},
});

/**
 * Typed without props although makeTitleHeader's component accepts a count, so this title is
 * translated without variables.
 */
export const DriverVehicleListSearchResultsHeaderComponent = makeDumbComponent<Record<never, never>>({
  name: 'DriverVehicleListSearchResultsHeader',
  component: makeTitleHeader('vehiclePicker-label-moreResults'),
  mocks: {},
});

/**
 * The count is optional: without it, translate gets undefined instead of an object of variables.
 */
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
