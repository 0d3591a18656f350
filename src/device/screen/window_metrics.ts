import { makeService } from '#device/service.ts';

export interface WindowSize {
  readonly width: number;
  readonly height: number;
}

/** The size of the screen that the app has, in the units of its layout. */
export interface WindowMetrics {
  read(): WindowSize;
  /** Pixels of the screen for one unit of the layout. */
  pixelRatio(): number;
  /** How much larger than usual the phone's owner wants to read. */
  fontScale(): number;
  /** Also when the phone is turned. */
  onChange(listen: (size: WindowSize) => void): () => void;
}

const USUAL_FONT_SIZE = 16;

function makeBrowserWindowMetrics(): WindowMetrics {
  const read = () => ({ width: window.innerWidth, height: window.innerHeight });
  return {
    read,
    pixelRatio: () => window.devicePixelRatio,
    fontScale: () => Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / USUAL_FONT_SIZE,
    onChange(listen) {
      const report = () => listen(read());
      window.addEventListener('resize', report);
      return () => window.removeEventListener('resize', report);
    },
  };
}

export const windowMetrics = makeService<WindowMetrics>(makeBrowserWindowMetrics);
