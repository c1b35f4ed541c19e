import type {Offer} from './assortment';
import {isPickupOnly} from './restrictions';

export interface ChosenOption {
  optionGroupId: string;
  productSku: string;
}

interface Amount {
  packs: number;
  options: readonly ChosenOption[];
}

/** Kopecks for all packs of a line: cheaper for many, dearer with what is chosen to go with them. */
export const lineSum = ({price, tiers, goods}: Offer, {packs, options}: Amount): number => {
  const tier = tiers.findLast(({from}) => packs >= from);
  const extras = options.reduce((sum, {optionGroupId, productSku}) => {
    const group = goods.options.find(({id}) => id === optionGroupId);
    return sum + (group?.items.find(({sku}) => sku === productSku)?.price ?? 0);
  }, 0);
  return ((tier?.price ?? price) + extras) * packs;
};

/** With what is taken off: many packs may cost less each, and what is chosen with them never does. */
export const priceOf = (offer: Offer, line: Amount) => ({
  sum: lineSum(offer, line),
  discount: (offer.oldPrice ?? offer.price) * line.packs - lineSum(offer, {packs: line.packs, options: []}),
});

/** The other lines are the same thing with other options, and take from the same shelf. */
export const mostPacks = ({limit, left}: Offer, others: readonly Amount[]): number => {
  const taken = others.reduce((sum, {packs}) => sum + packs, 0);
  return Math.max(Math.min(limit ?? left, left) - taken, 0);
};

interface Way {
  /** The store brings its goods to the cart's address. */
  isDelivered: boolean;
  /** The customer comes for them. */
  isCollected: boolean;
}

/** Why a customer can't have more of it, or nothing when they can. */
export const refusalOf = (
  {goods, left}: Offer,
  options: readonly ChosenOption[],
  {isDelivered, isCollected}: Way,
): string | undefined => {
  if (left === 0) return 'Товар закончился';
  if (!isDelivered && !isCollected) return 'Этот магазин не доставляет по вашему адресу';
  if (isPickupOnly(goods) && !isCollected) return 'Этот товар можно только забрать из магазина';
  const missing = goods.options.find(({id, min, max}) => {
    const count = options.filter(({optionGroupId}) => optionGroupId === id).length;
    return count < min || (max !== null && count > max);
  });
  return missing && `Выберите: ${missing.title.toLowerCase()}`;
};
