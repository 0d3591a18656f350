/** The gallery without its app, for `gallery.e2e.ts`: it shows one item after the other without a way through the menu. */
import { createRoot } from 'react-dom/client';
import { createStore } from '#app/store.ts';
import { findEveryComponent } from '#design_system/gallery/every_component.ts';
import { InternalDesignSystemPageComponent } from '#design_system/gallery/internal_design_system_page_component.tsx';
import { makeStyleGuideSections } from '#design_system/gallery/style_guide_sections.tsx';
import { StoreProvider } from '#design_system/store_binding.tsx';
import { ThemeProvider } from '#design_system/themes/with_theme.tsx';
import { SafeAreaProvider } from '#device/safe_area.tsx';
import { globalToggle } from '#frame/toggles_actions.ts';
import { LocalizationProvider } from '#localization/localization_context.tsx';
import { globalReplaceNavigation } from '#navigation/navigation_actions.ts';
import { GlobalAppLayoutListenerComponent } from '#platform/app_listeners/global_app_layout_listener_component.tsx';

const store = createStore();
const root = document.createElement('div');
root.style.cssText = 'position: fixed; inset: 0; display: flex';
document.body.append(root);
createRoot(root).render(
  <StoreProvider store={store}>
    <ThemeProvider>
      <LocalizationProvider>
        <SafeAreaProvider>
          <GlobalAppLayoutListenerComponent>
            <InternalDesignSystemPageComponent />
          </GlobalAppLayoutListenerComponent>
        </SafeAreaProvider>
      </LocalizationProvider>
    </ThemeProvider>
  </StoreProvider>,
);

const galleryPage = {
  /** Path and title of every item. */
  items: makeStyleGuideSections(findEveryComponent()).flatMap(({ title, data }, section) =>
    data.map((item, i) => ({ path: `/design_system/styleGuide/${section}/${i}`, section: title, title: item.title })),
  ),
  show: (path: string) => void store.dispatch(globalReplaceNavigation(path)),
  changeTheme: () => void store.dispatch(globalToggle('isNightModeOverrideEnabled')),
};
export type GalleryPage = typeof galleryPage;
Object.assign(globalThis, { galleryPage });
