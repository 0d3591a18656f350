// Made from french.json: npx tsx tools/build_translations.ts
export const french = ``;
