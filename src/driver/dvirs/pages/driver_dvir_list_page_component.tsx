/*
 * Shows the driver's DVIRs as one flat list, with waiting uploads ahead of uploaded reports, and a
 * drawer button that starts a new one. The reports come from the store; makeLines mixes them with
 * marker strings for the banner, the header and the load-more control, and renderLine turns each
 * line into its component. Presses leave through the dispatch props, so the page itself holds no
 * state.
 */
import { useCallback, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalUploadWarningBannerComponent } from '#design_system/notices/global_upload_warning_banner_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { driverBeginDvir } from '#driver/dvirs/form/dvir_form_actions.ts';
import { mockDvirListEntry } from '#driver/dvirs/model/dvir_mocks.ts';
import type { DvirListEntry } from '#driver/dvirs/model/dvir_report_types.ts';
import { DriverDvirListRowComponent } from '#driver/dvirs/pages/driver_dvir_list_row_component.tsx';
import { DriverDvirLoadMoreComponent } from '#driver/dvirs/pages/driver_dvir_load_more_component.tsx';
import { driverSelectDvirForDvirShow } from '#driver/dvirs/reports/driver_dvirs_actions.ts';
import { selectDriverDvirs } from '#driver/dvirs/reports/driver_dvirs_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly dvirs: readonly DvirListEntry[];
  readonly onGoBack: () => void;
  readonly onBeginDvir: () => void;
  readonly onViewDvir: (id: number, createdAtMs: number) => void;
}

/**
 * A string stands for a fixed line and an object for a report. A new marker needs its own branch
 * in renderLine, since whatever is not matched there by name is treated as a report.
 */
type Line = DvirListEntry | 'uploadingBanner' | 'uploadedHeader' | 'loadMore';

function makeLines(dvirs: readonly DvirListEntry[]): readonly Line[] {
  // The heading is added only when its group has entries, so neither the banner nor the header
  // stands over nothing.
  const group = (head: Line, entries: readonly Line[]) => (entries.length > 0 ? [head, ...entries] : []);
  // Without this return an empty list would still hold the 'loadMore' line, and the list would not
  // count as empty for its "no DVIRs" text.
  if (dvirs.length === 0) return EMPTY_ARRAY;
  // Filtering twice keeps the order of the store within each group. One waiting report A and two
  // uploaded ones B and C give: uploadingBanner, A, uploadedHeader, B, C, loadMore.
  return [
    ...group(
      'uploadingBanner',
      dvirs.filter(({ isUploading }) => isUploading),
    ),
    ...group(
      'uploadedHeader',
      dvirs.filter(({ isUploading }) => !isUploading),
    ),
    'loadMore',
  ];
}

/** Every waiting report has the id 0. */
function keyOf(line: Line): string {
  // The creation time tells waiting reports apart: two of them made at 1000 and 2000 get the keys
  // "0-1000" and "0-2000". A marker can be its own key because it occurs at most once in the list.
  return typeof line === 'string' ? line : `${line.id}-${line.createdAtMs}`;
}

function DriverDvirListPage({ dvirs, onGoBack, onBeginDvir, onViewDvir, theme, translate }: Props) {
  // The array is rebuilt only when the reports change, so a new render for another reason hands
  // the list the same data.
  const lines = useMemo(() => makeLines(dvirs), [dvirs]);
  // The callback keeps its identity until the theme or the press handler changes, which spares the
  // list from drawing its rows again for a new renderItem.
  const renderLine = useCallback(
    ({ item }: { readonly item: Line }) => {
      if (item === 'uploadingBanner') return <GlobalUploadWarningBannerComponent />;
      if (item === 'loadMore') return <DriverDvirLoadMoreComponent />;
      // Once the two other markers have returned above, this test leaves only reports here, which
      // lets the compiler accept item as a DvirListEntry. The uploaded header is what remains
      // below.
      if (item !== 'uploadedHeader') return <DriverDvirListRowComponent dvir={item} onPress={onViewDvir} />;
      return (
        <GlobalViewComponent style={styles[theme].header}>
          <GlobalTextComponent
            fontColor={themedColors[theme].gray800}
            fontSize="small"
            fontWeight="medium"
            id="reusable-adjective-uploaded"
          />
        </GlobalViewComponent>
      );
    },
    [onViewDvir, theme],
  );
  // The button drawer stands outside the list, so a new report can be started while the list is
  // empty or scrolled.
  return (
    <GlobalPageComponent testID="DriverDvirListPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={onGoBack} title={translate('dvir-label-plural')} />
      <GlobalViewComponent style={flexOne}>
        <GlobalFlatListComponent
          data={lines}
          emptyDataDisplayText={translate('dvir-message-noDvirs')}
          keyExtractor={keyOf}
          renderItem={renderLine}
          testID="driver-dvir-list"
          windowSize={5}
        />
      </GlobalViewComponent>
      <GlobalButtonDrawerComponent
        primary={{ label: { id: 'dvir-prompt-createDvir' }, onPress: onBeginDvir, testID: 'driver-dvir-create' }}
      />
    </GlobalPageComponent>
  );
}

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    header: { backgroundColor: colors.gray100, paddingHorizontal: distances.xl, paddingVertical: distances.xs },
  }),
);

export const DriverDvirListPageComponent = makeConnectedComponent({
  name: 'DriverDvirListPage',
  component: withTranslate(withTheme(DriverDvirListPage)),
  selectors: { dvirs: selectDriverDvirs },
  mapDispatchToProps: {
    onGoBack: popNavigationCallback,
    onBeginDvir: driverBeginDvir,
    // The creation time travels with the id because the id alone cannot pick out a report that is
    // still waiting.
    onViewDvir: (dvirId: number, dvirCreatedAtMs: number) => driverSelectDvirForDvirShow({ dvirId, dvirCreatedAtMs }),
  },
  mocks: { dvirs: [[{ ...mockDvirListEntry, id: 0, isUploading: true }, mockDvirListEntry], []] },
});
