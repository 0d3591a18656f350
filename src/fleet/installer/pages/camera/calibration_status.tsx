/*
 * Tells the installer where a camera's calibration stands, with an icon, a header and sometimes a
 * line below. Three facts from the caller are reduced by `statusOf` to one entry of a fixed table,
 * and the component draws that entry. It holds no state, so a change in the facts shows on the
 * next render.
 */
import { StyleSheet } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { Colors } from '#design_system/themes/colors_constants.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';

export interface CalibrationFacts {
  readonly canDeviceHubWrite: boolean;
  readonly isDoneCalibrating: boolean;
  readonly dashcamIsRecording: boolean;
}

/**
 * The optional fields steer the drawing: an entry without `icon` gets the check on its round
 * background, and one without `subheaderKey` gets no second text.
 */
interface Status {
  /** Undefined for the green check. */
  readonly icon?: { readonly name: string; readonly color: keyof Colors };
  readonly iconTestID: string;
  readonly headerKey: string;
  readonly subheaderKey?: string;
}

/**
 * `satisfies` checks every entry against `Status`, including that the color names exist, while `as
 * const` keeps the keys and values exact. A misspelled color therefore fails to compile.
 */
const statuses = {
  forbidden: {
    icon: { name: 'error', color: 'red' },
    iconTestID: 'fleet-installer-calibration-error-icon',
    headerKey: 'fleet-installer-cameraCalibrationYouDoNotHavePermission',
    subheaderKey: 'fleet-installer-cameraCalibrationFleetAdminPermission',
  },
  done: {
    iconTestID: 'fleet-installer-calibration-success-icon',
    headerKey: 'fleet-installer-cameraCalibrationComplete',
  },
  recording: {
    icon: { name: 'videocam', color: 'neutral500' },
    iconTestID: 'fleet-installer-calibration-recording-icon',
    headerKey: 'fleet-installer-cameraCalibrationCameraIsRecording',
    subheaderKey: 'fleet-installer-cameraCalibrationTapTakePhoto',
  },
  idle: {
    icon: { name: 'warning', color: 'amber' },
    iconTestID: 'fleet-installer-calibration-warning-icon',
    headerKey: 'fleet-installer-cameraCalibrationTakeVehicleOnAShortTrip',
    subheaderKey: 'fleet-installer-cameraCalibrationDriveShortDistance',
  },
} as const satisfies Record<string, Status>;

/**
 * Several facts can be true at once, so the order of the tests ranks them. With write permission,
 * calibration unfinished and the dashcam recording, the first two tests fall through and the
 * result is `recording`; with the dashcam not recording it is `idle`.
 */
function statusOf({ canDeviceHubWrite, isDoneCalibrating, dashcamIsRecording }: CalibrationFacts): Status {
  // Comes first so that a missing permission hides the other states: even a finished calibration
  // is reported as forbidden to someone who can't write.
  if (!canDeviceHubWrite) return statuses.forbidden;
  // Ahead of the recording test, since a dashcam may still be recording once calibration is done,
  // and the installer would otherwise be told to take another photo.
  if (isDoneCalibrating) return statuses.done;
  return dashcamIsRecording ? statuses.recording : statuses.idle;
}

/** Stands in the place of the stills while there are none to show. */
export function CalibrationStatus({ theme, ...facts }: CalibrationFacts & ThemedProps) {
  // The declared return type `Status` makes `icon` and `subheaderKey` readable on any entry, as
  // possibly undefined; on the exact types of the table, `done` has neither.
  const { icon, iconTestID, headerKey, subheaderKey } = statusOf(facts);
  // The table stores color names and not values, so one table works for every theme; the name is
  // resolved here.
  const themed = themedColors[theme];
  return (
    <GlobalViewComponent style={styles.status}>
      <GlobalViewComponent
        style={!icon && fleetInstallerCommonStyles[theme].checkIconBackgroundLarge}
        testID={iconTestID}
      >
        {icon ? (
          <GlobalIconComponent set="MaterialIcon" name={icon.name} size={iconSizes.xl} color={themed[icon.color]} />
        ) : (
          <GlobalIconComponent set="MaterialIcon" name="check" size={iconSizes.large} color={colors.white} />
        )}
      </GlobalViewComponent>
      <GlobalTextComponent
        fontSize="xxl"
        fontWeight="bold"
        id={headerKey}
        testID="fleet-installer-calibration-status-header"
        textAlign="center"
      />
      {subheaderKey && (
        <GlobalTextComponent
          fontColor={themed.gray900}
          fontSize="regular"
          fontWeight="light"
          id={subheaderKey}
          testID="fleet-installer-calibration-status-subheader"
          textAlign="center"
        />
      )}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ status: { alignItems: 'center', gap: distances.small, padding: distances.xxl } });
