/** The plugs as one looks into them, each around the origin and at most 150 by 110. */

import type { ReactNode } from 'react';
import { Circle, G, Path, Rect } from 'react-native-svg';
import type { CableDrawing, Plug } from '#fleet/installer/pictures/cable_drawing_constants.ts';
import { inks } from '#fleet/installer/pictures/picture_frame.tsx';

type Spot = readonly [x: number, y: number];

function ring(count: number, radius: number): readonly Spot[] {
  return Array.from({ length: count }, (_, i) => {
    const angle = (2 * Math.PI * i) / count;
    return [radius * Math.sin(angle), -radius * Math.cos(angle)];
  });
}

function grid(columns: number, rows: number, stepX: number, stepY: number): readonly Spot[] {
  return Array.from({ length: columns * rows }, (_, i) => [
    ((i % columns) - (columns - 1) / 2) * stepX,
    (Math.floor(i / columns) - (rows - 1) / 2) * stepY,
  ]);
}

function drawPins(spots: readonly Spot[], radius: number): ReactNode {
  return spots.map(([x, y]) => <Circle cx={x} cy={y} fill={inks.gold} key={`${x} ${y}`} r={radius} />);
}

function drawRound(color: string, pins: readonly Spot[]): ReactNode {
  return (
    <>
      <Circle fill={color} r={52} stroke={inks.rubber} strokeDasharray="7 6.6" strokeWidth={6} />
      <Circle fill={inks.outline} r={39} />
      <Rect fill={color} height={8} width={10} x={-5} y={-41} />
      {drawPins(pins, 5)}
    </>
  );
}

/** With its latch on top. */
function drawBlock(color: string, width: number, height: number, inside: ReactNode): ReactNode {
  return (
    <>
      <Rect fill={inks.casingLight} height={14} rx={3} width={30} x={-15} y={-height / 2 - 10} />
      <Rect
        fill={color}
        height={height}
        rx={10}
        stroke={inks.rubber}
        strokeWidth={2}
        width={width}
        x={-width / 2}
        y={-height / 2}
      />
      <Rect fill={inks.outline} height={height - 18} rx={5} width={width - 18} x={9 - width / 2} y={9 - height / 2} />
      {inside}
    </>
  );
}

const wires = [
  [-38, inks.red],
  [0, inks.casingLight],
  [38, inks.yellow],
] as const;

const faces: Readonly<Record<Plug, (color: string) => ReactNode>> = {
  ninePin: (color) => drawRound(color, [[0, 0], ...ring(8, 24)]),
  sixPin: (color) => drawRound(color, [[0, 0], ...ring(5, 22)]),
  obd: (color) => (
    <>
      <Path d="M-72-34H72L58 36H-58z" fill={color} stroke={inks.rubber} strokeLinejoin="round" strokeWidth={4} />
      <Path d="M-61-25H61L51 27H-51z" fill={inks.outline} />
      <Rect fill={inks.casingLight} height={5} width={84} x={-42} y={-2} />
      {drawPins(grid(8, 2, 12.5, 28), 3.6)}
    </>
  ),
  rp1226: (color) => drawBlock(color, 136, 68, drawPins(grid(7, 2, 15, 22), 4.2)),
  fms: (color) => drawBlock(color, 104, 84, drawPins(grid(4, 3, 19, 19), 4.5)),
  tachograph: (color) => drawBlock(color, 104, 66, drawPins(grid(4, 2, 19, 22), 5)),
  tachographFront: (color) => drawBlock(color, 84, 66, drawPins(grid(3, 2, 19, 22), 5)),
  hub: (color) =>
    drawBlock(
      color,
      140,
      62,
      grid(3, 1, 38, 0).map(([x]) => (
        <Rect fill={inks.blue} height={13} key={x} stroke={inks.metal} strokeWidth={3} width={26} x={x - 13} y={-6} />
      )),
    ),
  wires: (color) => (
    <>
      {wires.map(([x, ink]) => (
        <G key={x}>
          <Path d={`M${x} -26v-20`} stroke={inks.gold} strokeLinecap="round" strokeWidth={4} />
          <Path d={`M0 40Q${x} 16 ${x} -28`} fill="none" stroke={ink} strokeWidth={8} />
        </G>
      ))}
      <Rect fill={color} height={26} rx={4} width={24} x={-12} y={30} />
    </>
  ),
};

export function PlugFace({ plug, ink }: CableDrawing) {
  return <G>{faces[plug](inks[ink])}</G>;
}
