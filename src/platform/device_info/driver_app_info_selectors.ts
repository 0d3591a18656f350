import { BUILD_NUMBER } from '#core/build/build_info.ts';
import { createSelector } from '#core/store/selectors.ts';
import { timezoneOffset } from '#core/time/synced_clock.ts';
import { selectGlobalHeartbeat } from '#frame/clocks/heartbeat_selectors.ts';
import {
  selectDriverAppDeviceOsVersion,
  selectGlobalDeviceInfo,
  selectGlobalDeviceType,
} from '#frame/phone/device_info_selectors.ts';

/** What a driver's sign-in tells the backend about his phone. */
export const selectDriverAppInfo = createSelector(
  'selectDriverAppInfo',
  selectGlobalDeviceInfo,
  selectGlobalDeviceType,
  selectDriverAppDeviceOsVersion,
  selectGlobalHeartbeat,
  timezoneOffset,
  ({ appType, model, deviceName, deviceUuid }, deviceType, osVersion, heartbeatMs, timezoneOffsetMinutes) => ({
    app_id: 'driver',
    app_type: appType,
    app_version: String(BUILD_NUMBER),
    device_model: model,
    device_name: deviceName,
    device_os_version: osVersion,
    device_time: heartbeatMs,
    device_timezone_offset: timezoneOffsetMinutes,
    device_type: deviceType,
    device_uuid: deviceUuid,
    device_uuid_v4: deviceUuid,
  }),
);
