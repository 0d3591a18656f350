import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import type { GlobalNavbarProps } from '#design_system/navigation_bars/navigation_bars_types.ts';
import type { WizardStepProps } from '#driver/wizards/wizard_step.tsx';
import {
  makeWizardNavbarProps,
  wizardStepActions,
  wizardStepMocks,
  wizardStepSelectors,
} from '#driver/wizards/wizard_step.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends WizardStepProps, TranslateProps {
  readonly title: string;
  /** Stands in the place of "Help" on a required step. */
  readonly onSignOut?: (() => void) | undefined;
}

/** The top bar of a page while it is a step of a wizard. */
function DriverWizardNavbar(props: Props) {
  const signOut: GlobalNavbarProps = {
    rightButton: 'exit-to-app',
    rightButtonType: 'icon',
    rightButtonOnPress: props.onSignOut,
  };
  return (
    <GlobalNavbarComponent
      {...makeWizardNavbarProps(props, props.translate)}
      {...(props.isStepRequired && props.onSignOut && signOut)}
      title={props.title}
    />
  );
}

export const DriverWizardNavbarComponent = makeConnectedComponent({
  name: 'DriverWizardNavbar',
  component: withTranslate(DriverWizardNavbar),
  selectors: wizardStepSelectors,
  mapDispatchToProps: wizardStepActions,
  mocks: { ...wizardStepMocks, title: ['Select Vehicle'], onSignOut: [undefined, () => {}] },
});
