import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { ComponentTag } from '#design_system/component_registry.ts';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import type { GlobalSectionProps } from '#design_system/layout/layout_types.ts';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';

/** A group of rows, set apart from what stands above it. */
function GlobalSection({ children, testID, forwardRef }: GlobalSectionProps) {
  return (
    <>
      <GlobalHorizontalDividerComponent section />
      <GlobalViewComponent forwardRef={forwardRef} testID={testID}>
        {children}
      </GlobalViewComponent>
    </>
  );
}

export const GlobalSectionComponent = makeDumbComponent<GlobalSectionProps>({
  name: 'GlobalSection',
  figmaId: 'Section',
  tags: new Set([ComponentTag.coreDesignSystem]),
  component: GlobalSection,
  mocks: { children: [<GlobalPlaceholderComponent key="rows" description="rows" />], testID: ['section'] },
});
