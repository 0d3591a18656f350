import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { FontSize } from '#design_system/tokens/type_constants.ts';
import { fontSizes } from '#design_system/tokens/type_constants.ts';
import type { WindowSize } from '#device/screen/window_metrics.ts';

const TILES_ON_PAGE = 6;

export interface MenuPage<Tile> {
  readonly tiles: readonly Tile[];
  readonly width: number;
  readonly columns: number;
  readonly rows: number;
}

/** Cuts the tiles into pages that lie side by side. A page's edge shows beside the first, so that the driver finds it. */
export function layOutMenu<Tile>(tiles: readonly Tile[], layoutWidth: number): readonly MenuPage<Tile>[] {
  const pageCount = Math.ceil(tiles.length / TILES_ON_PAGE);
  const rows = tiles.length === 1 ? 1 : 2;
  return Array.from({ length: pageCount }, (_, page) => {
    const onPage = tiles.slice(page * TILES_ON_PAGE, (page + 1) * TILES_ON_PAGE);
    if (page === 0) {
      const width = layoutWidth - (pageCount > 1 ? distances.regular : 0);
      return { tiles: onPage, width, columns: Math.ceil(onPage.length / 2), rows };
    }
    const columns = Math.min(onPage.length, 3);
    return { tiles: onPage, width: (layoutWidth * columns) / 3, columns, rows };
  });
}

const WIDEST_SMALL_PHONE = 375;
/** Of a letter in a label, as a share of its font size. */
const LETTER_WIDTH = 0.56;

/** One size for all labels: the largest that the phone has room for, at which no word has to be broken. */
export function chooseLabelSize(
  labels: readonly string[],
  labelWidth: number,
  { width, height }: WindowSize,
): FontSize {
  if (Math.min(width, height) <= WIDEST_SMALL_PHONE) return 'small';
  // A long word may have a soft hyphen, at which it breaks well.
  const longestWord = Math.max(...labels.flatMap((label) => label.split(/[\s\u00ad-]/)).map(({ length }) => length));
  return (
    (['xl', 'regular'] as const).find((size) => longestWord * fontSizes[size] * LETTER_WIDTH <= labelWidth) ?? 'small'
  );
}
