/** A document that the build packs from a module: see `tools/page_build/packed_page.ts`. */
declare module '*?page' {
  const page: string;
  export default page;
}
