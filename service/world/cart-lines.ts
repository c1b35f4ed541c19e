import type {Offer} from './assortment';
import {isPickupOnly} from './restrictions';

export interface ChosenOption {
  optionGroupId: string;
  productSku: string;
}

interface PacksWithOptions {
  packs: number;
  options: readonly ChosenOption[];
}

/** Returns the price of all packs of a line in kopecks, with bulk prices and the chosen options. */
export const lineSum = ({price, tiers, goods}: Offer, {packs, options}: PacksWithOptions): number => {
  const tier = tiers.findLast(({from}) => packs >= from);
  const extras = options.reduce((sum, {optionGroupId, productSku}) => {
    const group = goods.options.find(({id}) => id === optionGroupId);
    return sum + (group?.items.find(({sku}) => sku === productSku)?.price ?? 0);
  }, 0);
  return ((tier?.price ?? price) + extras) * packs;
};

/** Returns the price with its discount. Bulk prices count as a discount, options never have one. */
export const priceOf = (offer: Offer, line: PacksWithOptions) => ({
  sum: lineSum(offer, line),
  discount: (offer.oldPrice ?? offer.price) * line.packs - lineSum(offer, {packs: line.packs, options: []}),
});

/**
 * Returns how many packs a line can have. Other lines with the same product and other options share its
 * stock.
 */
export const maxPacks = ({limit, left}: Offer, others: readonly PacksWithOptions[]): number => {
  const taken = others.reduce((sum, {packs}) => sum + packs, 0);
  return Math.max(Math.min(limit ?? left, left) - taken, 0);
};

interface StoreMethods {
  /** Whether the store delivers to the cart's address. */
  canBeDelivered: boolean;
  /** Whether the customer picks up the order. */
  isPickup: boolean;
}

/** Returns why the customer can't add more of the product, or `undefined` if they can. */
export const addingRefusalOf = (
  {goods, left}: Offer,
  options: readonly ChosenOption[],
  {canBeDelivered, isPickup}: StoreMethods,
): string | undefined => {
  if (left === 0) return 'Товар закончился';
  if (!canBeDelivered && !isPickup) return 'Этот магазин не доставляет по вашему адресу';
  if (isPickupOnly(goods) && !isPickup) return 'Этот товар можно только забрать из магазина';
  const missing = goods.options.find(({id, min, max}) => {
    const count = options.filter(({optionGroupId}) => optionGroupId === id).length;
    return count < min || (max !== null && count > max);
  });
  return missing && `Выберите: ${missing.title.toLowerCase()}`;
};
