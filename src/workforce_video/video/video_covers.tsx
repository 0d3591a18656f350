/** What lies over a video, or in its place, while there is nothing to see. Both fill their parent. */

import { StyleSheet } from 'react-native';
import { selectGlobalIsOffline } from '#connection/network_state/global_net_info_selectors.ts';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { NEUTRAL_350, NEUTRAL_900, WHITE } from '#design_system/tokens/palette_constants.ts';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { useStoreValue } from '#frame/store_binding.tsx';

/** Without a network nothing comes, and a spinner would say that it does. */
export function VideoSpinner() {
  const isOffline = useStoreValue(selectGlobalIsOffline);
  return (
    <GlobalViewComponent pointerEvents="none" style={styles.cover} testID="video-spinner">
      {isOffline ? (
        <GlobalIconComponent color={WHITE} name="cloud-off" set="MaterialIcon" size={iconSizes.large} />
      ) : (
        <GlobalSpinnerComponent fill={WHITE} />
      )}
    </GlobalViewComponent>
  );
}

export function NoFootageNotice() {
  return (
    <GlobalViewComponent style={[styles.cover, styles.notice]}>
      <GlobalTextComponent fontColor={NEUTRAL_350} fontSize="small">
        No footage available
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  cover: { alignItems: 'center', inset: 0, justifyContent: 'center', position: 'absolute' },
  notice: { backgroundColor: NEUTRAL_900 },
});
