import {sumRoubles} from '@lmco/core-utils';
import {getCurrentShipments} from './shipments';
import type {CurrentOrder} from './state';

const BANK = 'bank';

type Priced = Pick<CurrentOrder, 'total' | 'pricesBank' | 'priceVariant'> | null | undefined;

/** With the card of a partner bank the order may cost less. */
export const isBankPrice = (order: Priced): boolean => order?.priceVariant === BANK;

/** What every button takes and what all sums come to: one and the same. */
export const getPriceToPay = (order: Priced): number =>
  (isBankPrice(order) ? order?.pricesBank?.total : undefined) ?? order?.total ?? 0;

/** Roubles that the applied promo code takes off. */
export const getPromotionDiscount = (order: CurrentOrder | null | undefined): number =>
  sumRoubles(getCurrentShipments(order).map(({promotionDiscount}) => promotionDiscount ?? 0));
