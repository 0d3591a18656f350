export interface MessagePart {
  readonly text: string;
  readonly link?: string;
}

/** A word that holds something like a host's name, whatever stands before and after it. */
const hostName = /[-a-zA-Z0-9@:%._+~#=]{2}\.[a-z]{2,6}\b/;

/** The parts are shown one after the other. */
export function formatMessageWithLinks(text: string): readonly MessagePart[] {
  return text
    .split(/\r\n|\r|\n/)
    .flatMap((line) => [...splitLine(line), { text: '\n' }])
    .slice(0, -1);
}

function splitLine(line: string): readonly MessagePart[] {
  const words = line.split(' ');
  const parts: MessagePart[] = [];
  let start = 0;
  for (const [i, word] of words.entries()) {
    if (!hostName.test(word)) continue;
    parts.push({ text: words.slice(start, i).join(' ') });
    if (i > 0) parts.push({ text: ' ' });
    parts.push({ text: word, link: word.startsWith('http') ? word : `http://${word}` }, { text: ' ' });
    start = i + 1;
  }
  return [...parts, { text: words.slice(start).join(' ') }];
}
