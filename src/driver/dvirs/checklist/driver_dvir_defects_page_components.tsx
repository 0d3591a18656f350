/*
 * Frames a checklist as a page, with a navigation bar, a search field, the list and, once the
 * inspection is complete, a drawer with "Done". The back arrow and the "Done" buttons call the
 * same handler, so leaving the page always goes through the action that saves the defects. The
 * search text lives in the store rather than here: the field writes it, and the list reads it
 * there by itself. Both kinds share the page and differ in their texts, their list and their test
 * id.
 */
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import {
  DriverDvirTrailerDefectsListComponent,
  DriverDvirVehicleDefectsListComponent,
} from '#driver/dvirs/checklist/driver_dvir_defects_list_components.tsx';
import {
  dvirChecklistSelectors,
  selectDriverDvirChecklistSearchText,
} from '#driver/dvirs/checklist/dvir_checklist_selectors.ts';
import { driverSaveDvirFormDefects } from '#driver/dvirs/form/dvir_leave_actions.ts';
import { selectDriverDvirHasMandatoryChecklist } from '#driver/dvirs/form/dvir_settings_selectors.ts';
import type { DvirChecklistKind } from '#driver/dvirs/model/dvir_form_types.ts';
import { dvirChecklistTexts } from '#driver/dvirs/rows/dvir_style_constants.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly kind: DvirChecklistKind;
  /**
   * Decides the title, and takes "Done" out of the navigation bar. In that case the button in the
   * drawer appears only with a complete inspection.
   */
  readonly hasMandatoryChecklist: boolean;
  /**
   * Shows the drawer whether or not the checklist is mandatory.
   */
  readonly isCompleteInspection: boolean;
  readonly searchQuery: string;
  /**
   * Also called when the search is cleared, then with the form's clean value instead of an empty
   * text. The selector of the search text turns that value back into an empty string.
   */
  readonly onChangeSearchQuery: (text: string) => void;
  readonly onDone: () => void;
}

function DriverDvirFormVehicleDefectsPage(props: Props) {
  // `onDone` serves the arrow, the right button and the drawer alike, so there is no way on this
  // page to leave and discard the answers.
  const { kind, hasMandatoryChecklist, onChangeSearchQuery, onDone, translate } = props;
  const texts = dvirChecklistTexts[kind];
  // Anything but a trailer falls to the vehicle, so a further kind would need its own branch here
  // and at the list below.
  const isTrailerDefects = kind === 'trailerDefects';
  return (
    <GlobalPageComponent
      testID={isTrailerDefects ? 'DriverDvirFormTrailerDefectsPage' : 'DriverDvirFormVehicleDefectsPage'}
    >
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onDone}
        rightButton={hasMandatoryChecklist ? undefined : translate('reusable-adj-done')}
        rightButtonOnPress={onDone}
        title={translate(hasMandatoryChecklist ? texts.inspect : texts.addDefects)}
      />
      <GlobalSearchBarComponent
        hasBorders
        onChangeSearch={onChangeSearchQuery}
        onClearSearch={() => onChangeSearchQuery(cleanFormValue)}
        searchQuery={props.searchQuery}
        testID="driver-dvir-search"
      />
      <GlobalKeyboardAvoidingViewComponent>
        {isTrailerDefects ? <DriverDvirTrailerDefectsListComponent /> : <DriverDvirVehicleDefectsListComponent />}
      </GlobalKeyboardAvoidingViewComponent>
      {props.isCompleteInspection && (
        <GlobalButtonDrawerComponent
          primary={{ label: { id: 'reusable-adj-done' }, onPress: onDone, testID: 'driver-dvir-checklist-done' }}
        />
      )}
    </GlobalPageComponent>
  );
}

const component = withTranslate(DriverDvirFormVehicleDefectsPage);

/**
 * Makes the page for one kind. Each is a connected component of its own, so it needs no props from
 * the one that shows it.
 */
function connectTo(kind: DvirChecklistKind, name: string) {
  return makeConnectedComponent({
    name,
    component,
    selectors: {
      // Fixes the kind, from which the page derives its texts and its list.
      kind: () => kind,
      hasMandatoryChecklist: selectDriverDvirHasMandatoryChecklist,
      isCompleteInspection: dvirChecklistSelectors[kind].isComplete,
      searchQuery: selectDriverDvirChecklistSearchText,
    },
    mapDispatchToProps: {
      // Both kinds write the same form field, so a search text isn't kept apart for vehicle and
      // trailer.
      onChangeSearchQuery: (value: string) => globalChangeField({ field: 'dvirInspection.searchQuery', value }),
      // The wrapper drops whatever the press hands over, so that no event ends up as an argument
      // of the action.
      onDone: () => driverSaveDvirFormDefects(),
    },
    mocks: {
      kind: [kind],
      hasMandatoryChecklist: [true, false],
      isCompleteInspection: [false, true],
      searchQuery: ['', 'tires'],
    },
  });
}

export const DriverDvirFormVehicleDefectsPageComponent = connectTo(
  'vehicleDefects',
  'DriverDvirFormVehicleDefectsPage',
);
export const DriverDvirFormTrailerDefectsPageComponent = connectTo(
  'trailerDefects',
  'DriverDvirFormTrailerDefectsPage',
);
