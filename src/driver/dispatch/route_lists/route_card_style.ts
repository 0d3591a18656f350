import type { Colors } from '#design_system/themes/colors_constants.ts';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';

/** The frame of a route's card, in the list and in the calendar. */
export function makeRouteCardStyle(colors: Colors) {
  return {
    marginBottom: distances.small,
    marginHorizontal: distances.small,
    overflow: 'hidden',
    backgroundColor: colors.white,
    borderColor: colors.gray200,
    borderRadius: borderRadii.large,
    borderWidth: borderWidths.small,
  } as const;
}
