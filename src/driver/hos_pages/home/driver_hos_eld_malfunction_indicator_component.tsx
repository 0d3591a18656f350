/*
 * Puts a "D" for data diagnostics and an "M" for malfunctions over the dials, each only while its
 * records contain an active fault. Both letters come from the same small helper and open the same
 * page, where the faults are listed by name. Without faults only an empty row remains, which lets
 * touches through.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import {
  selectDriverHosDataDiagnostics,
  selectDriverHosEldMalfunctions,
} from '#driver/hos/malfunctions/malfunction_selectors.ts';
import { DriverHosEldIndicatorBadgeComponent } from '#driver/hos_pages/home/driver_hos_eld_indicator_badge_component.tsx';
import type { FaultFlagRecords } from '#driver/hos_pages/home/fault_flags.ts';
import { activeFaultLabelIds } from '#driver/hos_pages/home/fault_flags.ts';
import { selectDriverIsHosHomePageHidden } from '#driver/routes/driver_route_selectors.ts';
import { navigateToDriverHosMalfunctionsPage } from '#navigation/navigate_to_driver_actions.ts';

interface Props {
  readonly hosDataDiagnostics: FaultFlagRecords;
  readonly hosEldMalfunctions: FaultFlagRecords;
  readonly onPressIcon: () => void;
}

/** Lies over the top edge of the dials: the law wants a fault of the device in the driver's sight. */
function DriverHosEldMalfunctionIndicator({ hosDataDiagnostics, hosEldMalfunctions, onPressIcon }: Props) {
  // The test is on the active labels and not on the number of records, so records without an
  // active flag draw no badge. With `[{ dataTransfer: true }]` there is one label and the badge
  // appears; with `[]` the expression is false, which React renders as nothing.
  const badge = (text: string, records: FaultFlagRecords) =>
    activeFaultLabelIds(records).length > 0 && (
      <DriverHosEldIndicatorBadgeComponent onPress={onPressIcon} text={text} />
    );
  // "box-none" lets the badges take presses while the rest of the row passes them on to the dials
  // below. Without it the row would block the strip it covers.
  return (
    <GlobalViewComponent pointerEvents="box-none" style={styles.row}>
      {badge('D', hosDataDiagnostics)}
      {badge('M', hosEldMalfunctions)}
    </GlobalViewComponent>
  );
}

/**
 * Absolute, so a badge that comes or goes does not move the dials. The content is packed to the
 * right: a lone badge stands at the edge, and with two the "M" takes that place.
 */
const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    top: distances.xs,
    left: 0,
    right: distances.xxs,
    flexDirection: 'row',
    justifyContent: 'flex-end',
  },
});

export const DriverHosEldMalfunctionIndicatorComponent = makeConnectedComponent({
  name: 'DriverHosEldMalfunctionIndicator',
  component: DriverHosEldMalfunctionIndicator,
  selectors: { hosDataDiagnostics: selectDriverHosDataDiagnostics, hosEldMalfunctions: selectDriverHosEldMalfunctions },
  mapDispatchToProps: { onPressIcon: navigateToDriverHosMalfunctionsPage },
  shouldFreezeComponent: selectDriverIsHosHomePageHidden,
  mocks: { hosDataDiagnostics: [[{ dataTransfer: true }], []], hosEldMalfunctions: [[{ timing: true }], []] },
});
