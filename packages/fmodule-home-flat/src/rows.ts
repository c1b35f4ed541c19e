import {GOODS_CARD_HEIGHT} from '@lmco/smodule-product-card';
import {convertDtoToProduct, type ProductDTO} from '@lmco/smodule-products';
import type {Department} from '@lmco/smodule-taxons';
import type {ListItem} from './state';

export const ITEMS_PER_ROW = 2;
const GAP = 8;

export const MIN_HEADER_HEIGHT = 48;
const LINE_HEIGHT = 24;
const HEADER_PADDING = 24;
/** What fits one line of a title on the smallest phones. */
const LINE_LENGTH = 27;

export const PRODUCTS_TAXONS_HEIGHT = 56;
export const TAXON_CONTAINER_MAX_WIDTH = 240;
export const ADS_BANNER_HEIGHT = 140;

const measureHeader = (title: string): number =>
  Math.max(MIN_HEADER_HEIGHT, (title.length > LINE_LENGTH ? 2 : 1) * LINE_HEIGHT + HEADER_PADDING);

const inRows = (products: readonly ProductDTO[]): readonly ListItem[] =>
  Array.from({length: Math.ceil(products.length / ITEMS_PER_ROW)}, (_, row) => ({
    type: 'item',
    data: {
      items: products
        .slice(row * ITEMS_PER_ROW, (row + 1) * ITEMS_PER_ROW)
        .map(dto => ({product: convertDtoToProduct(dto)})),
    },
  }));

/** The page as one list: the bar of categories, then for each of them its header and its goods. */
export const makeRows = (departments: readonly Department[]): readonly ListItem[] => [
  {type: 'taxons'},
  ...departments.flatMap(({name: title, products = []}, index): readonly ListItem[] => [
    {type: 'section-header', data: {title, height: measureHeader(title), index}},
    ...inRows(products),
  ]),
];

const HEIGHTS = {
  taxons: PRODUCTS_TAXONS_HEIGHT,
  'taxons-skeleton': PRODUCTS_TAXONS_HEIGHT,
  'section-header-skeleton': MIN_HEADER_HEIGHT,
  skeleton: (GOODS_CARD_HEIGHT + GAP) * 2,
  'ads-banners': ADS_BANNER_HEIGHT + GAP,
  'ads-shelf': GOODS_CARD_HEIGHT + GAP,
  item: GOODS_CARD_HEIGHT + GAP,
};

export const getRowHeight = (row: ListItem): number =>
  row.type === 'section-header' ? row.data.height : HEIGHTS[row.type];

/** Where each row begins; the last entry is the end of the list. */
export const getOffsets = (rows: readonly ListItem[]): readonly number[] => {
  const offsets = [0];
  for (const row of rows) offsets.push(offsets.at(-1)! + getRowHeight(row));
  return offsets;
};
