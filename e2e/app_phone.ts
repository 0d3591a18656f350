import type { Locator, Page } from 'playwright-core';
import type { App } from '#core/build/app_identity.ts';
import type { TestPhone } from './phone.ts';

/** One of the apps on a test's phone. Each has a class of its own for what only its people do: `driver/driver_phone.ts`. */
export abstract class AppPhone {
  readonly page: Page;
  protected abstract readonly bundleId: App;
  private readonly phone: TestPhone;

  constructor(phone: TestPhone) {
    this.phone = phone;
    this.page = phone.page;
  }

  // These find only what a person sees: the pages under the top one stay mounted.

  /** A page, by the test id that it is declared with. */
  pageNamed(testID: string): Locator {
    return this.page.locator(`[aria-label="${testID}"]`).filter({ visible: true });
  }

  control(testID: string): Locator {
    return this.page.getByTestId(testID).filter({ visible: true });
  }

  /** An element by its whole text. */
  text(text: string): Locator {
    return this.page.getByText(text, { exact: true }).filter({ visible: true });
  }

  /** Opens a link as another app would, while this one runs. */
  async openLink(url: string): Promise<void> {
    await this.page.evaluate((link) => {
      location.hash = String(new URLSearchParams({ link }));
    }, url);
  }

  /** Starts the app by a link, as a tap on one does. */
  async startBy(link: string): Promise<void> {
    await this.page.goto(`/app/${this.bundleId}?${new URLSearchParams({ link })}`);
  }

  close(): Promise<void> {
    return this.phone.close();
  }

  /** Closes the app and starts it again, perhaps by a link. */
  async reopen(link?: string): Promise<void> {
    await this.close();
    await (link ? this.startBy(link) : this.phone.open(this.bundleId));
  }

  async goOffline(): Promise<void> {
    // A live query that runs again as the network goes is reported as an error.
    this.phone.expectComplaints('Network request failed');
    await this.phone.setFaults(this.bundleId, { noNetwork: true });
  }

  async goOnline(): Promise<void> {
    await this.phone.setFaults(this.bundleId, { noNetwork: false });
  }
}
