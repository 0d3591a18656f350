import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Page } from 'playwright-core';
import { prepareZXingModule, writeBarcode } from 'zxing-wasm/writer';

/**
 * From the next page on, the phone has a camera that looks at the barcode "A12". On Android the app explains why before
 * it asks for the camera.
 */
export async function pointCameraAtBarcode(page: Page): Promise<void> {
  await page.addInitScript(() => {
    // "A12" in Code 39: bars and spaces in turn, w for a wide one.
    const letters = ['nwnnwnwnn', 'wnnnnwnnw', 'wnnwnnnnw', 'nnwwnnnnw', 'nwnnwnwnn'];
    const canvas = document.createElement('canvas');
    canvas.width = 640;
    canvas.height = 360;
    const context = canvas.getContext('2d') as CanvasRenderingContext2D;
    const draw = () => {
      context.fillStyle = 'white';
      context.fillRect(0, 0, canvas.width, canvas.height);
      context.fillStyle = 'black';
      let x = 80;
      for (const letter of letters) {
        for (const [i, width] of [...letter].entries()) {
          const pixels = width === 'w' ? 12 : 4;
          if (i % 2 === 0) context.fillRect(x, 100, pixels, 160);
          x += pixels;
        }
        x += 4;
      }
    };
    setInterval(draw, 50);
    const { mediaDevices, permissions } = navigator;
    mediaDevices.enumerateDevices = async () => [{ kind: 'videoinput' } as MediaDeviceInfo];
    mediaDevices.getUserMedia = async () => canvas.captureStream(20);
    permissions.query = async () => ({ state: 'prompt' }) as PermissionStatus;
  });
}

interface CameraWindow {
  heldPicture?: HTMLImageElement | undefined;
}

/** From the next page on, the phone has a camera that it may use. It sees a dark cab, and what is held before it. */
export async function giveCamera(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const { mediaDevices, permissions } = navigator;
    // Framed pages have no media devices.
    if (!mediaDevices) return;
    mediaDevices.enumerateDevices = async () => [{ kind: 'videoinput' } as MediaDeviceInfo];
    mediaDevices.getUserMedia = async () => {
      const canvas = Object.assign(document.createElement('canvas'), { width: 640, height: 360 });
      const context = canvas.getContext('2d') as CanvasRenderingContext2D;
      const stream = canvas.captureStream(10);
      const timer = setInterval(() => {
        context.fillStyle = '#4a5058';
        context.fillRect(0, 0, canvas.width, canvas.height);
        const { heldPicture: held } = window as CameraWindow;
        if (held?.complete) context.drawImage(held, (canvas.width - held.width) / 2, (canvas.height - held.height) / 2);
        if (!stream.active) clearInterval(timer);
      }, 100);
      return stream;
    };
    const query = permissions.query.bind(permissions);
    permissions.query = async (asked) =>
      asked.name === 'camera' ? ({ state: 'granted' } as PermissionStatus) : query(asked);
  });
}

export async function holdQrCode(page: Page, text: string): Promise<void> {
  const wasm = readFileSync(createRequire(import.meta.url).resolve('zxing-wasm/writer/zxing_writer.wasm'));
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } });
  await hold(page, (await writeBarcode(text, { format: 'QRCode', scale: 6 })).svg);
}

/** A white label with these lines printed on it. */
export async function holdLabel(page: Page, ...lines: readonly string[]): Promise<void> {
  const texts = lines.map((line, i) => `<text x="30" y="${60 + 55 * i}">${line}</text>`);
  await hold(
    page,
    `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="${45 + 55 * lines.length}" font-family="sans-serif" font-size="32">
      <rect width="100%" height="100%" fill="white"/>${texts.join('')}
    </svg>`,
  );
}

async function hold(page: Page, svg: string): Promise<void> {
  await page.evaluate(
    (src) => {
      (window as CameraWindow).heldPicture = Object.assign(new Image(), { src });
    },
    `data:image/svg+xml,${encodeURIComponent(svg)}`,
  );
}
