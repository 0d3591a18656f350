import { outsideHosts } from '#connection/hosts/deployment_constants.ts';
import { globalGotNetInfo } from '#connection/network_state/global_net_info_actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { fetchInTime } from '#device/network/fetch_in_time.ts';
import { networkReports } from '#device/network/network_reports.ts';

export const INTERNET_REACHABILITY_TEST_URL = `https://${outsideHosts.connectivityCheck}/generate_204`;

/** For the life of the process. */
export const globalSubscribeToNetInfoCommand = makeCommand(
  'globalSubscribeToNetInfoCommand',
  async (_getState, dispatch) => {
    dispatch(globalGotNetInfo(await networkReports.current.read()));
    networkReports.current.onChange((report) => dispatch(globalGotNetInfo(report)));
  },
);

/** Any answer proves the way out; only a request without one fails. */
export const globalCheckInternetReachabilityCommand = makeCommand('globalCheckInternetReachabilityCommand', () =>
  fetchInTime(INTERNET_REACHABILITY_TEST_URL),
);
