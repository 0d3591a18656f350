/*
 * Shows the current EU status as a bar with its badge, name and time spent, and leads to the page
 * for changing it. Two conditions govern the tap: the organization must allow changes, and the
 * tachograph must not be recording driving. The first disables the bar, while the second leaves it
 * pressable so that a tap can explain the refusal. When the tachograph can't be heard, the bar
 * also shows the time of its last word.
 */
import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import {
  selectDriverEuHosCurrentDutyStatusEntry,
  selectDriverEuHosDurationInCurrentStatusString,
  selectDriverEuHosIsTachographRecordingDriving,
  selectDriverEuHosStatusLastHeardMs,
} from '#driver/eu_hos/driver_eu_hos_status_selectors.ts';
import type { EuDutyStatusEntry } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { EuDutyStatuses } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { DriverEuHosStatusBadgeComponent } from '#driver/eu_hos/status_pages/driver_eu_hos_status_badge_component.tsx';
import { selectDriverOrgHasEuHosStatusChangesEnabled } from '#driver/organization/driver_organization_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  /**
   * Supplies both the translated name and, through the badge, the colour and symbol.
   */
  readonly currentDutyStatusEntry: EuDutyStatusEntry;
  /** Empty off duty. */
  readonly timeInCurrentDutyStatusString: string;
  /**
   * Null and undefined are treated like false, so the bar stays disabled until the setting is
   * known.
   */
  readonly hasEuHosStatusChangesEnabled: boolean | null | undefined;
  /**
   * Blocks a change by hand even where the organization allows it.
   */
  readonly isTachographDriving: boolean;
  /** Since when the tachograph can't be heard. */
  readonly lastHeardMs: number | undefined;
  /**
   * The path handed back to onPress on a tap; the parent chooses it.
   */
  readonly destination: string;
  /**
   * Names a distance for the bar's padding and also picks the chevron's size.
   */
  readonly padding?: 'small' | 'regular' | undefined;
  /**
   * When left out, no label is set here and screen readers fall back to the texts inside the bar.
   */
  readonly accessibilityLabel?: string | undefined;
  /**
   * Called only when the tachograph isn't recording driving; otherwise the tap opens the alert.
   */
  readonly onPress: (destination: string) => void;
}

/**
 * Must have a key for each value of padding, because the same name looks up both.
 */
const chevronSizes = { small: 20, regular: 24 } as const;

/** The current EU status with the time spent in it, and the way to another one. */
function DriverEuHosStatusRow(props: Props) {
  const {
    currentDutyStatusEntry: entry,
    timeInCurrentDutyStatusString: time,
    padding = 'small',
    isTachographDriving,
    lastHeardMs,
    theme,
    translate,
  } = props;
  // Three cases follow. With changes off, the badge is grey, the chevron is gone and the bar is
  // disabled. With changes on while the tachograph records driving, it looks the same but a tap
  // shows the alert. With changes on and no driving recorded, the badge is coloured, the chevron
  // shows and a tap navigates. This may also be null or undefined, which React renders as nothing.
  const isChangeable = props.hasEuHosStatusChangesEnabled && !isTachographDriving;
  // The dialog is looked up in alertDialogs.current at the moment of the tap and not while
  // rendering. The one button has no handler of its own, as there is nothing to decide.
  const refuse = () =>
    alertDialogs.current.show({
      title: '',
      message: translate('euHos-alert-cantChangeStatus'),
      buttons: [{ text: translate('reusable-verb-close') }],
    });
  const themed = styles[theme];
  // The time follows in brackets, so "03:24" gives the label and then (03:24). An empty string
  // leaves the label alone, without empty brackets. The line about the last word tests for
  // undefined instead, so a time of 0 would still be shown.
  const label = translate(entry.LabelId);
  return (
    <GlobalTouchableComponent
      accessibilityLabel={props.accessibilityLabel}
      disabled={!props.hasEuHosStatusChangesEnabled}
      onPress={isTachographDriving ? refuse : () => props.onPress(props.destination)}
      style={[themed.bar, { padding: distances[padding] }]}
      testID="driver-eu-hos-status-row"
    >
      <DriverEuHosStatusBadgeComponent dutyStatusEntry={entry} noColor={!isChangeable} size="small" />
      <GlobalTextComponent
        allowFontScaling={false}
        fontSize="regular"
        fontWeight="medium"
        styleOverrideDesignSystemWithDesignerApproval={themed.text}
        testID="driver-eu-hos-status-row-value"
      >
        {time ? `${label} (${time})` : label}
      </GlobalTextComponent>
      {lastHeardMs !== undefined && (
        <GlobalTextComponent fontSize="small" testID="driver-eu-hos-status-row-asOf">
          {translate('liveTacho-label-asOf', { time: formatDateTime(lastHeardMs, 'l, LT') })}
        </GlobalTextComponent>
      )}
      {isChangeable && (
        <GlobalIconComponent
          set="MaterialIcon"
          name="chevron-right"
          size={chevronSizes[padding]}
          color={themedColors[theme].black}
        />
      )}
    </GlobalTouchableComponent>
  );
}

/**
 * The name's flex of 1 takes up the free width, which pushes the last-heard time and the chevron
 * to the far end of the bar.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: distances.small,
      backgroundColor: colors.white,
      borderColor: colors.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
    },
    text: { flex: 1, color: colors.black },
  }),
);

/**
 * The status, its time and the two conditions come from the store, while destination, padding and
 * accessibilityLabel are left to the parent. The path goes through onPress to globalNavigate. The
 * mocks pair both settings of each condition, which covers the three cases above, and "771:12"
 * tries a long time in the bar.
 */
export const DriverEuHosStatusRowComponent = makeConnectedComponent({
  name: 'DriverEuHosStatusRow',
  component: withTranslate(withTheme(DriverEuHosStatusRow)),
  selectors: {
    currentDutyStatusEntry: selectDriverEuHosCurrentDutyStatusEntry,
    timeInCurrentDutyStatusString: selectDriverEuHosDurationInCurrentStatusString,
    hasEuHosStatusChangesEnabled: selectDriverOrgHasEuHosStatusChangesEnabled,
    isTachographDriving: selectDriverEuHosIsTachographRecordingDriving,
    lastHeardMs: selectDriverEuHosStatusLastHeardMs,
  },
  mapDispatchToProps: { onPress: (destination: string) => globalNavigate(destination) },
  mocks: {
    currentDutyStatusEntry: [EuDutyStatuses.Driving, EuDutyStatuses.Working],
    timeInCurrentDutyStatusString: ['03:24', '771:12'],
    hasEuHosStatusChangesEnabled: [true, false],
    isTachographDriving: [false, true],
    lastHeardMs: [undefined, Date.UTC(2024, 5, 10, 15)],
    destination: [KorvaneDriverPaths.euHosStatusChange],
    padding: ['small', 'regular'],
  },
});
