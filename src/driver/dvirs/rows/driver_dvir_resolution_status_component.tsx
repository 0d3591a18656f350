/*
 * Shows the resolution status of a defect as a short coloured text, aligned to the right. The
 * status selects a translation key and a colour name from one table, and the colour name is then
 * looked up in the readable colours of the current theme.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ColorName } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import type { DvirDefectResolutionStatus } from '#driver/dvirs/model/dvir_defect_constants.ts';
import { DvirDefectResolutionStatuses } from '#driver/dvirs/model/dvir_defect_constants.ts';

interface Props {
  readonly status: DvirDefectResolutionStatus;
}

/**
 * The Record type demands an entry for each status, so a new one won't compile until it has a look
 * here, and the lookup below needs no fallback. Colours are held by name because their values
 * differ by theme.
 */
const looks: Readonly<Record<DvirDefectResolutionStatus, { readonly id: string; readonly color: ColorName }>> = {
  [DvirDefectResolutionStatuses.UNRESOLVED]: { id: 'reusable-adjective-unresolved', color: 'red' },
  [DvirDefectResolutionStatuses.RESOLVED]: { id: 'reusable-adjective-resolved', color: 'green' },
  [DvirDefectResolutionStatuses.RESOLUTION_NOT_NEEDED]: {
    id: 'dvir-defect-status-resolutionNotNeeded',
    color: 'neutral500',
  },
};

function ResolutionStatus({ status, theme }: Props & ThemedProps) {
  const { id, color } = looks[status];
  return (
    <GlobalViewComponent style={styles.status}>
      <GlobalTextComponent fontColor={readableColors[theme][color]} fontSize="small" id={id} textAlign="right" />
    </GlobalViewComponent>
  );
}

// A long translation leaves the defect its room.
const styles = StyleSheet.create({ status: { maxWidth: '35%' } });

/**
 * Object.values offers each status as a mock, so each look can be seen.
 */
export const DriverDvirResolutionStatusComponent = makeDumbComponent<Props>({
  name: 'DriverDvirResolutionStatus',
  component: withTheme(ResolutionStatus),
  mocks: { status: Object.values(DvirDefectResolutionStatuses) },
});
