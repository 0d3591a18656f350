/*
 * Connects the header's message button to the store: the unread count feeds its badge, and a press
 * dispatches an action of the messages module. The look and the press are kept apart, so fading
 * the button does not change what a press dispatches.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { HeaderIconButton } from '#driver/home/header/header_icon_button.tsx';
import { driverHomePageMessageIconPress } from '#driver/messages/driver_messages_actions.ts';
import {
  selectDriverMessagesDisabled,
  selectDriverNumUnreadMessages,
} from '#driver/messages/driver_messages_selectors.ts';
import { selectDriverOrgHasHosFeatureEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverIsHomePageHidden } from '#driver/routes/driver_route_selectors.ts';

interface Props {
  readonly numUnreadMessages: number;
  /**
   * Fades the button only together with hasHosFeatureEnabled. If that is false or null, the button
   * keeps its full look even when messages are disabled.
   */
  readonly isMessagesDisabled: boolean;
  readonly hasHosFeatureEnabled: boolean | null;
  readonly onPress: () => void;
}

/** Faded while the driver drives, and still pressable: an alert then tells him why. */
function DriverHomePageMessageIcon({ numUnreadMessages, isMessagesDisabled, hasHosFeatureEnabled, onPress }: Props) {
  // The opacity sits on the wrapper, so the icon and its unread badge fade together.
  return (
    <GlobalViewComponent style={hasHosFeatureEnabled && isMessagesDisabled ? styles.faded : undefined}>
      <HeaderIconButton count={numUnreadMessages} iconName="email" onPress={onPress} testID="driver-home-messages" />
    </GlobalViewComponent>
  );
}

export const DriverHomePageMessageIconComponent = makeConnectedComponent({
  name: 'DriverHomePageMessageIcon',
  component: DriverHomePageMessageIcon,
  selectors: {
    numUnreadMessages: selectDriverNumUnreadMessages,
    isMessagesDisabled: selectDriverMessagesDisabled,
    hasHosFeatureEnabled: selectDriverOrgHasHosFeatureEnabled,
  },
  mapDispatchToProps: { onPress: driverHomePageMessageIconPress },
  shouldFreezeComponent: selectDriverIsHomePageHidden,
  mocks: { numUnreadMessages: [7, 0], isMessagesDisabled: [false, true], hasHosFeatureEnabled: [true] },
});

/**
 * Declared below the component that uses it, which works because the styles are read only at
 * render time, after the module has loaded.
 */
const styles = StyleSheet.create({ faded: { opacity: 0.3 } });
