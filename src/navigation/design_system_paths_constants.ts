/** The gallery has one page; section and item are two segments of its one parameter ("3/2"). */
export const KorvaneDesignSystemPaths = {
  styleguide: '/design_system/styleGuide/:id(\\d+)*',
} as const;
export type KorvaneDesignSystemPaths = (typeof KorvaneDesignSystemPaths)[keyof typeof KorvaneDesignSystemPaths];
