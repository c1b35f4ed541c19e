import {EPaddings} from '@lmco/dsgn-sstm';
import {SMALL_PRODUCT_CARD_HEIGHT} from '@lmco/smodule-product-card';

export const HEADER_HEIGHT = 44;

/** In places that know how high all of their rows are: there the title has one line, and no banner stands under it. */
export const ADS_SHELF_HEIGHT = HEADER_HEIGHT + EPaddings.x6 + SMALL_PRODUCT_CARD_HEIGHT + 2 * EPaddings.x8;
