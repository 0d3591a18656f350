import { Circle, Path, Rect } from 'react-native-svg';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';

/** A ticked list on a clipboard, with a truck before it. */
export const SvgAssignment = makeSvgGlyph('0 0 96 96', () => (
  <>
    <Rect x={10} y={10} width={54} height={70} rx={6} fill="#9ac9fe" />
    <Rect x={16} y={18} width={42} height={56} rx={2} fill="#fff" />
    <Rect x={26} y={5} width={22} height={12} rx={4} fill="#084f8a" />
    <Path
      d="M22 30l3 3 5-6M22 44l3 3 5-6"
      fill="none"
      stroke="#2ac78a"
      strokeWidth={3}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Path d="M36 31h16M36 45h16" stroke="#c1c9d1" strokeWidth={3} strokeLinecap="round" />
    <Rect x={36} y={54} width={36} height={26} rx={3} fill="#0D6EDE" />
    <Path d="M72 61h11l9 10v9H72z" fill="#59A2F7" />
    <Path d="M76 64h5.5l6 7H76z" fill="#fff" />
    <Circle cx={48} cy={82} r={7} fill="#657281" />
    <Circle cx={80} cy={82} r={7} fill="#657281" />
    <Circle cx={48} cy={82} r={2.5} fill="#fff" />
    <Circle cx={80} cy={82} r={2.5} fill="#fff" />
  </>
));
