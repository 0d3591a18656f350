import type { CSSProperties } from 'react';
import { useLayoutEffect, useRef, useState } from 'react';

/** How much of its end a line keeps: enough for a number, which is often all that tells two names apart. */
const KEPT_CHARACTERS = 7;

/**
 * The content of a text of one line. A browser can only cut a line at its end, so one that doesn't fit is drawn in two
 * pieces, of which the first is cut. One that fits stays whole, for whoever searches or copies it.
 */
export function LineCutInMiddle({ text }: { readonly text: string }) {
  const line = useRef<HTMLSpanElement>(null);
  const [tooLongText, setTooLongText] = useState<string>();
  useLayoutEffect(() => {
    const box = line.current?.parentElement;
    if (box && box.scrollWidth > box.clientWidth) setTooLongText(text);
  }, [text]);
  if (text !== tooLongText) return <span ref={line}>{text}</span>;

  const characters = [...text];
  const cut = characters.length - Math.min(KEPT_CHARACTERS, Math.floor(characters.length / 3));
  return (
    <span ref={line} style={pieces}>
      <span style={head}>{characters.slice(0, cut).join('')}</span>
      <span>{characters.slice(cut).join('')}</span>
    </span>
  );
}

const pieces: CSSProperties = { display: 'flex', whiteSpace: 'pre' };
const head: CSSProperties = { overflow: 'hidden', textOverflow: 'ellipsis' };
