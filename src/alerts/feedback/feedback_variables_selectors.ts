import { selectDriverCurrentDriverPhone } from '#accounts/driver_current_drivers_selectors.ts';
import { BUILD_NUMBER, BUNDLE_VERSION } from '#core/build/build_info.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectDriverFeedbackFormText, selectFleetFeedbackFormText } from '#frame/forms/forms_selectors.ts';
import { selectGlobalDeviceInfo } from '#frame/phone/device_info_selectors.ts';
import { selectDriverFeedbackPhoneChecked } from '#frame/toggles/toggles_selectors.ts';
import { selectGlobalNavigatorHistory } from '#navigation/navigator_selectors.ts';

/** What the fleet app sends with what its user wrote. */
export const selectFleetFeedbackFormVariables = createSelector(
  'selectFleetFeedbackFormVariables',
  selectGlobalDeviceInfo,
  selectGlobalNavigatorHistory,
  selectFleetFeedbackFormText,
  (device, history, text) => ({
    buildNumber: String(BUILD_NUMBER),
    bundleVersion: BUNDLE_VERSION,
    deviceModel: device.deviceType ?? '',
    osVersion: device.systemVersion,
    fromPage: history.pairs.at(-2)?.[0] ?? '/unknown',
    text,
    appId: device.mobileAppAppId ?? '',
    productTeamOwner: 'korvane-dev/mobile',
  }),
);

export const selectDriverFeedbackFormVariables = createSelector(
  'selectDriverFeedbackFormVariables',
  selectGlobalDeviceInfo,
  selectDriverFeedbackFormText,
  selectDriverFeedbackPhoneChecked,
  selectDriverCurrentDriverPhone,
  (device, text, wantsCall, phone) => ({
    iosAppShortVersion: BUNDLE_VERSION,
    iosAppVersion: BUNDLE_VERSION,
    iosDeviceModel: `${device.systemName}/${device.model}`,
    iosSystemVersion: device.systemVersion,
    text: wantsCall && text && phone ? `${text}\n\u2611\uFE0F ${phone}` : text,
    url: 'REVIEW_PROMPT',
    userAgent: device.userAgent ?? 'undefined user agent',
  }),
);
