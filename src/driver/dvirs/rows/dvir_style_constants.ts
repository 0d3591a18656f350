import type { ViewStyle } from 'react-native';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { DvirChecklistKind } from '#driver/dvirs/model/dvir_form_types.ts';

export const driverDvirCommonStyles = {
  sectionHeaderContainer: { padding: distances.large },
  paddingBottom: { paddingBottom: distances.large },
  /** Open to the right, where it scrolls on. */
  photoRow: { paddingBottom: distances.large, paddingLeft: distances.large },
  /** The margins of a section header. */
  inset: { paddingHorizontal: distances.xl },
  defectRow: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: distances.small,
    paddingHorizontal: distances.xl,
    paddingVertical: distances.small,
  },
} as const satisfies Record<string, ViewStyle>;

/** Keys of the texts that differ between the two checklists. */
export const dvirChecklistTexts = {
  vehicleDefects: {
    inspect: 'dvir-label-inspect-vehicle',
    addDefects: 'dvir-label-addNewVehicleDefects',
    certifiedSafe: 'dvir-label-inspect-certifiedSafe',
  },
  trailerDefects: {
    inspect: 'dvir-label-inspect-trailer',
    addDefects: 'dvir-label-addNewTrailerDefects',
    certifiedSafe: 'dvir-label-inspect-certifiedSafe-trailer',
  },
} as const satisfies Record<DvirChecklistKind, unknown>;
