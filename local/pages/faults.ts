/** The switches at "/local/faults": each change is sent at once, and the form shows what then holds. */
import type { Faults, FaultsRequest } from '../faults.ts';

const form = document.querySelector('form');
const status = document.querySelector('#status');
const bundleIds = form?.elements.namedItem('bundleId') as HTMLSelectElement;

/**
 * Sends only what has changed. The answer is shown as the full state, so the form follows the
 * program and not the other way round.
 */
async function send(changes: Partial<Faults>): Promise<void> {
  const request: FaultsRequest = { bundleId: bundleIds.value, faults: changes };
  const answer = await fetch('/local/faults', { method: 'POST', body: JSON.stringify(request) });
  if (!answer.ok) throw new Error(await answer.text());
  show(await answer.json());
}

function show(faults: Faults): void {
  for (const [name, value] of Object.entries(faults)) {
    // A fault and its form field must bear the same name, or there is no field to set here.
    const field = form?.elements.namedItem(name) as HTMLInputElement;
    if (typeof value === 'boolean') field.checked = value;
    else field.value = String(value);
  }
}

function say(text: string): void {
  if (status) status.textContent = text;
}

/**
 * An empty `done` clears the former message. A refused request and an unreachable program both end
 * in the second callback.
 */
function sendAndSay(changes: Partial<Faults>, done: string): void {
  send(changes).then(
    () => say(done),
    (error) => say(`Not switched: ${error.message}. Is the program still running?`),
  );
}

form?.addEventListener('change', ({ target }) => {
  // Another app was chosen: a request without changes merely fetches its faults.
  if (target === bundleIds) return sendAndSay({}, '');
  const field = target as HTMLInputElement;
  const value = field.type === 'checkbox' ? field.checked : Number(field.value);
  sendAndSay({ [field.name]: value }, 'Switched.');
});

const asked = new URLSearchParams(location.search).get('bundleId');
// Setting the value by script fires no change event, so the first state is asked for explicitly
// below.
if (asked) bundleIds.value = asked;
sendAndSay({}, '');
