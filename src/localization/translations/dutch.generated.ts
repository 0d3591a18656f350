// Made from dutch.json: npx tsx tools/build_translations.ts
export const dutch = ``;
