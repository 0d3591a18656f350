/** The panel beside a driver's phone: the levers of the truck that the phone is in. */

import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import type { CabAnswer, CabRequest } from '../gateway/cab_reports.ts';

const REFRESH_MS = 1000;
/**
 * Twenty minutes, in milliseconds; the switch sets this offset, or 0 when it is turned off.
 */
const WRONG_CLOCK_MS = 20 * 60_000;

/**
 * Switches and buttons go through run, which awaits the change and then asks for the whole state
 * again, so the panel shows what the program answers and not what was clicked. The find helper
 * casts away null, so every element it names must be in the page.
 */
export function startTruckPanel(panel: HTMLElement, bundleId: string): void {
  const find = <E extends HTMLElement>(selector: string) => panel.querySelector(selector) as E;
  const field = (name: string) => find<HTMLInputElement>(`[name="${name}"]`);
  const cabs = find<HTMLSelectElement>('[name="cab"]');
  let truckId: number | undefined;
  let asked = 0;

  /** An answer that was under way while somebody pulled a lever would show the switch as it was. */
  async function refresh(request: Omit<CabRequest, 'bundleId'> = {}): Promise<void> {
    // Only the newest request may draw: if number 4 is under way when 5 starts, the answer to 4 is
    // dropped, even if it comes last.
    asked += 1;
    const own = asked;
    const cab = await post<CabAnswer>('/local/cab', { bundleId, ...request });
    if (own === asked) show(cab);
  }

  function show({ nowMs, vehicles, chosenVehicleId, truck, faults }: CabAnswer): void {
    // Kept for pull, which aims its levers at the truck last shown.
    truckId = truck?.gateway.id;
    // The empty id stands for no choice of one's own; throwSwitch turns it back into null. Options
    // are matched with ===, so a chosen id must have the type of the listed one.
    showChoices(cabs, [{ id: '', name: 'the driver’s truck' }, ...vehicles], chosenVehicleId ?? '');
    find('h2').textContent = truck?.name ?? 'No truck';
    find('#speed').textContent = truck ? String(Math.round(truck.speedMph)) : '–';
    find('#place').textContent = truck ? truck.place || 'Far from any listed town' : 'Choose one in the app, or below.';
    // Rounded down like an odometer: 12.9 miles reads "12 mi".
    find('#odometer').textContent = truck
      ? `${Math.floor(truck.odometerMeters / METERS_PER_MILE).toLocaleString('en')} mi`
      : '';
    find('#time').textContent = new Date(nowMs).toLocaleString('en', {
      weekday: 'short',
      hour: 'numeric',
      minute: '2-digit',
    });
    for (const group of panel.querySelectorAll<HTMLFieldSetElement>('.needs-truck')) group.disabled = !truck;
    field('isEngineOn').checked = Boolean(truck?.isEngineOn);
    field('isLinkOn').checked = Boolean(truck?.gateway.isLinkOn);
    field('isSilent').checked = Boolean(truck?.gateway.isSilent);
    field('sendsRubbish').checked = Boolean(truck?.gateway.sendsRubbish);
    // Any offset other than 0 shows as a wrong clock, not just the one that this panel sets.
    field('hasWrongClock').checked = Boolean(truck?.gateway.clockOffsetMs);
    field('noInternet').checked = faults.noInternet;
  }

  function pull(lever: string, args: object): Promise<unknown> {
    // Without a truck the id is undefined, and JSON.stringify leaves the key out.
    return post(`/local/levers/${lever}`, { vehicleId: truckId, ...args });
  }

  function throwSwitch({ name, checked, value }: HTMLInputElement): Promise<unknown> {
    // The answer to this refresh isn't drawn, because run raises the counter right after it is
    // sent. The refresh that run makes afterwards shows the new choice.
    if (name === 'cab') return refresh({ vehicleId: value ? Number(value) : null });
    if (name === 'noInternet') return post('/local/faults', { bundleId, faults: { noInternet: checked } });
    if (name === 'isEngineOn') return pull('switchEngine', { isOn: checked });
    return pull(
      'setGateway',
      name === 'hasWrongClock' ? { clockOffsetMs: checked ? WRONG_CLOCK_MS : 0 } : { [name]: checked },
    );
  }

  let running = 0;
  /** Why the last lever didn't move: it stays to be read until the next is pulled. */
  let refusal = '';
  // The change has already started when it is passed in. Raising the counter makes any refresh
  // under way stale, so it can't draw the old state over the switch.
  async function run(change?: Promise<unknown>): Promise<void> {
    running += 1;
    asked += 1;
    if (change) refusal = await change.then(() => '', describe);
    // Both outcomes are handled, so a failed refresh doesn't reject and the count of running
    // changes still goes down. Otherwise the timer below would stay idle for good.
    find('#trouble').textContent = await refresh().then(
      () => refusal,
      (error) => `${describe(error)}. Is the program still running?`,
    );
    running -= 1;
  }

  panel.addEventListener('change', ({ target }) => void run(throwSwitch(target as HTMLInputElement)));
  for (const button of panel.querySelectorAll<HTMLButtonElement>('button[data-lever]')) {
    const { lever = '', args = '{}' } = button.dataset;
    button.addEventListener('click', () => void run(pull(lever, JSON.parse(args))));
  }
  // The timer skips its turn while a run is unfinished, so slow answers don't pile up requests or
  // outdate each other.
  setInterval(() => running === 0 && void run(), REFRESH_MS);
  void run();
  panel.hidden = false;
}

/** Drawing the list anew would close it under the hand that has opened it. */
function showChoices(
  list: HTMLSelectElement,
  choices: readonly { id: number | string; name: string }[],
  chosen: number | string,
) {
  const drawn = JSON.stringify([choices, chosen]);
  if (list.dataset.drawn === drawn) return;
  list.dataset.drawn = drawn;
  list.replaceChildren(...choices.map(({ id, name }) => new Option(name, String(id), false, id === chosen)));
}

function describe(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}

async function post<Answer>(path: string, body: object): Promise<Answer> {
  // The body of a failed answer becomes the error's message, which is the text shown as the
  // trouble.
  const answer = await fetch(path, { method: 'POST', body: JSON.stringify(body) });
  if (!answer.ok) throw new Error(await answer.text());
  return answer.json();
}
