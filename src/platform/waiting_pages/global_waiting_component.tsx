import type { ReactNode } from 'react';
import { selectGlobalIsOffline } from '#connection/network_state/global_net_info_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly isOffline: boolean;
  /** What stands here while the data is on its way; a spinner unless given. */
  readonly children?: ReactNode;
}

/**
 * In place of what only the backend can tell, and what the phone has not stored. A live query runs again by itself when
 * the network is back; until then nothing is on its way, and a spinner would turn for ever.
 */
function GlobalWaiting({ isOffline, children = <GlobalSpinnerComponent />, translate }: Props) {
  if (!isOffline) return children;
  return (
    <GlobalEmptyStateComponent
      icon={offlineIcon}
      label={translate('reusable-message-checkConnectivity')}
      testID="global-waiting-offline"
    />
  );
}

const offlineIcon = { set: 'MaterialIcon', name: 'cloud-off', size: iconSizes.xl } as const;

export const GlobalWaitingComponent = makeConnectedComponent({
  name: 'GlobalWaiting',
  component: withTranslate(GlobalWaiting),
  selectors: { isOffline: selectGlobalIsOffline },
  mapDispatchToProps: {},
  mocks: { isOffline: [true, false] },
});
