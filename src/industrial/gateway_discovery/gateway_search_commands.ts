import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { backButton } from '#device/input/back_button.ts';
import type { DownloadProgress } from '#device/network/http.ts';
import { deviceHttp } from '#device/network/http.ts';
import type { AnnouncedService } from '#device/network/service_discovery.ts';
import { serviceDiscovery } from '#device/network/service_discovery.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { GatewayWebViewControl } from '#device/web_views/gateway_web_view.tsx';
import { getItem, removeItem, setItem } from '#frame/persistence/device_storage_commands.ts';
import {
  ATTEMPT_INTERVAL_MS,
  DEFAULT_ADDRESS_KEY,
  MAX_PROBE_BYTES,
  PROBE_PATIENCE_MS,
  SCANNER_RESET_DELAY_MS,
  typedAddressPorts,
  webHmiService,
} from '#industrial/gateway_discovery/gateway_discovery_constants.ts';
import {
  getGatewayWebHmiUri,
  keepAddressCharacters,
  makeWebHmiUri,
} from '#industrial/gateway_discovery/web_hmi_uris.ts';

export interface GatewaySearchState {
  /** How many of the three dots are lit. */
  readonly dotOnIndex: number;
  /** The address that the web view shows, which hides everything else. */
  readonly displayedUri: string | null;
  readonly showEnteringAddress: boolean;
  /** Whether the typed address is tried. Otherwise gateways are listened for. */
  readonly useEnteredAddress: boolean;
  readonly enteredAddress: string | null;
  /** The text in the form's field. */
  readonly enteredAddressInProgress: string | null;
}

const initialState: GatewaySearchState = {
  dotOnIndex: 0,
  displayedUri: null,
  showEnteringAddress: false,
  useEnteredAddress: false,
  enteredAddress: null,
  enteredAddressInProgress: null,
};

export type GatewaySearch = ReturnType<typeof makeGatewaySearch>;

