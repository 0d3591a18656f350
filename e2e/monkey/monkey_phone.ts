/** The phone in the monkey's hand: it takes steps, shows its screen, and notes the errors and restarts that nobody meant. */
import type { Browser, CDPSession, Page } from 'playwright-core';
import { App } from '#core/build/app_identity.ts';
import type { Faults } from '#local/faults.ts';
import { noFaults } from '#local/faults.ts';
import type { Levers } from '#local/levers/levers.ts';
import { giveCamera } from '../fake_camera.ts';
import { pullLever } from '../program.ts';
import type { Trouble } from './meant_troubles.ts';
import { isMeantReport, isSigningOut } from './meant_troubles.ts';
import type { Point, Screen, WatchedWindow } from './screen_reading.ts';
import { makeEyesScript, SIGNED_OUT_NOTICE } from './screen_reading.ts';
import type { Step, Walk } from './steps.ts';

/** A browser, and the address of a world that nobody else uses. */
export interface Surroundings {
  readonly browser: Browser;
  readonly programUrl: string;
}

/**
 * How much time passes between two steps, by the world's clock: the guards against double taps are over without a wait.
 */
const BETWEEN_STEPS_MS = 350;
const LONG_PRESS_MS = 700;
const REST_PATIENCE_MS = 1500;
const INPUT_PATIENCE_MS = 5000;
const PICTURE = 'docs/launcher.png';

export class MonkeyPhone {
  readonly page: Page;
  readonly hasBackButton: boolean;
  readonly findings: string[] = [];
  private readonly touches: CDPSession;
  private readonly programUrl: string;
  private readonly bundleId: App;
  private readonly address: string;
  private faults: Partial<Faults> = {};
  /** The troubles that hold now, and those under which a request that is still under way may have begun. */
  private troubles = new Set<Trouble>();
  private mayStart = false;
  private mayLeave = false;

  static async unbox({ browser, programUrl }: Surroundings, bundleId: App, walk: Walk): Promise<MonkeyPhone> {
    const context = await browser.newContext({
      baseURL: programUrl,
      viewport: { width: 390, height: 844 },
      isMobile: true,
      hasTouch: true,
      colorScheme: walk.colorScheme,
      timezoneId: 'America/Chicago',
      geolocation: { latitude: 41.52, longitude: -88.08 },
      permissions: ['geolocation', 'clipboard-read', 'clipboard-write'],
    });
    context.setDefaultTimeout(60_000);
    const page = await context.newPage();
    await page.addInitScript(makeEyesScript());
    await giveCamera(page);
    const phone = new MonkeyPhone(page, await context.newCDPSession(page), programUrl, bundleId, walk);
    await phone.pull('beginAt', { atMs: walk.startMs });
    await phone.open();
    return phone;
  }

  private constructor(page: Page, touches: CDPSession, programUrl: string, bundleId: App, { operatingSystem }: Walk) {
    this.page = page;
    this.touches = touches;
    this.programUrl = programUrl;
    this.bundleId = bundleId;
    this.address = `/app/${bundleId}?os=${operatingSystem}`;
    this.hasBackButton = operatingSystem === 'android';
    page.on('console', (message) => {
      // All apps but the driver's start anew after a sign-out.
      if (message.text() === SIGNED_OUT_NOTICE) this.mayStart ||= bundleId !== App.driver;
      if (message.type() === 'error') this.hearError(message.text(), message.location().url);
    });
    page.on('pageerror', (error) => this.findings.push(`Error in the console: uncaught ${error.stack ?? error}`));
    page.on('crash', () => this.findings.push('Restart: the page has crashed'));
    page.on('domcontentloaded', () => this.hearStart());
    // A page that the app hands to another app is no longer its business. A chooser may have gone by the time it is
    // answered.
    page.on('popup', (other) => void other.close().catch(() => undefined));
    page.on('filechooser', (chooser) => void chooser.setFiles(PICTURE).catch(() => undefined));
  }

  private hearError(text: string, source: string): void {
    if (isMeantReport(text, this.troubles)) return;
    this.findings.push(`Error in the console, under [${[...this.troubles].join(', ')}]: ${text} (${source})`);
  }

  private hearStart(): void {
    const hasLeft = this.page.url() === 'about:blank';
    if (!(hasLeft ? this.mayLeave : this.mayStart)) this.findings.push(`Restart: ${this.page.url()} was loaded`);
    if (!hasLeft) this.mayStart = false;
  }

  /** The screen once it has come to rest. An app that was left by the back button is opened again. */
  async look(): Promise<Screen> {
    for (let looks = 1; ; looks += 1) {
      if (this.page.url() === 'about:blank') await this.open();
      // Behind a slow cloud the monkey presses on, as people do.
      const patienceMs = this.faults.slowMs ? 0 : REST_PATIENCE_MS;
      const screen = await this.page
        .evaluate((ms) => (window as unknown as WatchedWindow).monkey.look(ms), patienceMs)
        // The page may be replaced just now.
        .catch((error: unknown) => (looks < 20 ? this.page.waitForLoadState() : Promise.reject(error)));
      if (screen?.isQuiet) {
        this.troubles = new Set(Object.keys(this.faults) as Trouble[]);
        if (isSigningOut(screen)) this.troubles.add('signOut');
      }
      if (screen && (!screen.isArriving || looks > 5)) return screen;
      await this.pull('moveClock', { byMs: BETWEEN_STEPS_MS });
    }
  }

