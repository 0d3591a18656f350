import { useContext, useEffect, useEffectEvent } from 'react';
import {
  webViewAddress,
  webViewFailureAttribute,
  webViewPath,
  webViewSandbox,
} from '#device/network/phone_host_protocol.ts';
import { IsSampleContext } from '#device/screen/sample_context.ts';
import { deviceIdentity } from '#device/system/identity.ts';

interface WebViewProps {
  readonly url: string;
  /** Read out by screen readers. */
  readonly title: string;
  /** Whether the pages see, and change, the cookies of the app's HTTP client too. */
  readonly sharesCookies: boolean;
  /** Loads its pages without showing them. */
  readonly isHidden?: boolean;
  readonly testID?: string;
  /** After each page: redirects and followed links end at another address than the first. */
  readonly onLoaded?: (url: string) => void;
  readonly onFailed?: (url: string) => void;
}

/**
 * A web page inside the app. Its pages come through phone_host and so have the app's own origin: scripts stay off, or
 * they could read the driver's records.
 */
export function WebView(props: WebViewProps) {
  return useContext(IsSampleContext) ? <SamplePage {...props} /> : <LoadedPage {...props} />;
}

/** The address in the place of its page, which counts as loaded at once. */
function SamplePage({ url, onLoaded }: WebViewProps) {
  const tellLoaded = useEffectEvent(() => onLoaded?.(url));
  useEffect(() => void tellLoaded(), []);
  return <div style={samplePageStyle}>{url}</div>;
}

const samplePageStyle = {
  flex: 1,
  alignContent: 'center',
  padding: 16,
  border: '1px dashed',
  color: '#8b8d90',
  font: '14px monospace',
  overflowWrap: 'anywhere',
  textAlign: 'center',
} as const;

function LoadedPage({ url, title, sharesCookies, isHidden = false, testID, onLoaded, onFailed }: WebViewProps) {
  const { bundleId } = deviceIdentity.current;
  return (
    <iframe
      title={title}
      src={webViewPath({ bundleId, url, sharesCookies })}
      sandbox={webViewSandbox}
      data-testid={testID}
      style={{ display: isHidden ? 'none' : 'block', flex: 1, width: '100%', border: 0, background: '#fff' }}
      onLoad={({ currentTarget }) => {
        const page = currentTarget.contentDocument;
        const { pathname = '', search = '', hash = '' } = page?.location ?? {};
        const address = webViewAddress(pathname + search + hash);
        // A link with an absolute path has led out of phone_host, where there is no such page.
        const hasFailed = !address || page?.documentElement.hasAttribute(webViewFailureAttribute);
        if (hasFailed) onFailed?.(address?.url ?? url);
        else onLoaded?.(address.url);
      }}
    />
  );
}
