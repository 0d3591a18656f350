import forwardArrow from '#design_system/images/forward_arrow.png';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';

/** At the end of a row that leads to another page. */
export function ForwardArrow() {
  return <GlobalImageComponent height={iconSizes.medium} source={{ uri: forwardArrow }} width={iconSizes.medium} />;
}
