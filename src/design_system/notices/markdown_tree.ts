import MarkdownIt from 'markdown-it';

/** One element of a text, by the parser's name for it: "paragraph", "strong", "text". */
export interface MarkdownNode {
  readonly kind: string;
  /** Its place among its siblings. */
  readonly key: string;
  /** What stands in an element without children. */
  readonly content: string;
  readonly attributes: Readonly<Record<string, string | number>>;
  readonly children: readonly MarkdownNode[];
}

// HTML in the text stays text. The phone opens more kinds of addresses than a text may ask for.
const parser = new MarkdownIt({ html: false, linkify: true }).disable('table');
parser.validateLink = (url) => /^(https?|mailto|tel):/i.test(url) && URL.canParse(url);

export function parseMarkdown(source: string): readonly MarkdownNode[] {
  return makeTree(parser.parse(source, {}));
}

/** The parser gives a flat list in which an element has a token where it opens and another one where it closes. */
function makeTree(tokens: ReturnType<typeof parser.parse>): readonly MarkdownNode[] {
  const root: MarkdownNode[] = [];
  const open = [root];
  for (const token of tokens) {
    if (token.nesting === -1) {
      open.pop();
      continue;
    }
    const siblings = open.at(-1) ?? root;
    const children = [...makeTree(token.children ?? [])];
    siblings.push({
      kind: token.type.startsWith('heading') ? `heading${token.tag.slice(1)}` : token.type.replace(/_open$/, ''),
      key: String(siblings.length),
      content: token.content,
      attributes: Object.fromEntries(token.attrs ?? []),
      children,
    });
    if (token.nesting === 1) open.push(children);
  }
  return root;
}
