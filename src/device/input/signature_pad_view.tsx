import type { KeyboardEvent } from 'react';
import { useEffect, useEffectEvent, useRef } from 'react';
import SignaturePad from 'signature_pad';

interface SignaturePadViewProps {
  /** After each stroke, with the whole drawing as the data URL of a PNG. */
  readonly onChange: (dataUrl: string) => void;
  /** Written on the pad when a person who can't draw presses the Enter key. */
  readonly signerName: string;
  /** Read aloud. */
  readonly spokenName: string;
  readonly testID?: string;
}

/** Paper and ink keep their colours at night: the office sees the very picture. */
export const signaturePaperColor = '#ffffff';
const inkColor = '#14213d';

/** Fills its parent, for a finger or a mouse. It begins empty; give it another key to empty it. */
export function SignaturePadView({ onChange, signerName, spokenName, testID }: SignaturePadViewProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const report = useEffectEvent(onChange);
  const hasWritten = useRef(false);
  const signByKey = (event: KeyboardEvent<HTMLCanvasElement>) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    hasWritten.current = true;
    writeName(event.currentTarget, signerName);
    onChange(event.currentTarget.toDataURL('image/png'));
  };
  const rewrite = useEffectEvent(() => {
    if (hasWritten.current && canvas.current) writeName(canvas.current, signerName);
  });
  useEffect(() => {
    // Where nothing can be drawn there is no pad.
    if (!canvas.current?.getContext('2d')) return undefined;
    return startPad(canvas.current, {
      onStroke(dataUrl) {
        hasWritten.current = false;
        report(dataUrl);
      },
      onFit: rewrite,
    });
  }, []);
  return (
    // biome-ignore lint/a11y/useSemanticElements: nothing can be drawn on a button
    <canvas
      aria-label={spokenName}
      data-testid={testID}
      onKeyDown={signByKey}
      ref={canvas}
      role="button"
      style={fill}
      tabIndex={0}
    />
  );
}

function writeName(canvas: HTMLCanvasElement, name: string): void {
  const context = canvas.getContext('2d');
  if (!context) return;
  const { clientWidth: width, clientHeight: height } = canvas;
  context.fillStyle = signaturePaperColor;
  context.fillRect(0, 0, width, height);
  context.fillStyle = inkColor;
  context.font = `italic ${Math.round(height / 4)}px cursive, serif`;
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillText(name, width / 2, height / 2, 0.9 * width);
}

interface PadListeners {
  readonly onStroke: (dataUrl: string) => void;
  /** The strokes have been drawn again. */
  readonly onFit: () => void;
}

function startPad(canvas: HTMLCanvasElement, { onStroke, onFit }: PadListeners): () => void {
  const pad = new SignaturePad(canvas, {
    backgroundColor: signaturePaperColor,
    penColor: inkColor,
    minWidth: 1,
    maxWidth: 3,
  });
  pad.addEventListener('endStroke', () => onStroke(pad.toDataURL('image/png')));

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
    onFit();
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
