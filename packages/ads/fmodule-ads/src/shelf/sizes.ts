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

type Look = {
  /** Whether the title is large, as on the shelves around it. */
  readonly isLarge: boolean;
  readonly titleLines: number;
  readonly cards: CardSize;
};

const USUAL: Look = {isLarge: false, titleLines: 2, cards: 's'};
const LYING: Look = {...USUAL, cards: 'h'};
const SMALLEST: Look = {...USUAL, cards: 'xxs'};

const LOOKS: Readonly<Record<string, Look>> = {
  SHELF_RETAILER_MAIN: {...USUAL, isLarge: true},
  SHELF_BRAND_PAGE: {...USUAL, isLarge: true},
  SHELF_MAIN_STORE_SELECT: {isLarge: true, titleLines: 1, cards: 'xs'},
  SHELF_CART: LYING,
  SHELF_CART_RTE: LYING,
  SHELF_ORDER: LYING,
  SHELF_SUGGEST_GROCERY: SMALLEST,
  SHELF_SUGGEST_PHARMACY: SMALLEST,
  SHELF_SUGGEST_MULTIRETAIL_GROCERY: SMALLEST,
  SHELF_SUGGEST_MULTIRETAIL_PHARMACY: SMALLEST,
};

type Place = Pick<AdsFlags, 'placement' | 'isVerticalCartShelf'>;

export const getLook = ({placement, isVerticalCartShelf}: Place, {type, info, items}: Shelf) => {
  const isUsual = typeof placement !== 'string' || (placement === 'SHELF_CART' && isVerticalCartShelf);
  const look = (isUsual ? undefined : LOOKS[placement]) ?? USUAL;
  const isExtraSmall = type === 'clickOuts' || info.creativeType === 'COMPLIMENTARY_SHELF';
  const cards: CardSize = isExtraSmall ? 'xs' : items.length === 1 ? 'l' : look.cards;
  return {...look, cards, headerHeight: look.isLarge ? 56 : 48};
};

export const getShelfHeight = (place: Place, shelf: Shelf): number => {
  const {cards, headerHeight} = getLook(place, shelf);
  const banner = shelf.info.banner ? ADS_BANNER_HEIGHT + EPaddings.x6 : 0;
  return 2 * EPaddings.x8 + headerHeight + EPaddings.x6 + banner + CARD_HEIGHTS[cards];
};
