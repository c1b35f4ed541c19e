import {randomUuid} from '@lmco/core-runtime';
import {constants} from '@lmco/dsgn-sstm';
import type {ListedTaxon} from '@lmco/smodule-taxons';

type Size = {readonly width: number; readonly height: number};

export const SMALL_SIZE: Size = {width: 165, height: 146};
export const BIG_SIZE: Size = {width: 165, height: 176};
/** Full-width cards: `WIDE_SIZE` below other cards, `LARGE_SIZE` if there are only one or two cards. */
export const WIDE_SIZE: Size = {width: 338, height: 146};
export const LARGE_SIZE: Size = {width: 338, height: 200};

/** Gap between two cards. Each card has half of it as a margin on either side. */
export const GAP = 8;
const SIDE_INSET = 32;
const CELL_ASPECT_RATIO = 0.85;

export type WaterfallCard = {
  readonly taxon: ListedTaxon;
  readonly title: string;
  readonly shouldShowBackground: boolean;
  /** Size from the design. The card keeps this aspect ratio in its column. */
  readonly heightRatio: Size;
  readonly image: string | null;
  readonly blurredImage: string | null;
};

/** Placeholder that fills the end of the last row. */
export type BlankCell = {readonly empty: true; readonly id: string};

export const isEmptyData = (cell: object): cell is BlankCell => 'empty' in cell && cell.empty === true;

const SOFT_HYPHEN = /\u00AD/g;
const ZERO_WIDTH_SPACE = '\u200B';

export const convertToCardWaterfall =
  (isBig: boolean) =>
  (taxon: ListedTaxon): WaterfallCard => {
    const {appearance, backgroundColors, icon, blurredIcon, name} = taxon;
    const {width, height, softHyphenName} = appearance ?? {};
    return {
      taxon,
      title: softHyphenName ? softHyphenName.replace(SOFT_HYPHEN, ZERO_WIDTH_SPACE) : name,
      shouldShowBackground: Boolean(backgroundColors?.length),
      heightRatio: isBig ? BIG_SIZE : {width: width || SMALL_SIZE.width, height: height || SMALL_SIZE.height},
      image: icon.normalUrl || null,
      blurredImage: blurredIcon?.normalUrl || null,
    };
  };

export const generateFormDataForViewWaterfallCategories = <Item>(
  items: readonly Item[],
  columns: number,
): readonly (readonly (Item | BlankCell)[])[] =>
  Array.from({length: Math.ceil(items.length / columns)}, (_, row) =>
    Array.from(
      {length: columns},
      (__, column) => items[row * columns + column] ?? {empty: true, id: randomUuid()},
    ),
  );

const MAX_CARDS_IN_TWO_COLUMNS = 3;

export const countColumnForWaterfallCatalogCalc = (count: number): 2 | 3 =>
  constants.isScreenSmall || count <= MAX_CARDS_IN_TWO_COLUMNS ? 2 : 3;

/** Returns the size of a grid cell for the current width of the window. */
export const getItemSize = (columns: number): Size => {
  const width = (constants.windowWidth - SIDE_INSET - (columns - 1) * GAP) / columns;
  return {width, height: width / CELL_ASPECT_RATIO};
};
