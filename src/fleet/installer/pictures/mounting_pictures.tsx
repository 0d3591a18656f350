/** Where a dashcam belongs, and what it sees when it is aimed well or badly. */

import { Circle, G, Path, Rect } from 'react-native-svg';
import { CameraShape } from '#fleet/installer/pictures/device_pictures.tsx';
import type { PictureSize } from '#fleet/installer/pictures/picture_frame.tsx';
import { inks, Picture } from '#fleet/installer/pictures/picture_frame.tsx';

const VIEW = [352, 199] as const;
const scenery = { field: '#8aa862', road: '#5a5e64', lining: '#d9d2c5', visor: '#b3a893', hair: '#5b3d28' } as const;

/** The windshield from the driver's seat. */
export function PlacementPicture(size: PictureSize) {
  return (
    <Picture {...size} drawnAt={[300, 247]}>
      <Rect fill={inks.casingLight} height={247} width={300} />
      <Path d="M36 24h228l26 146H10z" fill={inks.sky} />
      <Path d="M19 120h262l9 50H10z" fill={scenery.field} />
      <Path d="M142 120h16l70 50H72z" fill={scenery.road} />
      <Path d="M0 176q150-24 300 0v71H0z" fill={inks.casing} />
      <Rect
        fill={inks.green}
        fillOpacity={0.25}
        height={76}
        rx={10}
        stroke={inks.green}
        strokeDasharray="7 5"
        strokeWidth={3}
        width={104}
        x={98}
        y={28}
      />
      <Path d="M150 24v14" stroke={inks.outline} strokeWidth={5} />
      <Rect fill={inks.metal} height={18} rx={7} stroke={inks.outline} strokeWidth={3} width={68} x={116} y={36} />
      <G transform="translate(124 61) scale(0.33)">
        <CameraShape />
      </G>
      <Circle cx={202} cy={100} fill={inks.green} r={13} />
      <Path d="m195 100 5 5 9-10" fill="none" stroke={inks.paper} strokeLinecap="round" strokeWidth={3} />
      <Circle cx={78} cy={204} fill="none" r={42} stroke={inks.outline} strokeWidth={10} />
      <Path d="M38 204h80m-40 0v42" stroke={inks.outline} strokeWidth={12} />
      <Rect fill={inks.outline} height={30} rx={4} width={56} x={150} y={190} />
    </Picture>
  );
}

/** The cab as the inward lens sees it, with room above and below for a lens that looks too high or too low. */
function Cab({ shiftY }: { readonly shiftY: number }) {
  return (
    <G transform={`translate(0 ${shiftY})`}>
      <Rect fill={inks.casingLight} height={340} width={352} />
      <Path d="M0-140h352V14q-176 22-352 0z" fill={scenery.lining} />
      <Path d="M60-140 84 20M292-140 268 20" stroke={scenery.visor} strokeWidth={2} />
      <Rect fill={inks.paper} height={22} rx={8} stroke={scenery.visor} strokeWidth={3} width={64} x={144} y={-60} />
      <Path d="M0 32l40 8v80L0 140zM352 32l-40 8v80l40 20z" fill={inks.sky} />
      {[62, 194].map((x) => (
        <G key={x}>
          <Rect fill={inks.casing} height={42} rx={12} width={52} x={x + 22} y={44} />
          <Rect fill={inks.casing} height={200} rx={22} width={96} x={x} y={92} />
        </G>
      ))}
      <Path d="M192 290V150q0-34 50-36 50 2 50 36v140z" fill={inks.blue} />
      <Path d="m278 120-80 120" stroke={inks.outline} strokeWidth={9} />
      <Rect fill={inks.skin} height={22} rx={8} width={20} x={232} y={100} />
      <Rect fill={inks.skin} height={56} rx={23} width={46} x={219} y={52} />
      <Path d="M218 76q-2-28 24-28t24 28q-6-14-24-14t-24 14z" fill={scenery.hair} />
      <Path
        d="M233 79v2m18-2v2m-16 13q7 5 14 0"
        fill="none"
        stroke={inks.outline}
        strokeLinecap="round"
        strokeWidth={3}
      />
      <Path d="M180 240a62 50 0 0 1 124 0" fill="none" stroke={inks.outline} strokeWidth={13} />
    </G>
  );
}

export function HiddenFacePicture(size: PictureSize) {
  return (
    <Picture {...size} covers drawnAt={VIEW}>
      <Cab shiftY={-88} />
    </Picture>
  );
}

export function CeilingPicture(size: PictureSize) {
  return (
    <Picture {...size} covers drawnAt={VIEW}>
      <Cab shiftY={108} />
    </Picture>
  );
}

export function VisorPicture(size: PictureSize) {
  return (
    <Picture {...size} covers drawnAt={VIEW}>
      <Cab shiftY={0} />
      <Path d="M150 0h202v112l-176-10q-14-1-16-16z" fill={scenery.visor} stroke={inks.casing} strokeWidth={2} />
      <Rect fill={inks.metal} height={44} rx={6} stroke={scenery.lining} strokeWidth={5} width={96} x={212} y={32} />
    </Picture>
  );
}

/** The horizon is level, and the hood lies in the lowest third. */
export function LevelViewPicture(size: PictureSize) {
  return (
    <Picture {...size} covers drawnAt={VIEW}>
      <Rect fill={inks.blue} height={199} width={352} />
      <Rect fill={inks.sky} height={199} opacity={0.55} width={352} />
      <Path d="M0 92q50-30 110-6t242-10v30H0z" fill={inks.rubber} opacity={0.6} />
      <Rect fill={scenery.field} height={105} width={352} y={94} />
      <Path d="M168 94h16l160 105H8z" fill={scenery.road} />
      <Path d="M176 96v60" stroke={inks.yellow} strokeDasharray="8 7" strokeWidth={3} />
      <Path d="M0 199v-18q60-30 176-30t176 30v18z" fill={inks.red} />
      <Path d="m126 156-24 43m124-43 24 43" opacity={0.3} stroke={inks.outline} strokeWidth={2} />
      <Path d="M117 0v199M235 0v199M0 66h352M0 133h352" stroke={inks.paper} strokeWidth={1} />
    </Picture>
  );
}
