import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { SvgBoltGray500Day, SvgBoltGray500Night, SvgBoltWhite } from '#design_system/icons/svg_glyphs.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { driverResumeWizard } from '#driver/wizards/driver_wizards_actions.ts';
import {
  selectDriverCurrentDispatchJobName,
  selectDriverCurrentNodeTaskName,
} from '#driver/wizards/driver_wizards_selectors.ts';
import { taskNameForWizardNode } from '#driver/wizards/wizard_node_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';

interface Props extends ThemedProps, TranslateProps {
  /** A translation key; none while no wizard stands at a node. */
  readonly currentNodeTaskName: string | undefined;
  readonly currentDispatchJobName: string | undefined;
  readonly resumeWizard: () => void;
}

const BOLT_SIZE = 26;
const dimmedBolts = { day: SvgBoltGray500Day, night: SvgBoltGray500Night };

/** The home page's way into the wizard that waits. */
function DriverWizardEntry({ currentNodeTaskName, currentDispatchJobName, resumeWizard, theme, translate }: Props) {
  const themed = styles[theme];
  const isLive = currentNodeTaskName !== undefined;
  const Bolt = isLive ? SvgBoltWhite : dimmedBolts[theme];
  return (
    <GlobalTouchableComponent
      disabled={!isLive}
      onPress={resumeWizard}
      style={[themed.banner, isLive ? themed.live : themed.dimmed]}
      testID="driver-wizard-entry"
    >
      <Bolt height={BOLT_SIZE} width={BOLT_SIZE} />
      <GlobalViewComponent style={flexOne}>
        {isLive && (
          <GlobalTextComponent fontColor={colors.white} fontSize="small" numberOfLines={1}>
            {currentDispatchJobName || translate('wizard-nextTask')}
          </GlobalTextComponent>
        )}
        <GlobalTextComponent
          fontColor={isLive ? colors.white : themedColors[theme].gray500}
          fontSize="regular"
          fontWeight="bold"
        >
          {translate(currentNodeTaskName ?? 'wizard-noTasksToComplete')}
        </GlobalTextComponent>
      </GlobalViewComponent>
    </GlobalTouchableComponent>
  );
}

const styles = createThemedObject(({ blue, gray200 }) =>
  StyleSheet.create({
    banner: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: distances.small,
      minHeight: 60,
      paddingHorizontal: distances.regular,
      paddingVertical: distances.xs,
      borderRadius: borderRadii.medium,
    },
    live: { backgroundColor: blue },
    dimmed: { backgroundColor: gray200 },
  }),
);

export const DriverWizardEntryComponent = makeConnectedComponent({
  name: 'DriverWizardEntry',
  component: withTranslate(withTheme(DriverWizardEntry)),
  selectors: {
    currentNodeTaskName: selectDriverCurrentNodeTaskName,
    currentDispatchJobName: selectDriverCurrentDispatchJobName,
  },
  mapDispatchToProps: { resumeWizard: () => driverResumeWizard(KorvaneDriverPaths.home) },
  mocks: {
    currentNodeTaskName: [taskNameForWizardNode.certifyLogs, undefined],
    currentDispatchJobName: [undefined, 'Lakeside Foods'],
  },
});
