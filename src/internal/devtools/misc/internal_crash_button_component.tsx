import { useEffect, useState } from 'react';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { crashRecorder } from '#device/diagnostics/crash_recorder.ts';

function CrashButton() {
  const [throwsInRender, setThrowsInRender] = useState(false);
  const [crashesNatively, setCrashesNatively] = useState(false);
  useEffect(() => {
    if (!crashesNatively) return;
    setCrashesNatively(false);
    crashRecorder.current.crash();
  }, [crashesNatively]);
  // For as long as the flag is set: React draws again what throws only once, and no boundary would hear of it. The flag
  // goes with the page, which the boundary takes down.
  if (throwsInRender) throw new Error('intentional error in render to test error behavior');
  return (
    <>
      <GlobalRowComponent
        header="Throw error in render()"
        onPress={() => setThrowsInRender(true)}
        testID="driver-devtools-crashNow-button"
      />
      <GlobalHorizontalDividerComponent inset />
      <GlobalRowComponent
        header="Trigger native crash"
        onPress={() => setCrashesNatively(true)}
        testID="devtools-native-crash"
      />
    </>
  );
}

export const InternalCrashButtonComponent = makeDumbComponent({
  name: 'InternalCrashButton',
  component: CrashButton,
  mocks: {},
});
