// Made from spanish.json: npx tsx tools/build_translations.ts
export const spanish = ``;
