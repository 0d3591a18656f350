// Makes the PDF files of the in-cab kit of the texts beside them: npx tsx tools/generate/build_eld_kit.ts. With --check it only
// tells whether they are up to date.
//
// A text is a small part of Markdown, a line for each heading, paragraph or item. "{key}" stands for a text of the app in
// the document's language, so that a document names every button as the screen does.
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { buffer } from 'node:stream/consumers';
import PdfDocument from 'pdfkit';
import { ownEntry } from '#core/values/own_keys.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { translate } from '#localization/translate.ts';
import { loadEveryLanguage } from '#localization/translations/tables.ts';
import { DriverEldResourceType } from '#navigation/driver_paths_constants.ts';

await loadEveryLanguage();

const folder = new URL('../../src/driver/eld_kit/documents/', import.meta.url);
const { resolve } = createRequire(import.meta.url);
const fontFile = (weight: number) => resolve(`@fontsource/roboto/files/roboto-latin-${weight}-normal.woff`);

/** The shape of a phone, so that it reads without zooming. */
const PAGE = { width: 340, height: 640, margin: 24 };
const ITEM_INDENT = 18;

const looks = {
  '#': { weight: 700, size: 21, color: '#00263e', spaceAbove: 0 },
  '##': { weight: 700, size: 15, color: '#0d6ede', spaceAbove: 16 },
  text: { weight: 400, size: 13, color: '#17191c', spaceAbove: 6 },
};

function fillInAppTexts(text: string, language: string): string {
  const { supportPhoneNumber, supportEmail } = buildRecord.current;
  return text.replace(/\{([\w-]+)\}/g, (_, key: string) => {
    const known = ownEntry({ supportPhoneNumber, supportEmail }, key) ?? translate(language, key);
    if (known === key) throw new Error(`The app has no text "${key}"`);
    return known;
  });
}

function writeLine(pdf: PDFKit.PDFDocument, line: string): void {
  const [, mark = '', text = ''] = /^(?:(##?|-|\d+\.) )?(.*)$/.exec(line) ?? [];
  const isHeading = mark === '#' || mark === '##';
  const { weight, size, color, spaceAbove } = looks[isHeading ? mark : 'text'];
  const indent = mark && !isHeading ? ITEM_INDENT : 0;
  const options = { width: PAGE.width - 2 * PAGE.margin - indent, lineGap: 2 };
  pdf.font(fontFile(weight)).fontSize(size);
  // A line stays in one piece, and a heading with the start of what follows it.
  const neededHeight = spaceAbove + pdf.heightOfString(text, options) + (isHeading ? 90 : 0);
  if (pdf.y + neededHeight > PAGE.height - PAGE.margin) pdf.addPage();
  pdf.fillColor(color);
  const top = pdf.y === PAGE.margin ? pdf.y : pdf.y + spaceAbove;
  if (indent) pdf.text(mark === '-' ? '•' : mark, PAGE.margin, top);
  pdf.text(text, PAGE.margin + indent, top, options);
}

function makePdf(name: DriverEldResourceType): Promise<Buffer> {
  const language = name.endsWith('french') ? 'fr-ca' : 'en-us';
  const lines = fillInAppTexts(readFileSync(new URL(`${name}.md`, folder), 'utf8'), language)
    .split('\n')
    .filter(Boolean);
  // A fixed date and no compression: the same text gives the same bytes on every machine.
  const pdf = new PdfDocument({
    size: [PAGE.width, PAGE.height],
    margin: PAGE.margin,
    lang: language,
    compress: false,
    info: { Title: lines[0]?.slice(2) ?? name, CreationDate: new Date(0) },
  });
  for (const line of lines) writeLine(pdf, line);
  pdf.end();
  return buffer(pdf);
}

for (const name of Object.values(DriverEldResourceType)) {
  const target = new URL(`${name}.pdf`, folder);
  const made = await makePdf(name);
  if (!process.argv.includes('--check')) {
    writeFileSync(target, made);
  } else if (!readFileSync(target).equals(made)) {
    console.error(`${name}.pdf is stale: run \`npx tsx tools/generate/build_eld_kit.ts\``);
    process.exitCode = 1;
  }
}
