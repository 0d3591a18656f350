/*
 * Lays out the Canadian inspection report: a head with the title and the day's details, then the
 * event tables one below the other. The shared inspection page supplies the frame and its
 * bindings, and this code adds what is particular to Canada. The head and the tables are given no
 * props here, so a change to their data belongs in those components and not in this page.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { DriverHosDotInspectionHeaderCanadaComponent } from '#driver/roadside_inspection/canada_page/driver_hos_dot_inspection_header_canada_component.tsx';
import { DriverHosDotInspectionInfoCanadaTableComponent } from '#driver/roadside_inspection/canada_page/driver_hos_dot_inspection_info_canada_table_component.tsx';
import {
  DriverHosDotInspectionAdditionalHoursEventsTableComponent,
  DriverHosDotInspectionAuthCertDiagnosticMalfunctionTableComponent,
  DriverHosDotInspectionCommentsRemarksAnnotationsEventsTableComponent,
  DriverHosDotInspectionCycleZoneDeferralEventsTableComponent,
  DriverHosDotInspectionDutyStatusChangeTableComponent,
  DriverHosDotInspectionEngineEventsTableComponent,
  DriverHosDotInspectionUnassignedDriverDiagnosticMalfunctionTableComponent,
  DriverHosDotInspectionUnassignedDriverDutyStatusChangeTableComponent,
  DriverHosDotInspectionUnassignedDriverEngineEventsTableComponent,
} from '#driver/roadside_inspection/canada_page/event_table_components.tsx';
import type { InspectionPageProps } from '#driver/roadside_inspection/inspection_page.tsx';
import { InspectionPage, inspectionPageBindings } from '#driver/roadside_inspection/inspection_page.tsx';

/** The record of duty status that a driver in Canada shows at a check. */
function DriverHosDotInspectionCanadaPage(props: InspectionPageProps) {
  // The shared props are spread first, so that the head and the test id set here win over any of
  // the same name. The children appear in the order written: six tables without the unassigned
  // driver in their names, then the three for him.
  return (
    <InspectionPage
      {...props}
      head={
        <>
          <DriverHosDotInspectionHeaderCanadaComponent />
          <DriverHosDotInspectionInfoCanadaTableComponent />
        </>
      }
      testID="DriverHosDotInspectionCanadaPage"
    >
      <DriverHosDotInspectionDutyStatusChangeTableComponent />
      <DriverHosDotInspectionAuthCertDiagnosticMalfunctionTableComponent />
      <DriverHosDotInspectionCycleZoneDeferralEventsTableComponent />
      <DriverHosDotInspectionCommentsRemarksAnnotationsEventsTableComponent />
      <DriverHosDotInspectionAdditionalHoursEventsTableComponent />
      <DriverHosDotInspectionEngineEventsTableComponent />
      <DriverHosDotInspectionUnassignedDriverDutyStatusChangeTableComponent />
      <DriverHosDotInspectionUnassignedDriverDiagnosticMalfunctionTableComponent />
      <DriverHosDotInspectionUnassignedDriverEngineEventsTableComponent />
    </InspectionPage>
  );
}

/**
 * Selectors, callbacks and mocks come from the shared bindings, which have to match the props of
 * the shared page.
 */
export const DriverHosDotInspectionCanadaPageComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionCanadaPage',
  component: DriverHosDotInspectionCanadaPage,
  ...inspectionPageBindings,
});
