/*
 * Draws a group of rows as two siblings without a common parent: the band that parts sections,
 * then a box with the children. The factory call adds sample content of a header and two rows.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import type { GlobalSectionProps } from '#design_system/layout/layout_types.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';

/** A group of rows, set apart from what stands above it. */
function GlobalSection({ children, testID, forwardRef }: GlobalSectionProps) {
  // The band stays outside the box that carries `forwardRef` and `testID`, so a page that measures
  // the box gets the height of the rows without the band.
  return (
    <>
      <GlobalHorizontalDividerComponent section />
      <GlobalViewComponent forwardRef={forwardRef} testID={testID}>
        {children}
      </GlobalViewComponent>
    </>
  );
}

/**
 * Each mock field is a list of values, so the doubled brackets make one value of `children`: a
 * keyed array of three elements.
 */
export const GlobalSectionComponent = makeDumbComponent<GlobalSectionProps>({
  name: 'GlobalSection',
  figmaId: 'Section',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: GlobalSection,
  mocks: {
    children: [
      [
        <GlobalSectionHeaderComponent key="header" title="Trucks" />,
        <GlobalRowComponent key="a" header="Truck 12" />,
        <GlobalRowComponent key="b" header="Truck 14" />,
      ],
    ],
    testID: ['section'],
  },
});
