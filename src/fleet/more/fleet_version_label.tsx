/*
 * Renders the version as a touchable line that counts its taps and calls `openDevtools` on the
 * sixth.
 */
import { useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { BUNDLE_VERSION_AND_BUILD_NUMBER } from '#core/build/build_info.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

const TAPS_FOR_DEVTOOLS = 6;

interface Props {
  readonly openDevtools: () => void;
  readonly style: StyleProp<ViewStyle>;
}

/** The app's version, and the hidden way into the devtools. */
export function FleetVersionLabel({ openDevtools, style }: Props) {
  // A ref, since the count isn't shown and a tap needs no new render. It starts at 0 again when
  // the label is mounted anew.
  const taps = useRef(0);
  const countTap = () => {
    // Runs 1, 2, 3, 4, 5, 0, so the sixth tap opens the devtools and the seventh counts as 1
    // again.
    taps.current = (taps.current + 1) % TAPS_FOR_DEVTOOLS;
    if (taps.current === 0) openDevtools();
  };
  return (
    <GlobalTouchableComponent
      doNotDebounce
      onPress={countTap}
      style={style}
      testID="fleet-version-label"
      withoutFeedback
    >
      <GlobalTextComponent fontSize="small" fontWeight="light" numberOfLines={1}>
        {`v${BUNDLE_VERSION_AND_BUILD_NUMBER}`}
      </GlobalTextComponent>
    </GlobalTouchableComponent>
  );
}
