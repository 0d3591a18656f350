/*
 * Shows one asset as a row that can be pressed: its name, the path of what it belongs to, and on
 * the right the day of its last submission before an arrow. `withTheme` wraps the component and
 * supplies `theme`, so a parent passes only what `Props` asks for.
 */
import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { ForwardArrow } from '#industrial/manual_entry/forward_arrow.tsx';
import type { ManualEntryAssetListItem } from '#industrial/manual_entry/manual_entry_assets_selectors.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';

/**
 * The uuid is left out because the row doesn't need it: the list uses it as the key and binds it
 * into `onPress`.
 */
interface Props extends Omit<ManualEntryAssetListItem, 'uuid'> {
  readonly onPress: () => void;
}

/**
 * Path and date may both be missing. Without a date only the arrow stands on the right, and a null
 * path passes null as the one subheader. The path element has a key because it sits in an array,
 * where React asks for one.
 */
function ManualEntryAssetRow({ assetName, assetPath, lastSubmissionTs, onPress, theme }: Props & ThemedProps) {
  const grey = themedColors[theme].gray800;
  return (
    <GlobalRowComponent
      header={assetName}
      onPress={onPress}
      rightContent={
        <GlobalViewComponent style={styles.right}>
          {lastSubmissionTs ? (
            <GlobalTextComponent fontColor={grey} fontWeight="medium" textAlign="right">
              {formatDateTime(lastSubmissionTs, 'MMM Do YYYY')}
            </GlobalTextComponent>
          ) : null}
          <ForwardArrow />
        </GlobalViewComponent>
      }
      subheaders={[
        assetPath && (
          <GlobalTextComponent key="path" fontColor={grey}>
            {assetPath}
          </GlobalTextComponent>
        ),
      ]}
      testID={`manual-entry-asset-${assetName}`}
      useHighlight
    />
  );
}

const styles = StyleSheet.create({ right: { alignItems: 'center', flexDirection: 'row', gap: distances.xs } });

export const ManualEntryAssetRowComponent = makeDumbComponent<Props>({
  name: 'ManualEntryAssetRow',
  component: withTheme(ManualEntryAssetRow),
  mocks: {
    assetName: ['Slicer'],
    assetPath: ['Northfield plant / Hall A / Line 1'],
    lastSubmissionTs: [jan_2_2019_12pm_Utc],
    onPress: [() => {}],
  },
});
