import {EPaddings} from '@lmco/dsgn-sstm';
import {
  EXTRA_SMALL_PRODUCT_CARD_HEIGHT,
  SMALL_PRODUCT_CARD_HEIGHT,
  SMALLEST_PRODUCT_CARD_HEIGHT,
} from '@lmco/smodule-product-card';
import type {AdsFlags} from '../flags';
import type {Shelf} from './content';

// Screens reserve space for a shelf before it renders, so no height depends on its texts.

export const ADS_BANNER_HEIGHT = 100;

export const CARD_HEIGHTS = {
  /** A single product fills the width. */
  l: 112,
  /** Horizontal, for screens that consist of rows, such as the cart and an order. */
  h: 96,
  s: SMALL_PRODUCT_CARD_HEIGHT,
  xs: EXTRA_SMALL_PRODUCT_CARD_HEIGHT,
  xxs: SMALLEST_PRODUCT_CARD_HEIGHT,
};
type CardSize = keyof typeof CARD_HEIGHTS;

type ShelfLayout = {
  /** Whether the title is large, as on the shelves around it. */
  readonly hasLargeTitle: boolean;
  readonly titleLines: number;
  readonly cards: CardSize;
};

const DEFAULT_LAYOUT: ShelfLayout = {hasLargeTitle: false, titleLines: 2, cards: 's'};
const HORIZONTAL_LAYOUT: ShelfLayout = {...DEFAULT_LAYOUT, cards: 'h'};
const SMALLEST_LAYOUT: ShelfLayout = {...DEFAULT_LAYOUT, cards: 'xxs'};

const LAYOUTS: Readonly<Record<string, ShelfLayout>> = {
  SHELF_RETAILER_MAIN: {...DEFAULT_LAYOUT, hasLargeTitle: true},
  SHELF_BRAND_PAGE: {...DEFAULT_LAYOUT, hasLargeTitle: true},
  SHELF_MAIN_STORE_SELECT: {hasLargeTitle: true, titleLines: 1, cards: 'xs'},
  SHELF_CART: HORIZONTAL_LAYOUT,
  SHELF_CART_RTE: HORIZONTAL_LAYOUT,
  SHELF_ORDER: HORIZONTAL_LAYOUT,
  SHELF_SUGGEST_GROCERY: SMALLEST_LAYOUT,
  SHELF_SUGGEST_PHARMACY: SMALLEST_LAYOUT,
  SHELF_SUGGEST_MULTIRETAIL_GROCERY: SMALLEST_LAYOUT,
  SHELF_SUGGEST_MULTIRETAIL_PHARMACY: SMALLEST_LAYOUT,
};

type ShelfPlacement = Pick<AdsFlags, 'placement' | 'isVerticalCartShelf'>;

export const getShelfLayout = (
  {placement, isVerticalCartShelf}: ShelfPlacement,
  {type, info, items}: Shelf,
) => {
  const isDefault = typeof placement !== 'string' || (placement === 'SHELF_CART' && isVerticalCartShelf);
  const shelfLayout = (isDefault ? undefined : LAYOUTS[placement]) ?? DEFAULT_LAYOUT;
  const isExtraSmall = type === 'clickOuts' || info.creativeType === 'COMPLIMENTARY_SHELF';
  const cards: CardSize = isExtraSmall ? 'xs' : items.length === 1 ? 'l' : shelfLayout.cards;
  return {...shelfLayout, cards, headerHeight: shelfLayout.hasLargeTitle ? 56 : 48};
};

export const getShelfHeight = (place: ShelfPlacement, shelf: Shelf): number => {
  const {cards, headerHeight} = getShelfLayout(place, shelf);
  const banner = shelf.info.banner ? ADS_BANNER_HEIGHT + EPaddings.x6 : 0;
  return 2 * EPaddings.x8 + headerHeight + EPaddings.x6 + banner + CARD_HEIGHTS[cards];
};
