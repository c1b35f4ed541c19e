import type {Effects} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';

type ProductToOpen = Parameters<typeof publicProductOperationApi.navigateProducts>[0];

export const effects = e.effects(
  {openOrderedGift: e.payload<ProductToOpen>()},
  'smodule-gift-from-order-amount/ordered',
);

/**
 * Opens the screen of an ordered product. A gift can't be added there, because the next one must be earned
 * first.
 */
export const openOrderedProduct = (opened: ProductToOpen): Effects =>
  opened.product.gift ? effects.openOrderedGift(opened) : publicProductOperationApi.navigateProducts(opened);
