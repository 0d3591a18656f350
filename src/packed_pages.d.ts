/** A document that the build packs from a module: see `tools/packed_page.ts`. */
declare module '*?page' {
  const page: string;
  export default page;
}
