import type { ColorName } from '#design_system/themes/colors_constants.ts';
import { ViolationStatus } from '#hos_rules/violation_status.ts';

/** In which color a clock warns. */
export const violationColors: { readonly [Status in ViolationStatus]: ColorName } = {
  [ViolationStatus.NotAtRisk]: 'black',
  [ViolationStatus.Nearing]: 'amber900',
  [ViolationStatus.CurrentlyIn]: 'red',
};
