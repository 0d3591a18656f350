/*
 * Assembles the US inspection report. The header and the info table go to InspectionPage as its
 * head, and the tables follow as its children in the order logs, odometer, recap, diagnostics and
 * unassigned driving. Those parts are rendered without props because each is connected to the
 * store by itself, while the props of the page go on to InspectionPage.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { InspectionPageProps } from '#driver/roadside_inspection/inspection_page.tsx';
import { InspectionPage, inspectionPageBindings } from '#driver/roadside_inspection/inspection_page.tsx';
import { DriverHosDotInspectionHeaderComponent } from '#driver/roadside_inspection/us_page/driver_hos_dot_inspection_header_component.tsx';
import { DriverHosDotInspectionInfoTableComponent } from '#driver/roadside_inspection/us_page/driver_hos_dot_inspection_info_table_component.tsx';
import { DriverHosDotInspectionRecapTableComponent } from '#driver/roadside_inspection/us_page/driver_hos_dot_inspection_recap_table_component.tsx';
import {
  DriverHosDotInspectionDiagnosticsTableComponent,
  DriverHosDotInspectionLogsTableComponent,
  DriverHosDotInspectionOdometerTableComponent,
  DriverHosDotInspectionUnassignedTableComponent,
} from '#driver/roadside_inspection/us_page/us_inspection_table_components.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { GlobalInteractableComponent } from '#platform/interaction_latency/global_interactable_component.tsx';

/** The record of duty status that a driver in the United States shows at a check: 49 CFR 395, appendix A, 4.8.1.3. */
export function DriverHosDotInspectionPage(props: InspectionPageProps) {
  // The props are spread first, so the head, testID and children given here win over any that the
  // caller passes.
  return (
    <InspectionPage
      {...props}
      head={
        <>
          <DriverHosDotInspectionHeaderComponent />
          <DriverHosDotInspectionInfoTableComponent />
        </>
      }
      testID="DriverHosDotInspectionPage"
    >
      <GlobalInteractableComponent interactionId={KorvaneDriverPaths.hosDotInspection} />
      <DriverHosDotInspectionLogsTableComponent />
      <DriverHosDotInspectionOdometerTableComponent />
      <DriverHosDotInspectionRecapTableComponent />
      <DriverHosDotInspectionDiagnosticsTableComponent />
      <DriverHosDotInspectionUnassignedTableComponent />
    </InspectionPage>
  );
}

/**
 * The rest of the configuration is shared through inspectionPageBindings. It is spread last, so a
 * name or component key in it would replace the one written here.
 */
export const DriverHosDotInspectionPageComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionPage',
  component: DriverHosDotInspectionPage,
  ...inspectionPageBindings,
});
