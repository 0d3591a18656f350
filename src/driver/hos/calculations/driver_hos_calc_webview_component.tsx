/*
 * Opens an inline page with the hours engine in a view that takes up no visible room, and lets the
 * rest of the app call it through `webviewEventEmitter`. Requests arrive as `rpcCall` events, run
 * in the page as scripts, and come back as messages that are emitted as `rpcReturn`. The booted
 * toggle joins both directions: the page's first `booted` message sets it, and until then only the
 * `boot` call may go in.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { InlinePage } from '#device/web_views/inline_pages.ts';
import { inlinePages } from '#device/web_views/inline_pages.ts';
import type { RivudiReply } from '#driver/hos/calculations/webview_events.ts';
import { WebviewEvents, webviewEventEmitter } from '#driver/hos/calculations/webview_events.ts';
import {
  getWebviewHasBootedToggle,
  logWebviewWarning,
  setWebviewHasBootedToggle,
} from '#driver/hos/calculations/webview_hos_calcs_commands.ts';
import type { WebviewCall } from '#driver/hos/calculations/webview_scripts.ts';
import { makeWebviewScript } from '#driver/hos/calculations/webview_scripts.ts';
import enginePage from '#hos_engine/engine_page.ts?page';

interface Props {
  /** Some phones crash when a web view without any size draws with the graphics chip. */
  readonly hasLibcWebviewFix: boolean;
}

/** Keeps the hours engine's page loaded, and carries calls into it and replies out of it. */
function DriverHosCalcWebview({ hasLibcWebviewFix }: Props) {
  const container = useRef<View>(null);
  useEffect(() => {
    // `onLoaded` reads `page`, so it may only fire after `open` has returned.
    const page = inlinePages.current.open({
      container: container.current,
      document: enginePage,
      onLoaded: () => runInPage(page, { method: 'boot', args: [] }),
      onMessage: receiveMessage,
    });
    const stopListening = webviewEventEmitter.on(WebviewEvents.rpcCall, (request) =>
      runInPage(page, { method: 'callRivudi', args: [request] }),
    );
    // Listening stops first, so that no request reaches a closed page. Clearing the toggle makes
    // the next mount wait for its own page to boot.
    return () => {
      stopListening();
      page.close();
      setWebviewHasBootedToggle(false);
    };
  }, []);
  return <View ref={container} style={hasLibcWebviewFix ? styles.almostNothing : styles.nothing} />;
}

function runInPage(page: InlinePage, call: WebviewCall): void {
  // `boot` is exempt because the toggle can only turn on once the page has answered it.
  if (call.method !== 'boot' && !getWebviewHasBootedToggle()) {
    throw new Error(`attempted to call JS before webview was booted: ${JSON.stringify(call, null, 2)}`);
  }
  page.run(makeWebviewScript(call));
}

/** The page sends lists of one message. */
function receiveMessage(text: string): void {
  try {
    const messages: unknown = JSON.parse(text);
    const message: unknown = Array.isArray(messages) ? messages[0] : undefined;
    // An empty list gives `undefined` here and ends in the warning below, like text that is not
    // JSON.
    if (typeof message !== 'object' || message === null) throw new Error('Unknown message');
    // The toggle decides how a message is read. `[{"booted":true}]` turns it on the first time;
    // sent again, it has no `uuid` and is logged as unknown. Before the boot, other objects are
    // dropped silently.
    if (getWebviewHasBootedToggle()) {
      if (!isReply(message)) throw new Error('Unknown message');
      webviewEventEmitter.emit(WebviewEvents.rpcReturn, message);
    } else if ('booted' in message && message.booted === true) {
      setWebviewHasBootedToggle(true);
    }
  } catch {
    // Nobody has to be told: a call that has lost its reply ends by itself.
    logWebviewWarning('onWebviewMessage', `Error handling message from webview: ${text}`);
  }
}

function isReply(message: object): message is RivudiReply {
  // Only the `uuid` is checked, which pairs a reply with its request; the result itself is passed
  // on as it came.
  return 'uuid' in message && typeof message.uuid === 'string' && message.uuid !== '';
}

export const DriverHosCalcWebviewComponent = makeDumbComponent<Props>({
  name: 'DriverHosCalcWebview',
  component: DriverHosCalcWebview,
  mocks: { hasLibcWebviewFix: [false, true] },
});

const styles = StyleSheet.create({
  nothing: { width: 0, height: 0 },
  almostNothing: { position: 'absolute', width: 0, height: 1, opacity: 0 },
});
