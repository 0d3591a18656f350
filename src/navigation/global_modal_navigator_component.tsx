import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { PageTable } from '#navigation/global_base_navigator_component.tsx';
import { GlobalModalTransitionComponent } from '#navigation/global_modal_transition_component.tsx';

interface ModalNavigatorProps {
  /** From a modal's name to what it shows. */
  readonly paths: PageTable;
  readonly currentPage?: string | null | undefined;
}

/** A page opens one of its modals by navigating to its own pattern with the modal's name. */
function GlobalModalNavigator({ paths, currentPage }: ModalNavigatorProps) {
  const Modal = currentPage ? paths[currentPage] : undefined;
  return <GlobalModalTransitionComponent>{Modal && <Modal />}</GlobalModalTransitionComponent>;
}

const SamplePage = () => <GlobalTextComponent fontSize="xl">Sort by name</GlobalTextComponent>;

export const GlobalModalNavigatorComponent = makeDumbComponent<ModalNavigatorProps>({
  name: 'GlobalModalNavigator',
  component: GlobalModalNavigator,
  mocks: { paths: [{ Sort: SamplePage }], currentPage: ['Sort', undefined] },
});
