import { saveJpeg, toJpeg } from '#device/media/jpeg_files.ts';
import { alertDialogs } from '#device/screen/alert_dialog.ts';
import { makeService } from '#device/service.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { ScannedBarcode } from './barcode_detector.ts';
import { loadBarcodeReader } from './barcode_detector.ts';
import { loadTextReader } from './text_detector.ts';

export type { ScannedBarcode } from './barcode_detector.ts';

export interface RecognizedText {
  readonly textBlocks: readonly { readonly value: string }[];
}

/** What Android says before it asks for the camera. */
export interface CameraPermissionRequest {
  readonly title: string;
  readonly message: string;
  readonly buttonPositive: string;
}

export interface CameraOptions {
  /** The toolkit's view that the picture fills. */
  readonly container: unknown;
  readonly permissionRequest: CameraPermissionRequest;
  /** Again and again while a code is in sight. Without it the camera is for stills, and looks for none. */
  readonly onBarcodeRead?: ((barcode: ScannedBarcode) => void) | undefined;
  readonly onTextRecognized?: ((text: RecognizedText) => void) | undefined;
}

export interface RunningCamera {
  /** Does nothing where there is no light beside the camera. */
  setTorch(isOn: boolean): void;
  /** Its whole picture, upright, as a JPEG file of the app's own; the quality goes from 0 to 1. */
  takePicture(options: { readonly quality: number }): Promise<{ readonly uri: string }>;
  close(): void;
}

export interface DeviceCamera {
  /** Starts the camera on the phone's back, without sound. Undefined when the app may not use it. */
  open(options: CameraOptions): Promise<RunningCamera | undefined>;
}

const readPeriodMs = 200;
const scanSize = { width: 1280, height: 720 };
/** Small print must stay legible. */
const stillSize = { width: 1920, height: 1440 };

function makeBrowserCamera(): DeviceCamera {
  return {
    async open(options) {
      const stream = await requestStream(options.permissionRequest, options.onBarcodeRead ? scanSize : stillSize);
      if (!stream) return undefined;
      const video = showStream(stream, options.container);
      const stopReading = options.onBarcodeRead && startReading(video, options);
      return {
        setTorch(isOn) {
          const torch: MediaTrackConstraintSet & { torch: boolean } = { torch: isOn };
          stream
            .getVideoTracks()[0]
            ?.applyConstraints({ advanced: [torch] })
            // There is no light.
            .catch(() => {});
        },
        async takePicture({ quality }) {
          if (video.readyState < video.HAVE_CURRENT_DATA) throw new Error('The camera has no picture yet');
          return saveJpeg(await toJpeg(video, { width: video.videoWidth, height: video.videoHeight, quality }));
        },
        close() {
          stopReading?.();
          for (const track of stream.getTracks()) track.stop();
          video.remove();
        },
      };
    },
  };
}

async function requestStream(
  request: CameraPermissionRequest,
  size: typeof scanSize,
): Promise<MediaStream | undefined> {
  // Browsers hide the camera from pages that came over an open network.
  if (!navigator.mediaDevices) return undefined;
  const devices = await navigator.mediaDevices.enumerateDevices();
  if (!devices.some(({ kind }) => kind === 'videoinput')) return undefined;
  if (deviceIdentity.current.operatingSystem === 'android' && (await isUndecided())) await explain(request);
  try {
    return await navigator.mediaDevices.getUserMedia({
      audio: false,
      video: { facingMode: 'environment', width: { ideal: size.width }, height: { ideal: size.height } },
    });
  } catch {
    // Refused, or in use by another program: it can't be had either way.
    return undefined;
  }
}

async function isUndecided(): Promise<boolean> {
  try {
    const { state } = await navigator.permissions.query({ name: 'camera' });
    return state === 'prompt';
  } catch {
    // Some browsers don't tell: they ask by themselves.
    return false;
  }
}

function explain({ title, message, buttonPositive }: CameraPermissionRequest): Promise<void> {
  return new Promise((resolve) => {
    alertDialogs.current.show({ title, message, buttons: [{ text: buttonPositive, onPress: resolve }] });
  });
}

function showStream(stream: MediaStream, container: unknown): HTMLVideoElement {
  // In a browser the toolkit's views are elements.
  if (!(container instanceof HTMLElement)) throw new Error('A camera needs a view that shows its picture');
  const video = document.createElement('video');
  video.autoplay = true;
  video.muted = true;
  video.playsInline = true;
  video.srcObject = stream;
  video.style.cssText = 'position: absolute; inset: 0; width: 100%; height: 100%; object-fit: cover';
  container.append(video);
  return video;
}

/** Each reader keeps its own pace: reading text takes many times as long as reading a barcode. */
function startReading(video: HTMLVideoElement, { onBarcodeRead, onTextRecognized }: CameraOptions): () => void {
  const reading = new AbortController();
  keepLooking(video, loadBarcodeReader(), reading.signal, (barcodes) => {
    for (const barcode of barcodes) onBarcodeRead?.(barcode);
  });
  if (onTextRecognized) {
    keepLooking(video, loadTextReader(reading.signal), reading.signal, (blocks) => {
      if (blocks.length > 0) onTextRecognized({ textBlocks: blocks.map((value) => ({ value })) });
    });
  }
  return () => reading.abort();
}

/** Looks at the picture a few times a second, one look after the other. */
function keepLooking<Found>(
  video: HTMLVideoElement,
  reader: Promise<(picture: HTMLVideoElement) => Promise<Found>>,
  closed: AbortSignal,
  tell: (found: Found) => void,
): void {
  const clock = deviceClock.current;
  let timer: number | undefined;
  closed.addEventListener('abort', () => clock.clearTimeout(timer));

  async function look(read: Awaited<typeof reader>): Promise<void> {
    try {
      if (!closed.aborted && video.readyState >= video.HAVE_CURRENT_DATA) {
        const found = await read(video);
        if (!closed.aborted) tell(found);
      }
    } catch {
      // A picture that can't be read, as while the phone is turned: the next one will do.
    }
    if (!closed.aborted) timer = clock.setTimeout(() => void look(read), readPeriodMs);
  }

  // Without its reader the camera still shows its picture, and the code can be typed.
  reader.then(look, () => {});
}

export const deviceCamera = makeService<DeviceCamera>(makeBrowserCamera);
