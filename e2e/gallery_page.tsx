/** The gallery without its app, for `gallery.e2e.ts`: it shows one item after the other without a way through the menu. */
import { findEveryComponent } from '#design_system/gallery/every_component.ts';
import { InternalDesignSystemPageComponent } from '#design_system/gallery/internal_design_system_page_component.tsx';
import { makeStyleGuideSections } from '#design_system/gallery/style_guide_sections.tsx';
import { globalToggle } from '#frame/toggles/toggles_actions.ts';
import { globalReplaceNavigation } from '#navigation/navigation_actions.ts';
import { createTestStore } from '../test/every_app.ts';
import { makeTestScreen } from '../test/test_screen.tsx';

const store = createTestStore();
makeTestScreen(store)(<InternalDesignSystemPageComponent />);

/** From an item's title to its path. */
const paths = new Map(
  makeStyleGuideSections(findEveryComponent()).flatMap(({ data }, section) =>
    data.map(({ title }, i) => [title, `/design_system/styleGuide/${section}/${i}`] as const),
  ),
);

/** Every item for a moment; what fails in an effect stands in the console. */
async function showAll(): Promise<{ shown: number; failures: readonly string[] }> {
  const failures: string[] = [];
  for (const [title, path] of paths) {
    store.dispatch(globalReplaceNavigation(path));
    await new Promise((resolve) => setTimeout(resolve, 20));
    const failure = document.querySelector('[data-testid=style-guide-failure]');
    if (failure) failures.push(`${title}: ${failure.textContent}`);
  }
  return { shown: paths.size, failures };
}

const galleryPage = {
  showAll,
  changeTheme: () => void store.dispatch(globalToggle('isNightModeOverrideEnabled')),
};
export type GalleryPage = typeof galleryPage;
Object.assign(globalThis, { galleryPage });
