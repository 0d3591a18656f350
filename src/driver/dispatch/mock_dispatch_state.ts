/** The slices of routes and of messages, filled. */
import type { DriverDispatchRoutesState } from '#driver/dispatch/driver_dispatch_routes_state.ts';
import { initialDriverDispatchRoutesState } from '#driver/dispatch/driver_dispatch_routes_state.ts';
import { mockDispatchRouteToday, mockUnassignedRoute } from '#driver/dispatch/mock_dispatch_routes.ts';
import type { DriverMessagesState } from '#driver/messages/driver_messages_state.ts';
import { initialDriverMessagesState } from '#driver/messages/driver_messages_state.ts';
import { makeMockMessages } from '#driver/messages/mock_driver_messages.ts';

export const mockDriverDispatchRoutesState: DriverDispatchRoutesState = {
  ...initialDriverDispatchRoutesState,
  driversDispatchRoutes: [mockDispatchRouteToday],
  dispatchRoutesUnassigned: [mockUnassignedRoute],
  currentDateSelected: mockDispatchRouteToday.scheduledStartMs,
};

export function mockDriverMessagesState(driverId: number, count = 3): DriverMessagesState {
  const messages = makeMockMessages(count, driverId);
  const readAtMs = messages.at(-1)?.createdAtMs ?? 0;
  return {
    ...initialDriverMessagesState,
    driver: {
      id: driverId,
      messageChannel: { driverLastMessageReadAtMs: readAtMs, orgLastMessageReadAtMs: readAtMs, messages },
    },
    organization: { messageTextToSpeechEnabled: true },
  };
}
