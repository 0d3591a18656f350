/*
 * Draws one driver's line in the leaderboard: rank, name and score side by side. Two things decide
 * its looks, the place in the list and whether the line is the current driver's; two small
 * functions turn them into names of styles, which are looked up in the set for the theme. The row
 * doesn't sort or rank, it shows what selectDriverPeerLeaderboard has prepared.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderWidths, distances, heights } from '#design_system/tokens/spacing_constants.ts';
import type { LeaderboardRowData } from '#driver/safety/leaderboard/leaderboard_types.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props {
  readonly testID: string;
  readonly data: LeaderboardRowData;
  /** Its place in the list, from 0. */
  readonly order: number;
  readonly isCurrentDriver: boolean;
}

function DriverLeaderboardRow({
  testID,
  data,
  order,
  isCurrentDriver,
  theme,
  translate,
}: Props & ThemedProps & TranslateProps) {
  const own = styles[theme];
  // The spread comes first in each text, so the rank and the score can set a fontSize of their own
  // over it; put last, it would bring them back to regular.
  const type = {
    fontSize: 'regular',
    styleOverrideDesignSystemWithDesignerApproval: own[getDriverTextStyle(isCurrentDriver)],
  } as const;
  // An unranked driver gets the word instead of the number, even if the data hold a rank, and in a
  // smaller size, as the column is just a quarter of the width (1 of 1 + 2 + 1). His score is
  // still shown.
  return (
    <GlobalViewComponent style={[own.row, own[getRowStyle(order, isCurrentDriver)]]} testID={testID}>
      <GlobalViewComponent style={own.rank}>
        <GlobalTextComponent
          {...type}
          fontSize={data.unranked ? 'xs' : 'regular'}
          fontWeight="bold"
          testID="driver_leaderboard_row__rank"
        >
          {data.unranked ? translate('leaderboard-label-unranked') : `#${data.rank}`}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalViewComponent style={own.name}>
        <GlobalTextComponent {...type} fontWeight="medium" testID="driver_leaderboard_row__driver_name">
          {data.driverName}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalViewComponent style={own.score}>
        <GlobalTextComponent
          {...type}
          fontSize="large"
          fontWeight="light"
          testID="driver_leaderboard_row__safety_percent"
          textAlign="right"
        >
          {String(data.safetyPercent)}
        </GlobalTextComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * The first row has no border on top, so lines lie just between the rows. The place decides, not
 * the rank: a current driver of rank 17 who is added after three others has order 3 and gets
 * anyRowCurrentDriver.
 */
function getRowStyle(order: number, isCurrentDriver: boolean) {
  if (order === 0) return isCurrentDriver ? 'firstRowCurrentDriver' : 'firstRowAnyDriver';
  return isCurrentDriver ? 'anyRowCurrentDriver' : 'anyRowAnyDriver';
}

function getDriverTextStyle(isCurrentDriver: boolean) {
  return isCurrentDriver ? 'currentDriverText' : 'anyDriverText';
}

/**
 * The current driver's text takes its white from the day colours, whatever the theme, because it
 * stands on blue; the other text takes the theme's own black.
 */
const styles = createThemedObject(({ gray200, blue, black }, day) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: heights.medium,
      paddingHorizontal: distances.regular,
      borderColor: gray200,
    },
    rank: { flex: 1 },
    name: { flex: 2 },
    score: { flex: 1 },
    firstRowCurrentDriver: { backgroundColor: blue },
    firstRowAnyDriver: {},
    anyRowCurrentDriver: { borderTopWidth: borderWidths.small, backgroundColor: blue },
    anyRowAnyDriver: { borderTopWidth: borderWidths.small },
    currentDriverText: { color: day.white },
    anyDriverText: { color: black },
  }),
);

export const mockLeaderboardRow: LeaderboardRowData = {
  rank: '2',
  safetyPercent: 90,
  driverId: 2,
  driverName: 'Maria Lopez',
  unranked: false,
};

export const DriverLeaderboardRowComponent = makeDumbComponent<Props>({
  name: 'DriverLeaderboardRow',
  component: withTheme(withTranslate(DriverLeaderboardRow)),
  mocks: {
    testID: ['row'],
    data: [mockLeaderboardRow, { ...mockLeaderboardRow, unranked: true }],
    order: [1, 0],
    isCurrentDriver: [false, true],
  },
});
