/*
 * Shows the driver's current duty status as a pressable card with a badge, a label and a chevron.
 * The status and its duration come from selectors, the press navigates to the page for changing
 * the status, and the parent may pass a label for accessibility and a disabled flag. The theme
 * picks both the prepared style sheet and the icon colour.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { DriverHosDutyStatusBadgeComponent } from '#design_system/duty_status/driver_hos_duty_status_badge_component.tsx';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import {
  selectDriverHosCurrentDutyStatusEntry,
  selectDriverHosDurationInCurrentDutyStatusString,
} from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToDriverHosDutyStatusChangePage } from '#navigation/navigate_to_driver_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  /**
   * Supplies both the badge and, through its LabelId, the translated text, so the two cannot
   * disagree.
   */
  readonly currentDutyStatusEntry: DutyStatusEntry;
  /** Empty for a driver without logs. */
  readonly timeInCurrentDutyStatusString: string;
  /**
   * Bound to the navigation action below, so a parent does not have to provide it.
   */
  readonly onPress: () => void;
  readonly accessibilityLabel?: string | undefined;
  /**
   * Leaving it out is the same as false: the card is opaque and can be pressed.
   */
  readonly disabled?: boolean | undefined;
}

/** The current duty status with the time spent in it, and the way to another one. */
export function DriverHosDutyStatusRow(props: Props) {
  const { currentDutyStatusEntry: entry, timeInCurrentDutyStatusString: time, disabled, theme, translate } = props;
  // The styles exist once per theme, and this picks the set for the current one without building
  // styles during the render.
  const themed = styles[theme];
  const label = translate(entry.LabelId);
  // Disabling does two separate things: the frame fades to an opacity of 0.3, and the touchable
  // stops reacting. One without the other would mislead the driver. The duration is added in
  // brackets only when it is not empty, so '03:24' gives the label followed by (03:24), while ''
  // gives the bare label and no empty brackets.
  return (
    <GlobalViewComponent style={[themed.frame, disabled && themed.disabled]}>
      <GlobalTouchableComponent
        accessibilityLabel={props.accessibilityLabel}
        disabled={disabled}
        onPress={props.onPress}
        style={themed.card}
        testID="driver-hos-duty-status-row"
      >
        <DriverHosDutyStatusBadgeComponent dutyStatusEntry={entry} size="small" />
        <GlobalTextComponent
          allowFontScaling={false}
          fontSize="regular"
          fontWeight="medium"
          styleOverrideDesignSystemWithDesignerApproval={themed.text}
          testID="driver-hos-duty-status-row-value"
        >
          {time ? `${label} (${time})` : label}
        </GlobalTextComponent>
        <GlobalIconComponent
          set="MaterialIcon"
          name="chevron-right"
          size={iconSizes.medium}
          color={themedColors[theme].gray800}
        />
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

/**
 * The text takes the free width with flex: 1, which keeps the chevron at the right edge however
 * short the label is. The margins belong to the frame and the border to the card, so the outer
 * spacing is not part of the touch area.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    frame: { alignSelf: 'stretch', marginHorizontal: distances.regular, marginTop: distances.small },
    disabled: { opacity: 0.3 },
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: distances.small,
      padding: distances.small,
      backgroundColor: colors.white,
      borderColor: colors.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
    },
    text: { flex: 1 },
  }),
);

/**
 * The disabled flag has no selector and is left to the parent. The mocks include '771:12', a
 * duration far beyond one day that stays in hours, and '', which leaves out the brackets.
 */
export const DriverHosDutyStatusRowComponent = makeConnectedComponent({
  name: 'DriverHosDutyStatusRow',
  component: withTranslate(withTheme(DriverHosDutyStatusRow)),
  selectors: {
    currentDutyStatusEntry: selectDriverHosCurrentDutyStatusEntry,
    timeInCurrentDutyStatusString: selectDriverHosDurationInCurrentDutyStatusString,
  },
  mapDispatchToProps: { onPress: navigateToDriverHosDutyStatusChangePage },
  mocks: {
    currentDutyStatusEntry: [DutyStatuses.OnDuty, DutyStatuses.Driving, DutyStatuses.PersonalConveyance],
    timeInCurrentDutyStatusString: ['03:24', '771:12', ''],
    disabled: [false, true],
  },
});
