import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { InternalDesignSystemPageComponent } from '#design_system/gallery/internal_design_system_page_component.tsx';

/** The gallery: an app of its own that shows every token and every component. */
export const DesignSystemComponent = makeDumbComponent({
  name: 'DesignSystem',
  component: () => <InternalDesignSystemPageComponent />,
  mocks: {},
});
