import type { Ref } from 'react';
import { useEffect, useImperativeHandle, useRef } from 'react';
import { guardBrowserBack, relayEscapeKey } from '#device/input/back_button.ts';
import type { GatewayPageReport } from '#device/network/phone_host_protocol.ts';
import { gatewayPagePath, goBackMessage } from '#device/network/phone_host_protocol.ts';

export interface GatewayWebViewControl {
  /** One page back in the view's own history. */
  goBack(): void;
}

interface GatewayWebViewProps {
  readonly ref?: Ref<GatewayWebViewControl>;
  readonly uri: string;
  /** Read out by screen readers. */
  readonly title: string;
  readonly onNavigate: (report: { readonly canGoBack: boolean }) => void;
  readonly onError: () => void;
}

/**
 * The web pages of a device on the local network, as it serves them, scripts included; nothing of them is cached. They
 * have an origin of their own, and can't lead the app itself to another page.
 */
export function GatewayWebView({ ref, uri, title, onNavigate, onError }: GatewayWebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);

  useEffect(guardBrowserBack, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another address is another view
  useEffect(() => {
    // Phones report the start of a load too. Until a slow page reports by itself, back would ask it for a page before it.
    onNavigate({ canGoBack: false });
  }, [uri, onNavigate]);

  useImperativeHandle(ref, () => ({
    goBack: () => frame.current?.contentWindow?.postMessage(goBackMessage, '*'),
  }));

  useEffect(() => {
    function read({ source, data }: MessageEvent<GatewayPageReport>): void {
      if (!source || source !== frame.current?.contentWindow) return;
      // Pages of a gateway may send messages of their own.
      if (typeof data !== 'object' || data === null) return;
      if ('hasFailed' in data) onError();
      else if ('isEscapePressed' in data) relayEscapeKey();
      else if (typeof data.canGoBack === 'boolean') onNavigate({ canGoBack: data.canGoBack });
    }
    window.addEventListener('message', read);
    return () => window.removeEventListener('message', read);
  }, [onNavigate, onError]);

  return (
    <iframe
      ref={frame}
      // Another address is another view, with an empty history.
      key={uri}
      title={title}
      src={gatewayPagePath(uri)}
      sandbox="allow-forms allow-modals allow-same-origin allow-scripts"
      style={{ display: 'block', flex: 1, width: '100%', border: 0, background: '#fff' }}
    />
  );
}
