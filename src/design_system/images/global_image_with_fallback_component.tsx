/*
 * Shows an image, or the fallback when there is no address or the load has failed.
 */
import { useState } from 'react';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { imageMocks } from '#design_system/images/image_mocks.ts';
import type { GlobalImageWithFallbackProps } from '#design_system/images/images_types.ts';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';

function GlobalImageWithFallback({ fallback, ...imageProps }: GlobalImageWithFallbackProps) {
  const [hasFailed, setHasFailed] = useState(false);
  // An empty uri counts as none. hasFailed is never set back, so after a failure a new address is
  // tried only once the component is mounted afresh, for instance under another key.
  if (hasFailed || !(imageProps.source || imageProps.uri)) return fallback;
  // onError stands after the spread to take the place of the caller's handler, which it then
  // calls.
  return (
    <GlobalImageComponent
      {...imageProps}
      onError={(event) => {
        setHasFailed(true);
        imageProps.onError?.(event);
      }}
    />
  );
}

export const GlobalImageWithFallbackComponent = makeDumbComponent<GlobalImageWithFallbackProps>({
  name: 'GlobalImageWithFallback',
  component: GlobalImageWithFallback,
  mocks: { ...imageMocks, fallback: [<GlobalPlaceholderComponent key="fallback" description="fallback" />] },
});
