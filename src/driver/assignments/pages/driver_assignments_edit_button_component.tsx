import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectDriverHasReviewedCarrierAssignment } from '#driver/carrier_assignments/driver_carrier_assignments_selectors.ts';
import { joinArrayIntoShippingIds } from '#driver/carrier_assignments/shipping_ids.ts';
import { selectDriverCurrentShippingIds } from '#driver/hos/charts/chart_shipping_ids_selectors.ts';
import { selectDriverIsEffectivelyEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { selectDriverOrgHasTrailerSelectionEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverIsHomePageHidden } from '#driver/routes/driver_route_selectors.ts';
import { selectDriverSignedInTrailerNames } from '#driver/trailers/driver_trailers_selectors.ts';
import { selectDriverCurrentVehicleName } from '#driver/vehicles/driver_vehicles_selectors.ts';
import type { TranslationKey } from '#localization/translations/english.ts';
import { navigateToAssignmentsPage } from '#navigation/navigate_to_driver_actions.ts';

interface Props extends ThemedProps {
  readonly hasReviewedAssignment: boolean;
  readonly vehicleName: string;
  readonly showsTrailers: boolean;
  readonly trailerNames: readonly string[];
  readonly keepsNoLog: boolean;
  readonly shippingIds: readonly string[];
  readonly onPress: () => void;
}

/** The home page's summary of the assignments page, which it opens. */
function DriverAssignmentsEditButton(props: Props) {
  const { trailerNames, theme } = props;
  const colors = themedColors[theme];
  const themed = styles[theme];
  return (
    <GlobalTouchableComponent onPress={props.onPress} style={themed.card} testID="driver-assignments-edit-button">
      {!props.hasReviewedAssignment && (
        <GlobalViewComponent style={themed.strip}>
          <GlobalViewComponent style={themed.dot} />
          <GlobalTextComponent
            fontColor={colors.blue}
            fontSize="small"
            fontWeight="medium"
            id="assignments-label-newAssignment"
          />
        </GlobalViewComponent>
      )}
      <GlobalViewComponent style={themed.body}>
        <GlobalViewComponent style={themed.lines}>
          <Line label="reusable-noun-vehicle" theme={theme} value={props.vehicleName} />
          {props.showsTrailers && (
            <Line
              label={trailerNames.length > 1 ? 'reusable-noun-trailers' : 'reusable-noun-trailer'}
              theme={theme}
              value={trailerNames.join(', ')}
            />
          )}
          {!props.keepsNoLog && (
            <Line label="hos-label-shippingIds" theme={theme} value={joinArrayIntoShippingIds(props.shippingIds)} />
          )}
        </GlobalViewComponent>
        <GlobalIconComponent color={colors.gray800} name="chevron-right" set="MaterialIcon" size={iconSizes.medium} />
      </GlobalViewComponent>
    </GlobalTouchableComponent>
  );
}

function Line({ label, value, theme }: ThemedProps & { readonly label: TranslationKey; readonly value: string }) {
  return (
    <GlobalViewComponent style={styles[theme].line}>
      <GlobalTextComponent fontColor={themedColors[theme].gray800} fontSize="small" id={label} />
      <GlobalTextComponent
        dangerouslyInjectUntranslatedText={value}
        fontSize="small"
        fontWeight="medium"
        numberOfLines={1}
        styleOverrideDesignSystemWithDesignerApproval={flexOne}
      />
    </GlobalViewComponent>
  );
}

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    card: {
      backgroundColor: colors.white,
      borderColor: colors.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
      overflow: 'hidden',
    },
    strip: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: distances.xs,
      backgroundColor: colors.blue100,
      paddingHorizontal: distances.regular,
      paddingVertical: distances.xs,
    },
    dot: { width: distances.xs, height: distances.xs, borderRadius: borderRadii.round, backgroundColor: colors.blue },
    body: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: distances.xs,
      paddingHorizontal: distances.regular,
      paddingVertical: distances.small,
    },
    lines: { flex: 1, gap: distances.xxs },
    line: { flexDirection: 'row', gap: distances.xs },
  }),
);

export const DriverAssignmentsEditButtonComponent = makeConnectedComponent({
  name: 'DriverAssignmentsEditButton',
  component: withTheme(DriverAssignmentsEditButton),
  selectors: {
    hasReviewedAssignment: selectDriverHasReviewedCarrierAssignment,
    vehicleName: selectDriverCurrentVehicleName,
    showsTrailers: selectDriverOrgHasTrailerSelectionEnabled,
    trailerNames: selectDriverSignedInTrailerNames,
    keepsNoLog: selectDriverIsEffectivelyEldExempt,
    shippingIds: selectDriverCurrentShippingIds,
  },
  mapDispatchToProps: { onPress: navigateToAssignmentsPage },
  shouldFreezeComponent: selectDriverIsHomePageHidden,
  mocks: {
    hasReviewedAssignment: [true, false],
    vehicleName: ['Truck 17', ''],
    showsTrailers: [true, false],
    trailerNames: [['Reefer 4', 'Reefer 7'], ['Reefer 4'], []],
    keepsNoLog: [false, true],
    shippingIds: [['BOL-4471', 'BOL-4472'], []],
  },
});
