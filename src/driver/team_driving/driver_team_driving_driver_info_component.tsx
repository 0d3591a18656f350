/*
 * Draws the card of one driver in a team: role and viewing mark on the first line, name and duty
 * status on the second, and below them buttons for what this driver is not yet. The card keeps no
 * state of its own: two flags from the parent choose icon, label and buttons, and a press hands
 * the driver's id back through a callback. The theme arrives with the props and picks both the
 * icon colours and the style sheet. The exported component wraps the card with that theme and
 * lists sample values for its props.
 */
import { StyleSheet } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { DriverHosDutyStatusBadgeComponent } from '#design_system/duty_status/driver_hos_duty_status_badge_component.tsx';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { SvgDriverSteeringWheel } from '#design_system/icons/svg_glyphs.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';

interface Props {
  readonly driverName: string;
  readonly driverId: number;
  /**
   * Required even when the HOS feature is off. The badge is left out then, so the value has no
   * effect on what is drawn.
   */
  readonly driverDutyStatus: DutyStatusEntry;
  /**
   * Independent of isViewingDriver, which makes four cards. True with false shows the wheel and
   * the "view account" button; false with true shows the person icon and "set as driver"; false
   * twice gives both buttons, and true twice gives none.
   */
  readonly isSteeringWheelDriver: boolean;
  readonly isViewingDriver: boolean;
  readonly hasHosFeatureEnabled: boolean;
  /**
   * Receives the id of this card's driver, so the parent can pass the same function to several
   * cards.
   */
  readonly onPressViewAccount: (driverId: number) => void;
  /**
   * Can be reached only while isSteeringWheelDriver is false, as the button isn't drawn otherwise.
   */
  readonly onPressSetAsDriver: (driverId: number) => void;
}

/** One member of the team. */
function DriverTeamDrivingDriverInfo(props: Props & ThemedProps) {
  const { driverId, isSteeringWheelDriver, isViewingDriver, theme } = props;
  const { gray800, blue } = themedColors[theme];
  const themed = styles[theme];
  // The button row has a condition of its own around the two inner ones: an empty row would still
  // take its top margin and the gap of the card. The driver's id is part of the test ids, because
  // several cards stand on the same page.
  return (
    <GlobalViewComponent style={themed.card} testID={`driver-team-member-${driverId}`}>
      <GlobalViewComponent style={themed.line}>
        {isSteeringWheelDriver ? (
          <SvgDriverSteeringWheel color={gray800} size="small" />
        ) : (
          <GlobalIconComponent color={gray800} name="person" set="MaterialIcon" size={iconSizes.small} />
        )}
        <GlobalTextComponent
          fontColor={gray800}
          fontSize="small"
          id={isSteeringWheelDriver ? 'reusable-noun-driver' : 'reusable-noun-passenger'}
          styleOverrideDesignSystemWithDesignerApproval={flexOne}
        />
        {isViewingDriver && (
          <>
            <GlobalIconComponent color={blue} name="visibility" set="MaterialIcon" size={iconSizes.small} />
            <GlobalTextComponent fontColor={blue} fontSize="small" id="drivingTeam-label-viewingAccount" />
          </>
        )}
      </GlobalViewComponent>
      <GlobalViewComponent style={themed.line}>
        <GlobalTextComponent
          dangerouslyInjectUntranslatedText={props.driverName}
          ellipsizeMode="tail"
          fontSize="xl"
          fontWeight="medium"
          numberOfLines={1}
          styleOverrideDesignSystemWithDesignerApproval={flexOne}
        />
        {props.hasHosFeatureEnabled && (
          <DriverHosDutyStatusBadgeComponent dutyStatusEntry={props.driverDutyStatus} size="small" />
        )}
      </GlobalViewComponent>
      {!(isSteeringWheelDriver && isViewingDriver) && (
        <GlobalViewComponent style={themed.buttons}>
          {!isSteeringWheelDriver && (
            <GlobalButtonComponent
              label={{ id: 'drivingTeam-label-setAsDriver' }}
              onPress={() => props.onPressSetAsDriver(driverId)}
              style="small"
              testID={`driver-team-set-as-driver-${driverId}`}
            />
          )}
          {!isViewingDriver && (
            <GlobalButtonComponent
              label={{ id: 'drivingTeam-label-viewAccount' }}
              onPress={() => props.onPressViewAccount(driverId)}
              style="small"
              testID={`driver-team-view-account-${driverId}`}
            />
          )}
        </GlobalViewComponent>
      )}
    </GlobalViewComponent>
  );
}

/**
 * Built from a function of the colours and looked up by theme in the component. A colour that
 * differs between themes has to come from the argument here; a fixed one would look the same in
 * each theme.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    card: {
      gap: distances.xs,
      borderBottomColor: colors.lightGrayBorder,
      borderBottomWidth: hairlineWidth,
      paddingHorizontal: distances.xl,
      paddingVertical: distances.regular,
    },
    line: { flexDirection: 'row', alignItems: 'center', gap: distances.xs },
    buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: distances.xs, marginTop: distances.xxs },
  }),
);

/**
 * The three flags list both values, which allows for eight combinations, among them the card that
 * has no button row because its driver is both at the wheel and being viewed.
 */
export const DriverTeamDrivingDriverInfoComponent = makeDumbComponent<Props>({
  name: 'DriverTeamDrivingDriverInfo',
  component: withTheme(DriverTeamDrivingDriverInfo),
  mocks: {
    driverName: ['drivername'],
    driverId: [123],
    driverDutyStatus: [DutyStatuses.OffDuty],
    isSteeringWheelDriver: [true, false],
    isViewingDriver: [true, false],
    hasHosFeatureEnabled: [true, false],
    onPressViewAccount: [() => {}],
    onPressSetAsDriver: [() => {}],
  },
});
