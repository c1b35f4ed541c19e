import {GOODS_CARD_HEIGHT} from '@lmco/smodule-product-card';
import type {ProductDTO} from '@lmco/smodule-products';
import type {Department} from '@lmco/smodule-taxons';
import type {TitleLines} from './effects';
import type {ListItem, State} from './state';

export const ITEMS_PER_ROW = 2;
const GAP = 8;

export const MIN_HEADER_HEIGHT = 48;
/** Left free on both sides of a title. */
export const HEADER_INSET = 32;
const LINE_HEIGHT = 26;
const HEADER_PADDING = 24;
const MOST_LINES = 2;
/** What fits one line of a title on the smallest phones: counts until the title is measured. */
const LINE_LENGTH = 27;

export const PRODUCTS_TAXONS_HEIGHT = 56;
export const TAXON_CONTAINER_MAX_WIDTH = 240;

const getHeaderHeight = (title: string, lines = Math.ceil(title.length / LINE_LENGTH)): number =>
  Math.max(MIN_HEADER_HEIGHT, Math.min(lines, MOST_LINES) * LINE_HEIGHT + HEADER_PADDING);

const inRows = (products: readonly ProductDTO[], taxonIndex: number): readonly ListItem[] =>
  Array.from({length: Math.ceil(products.length / ITEMS_PER_ROW)}, (_, row) => {
    const shown = products.slice(row * ITEMS_PER_ROW, (row + 1) * ITEMS_PER_ROW);
    return {
      type: 'item',
      data: {
        items: shown.map(dto => ({dto})),
        // The same goods may stand in two departments.
        itemId: [...shown.map(({id}) => id), taxonIndex].join('-'),
      },
    };
  });

/** The page as one list: the bar of categories, then for each of them its header and its goods. */
export const makeRows = (departments: readonly Department[]): readonly ListItem[] => [
  {type: 'taxons'},
  ...departments.flatMap(({name: title, products = []}, index): readonly ListItem[] => [
    {type: 'section-header', data: {title, height: getHeaderHeight(title), index}},
    ...inRows(products, index),
  ]),
];

/** Headers as high as their titles are. Rows in which nothing changes stay the same. */
export const fitHeaders = (rows: readonly ListItem[], lines: TitleLines): readonly ListItem[] => {
  const fitted = rows.map(row => {
    if (row.type !== 'section-header') return row;
    const height = getHeaderHeight(row.data.title, lines[row.data.title]);
    return height === row.data.height ? row : {...row, data: {...row.data, height}};
  });
  return fitted.every((row, place) => row === rows[place]) ? rows : fitted;
};

const HEIGHTS = {
  taxons: PRODUCTS_TAXONS_HEIGHT,
  'taxons-skeleton': PRODUCTS_TAXONS_HEIGHT,
  'section-header-skeleton': MIN_HEADER_HEIGHT,
  skeleton: (GOODS_CARD_HEIGHT + GAP) * 2,
  item: GOODS_CARD_HEIGHT + GAP,
};

export const getRowHeight = (row: ListItem): number => {
  if (row.type === 'section-header') return row.data.height;
  return row.type === 'ads-banners' || row.type === 'ads-shelf' ? row.data.height + GAP : HEIGHTS[row.type];
};

const findHeader = (rows: readonly ListItem[], index: number): number =>
  rows.findIndex(row => row.type === 'section-header' && row.data.index === index);

/**
 * Advertising stands after the first category, and advertised goods after the second, or below all: what the customer came
 * for is above them.
 */
export const withAds = (
  rows: readonly ListItem[],
  {ads, shelf}: Pick<State, 'ads' | 'shelf'>,
): readonly ListItem[] => {
  if (!ads && !shelf) return rows;
  const [second, third] = [findHeader(rows, 1), findHeader(rows, 2)];
  const end = third > 0 ? third : rows.length;
  const begun = second > 0 ? second : end;
  return [
    ...rows.slice(0, begun),
    ...(ads && second > 0 ? [{type: 'ads-banners', data: ads} as const] : []),
    ...rows.slice(begun, end),
    ...(shelf ? [{type: 'ads-shelf', data: shelf} as const] : []),
    ...rows.slice(end),
  ];
};

const TAB_BAR_HEIGHT = 80;

/** As many rows as are in sight under a top of this height, with those of the first category's goods. */
export const countFirstRows = (screenHeight: number, topHeight: number): number => {
  const room = screenHeight - TAB_BAR_HEIGHT - topHeight - PRODUCTS_TAXONS_HEIGHT - MIN_HEADER_HEIGHT;
  return 2 + Math.max(1, Math.ceil(room / HEIGHTS.item));
};

/** Where each row begins; the last entry is the end of the list. */
export const getOffsets = (rows: readonly ListItem[]): readonly number[] => {
  const offsets = [0];
  for (const row of rows) offsets.push(offsets.at(-1)! + getRowHeight(row));
  return offsets;
};
