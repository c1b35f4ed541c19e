import {EPaddings} from '@lmco/dsgn-sstm';
import type {Placement} from '@lmco/smodule-ads-root';
import type {Shelf} from './content';
import {ADS_SHELF_HEIGHT} from './height';

export const ADS_BANNER_HEIGHT = 100;

type Look = {
  /** Among shelves whose titles are large. */
  readonly isLarge: boolean;
  readonly titleLines: number;
  readonly hasBanner: boolean;
};

const USUAL: Look = {isLarge: false, titleLines: 2, hasBanner: true};
const LOOKS: Readonly<Record<string, Look>> = {
  SHELF_RETAILER_MAIN: {...USUAL, isLarge: true},
  SHELF_BRAND_PAGE: {...USUAL, isLarge: true},
  SHELF_MAIN_STORE_SELECT: {...USUAL, isLarge: true, titleLines: 1},
  SHELF_CART: {isLarge: false, titleLines: 1, hasBanner: false},
  SHELF_CART_RTE: {isLarge: false, titleLines: 1, hasBanner: false},
};

export const getLook = (placement: Placement): Look =>
  (typeof placement === 'string' ? LOOKS[placement] : undefined) ?? USUAL;

export const getShelfHeight = ({info}: Pick<Shelf, 'info'>): number =>
  ADS_SHELF_HEIGHT + (info.banner ? ADS_BANNER_HEIGHT + EPaddings.x6 : 0);
