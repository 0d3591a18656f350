/*
 * Builds the two commands that carry a reported action off the phone. One sends it straight to the
 * tracker over HTTP; the other hands it to the remote log through a dispatched action and leaves a
 * breadcrumb for crash reports. The dispatching reducer makes both with a payload already
 * transformed for the destination, and they read the rest from the state when they run.
 */
import { outsideHosts } from '#connection/hosts/deployment_constants.ts';
import { selectGlobalPlace } from '#connection/session/connection_selectors.ts';
import type { UnstampedAction } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { now } from '#core/time/synced_clock.ts';
import { tick } from '#core/time/waits.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { selectGlobalMobileAppAppId } from '#frame/phone/device_info_selectors.ts';
import { selectGlobalMixpanelUserId } from '#platform/analytics/analytics_selectors.ts';
import { globalRemoteLogEvent } from '#platform/event_logger/event_logger_actions.ts';

export const MIXPANEL_API_URL = `https://${outsideHosts.analytics}/track`;

/** Nothing is kept or tried again: without a network the event is lost. A build without a token sends none. */
export const makeMixpanelSendCommand = ({ type, payload }: UnstampedAction) =>
  makeCommand('makeMixpanelSendCommand', async (getState) => {
    const { analyticsToken: token } = buildRecord.current;
    if (!token) return;
    const state = getState();
    const masked = withoutSecrets(payload, type);
    // An object payload is spread into the properties; anything else goes under `payload`. `token`
    // and `distinct_id` come last so that payload fields of the same names can't replace them.
    const event = {
      event: `brix.${selectGlobalMobileAppAppId(state)}.${type.toLowerCase()}`,
      properties: {
        ...(typeof masked === 'object' ? masked : { payload: masked }),
        token,
        distinct_id: selectGlobalMixpanelUserId(state),
      },
    };
    await fetchInTime(`${MIXPANEL_API_URL}?data=${toBase64(JSON.stringify(event))}`);
  });

function toBase64(text: string): string {
  // `btoa` takes characters up to 255 only, so the text becomes UTF-8 first, one character per
  // byte: `ö` turns into the bytes C3 B6 and then into `w7Y=`.
  return btoa(Array.from(new TextEncoder().encode(text), (byte) => String.fromCharCode(byte)).join(''));
}

export const globalMakeBigQueryLogCommand = (action: UnstampedAction) =>
  makeCommand('globalMakeBigQueryLogCommand', async (getState, dispatch) => {
    // Read before the wait, so that it is the place where the action happened, not one reached
    // meanwhile.
    const place = selectGlobalPlace(getState());
    // Outside the dispatch that caused it.
    await tick();
    // One reading serves both the log entry and the breadcrumb, so they carry the same time.
    const happenedAtMs = now();
    dispatch(globalRemoteLogEvent({ action, happenedAtMs, place }));
    crashReports.current.addBreadcrumb({
      category: 'action',
      message: action.type,
      data: { payload: withoutSecrets(action.payload, action.type) },
      timestampMs: happenedAtMs,
      level: 'info',
    });
  });
