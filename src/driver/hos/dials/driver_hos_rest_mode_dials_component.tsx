import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalGaugeComponent } from '#design_system/gauges/global_gauge_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import type { RestModeCardInfo, RestModeDialInfo } from '#driver/hos/dials/dial_types.ts';
import {
  selectDriverRestModeResetDriveDialInfo,
  selectDriverRestModeResetShiftCycleCardsInfo,
} from '#driver/hos/dials/rest_mode_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  readonly restbreakDialInfo: RestModeDialInfo;
  readonly cycleShiftResetCardsInfo: readonly RestModeCardInfo[];
}

/** How long until the rest has been a break, has ended the shift, and has ended the cycle. */
function DriverHosRestModeDials({ restbreakDialInfo: dial, cycleShiftResetCardsInfo, theme, translate }: Props) {
  const themed = styles[theme];
  return (
    <GlobalViewComponent style={themed.dials}>
      <GlobalViewComponent style={themed.gauge}>
        <GlobalGaugeComponent
          color={dial.color}
          fillPercent={dial.fillPercent}
          label={translate(dial.labelId)}
          progressLabel={dial.progressLabel}
          size={dial.size}
          testID="rest-mode-drive-reset"
        />
      </GlobalViewComponent>
      {cycleShiftResetCardsInfo.map(({ timeLeftLabel, resetLabelId }) => (
        <GlobalViewComponent key={resetLabelId} style={themed.card}>
          <GlobalTextComponent fontSize="xl" fontWeight="medium" testID="rest-mode-shift-reset">
            {timeLeftLabel}
          </GlobalTextComponent>
          <GlobalTextComponent
            fontSize="regular"
            id={resetLabelId}
            styleOverrideDesignSystemWithDesignerApproval={themed.label}
            testID="rest-mode-cycle-reset"
          />
        </GlobalViewComponent>
      ))}
    </GlobalViewComponent>
  );
}

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    dials: { marginVertical: distances.regular },
    gauge: { alignItems: 'center' },
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: distances.xs,
      minHeight: 80,
      marginHorizontal: distances.regular,
      marginTop: distances.small,
      padding: distances.regular,
      borderColor: colors.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
    },
    label: { flexShrink: 1 },
  }),
);

export const DriverHosRestModeDialsComponent = makeConnectedComponent({
  name: 'DriverHosRestModeDials',
  component: withTranslate(withTheme(DriverHosRestModeDials)),
  selectors: {
    restbreakDialInfo: selectDriverRestModeResetDriveDialInfo,
    cycleShiftResetCardsInfo: selectDriverRestModeResetShiftCycleCardsInfo,
  },
  mapDispatchToProps: {},
  mocks: {
    restbreakDialInfo: [
      {
        color: 'primary',
        labelId: 'restMode-guageLabel-untilDriveReset',
        progressLabel: '0:20',
        fillPercent: 65,
        size: 150,
      },
      { color: 'success', labelId: 'restMode-guageLabel-driveReset', progressLabel: '0:00', fillPercent: 0, size: 150 },
    ],
    cycleShiftResetCardsInfo: [
      [
        { timeLeftLabel: '9:50', resetLabelId: 'restMode-label-untilShiftReset' },
        { timeLeftLabel: '33:50', resetLabelId: 'restMode-label-untilCycleReset' },
      ],
    ],
  },
});
