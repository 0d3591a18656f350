import type { Locator } from 'playwright-core';
import { expect } from 'vitest';

export const tablets = [
  { width: 768, height: 1024 },
  { width: 1024, height: 768 },
];

/**
 * Waits until each player shows its camera's whole picture in the picture's own shape, and at least this high. A
 * browser tells only how it fits the picture into the player's box.
 */
export async function expectWholePictures(videos: Locator, minHeight: number): Promise<void> {
  const read = (players: HTMLVideoElement[]) =>
    players.map((player) => {
      const { width, height } = player.getBoundingClientRect();
      const shape = player.videoWidth / player.videoHeight;
      const isWhole = getComputedStyle(player).objectFit === 'contain' || Math.abs(width / height / shape - 1) < 0.02;
      return isWhole ? Math.min(height, width / shape) : 0;
    });
  await expect
    .poll(() => videos.evaluateAll(read))
    .toSatisfy((heights: number[]) => heights.length > 0 && heights.every((height) => height >= minHeight));
}
