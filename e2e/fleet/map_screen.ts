/** What a manager sees of the map, and does with it. */

import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import type { FleetPhone } from './fleet_phone.ts';

export interface Spot {
  readonly x: number;
  readonly y: number;
}

/** Each list of spots names all the fingers that are on the screen. */
export interface Fingers {
  put(...spots: Spot[]): Promise<unknown>;
  move(...spots: Spot[]): Promise<unknown>;
  lift(): Promise<unknown>;
}

export class MapScreen {
  private readonly fleet: FleetPhone;

  constructor(fleet: FleetPhone) {
    this.fleet = fleet;
  }

  get header(): Locator {
    return this.fleet.control('fleet-overview-header-message');
  }

  get clusters(): Locator {
    return this.fleet.page.getByTestId('cluster-marker');
  }

  get markers(): Locator {
    return this.fleet.page.locator('[data-testid^="device-marker-"][role]');
  }

  get rows(): Locator {
    return this.fleet.control('fleet-overview-vehicle-list-item');
  }

  marker(deviceId: number): Locator {
    return this.fleet.page.getByTestId(`device-marker-${deviceId}`);
  }

  /** Waits until the camera rests, and the header has this text. */
  async untilHeader(text: string | RegExp): Promise<void> {
    await this.header.filter({ hasText: text }).waitFor();
  }

  /** The camera starts with the haulier's fleet in the right half of the screen, and flies until it lies in the middle. */
  async untilWholeFleet(): Promise<void> {
    const reachesLeftHalf = (markers: Element[]) => markers.some((marker) => marker.getBoundingClientRect().x < 150);
    await expect.poll(() => this.clusters.or(this.markers).evaluateAll(reachesLeftHalf)).toBe(true);
    await this.untilHeader('Zoom or search');
  }

  async rowNames(): Promise<string[]> {
    return this.rows.getByTestId('global-row-header').allTextContents();
  }

  async markerNames(): Promise<string[]> {
    return this.markers.evaluateAll((markers) => markers.map((marker) => marker.ariaLabel ?? ''));
  }

  /** The zoom levels of the pictures of the ground that have arrived. */
  tileZooms(layer: 'street' | 'satellite'): Promise<number[]> {
    return this.fleet.page
      .locator(`img[src*="/tiles/${layer}/"]`)
      .evaluateAll((images: HTMLImageElement[]) =>
        images.filter((image) => image.naturalWidth > 0).map((image) => Number(image.src.split('/').at(-3))),
      );
  }

  /** The marker's middle on the screen. */
  spotOf(marker: Locator): Promise<Spot> {
    return marker.evaluate((element) => {
      const { x, y, width, height } = element.getBoundingClientRect();
      return { x: x + width / 2, y: y + height / 2 };
    });
  }

  async search(text: string): Promise<void> {
    await this.fleet.control('fleet-overview-omni-bar').tap();
    await this.fleet.pageNamed('FleetSearchPage').locator('input').fill(text);
  }

  /** Opens a vehicle through the search. Ends on its details. */
  async openVehicle(name: string): Promise<void> {
    await this.search(name);
    await this.fleet.pageNamed('FleetSearchPage').getByText(name, { exact: true }).tap();
    await this.fleet.control('fleet-vehicle-show-header-device-name').waitFor();
  }

  /** Drags the overview's map. The finger stays down until the header has noticed. */
  async dragMap(from: Spot, to: Spot): Promise<void> {
    await this.drag(from, to, () => this.untilHeader('Loading'));
  }

  async drag(from: Spot, to: Spot, beforeLifting?: () => Promise<void>): Promise<void> {
    const { mouse } = this.fleet.page;
    await mouse.move(from.x, from.y);
    await mouse.down();
    await mouse.move(to.x, to.y, { steps: 5 });
    await beforeLifting?.();
    await mouse.up();
  }

  /** Real touches, which the browser delivers otherwise than the mouse's moves. */
  async fingers(): Promise<Fingers> {
    const { page } = this.fleet;
    const session = await page.context().newCDPSession(page);
    const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', spots: readonly Spot[]) =>
      session.send('Input.dispatchTouchEvent', { type, touchPoints: spots.map((spot, id) => ({ ...spot, id })) });
    return {
      put: (...spots) => send('touchStart', spots),
      move: (...spots) => send('touchMove', spots),
      lift: () => send('touchEnd', []),
    };
  }
}
