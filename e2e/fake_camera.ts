import type { Page } from 'playwright-core';

/** From the next page on, the phone has a camera that looks at the barcode "A12". Android explains before it asks for it. */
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
