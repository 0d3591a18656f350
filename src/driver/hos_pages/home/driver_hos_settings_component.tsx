/*
 * Lists the hours rules that apply to the driver, with a few ways to act on them. The values
 * arrive from selectors as finished descriptions, and the page adds translated headers and decides
 * which rows exist or can be pressed. Each press leads to another page through a navigation
 * action, so nothing is edited in place. The border check banner stays above the scroll view,
 * while the claim prompt and the rows scroll.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hairlineWidth } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import {
  selectDriverBorderCheckEnabled,
  selectDriverBorderCheckRegionTranslatorKey,
} from '#driver/hos/border_check/driver_border_check_selectors.ts';
import { DriverHosBorderCheckBannerComponent } from '#driver/hos/log_banners/driver_hos_border_check_banner_component.tsx';
import {
  selectDriverHosActiveRulesetCycleRestartDescription,
  selectDriverHosActiveRulesetRestBreakDescription,
  selectDriverHosActiveShiftCycleDescription,
} from '#driver/hos/rules/ruleset_description_selectors.ts';
import { selectDriverHosHasUnignoredUnassignedDrivingSegments } from '#driver/hos/unassigned_driving/unassigned_driving_selectors.ts';
import { selectDriverHosSettingsTimezone } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { ChevronProps } from '#driver/input_pages/global_input_row_component.tsx';
import { selectDriverHasCanadaCycleChangeEnabled } from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import type { TranslationKey } from '#localization/translations/english.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import {
  navigateToBulkAssignDrivingSegments,
  navigateToDriverHosBorderCheckPage,
  navigateToDriverHosCycleChangePage,
} from '#navigation/navigate_to_driver_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * The descriptions are shown exactly as they arrive. Only the headers, the page title, the claim
 * prompt and the region are looked up as translation keys here.
 */
interface Props extends ThemedProps, TranslateProps {
  readonly hosSettingsTimezone: string;
  readonly activeRulesetCycleDescription: string;
  readonly activeRulesetCycleRestartDescription: string;
  readonly activeRulesetRestbreakDescription: string;
  /**
   * Ignored driving is already taken out by the selector. A stretch from 0 to 2000 that was
   * ignored up to 1000 still counts, and one ignored up to 2000 does not.
   */
  readonly hasUnassignedDrivingSegments: boolean;
  /**
   * Governs the banner only. The row further down depends on the region key instead, so the row
   * can be present, for example to say that the check is off, while the banner is absent.
   */
  readonly hasHosBorderCheckEnabled: boolean;
  /** Null for a driver who never crosses into Canada. */
  readonly borderCheckRegionTranslatorKey: string | null;
  /**
   * Turns the cycle row from plain text into a link. The row itself is shown either way.
   */
  readonly hasCanadaCycleChangeEnabled: boolean;
  readonly onPressBack: () => void;
  readonly onClaimPress: () => void;
  readonly onBorderCheckRowPress: () => void;
  readonly onCycleRowPress: () => void;
}

