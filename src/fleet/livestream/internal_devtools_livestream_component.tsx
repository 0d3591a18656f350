/*
 * Shows a developer page on which one vehicle is picked, its dashcam's livestream is started or
 * stopped, and the arriving streams are played. The vehicles and the organization's settings come
 * from the store through the selectors at the bottom, and the livestream itself is held by
 * `useLivestream`. Pressing start resolves the picked vehicle's settings into allowed tracks and
 * passes them on with the dashcam's id. What is shown then follows `running`: its connection state
 * as text, and each stream once it is there.
 */
import { useState } from 'react';
import { selectGlobalWebsocketConnection } from '#connection/session/connection_selectors.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { StreamView } from '#device/media/stream_view.tsx';
import type { SignallingConnection } from '#fleet/livestream/dashcam_livestream_client.ts';
import { selectFleetSafetyLivestream } from '#fleet/livestream/livestream_selectors.ts';
import { allowedTracksOf, livestreamSettingsOf } from '#fleet/livestream/livestream_settings.ts';
import type { FleetSafetyLivestream, LivestreamDevice } from '#fleet/livestream/livestream_types.ts';
import { LivestreamTracks } from '#fleet/livestream/livestream_types.ts';
import { useLivestream } from '#fleet/livestream/use_livestream.ts';
import { DevtoolsInset, selectStateOf } from '#internal/devtools/devtools_frames.tsx';

interface Props {
  readonly livestream: FleetSafetyLivestream;
  readonly connection: SignallingConnection | null;
}

const VIDEO_HEIGHT = 360;

/**
 * Sets the order on screen. The microphone isn't listed because it has no picture and is rendered
 * separately, without a height.
 */
const cameras = [
  { track: LivestreamTracks.DRIVER_CAMERA, title: 'Inward camera' },
  { track: LivestreamTracks.FORWARD_CAMERA, title: 'Outward camera' },
] as const;

/** A dashcam's streams as they arrive, for engineers. */
function InternalDevtoolsLivestream({
  livestream: { devices = EMPTY_ARRAY, orgLivestreamSettings },
  connection,
}: Props) {
  // The vehicle's id, not the dashcam's. It is undefined until a row is pressed, which also keeps
  // the button disabled.
  const [selectedId, setSelectedId] = useState<number>();
  // `running` is undefined while nothing is live. It decides both the button's label and which of
  // the two handlers the button calls.
  const { running, start, stop } = useLivestream(connection);
  const microphone = running?.streams[LivestreamTracks.MICROPHONE];

  function startSelected() {
    // Looked up at the press rather than kept in state, so current settings are used. If the
    // vehicle has left the list since it was picked, the press does nothing.
    const device = devices.find(({ id }) => id === selectedId);
    if (device) start(device.dashcam.id, allowedTracksOf(livestreamSettingsOf(device, orgLivestreamSettings)));
  }

  return (
    <>
      <DevtoolsInset>
        <GlobalTextComponent fontSize="regular">Select vehicle</GlobalTextComponent>
      </DevtoolsInset>
      {devices.map((device) => (
        <GlobalSelectableRowComponent
          disabled={!livestreamSettingsOf(device, orgLivestreamSettings).enabled}
          header={device.name}
          key={device.id}
          onPress={() => setSelectedId(device.id)}
          selectState={selectStateOf(device.id === selectedId)}
          style="radio"
          testID={`devtools-livestream-vehicle-${device.id}`}
        />
      ))}
      <DevtoolsInset>
        <GlobalButtonComponent
          isDisabled={selectedId === undefined}
          label={`${running ? 'Stop ' : 'Start '} livestream`}
          onPress={running ? stop : startSelected}
          testID="devtools-livestream-toggle"
        />
        <GlobalTextComponent fontSize="regular" testID="devtools-livestream-state">
          ICE state: {running?.connectionState}
        </GlobalTextComponent>
        {microphone && (
          <>
            <GlobalTextComponent fontSize="regular">Receiving audio from camera</GlobalTextComponent>
            <StreamView stream={microphone} testID="devtools-livestream-microphone" />
          </>
        )}
      </DevtoolsInset>
      {cameras.map(({ track, title }) => {
        // Undefined before the start and until this track's stream arrives, so a camera that isn't
        // allowed or isn't sending takes up no room.
        const stream = running?.streams[track];
        return (
          stream && (
            <GlobalViewComponent key={track} testID="devtools-livestream-camera">
              <DevtoolsInset>
                <GlobalTextComponent fontSize="regular">{title}</GlobalTextComponent>
              </DevtoolsInset>
              <StreamView height={VIDEO_HEIGHT} stream={stream} testID="devtools-livestream-video" />
            </GlobalViewComponent>
          )
        );
      })}
    </>
  );
}

/**
 * With the organization settings mocked below, Truck 17 has none of its own and takes those:
 * starting it asks dashcam 11 for FORWARD_CAMERA alone. Truck 21's own settings replace them, so
 * its row is disabled.
 */
const mockDevices: readonly LivestreamDevice[] = [
  { id: 1, name: 'Truck 17', dashcam: { id: 11 } },
  {
    id: 2,
    name: 'Truck 21',
    dashcam: { id: 12, deviceSettings: { safety: { livestreamSettings: { enabled: false } } } },
  },
];

/**
 * The second livestream mock has neither devices nor settings, as before the map has been opened.
 * The list then falls back to the empty array, and the button stays disabled.
 */
export const InternalDevtoolsLivestreamComponent = makeConnectedComponent({
  name: 'InternalDevtoolsLivestream',
  component: InternalDevtoolsLivestream,
  selectors: { livestream: selectFleetSafetyLivestream, connection: selectGlobalWebsocketConnection },
  mapDispatchToProps: {},
  mocks: {
    livestream: [
      { devices: mockDevices, orgLivestreamSettings: { enabled: true, outwardCameraEnabled: true } },
      { devices: undefined, orgLivestreamSettings: undefined },
    ],
    connection: [null],
  },
});
