/** The gateway and the dashcam, alone and cabled. */

import { Circle, G, Path, Rect } from 'react-native-svg';
import type { PictureSize } from '#fleet/installer/pictures/picture_frame.tsx';
import { inks, Picture } from '#fleet/installer/pictures/picture_frame.tsx';

interface GatewayProps {
  readonly light?: 'green' | 'orange' | undefined;
}

/** From the front, 200 by 110. */
export function GatewayShape({ light = 'green' }: GatewayProps) {
  return (
    <G>
      <Rect fill={inks.casingLight} height={30} rx={6} width={200} y={40} />
      <Circle cx={7} cy={55} fill={inks.outline} r={3} />
      <Circle cx={193} cy={55} fill={inks.outline} r={3} />
      <Rect fill={inks.outline} height={14} rx={3} width={44} x={36} y={96} />
      <Rect fill={inks.metal} height={12} rx={2} width={20} x={140} y={96} />
      <Rect fill={inks.casing} height={100} rx={16} stroke={inks.rubber} strokeWidth={2} width={172} x={14} y={1} />
      <Path d="M32 22h50M32 32h50M32 42h50" stroke={inks.outline} strokeLinecap="round" strokeWidth={4} />
      <Rect fill={inks.paper} height={28} rx={3} width={74} x={30} y={58} />
      <Path
        d="M38 63v12m4-12v12m6-12v12m3-12v12m7-12v12m4-12v12m6-12v12m3-12v12m5-12v12m7-12v12m3-12v12m5-12v12m5-12v12M38 80h58"
        stroke={inks.outline}
        strokeWidth={1.8}
      />
      <Circle cx={148} cy={50} fill={inks[light]} opacity={0.25} r={22} />
      <Circle cx={148} cy={50} fill={inks[light]} opacity={0.4} r={15} />
      <Circle cx={148} cy={50} fill={inks[light]} r={9} />
      <Circle cx={145} cy={47} fill={inks.paper} opacity={0.8} r={2.5} />
    </G>
  );
}

/** From the front, on its mount, 160 by 110. */
export function CameraShape() {
  return (
    <G>
      <Rect fill={inks.casingLight} height={12} rx={4} width={76} x={42} />
      <Rect fill={inks.rubber} height={20} width={24} x={68} y={12} />
      <Rect fill={inks.casing} height={78} rx={24} stroke={inks.rubber} strokeWidth={2} width={158} x={1} y={30} />
      <Circle cx={80} cy={69} fill={inks.outline} r={30} stroke={inks.metal} strokeWidth={3} />
      <Circle cx={80} cy={69} fill={inks.deepBlue} r={19} />
      <Circle cx={80} cy={69} fill={inks.blue} r={9} />
      <Circle cx={72} cy={61} fill={inks.paper} opacity={0.85} r={4} />
      <Path d="M20 60h16M20 69h16M20 78h16" stroke={inks.outline} strokeLinecap="round" strokeWidth={3} />
      <Circle cx={134} cy={69} fill={inks.green} r={4} />
    </G>
  );
}

export function GatewayPicture({ light, ...size }: PictureSize & GatewayProps) {
  return (
    <Picture {...size} drawnAt={[200, 110]}>
      <GatewayShape light={light} />
    </Picture>
  );
}

export function CameraPicture(size: PictureSize) {
  return (
    <Picture {...size} drawnAt={[160, 110]}>
      <CameraShape />
    </Picture>
  );
}

/** The camera's plug on its way into the gateway's USB port. */
export function CabledCameraPicture(size: PictureSize) {
  return (
    <Picture {...size} drawnAt={[300, 300]}>
      <Path
        d="M180 78h58q36 0 36 36v140q0 30-30 30h-40q-19 0-19-14"
        fill="none"
        stroke={inks.rubber}
        strokeLinecap="round"
        strokeWidth={7}
      />
      <G transform="translate(62 20) scale(0.85)">
        <CameraShape />
      </G>
      <G transform="translate(50 136) scale(0.9)">
        <GatewayShape />
      </G>
      <Rect fill={inks.metal} height={10} width={14} x={178} y={241} />
      <Rect fill={inks.blue} height={24} rx={4} width={22} x={174} y={249} />
      <Path
        d="M156 272v-28m-8 9 8-9 8 9"
        fill="none"
        stroke={inks.blue}
        strokeLinecap="round"
        strokeLinejoin="round"
        strokeWidth={4}
      />
    </Picture>
  );
}
