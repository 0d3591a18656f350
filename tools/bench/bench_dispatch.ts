import { withBenchedPage, withSlowPhone } from './benched_page.ts';
import { median } from './timing.ts';

// A long channel of messages and a day full of stops cost little more than none.

export const name = 'routes and messages';

const RUNS = 5;

type Figures = Readonly<Record<string, number>>;

export async function run() {
  return withBenchedPage('dispatch', async (browser, url) => {
    /** Little and much in turn, so that the machine's load falls on both. */
    async function compare(measure: string, little: string, much: string) {
      const runs: (readonly [Figures, Figures])[] = [];
      const runOn = (hash: string) =>
        withSlowPhone(browser, `${url}#${hash}`, (page) => page.evaluate<Figures>(`${measure}()`));
      for (let i = 0; i < RUNS; i += 1) runs.push([await runOn(little), await runOn(much)]);
      if (process.env.DEBUG) console.log(runs);
      const medianOf = (side: 0 | 1, key: string) => median(runs.map((pair) => pair[side][key] ?? Number.NaN));
      return {
        ratioOf: (key: string) => medianOf(1, key) / medianOf(0, key),
        redrawn: Math.max(...runs.map(([, { redrawn = Number.NaN }]) => redrawn)),
      };
    }
    const messages = await compare('measureMessages', '20-0', '2000-0');
    const routes = await compare('measureRoutes', '0-0', '0-10');
    return [
      { figure: 'opening the messages with 2,000, against 20', value: messages.ratioOf('openingMs'), limit: 3 },
      { figure: 'a keystroke with 2,000 messages, against 20', value: messages.ratioOf('typingMs'), limit: 2 },
      { figure: 'bubbles that typing draws again', value: messages.redrawn, limit: 0 },
      {
        figure: 'a heartbeat with 10 routes of 100 stops, against none',
        value: routes.ratioOf('heartbeatsMs'),
        limit: 2,
      },
      { figure: 'cards and tabs that an unchanged download draws again', value: routes.redrawn, limit: 0 },
    ];
  });
}
