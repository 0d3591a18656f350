import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { DriverTrailerListComponent } from '#driver/trailers/picker/driver_trailer_list_component.tsx';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly isInWizard: boolean;
  readonly onBack: () => void;
}

function DriverTrailerPickerPage({ isInWizard, onBack, translate }: Props) {
  return (
    <GlobalPageComponent testID="DriverTrailerPickerPage">
      <GlobalNavbarComponent
        color={isInWizard ? 'primary' : undefined}
        leftButton={translate('reusable-verb-back')}
        leftButtonOnPress={onBack}
        title={translate('hos-label-addTrailer')}
      />
      <DriverTrailerListComponent />
    </GlobalPageComponent>
  );
}

export const DriverTrailerPickerPageComponent = makeConnectedComponent({
  name: 'DriverTrailerPickerPage',
  component: withTranslate(DriverTrailerPickerPage),
  selectors: { isInWizard: selectDriverCurrentWizardIsActive },
  mapDispatchToProps: { onBack: popNavigationCallback },
  mocks: { isInWizard: [false, true] },
});