  /** What the office keeps from this manager right now. */
  readHiddenNames(userId: number): Promise<readonly string[]> {
    return pullLever(this.programUrl, 'readHiddenNames', { userId });
  }

  async take(step: Step): Promise<void> {
    try {
      await this.act(step);
    } catch (error) {
      // The page was replaced in the middle of the step. A start that nobody meant has been noted by itself.
      if (!/context was destroyed|reading '(aim|enter|pick)'/.test(String(error))) throw error;
    }
    await this.pull('moveClock', { byMs: BETWEEN_STEPS_MS });
  }

  private async act(step: Step): Promise<unknown> {
    const { page } = this;
    switch (step.kind) {
      case 'press':
      case 'hold': {
        if (/sign ?out/i.test(step.control)) this.troubles.add('signOut');
        const point = await page.evaluate(
          (name) => (window as unknown as WatchedWindow).monkey.aim(name),
          step.control,
        );
        return point && this.touch([point], step.kind === 'hold' ? LONG_PRESS_MS : 0);
      }
      case 'type':
        return this.type(step);
      case 'pick':
        return page.evaluate(
          ({ control, share }) => (window as unknown as WatchedWindow).monkey.pick(control, share),
          step,
        );
      case 'swipe':
        return this.swipe(step.from, step.to);
      case 'back':
        if (!this.hasBackButton) return undefined;
        this.mayLeave = true;
        return this.untilFelt(page.keyboard.press('Escape'));
      case 'turn': {
        const { width = 0, height = 0 } = page.viewportSize() ?? {};
        return page.setViewportSize({ width: height, height: width });
      }
      case 'reopen':
        this.mayLeave = true;
        return page.goto('about:blank');
      case 'wait':
        return page.waitForTimeout(250);
      case 'faults':
        return this.switchFaults(step.faults);
      case 'passTime':
        this.troubles.add('passedTime');
        return this.pull('moveClock', { byMs: step.byMs });
      case 'link':
        return page.evaluate((link) => location.replace(`#${new URLSearchParams({ link })}`), step.url);
      case 'driveTruck':
      case 'standFiveMinutes':
        this.troubles.add('passedTime');
        return this.pull(step.kind, { vehicleId: step.vehicleId });
    }
  }

  private async open(): Promise<void> {
    this.mayStart = true;
    await this.page.goto(this.address);
    this.mayLeave = false;
  }

  private async type({ control, text, submits }: Extract<Step, { kind: 'type' }>): Promise<void> {
    const { page } = this;
    if (!(await page.evaluate((name) => (window as unknown as WatchedWindow).monkey.enter(name), control))) return;
    await this.untilFelt(text ? page.keyboard.insertText(text) : page.keyboard.press('Backspace'));
    if (submits) await this.untilFelt(page.keyboard.press('Enter'));
  }

  private swipe(from: Point, to: Point): Promise<void> {
    const { width = 0, height = 0 } = this.page.viewportSize() ?? {};
    const pointAt = (share: number) => ({
      x: (from.x + (to.x - from.x) * share) * width,
      y: (from.y + (to.y - from.y) * share) * height,
    });
    return this.touch([0, 0.3, 0.7, 1].map(pointAt), 0);
  }

  private async touch(way: readonly Point[], restMs: number): Promise<void> {
    const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: Point[]) =>
      this.touches.send('Input.dispatchTouchEvent', { type, touchPoints });
    // The parts of a tap go out together, or a busy machine would make a long press of them.
    const moves = way.map((point, i) => send(i === 0 ? 'touchStart' : 'touchMove', [point]));
    if (restMs > 0) await this.page.waitForTimeout(restMs);
    await this.untilFelt(Promise.all([...moves, send('touchEnd', [])]));
  }

  /** Waits until the page has felt a touch or a key. A page that is replaced just then never says so. */
  private async untilFelt(input: Promise<unknown>): Promise<void> {
    await Promise.race([input, this.page.waitForTimeout(INPUT_PATIENCE_MS)]);
  }

  private async switchFaults(faults: Partial<Faults>): Promise<void> {
    this.faults = faults;
    for (const name of Object.keys(faults)) this.troubles.add(name as Trouble);
    const data = { bundleId: this.bundleId, faults: { ...noFaults, ...faults } };
    const answer = await this.page.request.post('/local/faults', { data, headers: { origin: this.programUrl } });
    if (!answer.ok()) throw new Error(`The faults weren't switched: ${await answer.text()}`);
  }

  private pull<Name extends keyof Levers>(name: Name, ...args: Parameters<Levers[Name]>): Promise<unknown> {
    return pullLever(this.programUrl, name, ...args);
  }
}
