/*
 * Shows the border regions as options and stores the one the driver saves. The connected wrapper
 * hands in the current region and the two actions; the page turns the regions into translated
 * options and starts with the current one. Cancelling only goes back, so the stored region stays
 * as it was.
 */
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { BorderCheckRegion } from '#driver/hos/border_check/border_check_constants.ts';
import { BorderCheckRegionInfo, BorderCheckRegions } from '#driver/hos/border_check/border_check_constants.ts';
import { driverSetBorderCheckRegion } from '#driver/hos/border_check/driver_border_check_actions.ts';
import { selectDriverBorderCheckRegion } from '#driver/hos/border_check/driver_border_check_selectors.ts';
import { GlobalOptionSelectInputComponent } from '#driver/input_pages/global_option_select_input_component.tsx';
import type { InputOption } from '#driver/input_pages/input_pages_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  /**
   * The region as stored, whether or not Canadian hours are switched on. It only decides which
   * option is chosen at first.
   */
  readonly region: BorderCheckRegion;
  readonly setRegion: (region: BorderCheckRegion) => void;
  readonly goBack: () => void;
}

/** Chooses the region under whose rules the hours are previewed. */
function DriverHosBorderCheckPage({ region, setRegion, goBack, translate }: Props) {
  // The input knows its chosen option by identity.
  const options = useMemo(
    () =>
      Object.values(BorderCheckRegions).map((value) => ({
        value,
        label: translate(BorderCheckRegionInfo.borderCheckRegionTranslatorKeyMap[value]),
        testID: `driver-hos-border-check-option-${value}`,
      })),
    [translate],
  );
  // The region goes to the store first, and then the page is left. Saving the region that was
  // already chosen dispatches the action all the same.
  const save = ({ value }: InputOption<BorderCheckRegion>) => {
    setRegion(value);
    goBack();
  };
  // The initial option is looked up in the memoized array itself, so it is the same object as one
  // of the options passed on. Where no option has the stored region, it is undefined.
  return (
    <GlobalPageComponent testID="DriverHosBorderCheckPage">
      <GlobalNavbarComponent
        leftButton={translate('reusable-verb-cancel')}
        leftButtonOnPress={goBack}
        title={translate('hos-label-borderCheck')}
      />
      <GlobalViewComponent style={styles.description}>
        <GlobalTextComponent fontSize="regular" id="hos-message-borderCheckDescription" />
      </GlobalViewComponent>
      <GlobalOptionSelectInputComponent
        initialSelectedOption={options.find(({ value }) => value === region)}
        onComplete={save}
        options={options}
        selectButtonText={translate('reusable-verb-save')}
      />
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({
  description: { paddingHorizontal: distances.xl, paddingVertical: distances.regular },
});

/**
 * Translation wraps the page first and the store connection goes around that, so region, setRegion
 * and goBack come from here, while translate comes from withTranslate.
 */
export const DriverHosBorderCheckPageComponent = makeConnectedComponent({
  name: 'DriverHosBorderCheckPage',
  component: withTranslate(DriverHosBorderCheckPage),
  selectors: { region: selectDriverBorderCheckRegion },
  mapDispatchToProps: { setRegion: driverSetBorderCheckRegion, goBack: popNavigationCallback },
  mocks: { region: [BorderCheckRegions.NONE, BorderCheckRegions.CS] },
});
