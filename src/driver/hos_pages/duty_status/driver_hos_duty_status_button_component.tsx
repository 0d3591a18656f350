/*
 * Draws a square tile for one duty status, with an icon and, if the tile is large enough, a label.
 * All measures follow from the size prop, and the caller owns the selection and the reason for
 * disabling. A press goes to one of two callbacks: the status id if the tile is enabled, the
 * reason if it is not.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { DriverHosDutyStatusIconComponent } from '#design_system/duty_status/driver_hos_duty_status_icon_component.tsx';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { DisabledDutyStatusReasonId } from '#driver/hos/duty_status/duty_status_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { toDutyStatusId } from '#hos_rules/duty_status_constants.ts';

/**
 * The theme is not part of this type, because withTheme adds it; callers see only these props.
 */
interface DutyStatusButtonProps {
  readonly dutyStatusEntry: DutyStatusEntry;
  readonly onPress: (id: DutyStatusId) => void;
  readonly size?: number | undefined;
  readonly isPressed?: boolean | undefined;
  /**
   * Its presence is what disables the tile; there is no separate flag that could disagree with it.
   */
  readonly disabledReasonId?: DisabledDutyStatusReasonId | undefined;
  /**
   * Optional: without it, a press on a disabled tile does nothing.
   */
  readonly onDisabledPress?: ((reason: DisabledDutyStatusReasonId) => void) | undefined;
}

/** A smaller tile shows its letters alone. */
const MIN_SIZE_WITH_LABEL = 100;

/** One tile of the picker. */
function DriverHosDutyStatusButton(props: DutyStatusButtonProps & ThemedProps) {
  const { dutyStatusEntry, size = MIN_SIZE_WITH_LABEL, isPressed, disabledReasonId, theme } = props;
  const { Id, Abbreviation, LabelId } = dutyStatusEntry;
  const themed = styles[theme];
  // The limit itself counts as large enough: 100 shows the label, 70 does not.
  const hasLabel = size >= MIN_SIZE_WITH_LABEL;
  // The icon takes a larger share when it has the tile to itself. A size of 140 gives 49, 100
  // gives 35, and 70 without a label gives 35 as well.
  const iconSide = (hasLabel ? 0.35 : 0.5) * size;
  // Compared with undefined, so a reason whose enum value is 0 or empty still disables the tile.
  const isDisabled = disabledReasonId !== undefined;
  // The tile is marked aria-disabled but stays pressable, since the press is what lets the caller
  // explain the reason. The outer test id changes with the selection while the button's own id
  // does not, so a test can press the same id in either state. The label's font is a tenth of the
  // size, 14 at 140, and ignores the system font scale because the square cannot grow with it.
  return (
    <GlobalViewComponent
      style={[themed.place, isDisabled && themed.disabled]}
      testID={`driverHosDutyStatus_${Abbreviation}_${isPressed ? 'selected' : 'unselected'}`}
    >
      <GlobalTouchableComponent
        activeOpacity={0.6}
        aria-checked={Boolean(isPressed)}
        aria-disabled={isDisabled}
        role="radio"
        spokenId={LabelId}
        onPress={() => (isDisabled ? props.onDisabledPress?.(disabledReasonId) : props.onPress(toDutyStatusId(Id)))}
        style={[themed.tile, isPressed && themed.selected, { width: size, height: size }]}
        testID={`hosDutyStatusEmblem_status${Abbreviation}_button`}
      >
        <GlobalViewComponent style={hasLabel && themed.iconAboveLabel}>
          <DriverHosDutyStatusIconComponent dutyStatusId={Id} height={iconSide} width={iconSide} />
        </GlobalViewComponent>
        {hasLabel && (
          <GlobalViewComponent style={themed.label}>
            <GlobalTextComponent
              allowFontScaling={false}
              fontWeight="medium"
              id={LabelId}
              styleOverrideDesignSystemWithDesignerApproval={{ fontSize: 0.1 * size }}
              textAlign="center"
            />
          </GlobalViewComponent>
        )}
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

/**
 * The label is positioned absolutely at the bottom, so it takes no space in the layout; the margin
 * under the icon lifts it clear instead. The outer margin of 6 makes a tile of 100 take up 112 in
 * each direction.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    place: { margin: 6 },
    disabled: { opacity: 0.4 },
    tile: {
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.white,
      borderColor: colors.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.large,
    },
    selected: { backgroundColor: colors.blue100, borderColor: colors.blue500 },
    iconAboveLabel: { marginBottom: distances.regular },
    label: { position: 'absolute', bottom: distances.xs, left: distances.xxs, right: distances.xxs },
  }),
);

/**
 * The memo skips a render when the props are shallowly equal, which only helps if the caller
 * passes stable callbacks and entries. The mocked sizes stand above, at and below the label limit.
 */
export const DriverHosDutyStatusButtonComponent = makeDumbComponent<DutyStatusButtonProps>({
  name: 'DriverHosDutyStatusButton',
  component: memo(withTheme(DriverHosDutyStatusButton)),
  mocks: {
    dutyStatusEntry: Object.values(DutyStatuses),
    onPress: [() => {}],
    size: [140, 100, 70],
    isPressed: [false, true],
    disabledReasonId: [undefined, DisabledDutyStatusReasonId.PcDisabledDueToDistanceLimitExceeded],
  },
});
