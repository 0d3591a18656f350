/*
 * Draws the row of shortcuts to today's log, the transfer and the roadside inspection. The
 * connected component at the end takes the date and the lock screen flag from selectors and
 * supplies the navigation actions as callbacks; the row itself only chooses which shortcuts appear
 * and which callback each one gets. The log and the ordinary inspection need a date, so their
 * presses pass through small guards, while the transfer and the lock screen go without one.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { CivilDate } from '#core/time/civil_date.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import {
  driverNavToHosDailyLogPageDate,
  driverNavToHosDotInspectionPageDate,
  driverSelectTransferButton,
} from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { SvgPolicy, SvgPolicyNight } from '#driver/hos_pages/home/svg_policy.tsx';
import { selectDriverHasHosRoadsideInspectionLockScreen } from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslationKey } from '#localization/translations/english.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { opens } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps {
  /** Unknown without the driver's time zone. */
  readonly today: CivilDate | undefined;
  /**
   * True removes the transfer shortcut and sends the roadside shortcut to the lock screen, so the
   * row shows two shortcuts instead of three.
   */
  readonly hasHosRoadsideInspectionLockScreen: boolean;
  readonly onPressDailyLogButton: (date: CivilDate) => void;
  readonly onPressDotInspectionButton: (date: CivilDate) => void;
  readonly onPressDotInspectionButtonLockScreen: () => void;
  readonly onPressTransferButton: () => void;
}

/**
 * Shared by the font icons and the policy drawing, so that all shortcuts have icons of one size
 * and their labels line up.
 */
const ICON_SIZE = 25;

/** With the lock screen the transfer moves there, where the inspector gets the phone. */
export function DriverHosActionShortcutsRow(props: Props) {
  const { today, hasHosRoadsideInspectionLockScreen: hasLockScreen, theme } = props;
  // The drawing gets only a height and a width below, no colour, so the night theme needs a
  // drawing of its own. The font icons take their colour from the theme instead.
  const Policy = theme === Theme.night ? SvgPolicyNight : SvgPolicy;
  const icon = (name: string) => (
    <GlobalIconComponent set="MaterialIcon" name={name} size={ICON_SIZE} color={themedColors[theme].gray800} />
  );
  // Until `today` is known the && stops here and a press does nothing, so the callback can rely on
  // getting a real date.
  const openLog = () => today && props.onPressDailyLogButton(today);
  // Used only without the lock screen; with it the roadside shortcut calls a callback that takes
  // no date and therefore works even while `today` is undefined.
  const openInspection = () => today && props.onPressDotInspectionButton(today);
  return (
    <GlobalViewComponent style={bandStyles[theme].band}>
      <Shortcut labelId="reusable-verb-log" onPress={openLog} testID="hosActionShortcutRow_log_button">
        {icon('chrome-reader-mode')}
      </Shortcut>
      {!hasLockScreen && (
        <Shortcut
          labelId="reusable-prompt-transfer"
          onPress={props.onPressTransferButton}
          testID="hosActionShortcutRow_transferLogs_button"
        >
          {icon('send')}
        </Shortcut>
      )}
      <Shortcut
        labelId="reusable-noun-roadside"
        onPress={hasLockScreen ? props.onPressDotInspectionButtonLockScreen : openInspection}
        testID="hosActionShortcutRow_inspection_button"
      >
        <Policy height={ICON_SIZE} width={ICON_SIZE} />
      </Shortcut>
    </GlobalViewComponent>
  );
}

interface ShortcutProps {
  readonly labelId: TranslationKey;
  readonly onPress: () => void;
  readonly testID: string;
  readonly children: ReactNode;
}

/**
 * One icon above its label. `flex: 1` in its style gives the shortcuts equal shares of the row: a
 * third each when transfer is shown, half each when the lock screen replaces it.
 */
function Shortcut({ labelId, onPress, testID, children }: ShortcutProps) {
  return (
    <GlobalTouchableComponent accessibilityLabel={testID} onPress={onPress} style={styles.shortcut} testID={testID}>
      {children}
      <GlobalTextComponent fontSize="xxs" fontWeight="bold" id={labelId} textAlign="center" />
    </GlobalTouchableComponent>
  );
}

const styles = StyleSheet.create({
  shortcut: { flex: 1, alignItems: 'center', gap: distances.xxs, paddingVertical: distances.small },
});

/**
 * Built per theme because the background differs; the row picks its entry with
 * `bandStyles[theme]`. The shortcut style above has no colours and is therefore shared by the
 * themes.
 */
const bandStyles = createThemedObject(({ gray100 }) =>
  StyleSheet.create({ band: { flexDirection: 'row', backgroundColor: gray100 } }),
);

export const DriverHosActionShortcutsRowComponent = makeConnectedComponent({
  name: 'DriverHosActionShortcutsRow',
  component: withTheme(DriverHosActionShortcutsRow),
  selectors: {
    today: selectDriverHosTodayChartCivilDate,
    hasHosRoadsideInspectionLockScreen: selectDriverHasHosRoadsideInspectionLockScreen,
  },
  mapDispatchToProps: {
    onPressDailyLogButton: driverNavToHosDailyLogPageDate,
    onPressDotInspectionButton: driverNavToHosDotInspectionPageDate,
    onPressDotInspectionButtonLockScreen: opens(KorvaneDriverPaths.hosDotInspectionLockScreenSet),
    // Wrapped so that the action gets an empty object, and not whatever the touchable may hand to
    // `onPress`.
    onPressTransferButton: () => driverSelectTransferButton({}),
  },
  mocks: { today: [new CivilDate(2024, 6, 10)], hasHosRoadsideInspectionLockScreen: [false, true] },
});
