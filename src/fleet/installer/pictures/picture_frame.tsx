import type { ReactNode } from 'react';
import Svg from 'react-native-svg';

export interface PictureSize {
  readonly width: number;
  readonly height: number;
}

/** The things shown are the same by night, so every picture uses these. */
export const inks = {
  outline: '#1d242c',
  casing: '#39434e',
  casingLight: '#5b6773',
  rubber: '#66727f',
  metal: '#c9d1d9',
  gold: '#f0c24b',
  paper: '#f7f9fb',
  blue: '#2f7de1',
  deepBlue: '#123a6b',
  sky: '#cfe6fa',
  green: '#2fb36b',
  orange: '#ff9a1f',
  red: '#dc4a3d',
  yellow: '#f2c230',
  skin: '#eab78f',
} as const;

interface Props extends PictureSize {
  /** The size in which the shapes are given. */
  readonly drawnAt: readonly [width: number, height: number];
  /** Whether the drawing fills the size and is cut. Otherwise the whole drawing fits into it. */
  readonly covers?: boolean;
  readonly children: ReactNode;
}

export function Picture({ width, height, drawnAt, covers, children }: Props) {
  return (
    <Svg
      aria-hidden
      height={height}
      preserveAspectRatio={covers ? 'xMidYMid slice' : 'xMidYMid meet'}
      viewBox={`0 0 ${drawnAt.join(' ')}`}
      width={width}
    >
      {children}
    </Svg>
  );
}
