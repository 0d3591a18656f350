import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { getAttachedTrailerColorIcon, getDeviceIcon, SvgMoving } from '#fleet/map/markers/device_icons.tsx';
import type { DeviceLook } from '#fleet/map/markers/marker_types.ts';

interface Props extends DeviceLook {
  readonly name: string;
  readonly attachedToTractorWithEngineOnStatus?: boolean | undefined;
  readonly locationFormatted?: string | null | undefined;
  readonly currentDriverName?: string | null | undefined;
  readonly onPress: () => void;
}

const ICON_SIZE = 24;

function FleetOverviewVehicleListItem(props: Props) {
  const { name, currentDriverName, locationFormatted, onPress } = props;
  const Icon = props.attachedToTractorWithEngineOnStatus ? getAttachedTrailerColorIcon(true) : getDeviceIcon(props);
  const icon = (
    <GlobalViewComponent style={Icon === SvgMoving && styles.turned}>
      <Icon height={ICON_SIZE} width={ICON_SIZE} />
    </GlobalViewComponent>
  );
  return (
    <GlobalTouchableComponent onPress={onPress} testID="fleet-overview-vehicle-list-item" withoutFeedback>
      <GlobalViewComponent>
        <GlobalRowComponent header={name} leftContent={icon} subheaders={[currentDriverName, locationFormatted]} />
        <GlobalHorizontalDividerComponent />
      </GlobalViewComponent>
    </GlobalTouchableComponent>
  );
}

const styles = StyleSheet.create({ turned: { transform: [{ rotate: '45deg' }] } });

export const FleetOverviewVehicleListItemComponent = makeDumbComponent<Props>({
  name: 'FleetOverviewVehicleListItem',
  component: memo(FleetOverviewVehicleListItem),
  mocks: {
    name: ['Truck 12'],
    isAsset: [false, true],
    isMoving: [true, false],
    engineIsOn: [true, false],
    isCableOn: [false, true],
    attachedToTractorWithEngineOnStatus: [undefined, true],
    locationFormatted: ['I-94, 3 mi S of Kenosha, WI', undefined],
    currentDriverName: ['Maria Alvarez', undefined],
    onPress: [() => {}],
  },
});
