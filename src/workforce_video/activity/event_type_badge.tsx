import type { ComponentType, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { SvgGlyphProps } from '#design_system/icons/icons_types.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { SvgWorkforceVideoMotionEvent, SvgWorkforceVideoPeopleEvent } from '#workforce_video/layout/sites_glyphs.tsx';
import type { EventType } from '#workforce_video/streams/detection_constants.ts';
import {
  EVENT_TYPE_COLORS_MAP,
  MotionDetectionEventType,
  PersonDetectionEventType,
  UnsafeDistancingEventType,
  VehicleDetectionEventType,
} from '#workforce_video/streams/detection_constants.ts';

const NoIcon = () => null;

export const EVENT_TYPE_TO_SVG_MAP: Readonly<Record<EventType, ComponentType<SvgGlyphProps>>> = {
  [MotionDetectionEventType]: SvgWorkforceVideoMotionEvent,
  [PersonDetectionEventType]: SvgWorkforceVideoPeopleEvent,
  [UnsafeDistancingEventType]: NoIcon,
  [VehicleDetectionEventType]: NoIcon,
};

interface DiscProps {
  readonly color: string | undefined;
  readonly diameter: number;
  readonly children: ReactNode;
}

export function IconDisc({ color, diameter, children }: DiscProps) {
  return (
    <GlobalViewComponent style={[styles.disc, { backgroundColor: color, height: diameter, width: diameter }]}>
      {children}
    </GlobalViewComponent>
  );
}

interface Props {
  readonly eventType: EventType;
  readonly size: 'medium' | 'large';
  /**
   * The color of an icon on a disc that has the type's color. Undefined for an icon that has the type's color itself.
   */
  readonly iconColor: string | undefined;
}

export function EventTypeBadge({ eventType, size, iconColor }: Props) {
  const Icon = EVENT_TYPE_TO_SVG_MAP[eventType];
  const typeColor = EVENT_TYPE_COLORS_MAP[eventType];
  return (
    <IconDisc color={iconColor && typeColor} diameter={iconSizes[size] + distances.xxs}>
      <Icon fill={iconColor ?? typeColor} size={size} />
    </IconDisc>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', borderRadius: borderRadii.round, justifyContent: 'center', overflow: 'hidden' },
});
