import { ownEntry } from '#core/values/own_keys.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { PageTable } from '#design_system/navigators/global_base_navigator_component.tsx';
import { GlobalModalTransitionComponent } from '#design_system/navigators/global_modal_transition_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';

interface ModalNavigatorProps {
  /** From a modal's name to what it shows. */
  readonly paths: PageTable;
  readonly currentPage?: string | null | undefined;
}

/** A page opens one of its modals by navigating to its own pattern with the modal's name. */
function GlobalModalNavigator({ paths, currentPage }: ModalNavigatorProps) {
  const Modal = ownEntry(paths, currentPage);
  return <GlobalModalTransitionComponent>{Modal && <Modal />}</GlobalModalTransitionComponent>;
}

const SamplePage = () => <GlobalRowComponent header="Sort by name" />;

export const GlobalModalNavigatorComponent = makeDumbComponent<ModalNavigatorProps>({
  name: 'GlobalModalNavigator',
  component: GlobalModalNavigator,
  mocks: { paths: [{ Sort: SamplePage }], currentPage: ['Sort', undefined] },
});
