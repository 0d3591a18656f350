/*
 * Draws one of three screens from the state of a single search object: the web view once there is
 * a URI, otherwise the address form or the waiting screen. Control runs in a circle: presses,
 * typed text and web view events call the search's handlers, the search publishes a new state, and
 * the subscription redraws the page. The page itself keeps no copy of that state, so the address
 * draft and the lit dots are also read from the search. The two render functions get the search
 * and its current state as arguments.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { openEthCfg } from '#device/network/ethernet_settings.ts';
import { StatusBar } from '#device/screen/status_bar.tsx';
import { GatewayWebView } from '#device/web_views/gateway_web_view.tsx';
import type { GatewaySearch, GatewaySearchState } from '#industrial/gateway_discovery/gateway_search_commands.ts';
import { makeGatewaySearch } from '#industrial/gateway_discovery/gateway_search_commands.ts';

/** Looks for a gateway until one answers, then shows its web pages on the whole screen. */
function GatewayDiscoveryPage() {
  // React calls makeGatewaySearch itself, as a lazy initializer, so later renders keep the first
  // search. Writing makeGatewaySearch() here would build a fresh one on each render.
  const [search] = useState(makeGatewaySearch);
  // Both methods are handed over detached from the object, so they must not rely on `this`.
  // getState has to return the same reference until something changes, or React would render again
  // without end.
  const state = useSyncExternalStore(search.subscribe, search.getState);
  // The arrow returns the result of open, and React takes that as the cleanup to run on unmount.
  // Adding braces without a return would drop the cleanup.
  useEffect(() => search.open(), [search]);

  // Only null means that there is nothing to show, and this test comes before the form, so a URI
  // wins even while showEnteringAddress is true.
  if (state.displayedUri !== null) {
    return (
      <GatewayWebView
        onError={search.handleWebviewError}
        onNavigate={search.handleWebviewNavigate}
        ref={search.attachWebView}
        title="Gateway"
        uri={state.displayedUri}
      />
    );
  }
  // The two screens are called as plain functions, not mounted as components, so hooks inside them
  // would run conditionally and break React's hook order.
  return (
    <GlobalPageComponent backgroundColor="#000" testID="IndustrialPage">
      <StatusBar isHidden />
      {state.showEnteringAddress ? renderAddressForm(search, state) : renderLoadingPage(search, state)}
    </GlobalPageComponent>
  );
}

/**
 * useEnteredAddress is a flag of the state and no hook, despite its prefix. It picks the text,
 * while the label of the last button depends on enteredAddress alone.
 */
function renderLoadingPage(
  search: GatewaySearch,
  { dotOnIndex, useEnteredAddress, enteredAddress }: GatewaySearchState,
) {
  // A dot is lit when its place is at most dotOnIndex: 0 lights none, 2 lights the first two, 3
  // lights them all. The Ethernet and WiFi buttons read openEthCfg.current at the press, so they
  // use whatever it holds by then.
  return (
    <>
      <GlobalViewComponent style={styles.middle}>
        <GlobalViewComponent style={styles.dots}>
          {[1, 2, 3].map((place) => (
            <GlobalViewComponent key={place} style={[styles.dot, dotOnIndex >= place && styles.litDot]} />
          ))}
        </GlobalViewComponent>
        <GlobalTextComponent fontColor={colors.gray500} fontSize="xl" textAlign="center">
          {useEnteredAddress ? `Attempting to connect to ${enteredAddress}` : 'Listening for gateways'}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalViewComponent style={[styles.buttons, styles.wrapped, styles.atEnd]}>
        <GlobalButtonComponent
          label="Configure Ethernet"
          onPress={() => openEthCfg.current.showEthernetSettings()}
          style="small"
        />
        <GlobalButtonComponent
          label="Configure WiFi"
          onPress={() => openEthCfg.current.showWifiSettings()}
          style="small"
        />
        <GlobalButtonComponent
          label={enteredAddress ? 'Change Gateway IP Address' : 'Enter Gateway IP Address'}
          onPress={search.handleShowEnteringAddress}
          style="small"
        />
      </GlobalViewComponent>
    </>
  );
}

/**
 * Edits enteredAddressInProgress, a draft kept apart from the enteredAddress that the waiting
 * screen names.
 */
function renderAddressForm(search: GatewaySearch, { enteredAddressInProgress }: GatewaySearchState) {
  // The fallback to an empty text keeps the input controlled while there is no draft. Clear is
  // disabled for a missing and for an empty draft alike, and the keyboard's submit key shares its
  // handler with the Submit button.
  return (
    <GlobalViewComponent style={styles.form}>
      <GlobalTextComponent fontColor={colors.gray500} fontSize="regular" textAlign="center">
        Enter Gateway IP Address
      </GlobalTextComponent>
      <GlobalTextInputComponent
        autoFocus
        keyboardType="decimal-pad"
        onChangeText={search.handleEnteredAddressChange}
        onSubmitEditing={search.handleSubmitEnteredAddress}
        testID="gateway-address"
        value={enteredAddressInProgress ?? ''}
      />
      <GlobalViewComponent style={[styles.buttons, styles.wrapped]}>
        <GlobalViewComponent style={styles.half}>
          <GlobalButtonComponent
            color="primary"
            label="Submit"
            onPress={search.handleSubmitEnteredAddress}
            style="small"
          />
        </GlobalViewComponent>
        <GlobalViewComponent style={[styles.half, styles.buttons]}>
          <GlobalViewComponent style={flexOne}>
            <GlobalButtonComponent
              isDisabled={!enteredAddressInProgress}
              label="Clear"
              onPress={search.handleClearEnteredAddress}
              style="small"
            />
          </GlobalViewComponent>
          <GlobalViewComponent style={flexOne}>
            <GlobalButtonComponent label="Cancel" onPress={search.handleHideEnteringAddress} style="small" />
          </GlobalViewComponent>
        </GlobalViewComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

export const IndustrialIgDiscoveryGatewayDiscoveryPageComponent = makeDumbComponent({
  name: 'IndustrialIgDiscoveryGatewayDiscoveryPage',
  component: GatewayDiscoveryPage,
  mocks: {},
});

/**
 * Later entries of a style array win, so litDot needs only the colour that it lays over dot. Two
 * halves share a row from 400 plus the gap upwards; below that the second wraps and each grows to
 * the full width.
 */
const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: distances.xl },
  dots: { flexDirection: 'row', gap: distances.regular, marginBottom: distances.xxl },
  dot: { width: 20, height: 20, borderRadius: borderRadii.round, backgroundColor: '#303133' },
  litDot: { backgroundColor: '#fff' },
  form: { padding: distances.xl, gap: distances.regular },
  buttons: { flexDirection: 'row', gap: distances.xs },
  // The buttons stand side by side where there is room.
  wrapped: { flexWrap: 'wrap' },
  atEnd: { justifyContent: 'flex-end', padding: distances.regular },
  // Each half is wide enough for two buttons.
  half: { flexBasis: 200, flexGrow: 1 },
});
