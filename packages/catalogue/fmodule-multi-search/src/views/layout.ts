import {SMALL_PRODUCT_CARD_HEIGHT} from '@lmco/smodule-product-card';

// The list needs each row's height before rendering, so all cards have the same height, whatever their texts.

export const RETAILER_HEADER_HEIGHT = 44;
export const RETAILER_HEADER_MARGIN = 12;
export const RETAILER_ROW_PADDING = 16;
export const RETAILER_ROW_GAP = 8;

export const RETAILER_ROW_HEIGHT =
  2 * RETAILER_ROW_PADDING + RETAILER_HEADER_HEIGHT + RETAILER_HEADER_MARGIN + SMALL_PRODUCT_CARD_HEIGHT;

export const getItemLayout = (_: unknown, index: number) => ({
  index,
  length: RETAILER_ROW_HEIGHT + RETAILER_ROW_GAP,
  offset: index * (RETAILER_ROW_HEIGHT + RETAILER_ROW_GAP),
});
