import {goodsInDepartment, type Offer, offerIdOf} from './assortment';
import {departments} from './goods';
import type {Retailer} from './shop-model';

interface GiftSeed {
  /** The department that contains the same product for its normal price. */
  department: keyof typeof departments;
  goodsId: number;
  /** Minimum price of the other goods in the order, in roubles. */
  from: number;
  left: number;
}

/**
 * Gifts that retailers sell for one rouble with large orders. One of them requires an age confirmation, and
 * one is out of stock.
 */
const giftsByRetailer: Readonly<Record<string, GiftSeed>> = {
  telega: {department: 'sweets', goodsId: 18001, from: 1500, left: 40},
  'sosed-gosha': {department: 'drinks', goodsId: 20128, from: 700, left: 40},
  'pena-i-puh': {department: 'beauty', goodsId: 26048, from: 1200, left: 0},
};

const ROUBLE = 100;
/**
 * No other product has such an id, so a gift and the same product at its normal price are separate lines in a
 * cart.
 */
const FIRST_GIFT_ID = 99_000;

/** Returns the gift of a store. Lists and search never contain it. */
export const giftAt = ({id, slug}: Retailer, storeId: number): Offer | undefined => {
  const gift = giftsByRetailer[slug];
  const goods =
    gift && goodsInDepartment(departments[gift.department]).find(({id: goodsId}) => goodsId === gift.goodsId);
  if (!gift || !goods) return undefined;
  const giftId = FIRST_GIFT_ID + id;
  const name = `gift ${giftId}`;
  return {
    id: offerIdOf(storeId, giftId),
    storeId,
    retailerId: id,
    retailerSku: `${id}-${giftId}`,
    goods: {...goods, id: giftId, sku: String(giftId), family: name, line: name},
    price: ROUBLE,
    oldPrice: goods.price,
    tiers: [],
    limit: 1,
    left: gift.left,
    giftFrom: gift.from * ROUBLE,
  };
};
