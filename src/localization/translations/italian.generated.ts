// Made from italian.json: npx tsx tools/build_translations.ts
export const italian = ``;
