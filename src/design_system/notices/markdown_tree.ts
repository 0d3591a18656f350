import MarkdownIt from 'markdown-it';

/** One element of a text, by the parser's name for it: "paragraph", "strong", "text". */
export interface MarkdownNode {
  readonly kind: string;
  /** What stands in an element without children. */
  readonly content: string;
  readonly attributes: Readonly<Record<string, string>>;
  readonly children: readonly MarkdownNode[];
}

type Token = ReturnType<MarkdownIt['parse']>[number];

// HTML in the text stays text. The device opens more kinds of addresses than a text may ask for.
const parser = new MarkdownIt({ html: false, linkify: true }).disable('table');
parser.validateLink = (url) => /^(https?|mailto|tel):/i.test(url) && URL.canParse(url);

export function parseMarkdown(source: string): readonly MarkdownNode[] {
  return makeTree(parser.parse(source, {}));
}

/** The parser gives a flat list in which each element has a token where it opens and one where it closes. */
function makeTree(tokens: readonly Token[]): readonly MarkdownNode[] {
  const root: MarkdownNode[] = [];
  const open = [root];
  for (const token of tokens) {
    if (token.nesting === -1) {
      open.pop();
      continue;
    }
    const children = [...makeTree(token.children ?? [])];
    const kind = token.type.startsWith('heading') ? `heading${token.tag.slice(1)}` : token.type.replace(/_open$/, '');
    open.at(-1)?.push({ kind, content: token.content, attributes: Object.fromEntries(token.attrs ?? []), children });
    if (token.nesting === 1) open.push(children);
  }
  return root;
}
