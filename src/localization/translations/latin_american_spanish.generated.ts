// Made from latin_american_spanish.json: npx tsx tools/build_translations.ts
export const latinAmericanSpanish = ``;