/** Everything that the gateway discovery page does; the page draws its state. */
export function makeGatewaySearch() {
  let state = initialState;
  const listeners = new Set<() => void>();

  const webView: { ref: GatewayWebViewControl | null; canGoBack: boolean } = { ref: null, canGoBack: false };
  /** By a gateway's full name: where it has answered over HTTP, and after which announcement. */
  const discoveredGateways = new Map<string, { readonly uri: string; readonly announcement: number }>();
  let announcements = 0;
  /** The addresses that didn't answer when they were last asked: their gateway may be reached elsewhere by now. */
  const silentUris = new Set<string>();
  let stopBrowsing: (() => void) | undefined;
  let resetTimeoutId: number | undefined;
  let dotIntervalId: number | undefined;
  let showEnteredAddressIntervalId: number | undefined;
  let selectAttemptIntervalId: number | undefined;

  /**
   * Raised whenever the operator's situation changes. An attempt that began in an earlier one comes too late: it would
   * close a page in use, or open one over the form in which somebody types.
   */
  let situation = 0;

  function change(changes: Partial<GatewaySearchState>): void {
    const former = state;
    state = { ...state, ...changes };
    const hasOtherPage = state.displayedUri !== former.displayedUri;
    const hasOtherMode = state.useEnteredAddress !== former.useEnteredAddress;
    const isFormOpened = state.showEnteringAddress && !former.showEnteringAddress;
    if (hasOtherPage || hasOtherMode || isFormOpened || state.enteredAddress !== former.enteredAddress) situation += 1;

    if (hasOtherPage && state.displayedUri !== null) {
      stopAttempting();
      stopDots();
    } else if (hasOtherPage) {
      startAttempting();
      startDots();
    }
    if (hasOtherMode && state.useEnteredAddress) stopScanner();
    else if (hasOtherMode) resetScanner();
    for (const listener of [...listeners]) listener();
  }

  // Listening for gateways

  function resetScanner(): void {
    handleClearGateways();
    stopBrowsing?.();
    stopBrowsing = serviceDiscovery.current.browse(webHmiService, handleDiscoveredGateway);
    // The timer's id is kept after it has run, so that the search starts anew once and not every 30 seconds.
    resetTimeoutId ??= deviceClock.current.setTimeout(resetScanner, SCANNER_RESET_DELAY_MS);
  }

  function stopScanner(): void {
    handleClearGateways();
    deviceClock.current.clearTimeout(resetTimeoutId);
    resetTimeoutId = undefined;
    stopBrowsing?.();
    stopBrowsing = undefined;
  }

  function handleClearGateways(): void {
    discoveredGateways.clear();
  }

  async function handleDiscoveredGateway(service: AnnouncedService): Promise<void> {
    const { fullName, addresses } = service;
    const uris = addresses.flatMap((address) => getGatewayWebHmiUri({ ...service, addresses: [address] }) ?? []);
    const knownUri = discoveredGateways.get(fullName)?.uri;
    if (knownUri !== undefined && uris.includes(knownUri) && !silentUris.has(knownUri)) return;
    announcements += 1;
    const announcement = announcements;
    // All addresses are asked at once: if a gateway is on two networks, the address that the phone can't reach keeps
    // silent for long.
    await Promise.all(
      uris.map(async (uri) => {
        if (!(await ask(uri, { 'Cache-Control': 'no-store' }))) return;
        // Routers give out new addresses: what has answered after a later announcement counts.
        const known = discoveredGateways.get(fullName);
        if (!known || known.announcement < announcement) discoveredGateways.set(fullName, { uri, announcement });
      }),
    );
  }

  async function ask(uri: string, headers?: Readonly<Record<string, string>>): Promise<boolean> {
    const hasAnswered = await isAnswering(uri, headers);
    if (hasAnswered) silentUris.delete(uri);
    else silentUris.add(uri);
    return hasAnswered;
  }

  // Attempts to open a gateway's pages

  function startAttempting(): void {
    if (state.useEnteredAddress) startAttemptingEnteredAddress();
    else startAttemptingSelectGateway();
  }

  function stopAttempting(): void {
    stopAttemptingSelectGateway();
    stopAttemptingEnteredAddress();
  }

  function startAttemptingSelectGateway(): void {
    selectAttemptIntervalId ??= deviceClock.current.setInterval(() => {
      if (discoveredGateways.size === 0) return;
      void attemptOpenWebHmi(shuffle([...discoveredGateways.values()].map(({ uri }) => uri)));
    }, ATTEMPT_INTERVAL_MS);
  }

  function stopAttemptingSelectGateway(): void {
    deviceClock.current.clearInterval(selectAttemptIntervalId);
    selectAttemptIntervalId = undefined;
  }

  /** Tries the typed address every few seconds. `isImmediate` makes the first attempt at once. */
  function startAttemptingEnteredAddress(isImmediate = false): void {
    const address = state.enteredAddress;
    if (!address) return;
    const attempt = () => void attemptOpenWebHmi(typedAddressPorts.map((port) => makeWebHmiUri(address, port, true)));
    if (isImmediate) attempt();
    // Further attempts run beside the first one, which may wait a minute for a gateway that is just starting.
    showEnteredAddressIntervalId ??= deviceClock.current.setInterval(attempt, ATTEMPT_INTERVAL_MS);
  }

  function stopAttemptingEnteredAddress(): void {
    deviceClock.current.clearInterval(showEnteredAddressIntervalId);
    showEnteredAddressIntervalId = undefined;
  }

  /**
   * Opens the first address that answers. Several attempts can be under way, since one takes longer than the pause
   * between two. Each of them counts: if only the newest did, a slow first port would hide the second one for ever.
   */
  async function attemptOpenWebHmi(uris: readonly string[]): Promise<void> {
    const startedIn = situation;
    for (const uri of uris) {
      const hasAnswered = await ask(uri);
      if (situation !== startedIn) return;
      if (hasAnswered) return change({ displayedUri: uri });
    }
    startAttempting();
    startDots();
  }

  // The address form

  function handleEnteredAddressChange(text: string): void {
    change({ enteredAddressInProgress: keepAddressCharacters(text) });
  }

  function handleClearEnteredAddress(): void {
    change({ enteredAddressInProgress: null });
  }

  function handleSubmitEnteredAddress(): void {
    const address = state.enteredAddressInProgress;
    // An operator who waits for the gateway can't help a full disk. The address then holds until the app ends.
    (address ? setItem(DEFAULT_ADDRESS_KEY, address) : removeItem(DEFAULT_ADDRESS_KEY)).catch(() => undefined);
    change({
      showEnteringAddress: false,
      useEnteredAddress: Boolean(address),
      enteredAddress: address || null,
      enteredAddressInProgress: null,
    });
    if (address) startAttemptingEnteredAddress(true);
    else startAttemptingSelectGateway();
    startDots();
  }

  function handleShowEnteringAddress(): void {
    stopAttempting();
    stopDots();
    change({ showEnteringAddress: true, enteredAddressInProgress: state.enteredAddress });
  }

  function handleHideEnteringAddress(): void {
    startAttempting();
    startDots();
    change({ showEnteringAddress: false, enteredAddressInProgress: null });
  }

  async function readStoredAddress(): Promise<void> {
    const startedIn = situation;
    const stored = await getItem(DEFAULT_ADDRESS_KEY).catch(() => null);
    const address = keepAddressCharacters(stored ?? '');
    if (!address || situation !== startedIn) return;
    stopAttemptingSelectGateway();
    change({ enteredAddress: address, useEnteredAddress: true });
    startAttemptingEnteredAddress();
  }

  // The dots that show that something goes on

  function startDots(): void {
    change({ dotOnIndex: 0 });
    dotIntervalId ??= deviceClock.current.setInterval(incrementDot, MILLISECONDS_IN_SECOND);
  }

  function stopDots(): void {
    change({ dotOnIndex: 0 });
    deviceClock.current.clearInterval(dotIntervalId);
    dotIntervalId = undefined;
  }

  function incrementDot(): void {
    change({ dotOnIndex: (state.dotOnIndex + 1) % 4 });
  }

  // The web view

  /** Always takes the press: this page is the app. */
  function handleWebviewBack(): boolean {
    if (webView.canGoBack && webView.ref) webView.ref.goBack();
    else change({ displayedUri: null });
    return true;
  }

  function handleWebviewNavigate({ canGoBack }: { readonly canGoBack: boolean }): void {
    webView.canGoBack = canGoBack;
  }

  function handleWebviewError(): void {
    change({ displayedUri: null });
  }

  /** Called when the page opens. The returned function is called when it closes. */
  function open(): () => void {
    resetScanner();
    startAttemptingSelectGateway();
    startDots();
    const isAndroid = deviceIdentity.current.operatingSystem === 'android';
    const stopListening = isAndroid ? backButton.current.onPress(handleWebviewBack) : undefined;
    void readStoredAddress();
    return () => {
      situation += 1;
      stopScanner();
      stopAttempting();
      stopDots();
      stopListening?.();
    };
  }

  return {
    open,
    getState: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    attachWebView(control: GatewayWebViewControl | null) {
      webView.ref = control;
    },
    handleEnteredAddressChange,
    handleClearEnteredAddress,
    handleSubmitEnteredAddress,
    handleShowEnteringAddress,
    handleHideEnteringAddress,
    handleWebviewNavigate,
    handleWebviewError,
  };
}

async function isAnswering(uri: string, headers: Readonly<Record<string, string>> = {}): Promise<boolean> {
  const ending = new AbortController();
  const onProgress = ({ receivedBytes }: DownloadProgress) => {
    if (receivedBytes > MAX_PROBE_BYTES) ending.abort();
  };
  try {
    const request = deviceHttp.current.openRequest('GET', uri);
    return (await request.send({ headers, timeoutMs: PROBE_PATIENCE_MS, signal: ending.signal, onProgress })).ok;
  } catch {
    // The gateway may be switched off, on another network, or none at all: it is asked again.
    return false;
  }
}

/** Shuffles so that every order is as likely as any other. */
function shuffle<T>(items: readonly T[]): T[] {
  const shuffled = [...items];
  for (let last = shuffled.length - 1; last > 0; last -= 1) {
    const other = Math.floor(Math.random() * (last + 1));
    [shuffled[last], shuffled[other]] = [shuffled[other] as T, shuffled[last] as T];
  }
  return shuffled;
}
