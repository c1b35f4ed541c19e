import {sumRoubles} from '@lmco/core-utils';
import {getCurrentShipments} from './shipments';
import type {CurrentOrder} from './state';

const BANK_PRICE_VARIANT = 'bank';

type Priced = Pick<CurrentOrder, 'total' | 'pricesBank' | 'priceVariant'> | null | undefined;

/** Whether the price for the card of a partner bank applies, which may be lower. */
export const isBankPrice = (order: Priced): boolean => order?.priceVariant === BANK_PRICE_VARIANT;

/** Returns the price that every button charges and every total shows, so that they are always equal. */
export const getPriceToPay = (order: Priced): number =>
  (isBankPrice(order) ? order?.pricesBank?.total : undefined) ?? order?.total ?? 0;

/** Returns the discount of the applied promo code in roubles. */
export const getPromotionDiscount = (order: CurrentOrder | null | undefined): number =>
  sumRoubles(getCurrentShipments(order).map(({promotionDiscount}) => promotionDiscount ?? 0));
