import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { driverCertifyDvir } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverDvirFormVehicleSafety } from '#driver/dvirs/form/dvir_form_selectors.ts';
import {
  selectDriverDvirFormTargetTypeLabelTranslationId,
  selectDriverDvirScheduleName,
  selectDriverDvirTarget,
} from '#driver/dvirs/form/dvir_target_selectors.ts';
import { selectDriverDvirNeedsUnsafeWarning } from '#driver/dvirs/form/dvir_validation_selectors.ts';
import { VehicleSafety } from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirTarget } from '#driver/dvirs/model/dvir_form_types.ts';
import { mockDvirTarget, mockDvirTrailerTarget } from '#driver/dvirs/model/dvir_mocks.ts';
import { selectDriverOrgLocaleIsCA } from '#driver/organization/driver_organization_selectors.ts';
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

interface Props extends WizardStepProps, ThemedProps, TranslateProps {
  readonly vehicleSafety: VehicleSafety | undefined;
  readonly target: DvirTarget | undefined;
  readonly targetTypeLabelTranslationId: string;
  readonly hasCaLocale: boolean;
  readonly scheduleName: string | undefined;
  readonly needsWarning: boolean;
  readonly onDismiss: () => void;
  readonly onSubmit: () => void;
}

function DriverDvirSignPage(props: Props) {
  const { target, theme, translate } = props;
  const isSafe = props.vehicleSafety === VehicleSafety.safe;
  const colors = readableColors[theme];
  return (
    <GlobalPageComponent testID="DriverDvirSignPage">
      <GlobalNavbarComponent
        {...(props.isInWizard && makeWizardNavbarProps(props, translate))}
        leftButton="<"
        leftButtonOnPress={props.onDismiss}
        title={translate('dvir-prompt-certifyDvir')}
      />
      <ScrollView contentContainerStyle={styles[theme].content}>
        <GlobalViewComponent style={styles[theme].circle}>
          <GlobalIconComponent
            color={isSafe ? colors.green : colors.red}
            name={isSafe ? 'thumb-up' : 'warning'}
            set="MaterialIcon"
            size={iconSizes.xxl}
          />
        </GlobalViewComponent>
        {target && (
          <GlobalTextComponent
            fontSize="xl"
            fontWeight="bold"
            id={isSafe ? 'dvir-label-safeDvir-3' : 'dvir-label-unsafeDvir-4'}
            textAlign="center"
            variables={{ vehicleName: target.instanceName }}
          />
        )}
        <GlobalTextComponent
          dangerouslyInjectUntranslatedText={formatStatement(props, isSafe)}
          fontSize="regular"
          textAlign="center"
        />
        {props.needsWarning && (
          <GlobalViewComponent style={styles[theme].warning}>
            <GlobalIconComponent color={colors.amber} name="warning" set="MaterialIcon" size={iconSizes.large} />
            <GlobalTextComponent
              fontSize="regular"
              id="dvir-label-unsafeDvirWithoutDefects"
              styleOverrideDesignSystemWithDesignerApproval={flexOne}
            />
          </GlobalViewComponent>
        )}
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'dvir-prompt-certifyAndSubmit-2' },
          onPress: props.onSubmit,
          testID: 'driver-dvir-certify',
        }}
      />
    </GlobalPageComponent>
  );
}

/** A Canadian driver declares that he has inspected the vehicle, whatever he has found. */
function formatStatement(
  { hasCaLocale, scheduleName = '', target, translate, ...props }: Props,
  isSafe: boolean,
): string {
  if (hasCaLocale) return translate('dvir-certifyAndSubmitMessage-ca', { templateName: scheduleName });
  return translate(
    isSafe ? 'dvir-certifyAndSubmitMessage-safeWithVehicleName' : 'dvir-certifyMessage-unsafeWithVehicleName',
    {
      vehicleType: translate(props.targetTypeLabelTranslationId),
      vehicleName: target?.instanceName ?? '',
    },
  );
}

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    content: { flexGrow: 1, gap: distances.large, justifyContent: 'center', padding: distances.xl },
    circle: {
      alignSelf: 'center',
      backgroundColor: colors.gray100,
      borderRadius: borderRadii.round,
      padding: distances.xxl,
    },
    warning: {
      alignItems: 'center',
      backgroundColor: colors.gray100,
      borderRadius: borderRadii.medium,
      flexDirection: 'row',
      gap: distances.regular,
      padding: distances.regular,
    },
  }),
);

export const DriverDvirSignPageComponent = makeConnectedComponent({
  name: 'DriverDvirSignPage',
  component: withTranslate(withTheme(DriverDvirSignPage)),
  selectors: {
    ...wizardStepSelectors,
    vehicleSafety: selectDriverDvirFormVehicleSafety,
    target: selectDriverDvirTarget,
    targetTypeLabelTranslationId: selectDriverDvirFormTargetTypeLabelTranslationId,
    hasCaLocale: selectDriverOrgLocaleIsCA,
    scheduleName: selectDriverDvirScheduleName,
    needsWarning: selectDriverDvirNeedsUnsafeWarning,
  },
  mapDispatchToProps: { ...wizardStepActions, onDismiss: popNavigationCallback, onSubmit: driverCertifyDvir },
  // The form is emptied by the signature, and the page must not turn "unsafe" while it slides away.
  shouldFreezeComponent: (state) => !selectDriverDvirFormVehicleSafety(state),
  mocks: {
    ...wizardStepMocks,
    vehicleSafety: [VehicleSafety.safe, VehicleSafety.unsafe],
    target: [mockDvirTarget, mockDvirTrailerTarget],
    targetTypeLabelTranslationId: ['reusable-noun-vehicle'],
    hasCaLocale: [false, true],
    scheduleName: ['Schedule 1'],
    needsWarning: [false, true],
  },
});
