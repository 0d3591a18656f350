// Made from canadian_french.json: npx tsx tools/build_translations.ts
export const canadianFrench = ``;
