import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { NetworkReport } from '#device/network/network_reports.ts';

/** What the phone says about its network. */
export const globalGotNetInfo = makeSimpleActionCreator<NetworkReport>('GLOBAL_GOT_NET_INFO');

// The outcome of trying the internet itself.
export const globalInternetCheckPassed = makePayloadlessActionCreator('GLOBAL_INTERNET_CHECK_PASSED');
export const globalInternetCheckFailed = makePayloadlessActionCreator('GLOBAL_INTERNET_CHECK_FAILED');
