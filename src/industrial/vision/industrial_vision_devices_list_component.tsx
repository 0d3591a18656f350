/*
 * Lists sensors in up to three groups: the organization's sensors in range, those out of range,
 * and sensors in range that aren't in the organization. Only a sensor of the first group that
 * isn't shown as connected can be tapped, which sends its radio id and settings to the store as
 * the start of an exchange. The store holds one status and one radio id, and a row whose id
 * matches shows that status in its icon and its text.
 */
import type { ComponentProps, ReactElement } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { industrialVisionConnectBluetoothToDevice } from '#industrial/vision/device_connection_actions.ts';
import {
  selectIndustrialVisionDeviceIdToConnectWithBluetooth,
  selectIndustrialVisionStatusToConnectWithBluetooth,
} from '#industrial/vision/device_connection_selectors.ts';
import type { IndustrialVisionDeviceBluetoothConnectionEnum } from '#industrial/vision/device_connection_state.ts';
import { industrialVisionDeviceBluetoothConnectionEnum } from '#industrial/vision/device_connection_state.ts';
import {
  selectIndustrialVisionListWithBluetooth,
  selectIndustrialVisionListWithBluetoothNotInCurrentOrg,
} from '#industrial/vision/vision_devices_selectors.ts';
import type {
  DeviceInfoToSendConfig,
  VisionBluetoothScanResult,
  VisionDeviceWithBluetooth,
} from '#industrial/vision/vision_types.ts';

interface Props {
  /** Undefined until the organization's sensors are known. */
  readonly devices: readonly VisionDeviceWithBluetooth[] | undefined;
  readonly devicesNotInOrg: readonly VisionBluetoothScanResult[];
  readonly selectedDeviceStatus: IndustrialVisionDeviceBluetoothConnectionEnum;
  /** The radio's id of the sensor that the status is about. */
  readonly deviceTapped: string;
  readonly onTapToConnectBluetooth: (info: DeviceInfoToSendConfig) => void;
}

const connectedText = 'Connected to Korvane Cloud';

/**
 * Until the sensors are known, the empty default leaves the first two groups without rows. The
 * remaining props, gathered as exchange, go unchanged to each row that can be synced.
 */
function DevicesList({ devices = [], devicesNotInOrg, ...exchange }: Props) {
  // Each sensor lands in exactly one of these two lists, and keeps its order there.
  const inRange = devices.filter(({ seenByBluetooth }) => seenByBluetooth);
  const outOfRange = devices.filter(({ seenByBluetooth }) => !seenByBluetooth);
  return (
    <ScrollView>
      {inRange.map((device) =>
        device.showConnected ? (
          <GlobalRowComponent
            header={device.name}
            key={device.id}
            leftContent={<CheckMark />}
            subheaders={[connectedText]}
          />
        ) : (
          <SyncableRow device={device} key={device.id} {...exchange} />
        ),
      )}
      {outOfRange.length > 0 && <SectionHeader title="Out of Range" />}
      {outOfRange.map(({ id, name, showConnected }) => (
        <UnreachableRow
          header={name}
          key={id}
          leftContent={showConnected ? <CheckMark /> : <GreyIcon name="close" />}
          subheaders={[showConnected ? connectedText : 'Offline']}
        />
      ))}
      {devicesNotInOrg.length > 0 && <SectionHeader title="In range but not in this org" />}
      {devicesNotInOrg.map(({ id, name }) => (
        <UnreachableRow header={name} key={id} />
      ))}
    </ScrollView>
  );
}

/** Dimmed less than a disabled row: the row of a sensor out of reach is there to be read. */
function UnreachableRow(props: ComponentProps<typeof GlobalRowComponent>) {
  // Neither use of this row passes an onPress, and aria-disabled tells a screen reader what the
  // dimming tells the eye.
  return (
    <View aria-disabled style={styles.unreachable}>
      <GlobalRowComponent {...props} />
    </View>
  );
}

const styles = StyleSheet.create({ unreachable: { opacity: 0.75 } });

type SyncableRowProps = Omit<Props, 'devices' | 'devicesNotInOrg'> & { readonly device: VisionDeviceWithBluetooth };

