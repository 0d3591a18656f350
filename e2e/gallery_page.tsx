/** The gallery without its app, for `gallery.e2e.ts`: it shows one item after the other without a way through the menu. */
import type { ReactNode } from 'react';
import { useState } from 'react';
import type { Root } from 'react-dom/client';
import { createRoot } from 'react-dom/client';
import { createStore } from '#app/store.ts';
import { GlobalCameraBarcodeScannerComponent } from '#design_system/capture/global_camera_barcode_scanner_component.tsx';
import { findEveryComponent } from '#design_system/gallery/every_component.ts';
import { InternalDesignSystemPageComponent } from '#design_system/gallery/internal_design_system_page_component.tsx';
import { makeStyleGuideSections } from '#design_system/gallery/style_guide_sections.tsx';
import { StoreProvider } from '#design_system/store_binding.tsx';
import { ThemeProvider } from '#design_system/themes/with_theme.tsx';
import { GlobalVideoPlayerComponent } from '#design_system/video/global_video_player_component.tsx';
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

/** What the player reports, by the name of its event. */
const videoReports: Record<string, unknown> = {};
const record = (event: string) => (report?: unknown) => {
  videoReports[event] = report ?? true;
};

const stage = document.createElement('div');
stage.style.cssText = 'position: fixed; inset: 0; z-index: 1; display: flex; background: white';
let stageRoot: Root | undefined;

/** In front of the gallery. */
function stand(component: ReactNode): void {
  document.body.append(stage);
  stageRoot = createRoot(stage);
  stageRoot.render(
    <StoreProvider store={store}>
      <SafeAreaProvider>{component}</SafeAreaProvider>
    </StoreProvider>,
  );
}

function playVideo(source: string): void {
  stand(
    <GlobalVideoPlayerComponent
      customControls
      muted
      onError={record('error')}
      onLoad={record('load')}
      onProgress={record('progress')}
      source={source}
      style={{ width: 390, height: 220 }}
    />,
  );
}

function stopVideo(): void {
  stageRoot?.unmount();
  for (const event of Object.keys(videoReports)) delete videoReports[event];
}

function Scanner() {
  const [read, setRead] = useState('');
  return (
    <GlobalCameraBarcodeScannerComponent onChange={({ type, data }) => setRead(`${type}: ${data}`)} value={read} />
  );
}

/** From an item's title to its path. */
const paths = new Map(
  makeStyleGuideSections(findEveryComponent()).flatMap(({ data }, section) =>
    data.map(({ title }, i) => [title, `/design_system/styleGuide/${section}/${i}`] as const),
  ),
);

function show(title: string): void {
  store.dispatch(globalReplaceNavigation(paths.get(title) ?? ''));
}

/** Every item for a moment; what fails in an effect stands in the console. */
async function showAll(): Promise<{ shown: number; failures: readonly string[] }> {
  const failures: string[] = [];
  for (const title of paths.keys()) {
    show(title);
    await new Promise((resolve) => setTimeout(resolve, 20));
    const failure = document.querySelector('[data-testid=style-guide-failure]');
    if (failure) failures.push(`${title}: ${failure.textContent}`);
  }
  return { shown: paths.size, failures };
}

const galleryPage = {
  show,
  showAll,
  titles: [...paths.keys()],
  playVideo,
  stopVideo,
  scanBarcodes: () => stand(<Scanner />),
  videoReports,
  changeTheme: () => void store.dispatch(globalToggle('isNightModeOverrideEnabled')),
};
export type GalleryPage = typeof galleryPage;
Object.assign(globalThis, { galleryPage });
