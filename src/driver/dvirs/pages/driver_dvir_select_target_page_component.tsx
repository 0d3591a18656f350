/*
 * Lets the driver choose what a new DVIR is about: the vehicle, a trailer, or both together. The
 * available targets come from the store and each becomes a row that dispatches the chosen one. The
 * page has two uses: on its own it has a plain back button, while as a wizard step it takes its
 * navbar from the wizard, leaves out the vehicle alone and adds a button that finishes the step.
 */
import { Fragment } from 'react';
import { ScrollView } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { driverSetDvirTarget } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverAvailableDvirTargets } from '#driver/dvirs/form/dvir_target_selectors.ts';
import { DvirTargetType, DvirTargetTypeToTranslationsId } from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirTarget } from '#driver/dvirs/model/dvir_form_types.ts';
import { mockDvirTarget, mockDvirTrailerTarget } from '#driver/dvirs/model/dvir_mocks.ts';
import { selectDriverOrgHasTrailerSelectionEnabled } from '#driver/organization/driver_organization_selectors.ts';
import type { WizardStepProps } from '#driver/wizards/wizard_step.tsx';
import {
  makeWizardNavbarProps,
  wizardStepActions,
  wizardStepMocks,
  wizardStepSelectors,
} from '#driver/wizards/wizard_step.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * The wizard props are present in both uses; isInWizard decides whether the page acts on them.
 */
interface Props extends WizardStepProps, TranslateProps {
  readonly targets: readonly DvirTarget[];
  readonly trailerSelectionEnabled: boolean;
  readonly onDismiss: () => void;
  readonly onSetDvirTarget: (target: DvirTarget) => void;
}

/** In a wizard it is the step for the trailers, to which the driver returns after each of them. */
function DriverDvirSelectTargetPage(props: Props) {
  const { isInWizard, translate } = props;
  // Outside a wizard the list passes unchanged. In a wizard, vehicle, trailer and
  // tractorAndTrailer shrink to the last two, since only the plain vehicle type is dropped.
  const targets = props.targets.filter(({ type }) => !isInWizard || type !== DvirTargetType.vehicle);
  // On its own the page goes back by popping the navigation; in a wizard the left button must
  // follow the wizard's steps, so its props are built from the wizard's own actions.
  const buttons = isInWizard
    ? makeWizardNavbarProps(props, translate)
    : { leftButton: '<', leftButtonOnPress: props.onDismiss };
  // Choosing a target does not finish the wizard step here. Only the done button calls finishStep,
  // which lets the driver report on several trailers, or on none, before moving on. The row keys
  // join instance id and type, so one instance offered under two types still gets two distinct
  // keys.
  return (
    <GlobalPageComponent testID="DriverDvirSelectTargetPage">
      <GlobalNavbarComponent {...buttons} title={translate('dvir-prompt-createDvir')} />
      <ScrollView>
        {targets.map((target) => (
          <Fragment key={`${target.instanceId}${target.type}`}>
            <GlobalNavRowComponent
              {...describeTarget(target, props)}
              onPress={() => props.onSetDvirTarget(target)}
              testID={`driver-dvir-target-${target.type}`}
            />
            <GlobalHorizontalDividerComponent />
          </Fragment>
        ))}
      </ScrollView>
      {isInWizard && (
        <GlobalButtonDrawerComponent
          primary={{
            label: { id: 'reusable-adj-done' },
            onPress: props.finishStep,
            testID: 'driver-dvir-targets-done',
          }}
        />
      )}
    </GlobalPageComponent>
  );
}

/**
 * Returns the text props that are spread into a row. They come before onPress and testID there, so
 * a key of the same name added here would be overridden.
 */
function describeTarget({ type, instanceName }: DvirTarget, { trailerSelectionEnabled, translate }: Props) {
  const typeName = translate(DvirTargetTypeToTranslationsId[type]);
  // With trailer selection on, the instance name leads and the type stands below it, which tells
  // several trailers apart.
  if (trailerSelectionEnabled) return { header: instanceName, subheaders: [typeName] };
  // Without trailer selection the name is left out and the type alone describes the row. The plain
  // vehicle gets the "tractor only" text, which sets it off from the combined target.
  return { header: type === DvirTargetType.vehicle ? translate('dvir-label-tractorOnly') : typeName };
}

/**
 * The wizard's selectors, actions and mocks are spread first, so the page's own entries would win
 * if a name were used twice.
 */
export const DriverDvirSelectTargetPageComponent = makeConnectedComponent({
  name: 'DriverDvirSelectTargetPage',
  component: withTranslate(DriverDvirSelectTargetPage),
  selectors: {
    ...wizardStepSelectors,
    targets: selectDriverAvailableDvirTargets,
    trailerSelectionEnabled: selectDriverOrgHasTrailerSelectionEnabled,
  },
  mapDispatchToProps: { ...wizardStepActions, onDismiss: popNavigationCallback, onSetDvirTarget: driverSetDvirTarget },
  mocks: {
    ...wizardStepMocks,
    targets: [[mockDvirTarget, mockDvirTrailerTarget]],
    trailerSelectionEnabled: [true, false],
  },
});