function SyncableRow({ device, selectedDeviceStatus, deviceTapped, onTapToConnectBluetooth }: SyncableRowProps) {
  // Compared by the radio's id, not the organization's, since the exchange knows a sensor only by
  // the former. With no exchange the tapped id is '', so a sensor that has a radio id falls back
  // to the invitation to tap.
  const isTapped = deviceTapped === device.bluetoothId;
  // Missing settings go out as ''. The tap still connects, and the sending step then fails with a
  // message for the operator, so nothing is written.
  const tap = () =>
    onTapToConnectBluetooth({
      deviceId: device.bluetoothId,
      configProtoBytes: device.networkConfigBase64String ?? '',
    });
  // The row stays pressable during an exchange, and another press starts the exchange anew.
  return (
    <GlobalRowComponent
      header={device.name}
      leftContent={isTapped ? iconOf(selectedDeviceStatus) : <GreyIcon name="update" />}
      onPress={tap}
      subheaders={[isTapped ? selectedDeviceStatus : 'Tap to sync network settings']}
    />
  );
}

/**
 * Connecting and sending share the spinner; the row's text tells them apart.
 */
function iconOf(status: IndustrialVisionDeviceBluetoothConnectionEnum): ReactElement {
  const { connectingToDevice, sendingConfig, sentConfig } = industrialVisionDeviceBluetoothConnectionEnum;
  if (status === sentConfig) return <CheckMark />;
  if (status === sendingConfig || status === connectingToDevice)
    return <GlobalSpinnerComponent size={iconSizes.medium} />;
  // Only notStarted, the empty text, gets this far.
  return <GreyIcon name="update" />;
}

function CheckMark() {
  return <GlobalIconComponent color={colors.green} name="check" set="MaterialIcon" size={iconSizes.medium} />;
}

function GreyIcon({ name }: { readonly name: string }) {
  return <GlobalIconComponent color={colors.gray800} name={name} set="MaterialIcon" size={iconSizes.medium} />;
}

function SectionHeader({ title }: { readonly title: string }) {
  return (
    <>
      <GlobalSectionHeaderComponent title={title} />
      <GlobalHorizontalDividerComponent />
    </>
  );
}

/**
 * A sensor in range gets a radio id made from its number, so 2 becomes 'radio-2'; one out of range
 * gets ''.
 */
const mockSensor = (
  id: number,
  name: string,
  showConnected: boolean,
  seenByBluetooth: boolean,
): VisionDeviceWithBluetooth => ({
  id,
  name,
  serial: `GV7K-2M4-00${id}`,
  showConnected,
  networkConfigBase64String: null,
  seenByBluetooth,
  bluetoothId: seenByBluetooth ? `radio-${id}` : '',
});

/**
 * The four mock sensors cover each pairing of connected or not with in range or not. 'radio-2'
 * belongs to Cap check, the one row that can be synced, so the statuses show up there. The filter
 * drops the empty status.
 */
export const IndustrialVisionDevicesListComponent = makeConnectedComponent({
  name: 'IndustrialVisionDevicesList',
  component: DevicesList,
  selectors: {
    devices: selectIndustrialVisionListWithBluetooth,
    devicesNotInOrg: selectIndustrialVisionListWithBluetoothNotInCurrentOrg,
    selectedDeviceStatus: selectIndustrialVisionStatusToConnectWithBluetooth,
    deviceTapped: selectIndustrialVisionDeviceIdToConnectWithBluetooth,
  },
  mapDispatchToProps: { onTapToConnectBluetooth: industrialVisionConnectBluetoothToDevice },
  mocks: {
    devices: [
      [
        mockSensor(1, 'Label check', true, true),
        mockSensor(2, 'Cap check', false, true),
        mockSensor(3, 'Fill level', true, false),
        mockSensor(4, 'Pallet count', false, false),
      ],
    ],
    devicesNotInOrg: [[{ id: 'radio-9', name: 'KOVN-VS-Z9Y8', rssi: -70 }], []],
    selectedDeviceStatus: Object.values(industrialVisionDeviceBluetoothConnectionEnum).filter(Boolean),
    deviceTapped: ['', 'radio-2'],
  },
});
