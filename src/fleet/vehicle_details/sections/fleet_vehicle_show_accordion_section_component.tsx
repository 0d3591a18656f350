/*
 * Draws a titled accordion that starts open, with one line for each row of plain data it gets. The
 * section hands every row to `Row` with an ID built from the caller's prefix and the row's place,
 * and `Row` decides how the title is laid out and whether a value stands beside it. No state is
 * kept here, so what shows depends on the props alone.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalAccordionRowComponent } from '#design_system/rows/global_accordion_row_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import type { AccordionSectionRow } from '#fleet/vehicle_details/sections/diagnostics_types.ts';
import { SectionLine, SectionLineTitle, SectionLineValue } from '#fleet/vehicle_details/sections/section_line.tsx';

interface Props {
  readonly data: readonly AccordionSectionRow[];
  readonly accordionRowTitle: string;
  readonly testIDPrefix: string;
}

function FleetVehicleShowAccordionSection({ data, accordionRowTitle, testIDPrefix }: Props) {
  // Without rows the heading goes too, so callers may pass an empty list without a check of their
  // own.
  if (data.length === 0) return null;
  const prefix = `fleet-vehicle-show-${testIDPrefix}`;
  return (
    <GlobalViewComponent testID={`${prefix}-widget-container`}>
      <GlobalAccordionRowComponent initialOpened title={accordionRowTitle}>
        {data.map((row, index) => {
          // The index keeps two rows with the same title apart. With the prefix `sensor` the first
          // row gets `fleet-vehicle-show-sensor-row-0`.
          const rowId = `${prefix}-row-${index}`;
          return <Row key={`${rowId}-${row.title}`} {...row} rowId={rowId} />;
        })}
      </GlobalAccordionRowComponent>
    </GlobalViewComponent>
  );
}

function Row({
  title,
  value,
  valueFontColor,
  titleNoEllipsizeMode,
  customComponent,
  rowId,
}: AccordionSectionRow & { readonly rowId: string }) {
  // `customComponent` counts only together with `titleNoEllipsizeMode`; a row that sets it alone
  // still gets the one-line title. An empty `value` draws no value element.
  return (
    <SectionLine>
      {titleNoEllipsizeMode ? (
        <GlobalViewComponent style={flexOne}>
          {customComponent ?? (
            <GlobalTextComponent fontSize="regular" testID={rowId}>
              {title}
            </GlobalTextComponent>
          )}
        </GlobalViewComponent>
      ) : (
        <SectionLineTitle numberOfLines={1}>{title}</SectionLineTitle>
      )}
      {value ? (
        <SectionLineValue fontColor={valueFontColor} testID={`${rowId}-${title}-value`}>
          {value}
        </SectionLineValue>
      ) : null}
    </SectionLine>
  );
}

export const FleetVehicleShowAccordionSectionComponent = makeConnectedComponent({
  name: 'FleetVehicleShowAccordionSection',
  component: FleetVehicleShowAccordionSection,
  selectors: {},
  mapDispatchToProps: {},
  mocks: {
    data: [
      [
        { title: 'Rear door', value: 'Closed' },
        {
          title: 'P0301 - Cylinder 1 Misfire Detected, and a text that needs another line',
          titleNoEllipsizeMode: true,
        },
      ],
      [],
    ],
    accordionRowTitle: ['Sensors'],
    testIDPrefix: ['sensor'],
  },
});
