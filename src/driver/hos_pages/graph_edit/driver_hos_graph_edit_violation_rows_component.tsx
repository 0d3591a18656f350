/*
 * Warns of the violations that saving the edit would cause. Mounting the component starts the
 * fetch; the result is not returned here but arrives through the store as the violations prop.
 * Until there is at least one violation it renders nothing, and then a single warning row whose
 * alert lists them.
 */
import { useEffect } from 'react';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { driverHosEditFetchViolations } from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import { selectDriverHosGraphEditViolations } from '#driver/hos/graph_edit/driver_hos_graph_edit_selectors.ts';
import type { ShowBigButtonAlert } from '#driver/hos_pages/graph_edit/edit_warning_row.tsx';
import { EditWarningRow } from '#driver/hos_pages/graph_edit/edit_warning_row.tsx';
import type { Alert } from '#hos_engine/hos_engine_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  /**
   * Only the description is asked for, so a mock needs no other part of an Alert.
   */
  readonly violations: readonly Pick<Alert, 'Description'>[] | undefined;
  readonly fetchViolations: () => void;
  readonly showAlert: ShowBigButtonAlert;
}

export function DriverHosGraphEditViolationRows({ violations, fetchViolations, showAlert, translate }: Props) {
  useEffect(() => {
    // Runs after the first render, and again only if fetchViolations becomes another function, so
    // that prop has to stay stable or renders would fetch again. The braces keep its result from
    // being returned, which React would take for a cleanup function.
    fetchViolations();
  }, [fetchViolations]);
  // Undefined and an empty list are treated alike. This stands after the effect because hooks must
  // run on every render, and the fetch has to start while there is nothing to show.
  if (!violations?.length) return null;
  return (
    <EditWarningRow
      alertTitle={{ id: 'reusable-noun-violations' }}
      header={translate('hos-alerts-editGivesViolations')}
      icon="error"
      introduction={translate('hos-message-savingWillViolate')}
      points={violations.map(({ Description }) => Description)}
      showAlert={showAlert}
      testID="driver-hos-graph-edit-violation-row"
    />
  );
}

export const DriverHosGraphEditViolationRowsComponent = makeConnectedComponent({
  name: 'DriverHosGraphEditViolationRows',
  component: withTranslate(DriverHosGraphEditViolationRows),
  selectors: { violations: selectDriverHosGraphEditViolations },
  mapDispatchToProps: { fetchViolations: driverHosEditFetchViolations, showAlert: globalEnqueueBigButtonBlockingAlert },
  mocks: { violations: [[{ Description: 'Shift Driving Limit' }], []] },
});
