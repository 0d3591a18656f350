import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalMessageBubbleComponent } from '#design_system/messages/global_message_bubble_component.tsx';
import { formatMessageWithLinks } from '#design_system/messages/message_links.ts';
import type { MessageForBubble } from '#driver/messages/driver_messages_selectors.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { createDriverMessageSentAtTimeLabel } from '#localization/message_time_labels.ts';

interface Props extends MessageForBubble {
  readonly language: string;
  readonly nowMs: number;
}

function DriverMessageRow({ createdAtMs, messageBody, isSentByCurrentUser, language, nowMs, ...props }: Props) {
  return (
    <GlobalMessageBubbleComponent
      includeUnreadMarker={props.includeUnreadMarker}
      isSent={isSentByCurrentUser}
      isSentByCurrentUser={isSentByCurrentUser}
      lastReadReceipt=""
      messageBody={formatMessageWithLinks(messageBody)}
      senderName={props.senderName}
      timeLabel={createDriverMessageSentAtTimeLabel(createdAtMs, language, nowMs)}
    />
  );
}

export const DriverMessageRowComponent = makeConnectedComponent({
  name: 'DriverMessageRow',
  component: DriverMessageRow,
  selectors: { language: selectDriverLanguage, nowMs: selectGlobalNowMsWithMinutesPrecision },
  mapDispatchToProps: {},
  mocks: {
    createdAtMs: [Date.UTC(2024, 5, 3, 13)],
    nowMs: [Date.UTC(2024, 5, 3, 13, 5)],
    language: ['en-us'],
    senderName: ['Ines Carter'],
    messageBody: ['Use dock 4, see example.com/yard'],
    isSentByCurrentUser: [false, true],
    includeUnreadMarker: [false, true],
  },
});
