import {goodsOf, type Offer, offerIdOf} from './assortment';
import {departments} from './goods';
import type {Retailer} from './shop-model';

interface Promised {
  /** Where the same thing stands on the shop's usual shelves. */
  department: keyof typeof departments;
  goodsId: number;
  /** Roubles of other goods in the order. */
  from: number;
  left: number;
}

/** What shops give for a rouble to whoever orders enough. One asks for the age, and one has none left. */
const promised: Readonly<Record<string, Promised>> = {
  telega: {department: 'sweets', goodsId: 18001, from: 1500, left: 40},
  'sosed-gosha': {department: 'drinks', goodsId: 20128, from: 700, left: 40},
  'pena-i-puh': {department: 'beauty', goodsId: 26048, from: 1200, left: 0},
};

const ROUBLE = 100;
/** No usual goods have such ids, so a gift and the same thing from the shelf are two lines of a cart. */
const FIRST_ID = 99_000;

/** The gift of a store; it stands on no shelf, and no search finds it. */
export const giftAt = ({id, slug}: Retailer, storeId: number): Offer | undefined => {
  const gift = promised[slug];
  const goods =
    gift && goodsOf(departments[gift.department]).find(({id: goodsId}) => goodsId === gift.goodsId);
  if (!gift || !goods) return undefined;
  const giftId = FIRST_ID + id;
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
