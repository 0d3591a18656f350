/*
 * Lists the co-drivers a swap can go to and stores the id of the one pressed in the swap form,
 * then returns to the page before. Going back with the arrow leaves an earlier choice as it was.
 * An empty map gives a page with its title and no rows.
 */
import { Fragment } from 'react';
import { ScrollView } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { selectDriverHosTeamDriverSwapPossibleDriversInSelectedRange } from '#driver/hos/team_driving/team_driver_swap_selectors.ts';
import { changeDriverHosTeamDriverSwapCodriverId } from '#driver/hos_pages/team_driving/team_driver_swap_form_actions.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  /** Names by id. */
  readonly codrivers: ReadonlyMap<number, string>;
  /**
   * Takes the id and not the name, since two co-drivers may share a name.
   */
  readonly onChangeCodriver: (id: number) => void;
  readonly goBack: () => void;
}

/** The co-drivers who were in the vehicle for the whole range of a swap. */
function DriverHosCreateTeamDriverSwapOptions({ codrivers, onChangeCodriver, goBack, translate }: Props) {
  // The id is stored before the page is popped, so the form the driver returns to already has the
  // new choice.
  const choose = (id: number) => {
    onChangeCodriver(id);
    goBack();
  };
  // Spreading the map gives pairs of id and name in insertion order, so the selector decides the
  // order of the rows. Map keys are unique, which lets the id serve as React key and in the
  // testID: the mocks give a row ending in 2, then one ending in 3.
  return (
    <GlobalPageComponent testID="DriverHosCreateTeamDriverSwapOptionsPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={goBack} title={translate('hos-label-swap-with')} />
      <ScrollView>
        {[...codrivers].map(([id, name]) => (
          <Fragment key={id}>
            <GlobalRowComponent
              header={name}
              onPress={() => choose(id)}
              testID={`driver-hos-team-driver-swap-option-${id}`}
            />
            <GlobalHorizontalDividerComponent />
          </Fragment>
        ))}
      </ScrollView>
    </GlobalPageComponent>
  );
}

export const DriverHosCreateTeamDriverSwapOptionsComponent = makeConnectedComponent({
  name: 'DriverHosCreateTeamDriverSwapOptions',
  component: withTranslate(DriverHosCreateTeamDriverSwapOptions),
  selectors: { codrivers: selectDriverHosTeamDriverSwapPossibleDriversInSelectedRange },
  mapDispatchToProps: { onChangeCodriver: changeDriverHosTeamDriverSwapCodriverId, goBack: popNavigationCallback },
  mocks: {
    codrivers: [
      new Map([
        [2, 'Eli Novak'],
        [3, 'Dana Reyes'],
      ]),
    ],
  },
});
