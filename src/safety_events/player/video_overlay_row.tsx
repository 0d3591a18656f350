import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

/** Spreads its items over the top of the videos. Taps between them reach what lies below. */
export function VideoOverlayRow({ children }: { readonly children: ReactNode }) {
  return (
    <GlobalViewComponent pointerEvents="box-none" style={styles.row}>
      {children}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'flex-start',
    flexDirection: 'row',
    gap: distances.xs,
    justifyContent: 'space-between',
    left: distances.xs,
    position: 'absolute',
    right: distances.xs,
    top: distances.large,
  },
});
