/*
 * Offers the additional hours options as radio rows and hands the chosen one to the save action.
 * The choice is local state that starts from the stored option, so going back without saving drops
 * it. One table supplies the rows, their order and the options that can be preselected.
 */
import { Fragment, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { driverOnPressAddAdditionalHoursOptionSave } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosAdditionalHoursOptionForSelectedChartDate } from '#driver/hos/charts/selected_chart_selectors.ts';
import { AdditionalHoursOption } from '#driver/hos/days/hos_chart_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  /**
   * A plain number rather than the enum, so it may match none of the options offered here.
   */
  readonly storedOption: number;
  readonly onPressBack: () => void;
  /**
   * Takes an object, not the bare option, because the save action is connected directly and
   * receives this argument as it is.
   */
  readonly onPressSave: (choice: { readonly additionalHoursOption: AdditionalHoursOption }) => void;
}

/**
 * The order here is the order on the page, and an option left out can be neither shown nor
 * preselected. `as const` keeps the translation keys as literal types, where they would otherwise
 * widen to string.
 */
const subheaderKeys = [
  [AdditionalHoursOption.None, 'hos-additionalHours-noneSubheader'],
  [AdditionalHoursOption.RecordedForAnotherCarrier, 'hos-additionalHours-option1Subheader'],
  [AdditionalHoursOption.NotRecorded, 'hos-additionalHours-option2Subheader'],
] as const;

/** Whether the selected day's hours are additional hours in the sense of the Canadian technical standard. */
export function DriverHosAdditionalHoursOptionPage({ storedOption, onPressBack, onPressSave, translate }: Props) {
  // The initial value is used on the first render only, so a stored option that changes while the
  // page is open does not move the selection. A stored number without a row falls back to `None`.
  const [chosen, setChosen] = useState(
    subheaderKeys.find(([option]) => option === storedOption)?.[0] ?? AdditionalHoursOption.None,
  );
  // Every option but `None` is headed by the shared text and its own enum number, so the option
  // with value 2 ends in " 2". The same number goes into the row's testID, so renumbering the enum
  // would change both.
  const headerOf = (option: AdditionalHoursOption) =>
    option === AdditionalHoursOption.None
      ? translate('hos-additionalHours-noneHeader')
      : `${translate('hos-additionalHours-optionHeader')} ${option}`;
  return (
    <GlobalPageComponent testID="DriverHosAdditionalHoursOptionPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onPressBack}
        title={translate('reusable-label-additionalHours')}
      />
      <ScrollView>
        {subheaderKeys.map(([option, subheaderKey]) => (
          <Fragment key={option}>
            <GlobalSelectableRowComponent
              header={headerOf(option)}
              onPress={() => setChosen(option)}
              selectState={option === chosen ? 'selected' : 'unselected'}
              style="radio"
              subheaders={[translate(subheaderKey)]}
              testID={`driver-hos-additional-hours-option-${option}`}
            />
            <GlobalHorizontalDividerComponent />
          </Fragment>
        ))}
        <GlobalViewComponent style={styles.description}>
          <GlobalTextComponent fontSize="xs" id="hos-additionalHours-description" />
        </GlobalViewComponent>
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: translate('reusable-verb-save'),
          // Sends the choice even when it equals the stored option. Nothing here pops the page
          // afterwards, so leaving it is up to the action.
          onPress: () => onPressSave({ additionalHoursOption: chosen }),
          testID: 'driver-hos-additional-hours-save-button',
        }}
      />
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({
  description: { paddingHorizontal: distances.xl, paddingVertical: distances.regular },
});

export const DriverHosAdditionalHoursOptionPageComponent = makeConnectedComponent({
  name: 'DriverHosAdditionalHoursOptionPage',
  component: withTranslate(DriverHosAdditionalHoursOptionPage),
  selectors: { storedOption: selectDriverHosAdditionalHoursOptionForSelectedChartDate },
  mapDispatchToProps: { onPressBack: popNavigationCallback, onPressSave: driverOnPressAddAdditionalHoursOptionSave },
  mocks: { storedOption: [AdditionalHoursOption.None, AdditionalHoursOption.NotRecorded] },
});
