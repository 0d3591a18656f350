/*
 * Draws a centred waiting page with the brand marks, a bold message and up to two further lines.
 * The connected wrapper reads the texts and the network state from the store, `withTheme` adds the
 * theme for the marks, and the inner component only lays them out. It holds no state and
 * dispatches nothing, so the page changes only with its props.
 */
import { StyleSheet } from 'react-native';
import { selectGlobalIsOffline } from '#connection/network_state/global_net_info_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { BrandMarks } from '#design_system/pages/brand_marks.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import {
  selectGlobalLoadingMessageKey,
  selectGlobalLoadingSubmessage,
} from '#platform/waiting_pages/loading_page_selectors.ts';

interface Props {
  /** A translation key. */
  readonly message: string;
  /**
   * Finished text such as '40%', not a key: it is rendered as a child, whereas `message` goes in
   * as an `id`.
   */
  readonly submessage?: string | undefined;
  /**
   * Independent of `submessage`, so a percentage and the offline line can stand below each other.
   */
  readonly isOffline: boolean;
}

/** Shown by several apps while they can't show a page yet. Without a network it says what it waits for. */
function FleetLoadingSplash({ message, submessage, isOffline, theme }: Props & ThemedProps) {
  // `Boolean` keeps an empty string from becoming a child of the view itself, as React Native
  // takes strings only inside text elements.
  return (
    <GlobalPageComponent testID="FleetPreviewLoadingSplash">
      <GlobalViewComponent style={styles.content}>
        <GlobalViewComponent style={styles.marks}>
          <BrandMarks theme={theme} />
        </GlobalViewComponent>
        <GlobalTextComponent fontSize="large" fontWeight="bold" id={message} textAlign="center" />
        {Boolean(submessage) && (
          <GlobalViewComponent style={styles.submessage}>
            <GlobalTextComponent fontSize="large" textAlign="center">
              {submessage}
            </GlobalTextComponent>
          </GlobalViewComponent>
        )}
        {isOffline && (
          <GlobalViewComponent style={styles.reason}>
            <GlobalTextComponent fontSize="regular" id="reusable-label-offlineAppMessage" textAlign="center" />
          </GlobalViewComponent>
        )}
      </GlobalViewComponent>
    </GlobalPageComponent>
  );
}

/**
 * `theme` is missing from the selectors because `withTheme` supplies it. The mocks give the
 * submessage and the offline line both present and absent.
 */
export const FleetLoadingSplashComponent = makeConnectedComponent({
  name: 'FleetLoadingSplash',
  component: withTheme(FleetLoadingSplash),
  selectors: {
    message: selectGlobalLoadingMessageKey,
    submessage: selectGlobalLoadingSubmessage,
    isOffline: selectGlobalIsOffline,
  },
  mapDispatchToProps: {},
  mocks: { message: ['reusable-verb-loading'], submessage: [undefined, '40%'], isOffline: [false, true] },
});

/**
 * The upper margins of the optional lines belong to wrappers that are left out together with them,
 * so an absent line leaves no gap.
 */
const styles = StyleSheet.create({
  content: centerContents,
  marks: { marginBottom: distances.xxl },
  submessage: { marginTop: distances.small },
  reason: { marginHorizontal: distances.xl, marginTop: distances.small },
});
