import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { StatusBar } from '#device/screen/status_bar.tsx';
import { deviceIdentity } from '#device/system/identity.ts';

/** For videos that fill the screen: iOS would draw its bar over them. */
function HiddenStatusBar() {
  return deviceIdentity.current.operatingSystem === 'ios' ? <StatusBar isHidden /> : null;
}

export const GlobalHiddenStatusBarComponent = makeDumbComponent({
  name: 'GlobalHiddenStatusBar',
  component: HiddenStatusBar,
  mocks: {},
});
