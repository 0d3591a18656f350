// Made from german.json: npx tsx tools/build_translations.ts
export const german = ``;
