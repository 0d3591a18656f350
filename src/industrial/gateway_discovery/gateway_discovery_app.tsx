/*
 * Puts the gateway discovery page at '/industrial' and takes the rest of the app record from
 * `noLogic`.
 */
import type { AppRecord } from '#frame/app_record_types.ts';
import { noLogic } from '#frame/installed_logic.ts';
import { IndustrialIgDiscoveryComponent } from '#industrial/gateway_discovery/industrial_ig_discovery_component.tsx';

export const gatewayDiscoveryApp: AppRecord = {
  ...noLogic,
  rootPages: { '/industrial': IndustrialIgDiscoveryComponent },
};
