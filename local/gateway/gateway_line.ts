/** The stand-in of the gateway in a cab, towards one phone: it answers pings, and sends its vehicle's samples. */
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { VgMessageType } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { isFlag, isRecord } from '#frame/persistence/restored_values.ts';
import { lastSampleMsBefore } from '../fleet/samples.ts';
import { makeEventsMessage, makePong, makeRubbish } from './gateway_messages.ts';
import { changeGateway, gatewayOf } from './gateway_settings.ts';

/** When the world's clock skips more, the rest is a gap in the data. */
const LONGEST_MESSAGE_MS = MILLISECONDS_IN_DAY;

export interface GatewayLine {
  /** Sends what is new since the last call. */
  speak(): void;
  pong(): void;
  /** A ping may have its pong already, and gets no second one. */
  hear(text: string, hasPong?: boolean): void;
}

export function openGatewayLine(vehicleId: number, readNowMs: () => number, send: (text: string) => void): GatewayLine {
  let sentUntilMs: number | undefined;
  function pong(): void {
    const gateway = gatewayOf(vehicleId);
    if (!gateway.isSilent) send(makePong(gateway, readNowMs()));
  }
  return {
    pong,
    speak() {
      const gateway = gatewayOf(vehicleId);
      const untilMs = lastSampleMsBefore(readNowMs());
      if (gateway.isSilent) return;
      if (gateway.sendsRubbish) {
        for (const text of makeRubbish(gateway, readNowMs())) send(text);
      } else if (untilMs !== sentUntilMs) {
        // Each sample once. A phone that has just come begins with the last one.
        const fromMs = sentUntilMs === undefined ? untilMs : Math.min(sentUntilMs + 1, untilMs);
        send(makeEventsMessage(gateway, Math.max(fromMs, untilMs - LONGEST_MESSAGE_MS), untilMs));
        sentUntilMs = untilMs;
      }
    },
    hear(text, hasPong = false) {
      const message = readMessage(text);
      if (!isRecord(message)) return;
      if (message.Type === 'ping' && !hasPong) pong();
      const status = message.Type === VgMessageType.DATAREQ && message.SigninStatus;
      if (isRecord(status) && isFlag(status.IsSignedIn))
        changeGateway(vehicleId, { isDriverSignedIn: status.IsSignedIn });
    },
  };
}

function readMessage(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    // A phone that misspeaks mustn't end the program for the others.
    return undefined;
  }
}
