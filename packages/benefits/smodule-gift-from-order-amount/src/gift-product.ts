import type {GiftOffer} from '@lmco/cart-service';
import {convertToCompatibleIProduct} from '@lmco/cart-service';
import type {Product} from '@lmco/smodule-products';
import {convertDtoToProduct} from '@lmco/smodule-products';
import type {GiftAnswer} from './server';

/** The store's part of the cart that offers a gift. */
export type GiftPlace = {readonly storeId: string; readonly retailerId: string};

/** Converts a gift from the cart's response to the app's product type. */
export const toGiftProduct = (
  {offerId, retailerSku, product}: GiftOffer,
  {storeId, retailerId}: GiftPlace,
): Product =>
  convertToCompatibleIProduct(
    {offerId, retailerSku, product, storeId, uuid: '', packs: 0, itemOptions: [], active: true},
    retailerId,
  );

/** Converts the more detailed response of the gift screen to the app's product type. */
export const convertMultiProductDTOToGiftProduct = ({product, promoBadges}: GiftAnswer): Product =>
  convertDtoToProduct(product, promoBadges);
