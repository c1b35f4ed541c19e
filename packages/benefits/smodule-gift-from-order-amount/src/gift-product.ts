import type {GiftOffer} from '@lmco/cart-service';
import {convertToCompatibleIProduct} from '@lmco/cart-service';
import type {Product} from '@lmco/smodule-products';
import {convertDtoToProduct} from '@lmco/smodule-products';
import type {GiftAnswer} from './server';

/** The store's part of the cart that promises a gift. */
export type GiftPlace = {readonly storeId: string; readonly retailerId: string};

/** A gift as the cart tells of it, in the form in which the rest of the app knows products. */
export const toGiftProduct = (
  {offerId, retailerSku, product}: GiftOffer,
  {storeId, retailerId}: GiftPlace,
): Product =>
  convertToCompatibleIProduct(
    {offerId, retailerSku, product, storeId, uuid: '', packs: 0, itemOptions: [], active: true},
    retailerId,
  );

/** The same with all that its own page tells. */
export const convertMultiProductDTOToGiftProduct = ({product, promoBadges}: GiftAnswer): Product =>
  convertDtoToProduct(product, promoBadges);
