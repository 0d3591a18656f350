import { useEffect, useEffectEvent, useRef } from 'react';
import SignaturePad from 'signature_pad';

interface SignaturePadViewProps {
  /** After each stroke, with the whole drawing as the data URL of a PNG. */
  readonly onChange: (dataUrl: string) => void;
  readonly testID?: string;
}

/** Paper and ink keep their colours at night: the office sees the very picture. */
export const signaturePaperColor = '#ffffff';
const inkColor = '#14213d';

/** Fills its parent, for a finger or a mouse. It begins empty; give it another key to empty it. */
export function SignaturePadView({ onChange, testID }: SignaturePadViewProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const report = useEffectEvent(onChange);
  useEffect(() => {
    // Where nothing can be drawn there is no pad.
    if (!canvas.current?.getContext('2d')) return undefined;
    return startPad(canvas.current, (dataUrl) => report(dataUrl));
  }, []);
  return <canvas data-testid={testID} ref={canvas} style={fill} />;
}

function startPad(canvas: HTMLCanvasElement, report: (dataUrl: string) => void): () => void {
  const pad = new SignaturePad(canvas, {
    backgroundColor: signaturePaperColor,
    penColor: inkColor,
    minWidth: 1,
    maxWidth: 3,
  });
  pad.addEventListener('endStroke', () => report(pad.toDataURL('image/png')));

  // A canvas forgets its picture with its size, as when the phone is turned: the strokes are drawn again, so that they fit.
  function fit(): void {
    const { clientWidth: width, clientHeight: height } = canvas;
    if (width === 0 || height === 0) return;
    const strokes = pad.toData();
    const points = strokes.flatMap((stroke) => stroke.points);
    const scale = points.reduce(
      (least, { x, y }) => Math.min(least, x > width ? width / x : 1, y > height ? height / y : 1),
      1,
    );
    const ratio = Math.max(window.devicePixelRatio, 1);
    canvas.width = Math.round(width * ratio);
    canvas.height = Math.round(height * ratio);
    canvas.getContext('2d')?.scale(ratio, ratio);
    pad.fromData(
      strokes.map((stroke) => ({
        ...stroke,
        points: stroke.points.map((point) => ({ ...point, x: point.x * scale, y: point.y * scale })),
      })),
    );
  }

  const sizes = new ResizeObserver(fit);
  sizes.observe(canvas);
  return () => {
    sizes.disconnect();
    pad.off();
  };
}

const fill = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  touchAction: 'none',
  cursor: 'crosshair',
} as const;
