import { G, Path, Rect } from 'react-native-svg';
import type { CableDrawing, CableImage } from '#fleet/installer/pictures/cable_drawing_constants.ts';
import { cableDiagram } from '#fleet/installer/pictures/cable_drawing_constants.ts';
import { GatewayShape } from '#fleet/installer/pictures/device_pictures.tsx';
import type { PictureSize } from '#fleet/installer/pictures/picture_frame.tsx';
import { inks, Picture } from '#fleet/installer/pictures/picture_frame.tsx';
import { PlugFace } from '#fleet/installer/pictures/plug_faces.tsx';

const lead = { fill: 'none', stroke: inks.rubber, strokeLinecap: 'round', strokeWidth: 9 } as const;

/** The vehicle's end is drawn large. Without an image the place stays empty. */
export function CablePicture({ image, ...size }: PictureSize & { readonly image: CableImage | undefined }) {
  if (image === cableDiagram) return <CableDiagramPicture {...size} />;
  return (
    <Picture {...size} drawnAt={[300, 300]}>
      {image && <Cable {...image} />}
    </Picture>
  );
}

function Cable(cable: CableDrawing) {
  return (
    <G>
      <Path {...lead} d="M150 100v78c0 50-110 14-110 58 0 30 40 30 70 30h100" />
      {cable.branch && <Path {...lead} d="M150 166q0 38 44 38h24" />}
      <Rect fill={inks.casing} height={54} rx={6} stroke={inks.rubber} strokeWidth={2} width={26} x={137} y={124} />
      {cable.branch === 'usb' && <UsbPlug y={204} />}
      {cable.branch === 'socket' && (
        <G transform="translate(236 204) scale(0.5)">
          <PlugFace {...cable} />
        </G>
      )}
      {cable.plug === 'hub' ? <UsbPlug y={266} /> : <GatewayPlug />}
      <G transform="translate(150 86) scale(1.25)">
        <PlugFace {...cable} />
      </G>
    </G>
  );
}

function UsbPlug({ y }: { readonly y: number }) {
  return (
    <G transform={`translate(210 ${y})`}>
      <Rect fill={inks.metal} height={18} stroke={inks.rubber} width={22} x={36} y={-9} />
      <Path d="M46-4h5m-5 8h5" stroke={inks.outline} strokeWidth={3} />
      <Rect fill={inks.blue} height={26} rx={5} width={38} y={-13} />
    </G>
  );
}

function GatewayPlug() {
  return (
    <G transform="translate(210 266)">
      <Path d="M44-11h12M44-4h12M44 4h12M44 11h12" stroke={inks.gold} strokeWidth={4} />
      <Path
        d="M0-8 14-18h32v36H14L0 8z"
        fill={inks.casing}
        stroke={inks.rubber}
        strokeLinejoin="round"
        strokeWidth={2}
      />
    </G>
  );
}

const usualPlugs: readonly (readonly [x: number, drawing: CableDrawing])[] = [
  [52, { plug: 'ninePin', ink: 'green' }],
  [150, { plug: 'obd', ink: 'casing' }],
  [248, { plug: 'sixPin', ink: 'rubber' }],
];

/** One gateway, and the ports that it may have to fit. */
export function CableDiagramPicture(size: PictureSize) {
  return (
    <Picture {...size} drawnAt={[300, 200]}>
      <Path
        {...lead}
        d="M150 76v80M150 86q0 20-24 20H76q-24 0-24 24v20M150 86q0 20 24 20h50q24 0 24 24v20"
        strokeWidth={5}
      />
      <G transform="translate(85 6) scale(0.65)">
        <GatewayShape />
      </G>
      {usualPlugs.map(([x, drawing]) => (
        <G key={x} transform={`translate(${x} 162) scale(0.6)`}>
          <PlugFace {...drawing} />
        </G>
      ))}
    </Picture>
  );
}
