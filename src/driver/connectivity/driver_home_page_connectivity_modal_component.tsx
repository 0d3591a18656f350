/*
 * Shows the explanation behind the connectivity banner's link, as a title with a close button and
 * a scrolling list of rows. The name of the modal comes from the route and is looked up in
 * `connectivityExplanations`, whose entry makes the rows from the facts in the props. Closing, by
 * the button or by itself once the internet is back, pops the navigation; the component holds no
 * open or closed state of its own.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { selectGlobalNetInfoIsInternetReachable } from '#connection/network_state/global_net_info_selectors.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, hitSlops, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import type { ConnectivityFacts } from '#driver/connectivity/connectivity_explanations.ts';
import { connectivityExplanations } from '#driver/connectivity/connectivity_explanations.ts';
import { selectDriverHasHosEnabledAndNotExempt } from '#driver/connectivity/connectivity_selectors.ts';
import {
  selectDriverOrgWifiApEnabled,
  selectDriverOrgWifiApSsid,
} from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverHomePageModal } from '#driver/routes/driver_route_params_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { DriverHomePageModals } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * `settingsName` is left out because no selector supplies it: it is a translated word, added at
 * render just before the rows are made.
 */
interface Props extends Omit<ConnectivityFacts, 'settingsName'>, ThemedProps, TranslateProps {
  /**
   * A plain string and not a `DriverHomePageModals`, since it is read from the route. A name
   * without an explanation draws nothing.
   */
  readonly modal: string | null;
  readonly hasInternet: boolean | null;
  readonly onClose: () => void;
}

/**
 * Keyed by the `kind` of a row, and spread into the icon as its name and colour. A new kind needs
 * an entry here.
 */
const icons = {
  fine: { name: 'check-circle', color: colors.green },
  warning: { name: 'warning', color: colors.amber },
};

function DriverHomePageConnectivityModal(props: Props) {
  const { modal, hasInternet, onClose, translate } = props;
  // The prefix covers both `ConnectivityInfoOffline` and `ConnectivityInfoOfflineNoVG`. The
  // uploading and ELD modals speak of a phone that is online, so internet doesn't end them. A null
  // `hasInternet` or `modal` gives false.
  const isOver = Boolean(hasInternet && modal?.startsWith('ConnectivityInfoOffline'));
  // Closing navigates, so it has to wait for an effect and can't happen during render. It also
  // runs on the first render, if the internet is back before the modal appears.
  useEffect(() => {
    if (isOver) onClose();
  }, [isOver, onClose]);
  const explanation = ownEntry(connectivityExplanations, modal);
  // Must stay below `useEffect`: React needs the same hooks in the same order on each render, also
  // when there is nothing to show.
  if (!explanation) return null;
  // All props are passed on, so the rows can depend on `hasEld`, `hotspotName` and
  // `isHotspotEnabled`. The text keys also serve as React keys below, hence one explanation must
  // not use a text key twice.
  const rows = explanation.makeRows({ ...props, settingsName: translate('reusable-noun-settings') });
  return (
    <GlobalViewComponent style={styles.modal} testID={`driver-connectivityModal-${modal}`}>
      <GlobalViewComponent style={styles.header}>
        <GlobalTextComponent
          fontSize="large"
          fontWeight="medium"
          id={explanation.titleKey}
          styleOverrideDesignSystemWithDesignerApproval={flexOne}
        />
        <GlobalTouchableComponent
          accessibilityLabel="driver-connectivityModal-close"
          hitSlop={touchArea}
          onPress={onClose}
          testID="driver-connectivityModal-close"
        >
          <GlobalIconComponent
            set="MaterialIcon"
            name="close"
            size={iconSizes.large}
            color={themedColors[props.theme].gray800}
          />
        </GlobalTouchableComponent>
      </GlobalViewComponent>
      <ScrollView contentContainerStyle={styles.rows}>
        {rows.map(({ kind, textKey, variables }) => (
          <GlobalViewComponent key={textKey} style={styles.row}>
            <GlobalViewComponent style={styles.icon}>
              {kind && <GlobalIconComponent set="MaterialIcon" size={iconSizes.medium} {...icons[kind]} />}
            </GlobalViewComponent>
            <GlobalTextComponent
              fontSize="small"
              lineHeight="small"
              id={textKey}
              styleOverrideDesignSystemWithDesignerApproval={flexOne}
              variables={variables}
            />
          </GlobalViewComponent>
        ))}
      </ScrollView>
    </GlobalViewComponent>
  );
}

/**
 * Widens the area that reacts to a touch beyond the close icon on all four sides, without moving
 * the layout. It may stand below the component because it is read only at render.
 */
const touchArea = { top: hitSlops.large, right: hitSlops.large, bottom: hitSlops.large, left: hitSlops.large };

/**
 * `flexShrink` lets the modal become smaller than its content, so that long explanations scroll
 * instead of running out of the drawer. The fixed width of `icon` keeps the texts aligned when a
 * row has no icon.
 */
const styles = StyleSheet.create({
  modal: { flexShrink: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: distances.regular,
    padding: distances.xl,
    paddingBottom: distances.regular,
  },
  rows: { gap: distances.regular, paddingHorizontal: distances.xl, paddingBottom: distances.xl },
  row: { flexDirection: 'row', gap: distances.small },
  icon: { width: iconSizes.medium },
});

/**
 * Joins the modal to the route, the network state and the organization's hotspot. The mocks keep
 * `hasInternet` false on purpose of display: with true, the two offline modals would call
 * `onClose` as soon as they were drawn.
 */
export const DriverHomePageConnectivityModalComponent = makeConnectedComponent({
  name: 'DriverHomePageConnectivityModal',
  component: withTranslate(withTheme(DriverHomePageConnectivityModal)),
  selectors: {
    modal: selectDriverHomePageModal,
    hasInternet: selectGlobalNetInfoIsInternetReachable,
    hasEld: selectDriverHasHosEnabledAndNotExempt,
    hotspotName: selectDriverOrgWifiApSsid,
    isHotspotEnabled: selectDriverOrgWifiApEnabled,
  },
  mapDispatchToProps: { onClose: popNavigationCallback },
  // The route forgets the modal at once; the drawer is still sliding away with it.
  shouldFreezeComponent: (state) => selectDriverHomePageModal(state) === null,
  mocks: {
    modal: Object.values(DriverHomePageModals).reverse(),
    hasInternet: [false],
    hasEld: [true, false],
    hotspotName: ['Lakeside Cab'],
    isHotspotEnabled: [true, false],
  },
});