/** The rules that the carrier has set for the driver. */
export function DriverHosSettings(props: Props) {
  // The two renamed values are the ones that decide the shape of the rows. The remaining props are
  // read where they are used.
  const {
    borderCheckRegionTranslatorKey: regionKey,
    hasCanadaCycleChangeEnabled: canChangeCycle,
    theme,
    translate,
  } = props;
  const themed = styles[theme];
  // Builds the part that the four rule rows have in common. For the cycle, the label key with "USA
  // Property (8/70)" gives a translated header, a list of one subheader holding that text
  // untouched, and the test ID. The caller spreads the result and can add a press handler after
  // it, as the cycle row does.
  const setting = (headerId: TranslationKey, value: string, testID: string) => ({
    header: translate(headerId),
    subheaders: [value],
    testID,
  });
  // The region row is tested against null, so that a driver without a region gets no section at
  // all rather than an empty one. In the cycle row the handler and the chevron depend on the same
  // flag and must change together: a chevron without a handler would promise a page that never
  // opens, and a handler without a chevron would hide it. Passing undefined for both leaves an
  // ordinary row like its neighbours. Dividers are written between rows by hand, so a new row
  // needs its own.
  return (
    <GlobalPageComponent testID="DriverHosSettingsPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onPressBack}
        title={translate('hos-label-hosSettings')}
      />
      {props.hasHosBorderCheckEnabled && <DriverHosBorderCheckBannerComponent />}
      <ScrollView keyboardDismissMode="on-drag" style={themed.list}>
        {props.hasUnassignedDrivingSegments && (
          <GlobalTouchableComponent onPress={props.onClaimPress} style={themed.claim} testID="DriverHosSettingsClaim">
            <GlobalTextComponent
              fontColor={theme === Theme.night ? colors.green : colors.green900}
              fontSize="regular"
              fontWeight="medium"
              id="drivingSegments-prompt-claimDrivingTime"
              textAlign="center"
            />
          </GlobalTouchableComponent>
        )}
        {regionKey !== null && (
          <GlobalSectionComponent>
            <GlobalRowComponent
              header={translate('hos-label-borderCheck')}
              onPress={props.onBorderCheckRowPress}
              rightContent={
                <GlobalTextComponent fontColor={themedColors[theme].gray800} fontSize="regular" id={regionKey} />
              }
              testID="DriverHosSettingsBorderCheckRow"
            />
          </GlobalSectionComponent>
        )}
        <GlobalSectionComponent>
          <GlobalRowComponent
            {...setting('reusable-noun-timezone', props.hosSettingsTimezone, 'hos-settings-timezone')}
          />
          <GlobalHorizontalDividerComponent />
          <GlobalRowComponent
            {...setting('hos-label-cycle', props.activeRulesetCycleDescription, 'hos-settings-cycle')}
            onPress={canChangeCycle ? props.onCycleRowPress : undefined}
            rightIconProps={canChangeCycle ? ChevronProps[theme] : undefined}
          />
          <GlobalHorizontalDividerComponent />
          <GlobalRowComponent
            {...setting('reusable-verb-restart', props.activeRulesetCycleRestartDescription, 'hos-settings-restart')}
          />
          <GlobalHorizontalDividerComponent />
          <GlobalRowComponent
            {...setting('hos-label-30mBreak', props.activeRulesetRestbreakDescription, 'hos-settings-30mBreak')}
          />
        </GlobalSectionComponent>
      </ScrollView>
    </GlobalPageComponent>
  );
}

/**
 * The callback receives the colours first and the theme name third, and the second argument is not
 * needed here. The theme is used because the bottom border belongs to the day look alone: at night
 * its width is 0, so the border colour has no effect there.
 */
const styles = createThemedObject(({ gray100, gray200, white }, _day, theme) =>
  StyleSheet.create({
    list: {
      backgroundColor: gray100,
      borderBottomColor: gray200,
      borderBottomWidth: theme === Theme.day ? hairlineWidth : 0,
    },
    claim: { padding: distances.regular, backgroundColor: white },
  }),
);

/**
 * The component is wrapped for theme and translations before it is connected, so neither appears
 * among the selectors. In the mocks the region covers null, a switched-off check and a real
 * region, which are the cases that change the section or its text.
 */
export const DriverHosSettingsComponent = makeConnectedComponent({
  name: 'DriverHosSettings',
  component: withTranslate(withTheme(DriverHosSettings)),
  selectors: {
    hosSettingsTimezone: selectDriverHosSettingsTimezone,
    activeRulesetCycleDescription: selectDriverHosActiveShiftCycleDescription,
    activeRulesetCycleRestartDescription: selectDriverHosActiveRulesetCycleRestartDescription,
    activeRulesetRestbreakDescription: selectDriverHosActiveRulesetRestBreakDescription,
    hasUnassignedDrivingSegments: selectDriverHosHasUnignoredUnassignedDrivingSegments,
    hasHosBorderCheckEnabled: selectDriverBorderCheckEnabled,
    borderCheckRegionTranslatorKey: selectDriverBorderCheckRegionTranslatorKey,
    hasCanadaCycleChangeEnabled: selectDriverHasCanadaCycleChangeEnabled,
  },
  mapDispatchToProps: {
    onPressBack: popNavigationCallback,
    onClaimPress: navigateToBulkAssignDrivingSegments,
    onBorderCheckRowPress: navigateToDriverHosBorderCheckPage,
    onCycleRowPress: navigateToDriverHosCycleChangePage,
  },
  mocks: {
    hosSettingsTimezone: ['America/Chicago'],
    activeRulesetCycleDescription: ['USA Property (8/70)'],
    activeRulesetCycleRestartDescription: ['34-hour Restart'],
    activeRulesetRestbreakDescription: ['Property (on-duty/off-duty/sleeper)'],
    hasUnassignedDrivingSegments: [false, true],
    hasHosBorderCheckEnabled: [false, true],
    borderCheckRegionTranslatorKey: [null, 'hos-region-borderCheckOff', 'geoUtils-region-canadaNorth'],
    hasCanadaCycleChangeEnabled: [false, true],
  },
});
