import { Circle, G, Path, Rect } from 'react-native-svg';
import type { PictureSize } from '#fleet/installer/pictures/picture_frame.tsx';
import { inks, Picture } from '#fleet/installer/pictures/picture_frame.tsx';

/** A truck on its road, in the maker's blues. */
export function BrandHeaderPicture(size: PictureSize) {
  return (
    <Picture {...size} covers drawnAt={[400, 150]}>
      <Rect fill={inks.deepBlue} height={150} width={400} />
      <Path d="M0 104q70-58 150-18t250-34v98H0z" fill={inks.blue} opacity={0.35} />
      <Path d="M0 112q110-24 210-4t190-12v54H0z" fill={inks.blue} opacity={0.55} />
      <Rect fill={inks.outline} height={26} width={400} y={124} />
      <Path d="M0 138h400" stroke={inks.paper} strokeDasharray="20 16" strokeWidth={2} />
      <Rect fill={inks.paper} height={46} rx={3} width={104} x={126} y={68} />
      <Path d="M234 80h24l16 18v18h-40z" fill={inks.orange} />
      <Path d="M243 86h12l10 12h-22z" fill={inks.sky} />
      {[146, 166, 256].map((x) => (
        <Circle cx={x} cy={117} fill={inks.metal} key={x} r={6} stroke={inks.outline} strokeWidth={5} />
      ))}
      <Path
        d="M240 68q8-7 16 0m-23-8q15-13 30 0m-37-8q22-19 44 0"
        fill="none"
        stroke={inks.sky}
        strokeLinecap="round"
        strokeWidth={3}
      />
    </Picture>
  );
}

export function MechanicPicture(size: PictureSize) {
  return (
    <Picture {...size} drawnAt={[150, 150]}>
      <Circle cx={75} cy={75} fill={inks.sky} r={75} />
      <Path d="M27 132.6q2-36 34-40h24q32 4 36 41.6a75 75 0 0 1-94-1.6z" fill={inks.paper} />
      <Path d="M49 96l9-3v22h32V93l9 3v50a75 75 0 0 1-50-.6z" fill={inks.blue} />
      <Rect fill={inks.deepBlue} height={13} rx={2} width={20} x={64} y={123} />
      <Path d="M65 80h18v14q-9 10-18 0z" fill={inks.skin} />
      <Rect fill={inks.skin} height={50} rx={21} width={44} x={52} y={36} />
      <Path d="M51 50q0-26 23-26t23 22l14 3q2 4-3 5H51z" fill={inks.deepBlue} />
      <Circle cx={66} cy={63} fill={inks.outline} r={2.3} />
      <Circle cx={83} cy={63} fill={inks.outline} r={2.3} />
      <Path d="M67 73q7 7 15 0" fill="none" stroke={inks.outline} strokeLinecap="round" strokeWidth={2} />
      <G transform="rotate(14 120 100)">
        <Path d="M115 60a12 12 0 0 0 1 22v40h8V82a12 12 0 0 0 1-22v11h-10z" fill={inks.rubber} />
        <Rect fill={inks.skin} height={17} rx={7} width={19} x={110} y={99} />
      </G>
    </Picture>
  );
}
