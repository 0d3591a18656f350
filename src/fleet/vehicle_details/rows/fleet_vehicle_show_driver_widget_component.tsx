/*
 * Draws the driver's row on the vehicle page: the name, and with showHos also the duty status and
 * the time left before a violation. The color of that time is chosen by colorOfTimeLeft as a
 * palette name, which the current theme turns into a shade. A chevron follows when the row can be
 * pressed.
 */
import { StyleSheet } from 'react-native';
import { getTitleCaseFromUpperCase } from '#core/texts/title_case.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { statusLong } from '#design_system/duty_status/duty_status_entries.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { ChevronProps } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { VehicleRowIcon } from '#fleet/vehicle_details/rows/row_icon.tsx';
import { msToHourMin } from '#localization/duration_texts.ts';

interface Props {
  readonly name?: string | undefined;
  /**
   * Turns on both the time at the right and the duty status under the name.
   */
  readonly showHos?: boolean | undefined;
  /** In milliseconds. */
  readonly timeToViolation?: number | null | undefined;
  readonly isInViolationToday?: boolean | undefined;
  readonly isNearViolationToday?: boolean | undefined;
  /**
   * When left out it counts as true, so a violation turns the time red only if the owner passes
   * false.
   */
  readonly driverIsOffDuty?: boolean | undefined;
  readonly currentDutyStatusCode?: number | null | undefined;
  /**
   * Its presence also decides whether the chevron is drawn.
   */
  readonly onPress?: (() => void) | undefined;
}

function FleetVehicleShowDriverWidget(props: Props & ThemedProps) {
  const { name = '', showHos, currentDutyStatusCode, timeToViolation, onPress, theme } = props;
  const palette = themedColors[theme];
  // The test is for a number, not for truth, so a code of 0 would still be looked up. Without a
  // code the line stays empty.
  const status = (
    <GlobalTextComponent fontColor={palette.gray800} fontSize="regular">
      {typeof currentDutyStatusCode === 'number' ? getTitleCaseFromUpperCase(statusLong(currentDutyStatusCode)) : ''}
    </GlobalTextComponent>
  );
  // No time left and an unknown time must look different: 0 shows as 0:00, while null or undefined
  // shows as -:--. Twenty minutes show as 0:20.
  const timeLeft = (
    <GlobalViewComponent style={styles.timeLeft}>
      <GlobalTextComponent
        fontColor={palette[colorOfTimeLeft(props)]}
        fontSize="xl"
        fontWeight="medium"
        testID="fleet-vehicle-show-driver-time-remaining"
      >
        {typeof timeToViolation === 'number' ? msToHourMin(timeToViolation) : '-:--'}
      </GlobalTextComponent>
      <GlobalTextComponent fontColor={palette.gray800} fontSize="xs" id="reusable-noun-remaining" />
    </GlobalViewComponent>
  );
  // The plain row is used, since the one with a chevron of its own has no room for the time beside it.
  const { name: chevron, size, color } = ChevronProps[theme];
  // The right side is built only if it has something to hold. With showHos off and no onPress, the
  // row is just the icon and the name.
  return (
    <GlobalRowComponent
      header={name}
      leftContent={<VehicleRowIcon name="person" />}
      onPress={onPress}
      rightContent={
        (showHos || onPress) && (
          <GlobalViewComponent style={styles.right}>
            {showHos && timeLeft}
            {onPress && <GlobalIconComponent set="MaterialIcon" name={chevron} size={iconSizes[size]} color={color} />}
          </GlobalViewComponent>
        )
      }
      subheaders={showHos ? [status] : undefined}
      testID="fleet-vehicle-show-driver-widget"
    />
  );
}

/**
 * The order of the checks is the rule. An unknown time is gray whatever the flags say, being off
 * duty hides a violation, and a violation wins over being near one. So a driver in violation gets
 * red on duty but black off duty, and amber needs a driver on duty who is near a violation but not
 * in one.
 */
function colorOfTimeLeft({ timeToViolation, driverIsOffDuty = true, isInViolationToday, isNearViolationToday }: Props) {
  if (typeof timeToViolation !== 'number') return 'gray500';
  if (driverIsOffDuty) return 'black';
  if (isInViolationToday) return 'red';
  return isNearViolationToday ? 'amber' : 'black';
}

const styles = StyleSheet.create({
  right: { alignItems: 'center', flexDirection: 'row', gap: distances.xs },
  timeLeft: { alignItems: 'center' },
});

/**
 * The mocks include a time of 0 and a missing one, since the two differ in text and color.
 */
export const FleetVehicleShowDriverWidgetComponent = makeDumbComponent<Props>({
  name: 'FleetVehicleShowDriverWidget',
  component: withTheme(FleetVehicleShowDriverWidget),
  mocks: {
    name: ['Maria Alvarez'],
    showHos: [true, false],
    timeToViolation: [8 * MILLISECONDS_IN_HOUR, 0, undefined],
    isInViolationToday: [false, true],
    isNearViolationToday: [false, true],
    driverIsOffDuty: [false, true],
    currentDutyStatusCode: [2, undefined],
    onPress: [() => {}, undefined],
  },
});
