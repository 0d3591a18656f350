/** What the dashboard's cards and lists are made of. */

import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances, heights, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { DriverScorePageTimeviewSelectorComponent } from '#driver/safety/dashboard/driver_score_page_timeview_selector_component.tsx';
import type { ScoreData } from '#driver/safety/safety_score_types.ts';
import { GlobalWaitingComponent } from '#platform/waiting_pages/global_waiting_component.tsx';

interface TrendProps extends ThemedProps {
  readonly scoreData: ScoreData;
  readonly testID: string;
}

/** No change is a grey arrow upwards. */
export const ScoreTrendMark = withTheme(function ScoreTrendMark({
  scoreData: { type, data },
  testID,
  theme,
}: TrendProps) {
  const { gray500, green900, red500 } = themedColors[theme];
  // Math.sign gives -1, 0 or 1, and adding 1 makes that an index: a change of -3 takes place 0,
  // red; 0 takes place 1, grey; 4 takes place 2, green. The order of the colours matters.
  const color = [red500, gray500, green900][Math.sign(data.change) + 1];
  // The number has no sign, because the arrow already tells the direction: a change of -3 is a red
  // arrow down with a 3. Grades show the previous grade instead, yet their arrow and colour still
  // come from the change.
  return (
    <GlobalViewComponent style={styles.inRow}>
      <GlobalIconComponent
        color={color}
        name={data.change < 0 ? 'arrow-drop-down' : 'arrow-drop-up'}
        set="MaterialIcon"
        size={iconSizes.large}
      />
      <GlobalTextComponent fontColor={color} fontSize="large" fontWeight="bold" testID={testID}>
        {String(type === 'grades' ? data.previous : Math.abs(data.change))}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
});

interface LinkProps extends ThemedProps {
  readonly label: string;
  readonly onPress: () => void;
  readonly testID: string;
}

/**
 * The label is shown as it stands, so the caller translates it first; ScoreBlock and Statistic
 * take a key and hand it to the text as its id. The style's flex-start keeps the touchable as wide
 * as its contents instead of the whole line.
 */
export const ScoreLink = withTheme(function ScoreLink({ label, onPress, testID, theme }: LinkProps) {
  const { blue } = themedColors[theme];
  return (
    <GlobalTouchableComponent onPress={onPress} style={styles.link} testID={testID}>
      <GlobalTextComponent fontColor={blue} fontSize="regular">
        {label}
      </GlobalTextComponent>
      <GlobalIconComponent color={blue} name="chevron-right" set="MaterialIcon" size={iconSizes.medium} />
    </GlobalTouchableComponent>
  );
});

interface BlockProps {
  readonly titleKey: string;
  readonly testID?: string;
  readonly children?: ReactNode;
}

export function ScoreBlock({ titleKey, testID, children }: BlockProps) {
  return (
    <GlobalViewComponent style={styles.block} testID={testID}>
      <GlobalTextComponent fontSize="large" fontWeight="bold" id={titleKey} />
      {children}
    </GlobalViewComponent>
  );
}

/** Two in a line. */
export function Statistics({ children }: { readonly children?: ReactNode }) {
  // A Statistic is half the width and the row wraps, so three of them take two lines, the last
  // with its right half empty.
  return <GlobalViewComponent style={styles.statistics}>{children}</GlobalViewComponent>;
}

interface StatisticProps extends ThemedProps {
  readonly labelKey: string;
  readonly children?: ReactNode;
}

/**
 * Without as const both values would widen to string and lose their literal types.
 */
export const statisticType = { fontSize: 'xl', fontWeight: 'bold' } as const;

/** Its test id is its label's key. */
export const Statistic = withTheme(function Statistic({ labelKey, children, theme }: StatisticProps) {
  // The same key twice on a screen would leave a test with two matches. The style's space-between
  // pushes the figure to the bottom, so two neighbours stay level even when one label needs more
  // lines.
  return (
    <GlobalViewComponent style={styles.statistic}>
      <GlobalTextComponent fontColor={themedColors[theme].gray800} fontSize="small" id={labelKey} />
      <GlobalTextComponent {...statisticType} testID={labelKey}>
        {children}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
});

export const ScoreRow = withTheme(function ScoreRow({
  children,
  theme,
}: { readonly children?: ReactNode } & ThemedProps) {
  // The border's colour depends on the theme, so it is added on drawing; the styles below are made
  // once, without a theme.
  return (
    <GlobalViewComponent style={[styles.row, { borderColor: themedColors[theme].gray300 }]}>
      {children}
    </GlobalViewComponent>
  );
});

/** Each tab begins with the choice of the period. Without children it is loading. */
export function ScoreTab({ children }: { readonly children?: ReactNode }) {
  // Any falsy child counts as loading, also 0 or an empty string. An empty array is truthy and
  // would leave the tab blank, so a tab with nothing to list must pass an element that says so.
  // The period selector stands outside the scroll view, so it stays in place and is there during
  // loading too.
  return (
    <>
      <DriverScorePageTimeviewSelectorComponent />
      <ScrollView contentContainerStyle={styles.tab}>
        {children || (
          <GlobalWaitingComponent>
            <GlobalViewComponent style={centerContents} testID="driverScoreDashboard-loading">
              <GlobalSpinnerComponent size={iconSizes.large} />
            </GlobalViewComponent>
          </GlobalWaitingComponent>
        )}
      </ScrollView>
    </>
  );
}

/**
 * Two statistics of 50% fill their line exactly, so a gap between them would push the second to
 * the next line; the space comes from paddingRight inside each half. In tab, flexGrow lets short
 * contents fill the height.
 */
const styles = StyleSheet.create({
  inRow: { flexDirection: 'row', alignItems: 'center' },
  link: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', minHeight: heights.small },
  block: { marginHorizontal: distances.large, marginTop: distances.large },
  statistics: { flexDirection: 'row', flexWrap: 'wrap' },
  statistic: { width: '50%', justifyContent: 'space-between', paddingRight: distances.xs, paddingTop: distances.small },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: distances.small,
    paddingVertical: distances.small,
    borderBottomWidth: borderWidths.hairline,
  },
  tab: { flexGrow: 1, paddingBottom: distances.xl },
});
