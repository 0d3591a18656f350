/** What a desk of the office is made of. */

import type { Levers } from '../../levers/levers.ts';
import type { OfficeDriver } from '../../levers/office_levers.ts';

export interface DeskContext {
  /** The driver whom the office has chosen. */
  readonly driver: OfficeDriver;
  /** Waits for a pulled lever, says what went wrong, and refreshes the desk. */
  readonly act: (work: Promise<unknown>) => Promise<void>;
}

export interface Desk {
  /** In the page's address. */
  readonly name: string;
  readonly title: string;
  /** Draws what stays. The returned function shows what the cloud holds now; it is called again and again. */
  open(place: HTMLElement, context: DeskContext): () => Promise<void>;
}

export async function pullLever<Name extends keyof Levers>(
  name: Name,
  args: Parameters<Levers[Name]>[0] | Record<string, never>,
): Promise<Awaited<ReturnType<Levers[Name]>>> {
  const answer = await fetch(`/local/levers/${name}`, { method: 'POST', body: JSON.stringify(args) });
  if (!answer.ok) throw new Error(await answer.text());
  return answer.json();
}

/** Texts are never read as markup: drivers have typed them. */
export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]>,
  ...children: readonly (Node | string)[]
): HTMLElementTagNameMap[Tag] {
  const made = Object.assign(document.createElement(tag), properties);
  made.append(...children);
  return made;
}

const drawnData = new WeakMap<HTMLElement, string>();

/** Drawing the same anew would make pictures flicker, and take a selection from under the hand. */
export function drawOnChange<Data>(place: HTMLElement, data: Data, draw: (data: Data) => readonly Node[]): void {
  const text = JSON.stringify(data);
  if (drawnData.get(place) === text) return;
  drawnData.set(place, text);
  place.replaceChildren(...draw(data));
}

export function formatOfficeTime(atMs: number): string {
  return new Date(atMs).toLocaleString('en', { dateStyle: 'medium', timeStyle: 'short' });
}

/** A picture that a driver has uploaded; a press shows it at full size. */
export function drawUploadedPicture(uuid: string, description: string): HTMLElement {
  const picture = element('img', {
    alt: description,
    className: 'picture',
    onclick: () => picture.classList.toggle('whole'),
  });
  pullLever('readMediaUpload', { uuid }).then(
    ({ file }) => file && picture.setAttribute('src', `data:${file.contentType};base64,${file.base64}`),
    // Its description stands in its place.
    () => undefined,
  );
  return picture;
}
