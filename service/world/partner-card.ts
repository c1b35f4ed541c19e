import {priceOf} from './cart-lines';
import type {CartLine} from './carts';
import type {Costs} from './checkouts';
import type {Shelves} from './shelves';
import type {Retailer} from './shop-model';

/** Some retailers are cheaper with this bank's cards. */
export const PARTNER_BANK = 'Белкин банк';

/** Returns the price of a line with such a card, in kopecks. The discount is in whole roubles. */
export const withPartnerDiscount = (
  {sum, discount}: ReturnType<typeof priceOf>,
  {partnerDiscount = 0}: Retailer,
) => {
  const saved = Math.floor((sum * partnerDiscount) / 10_000) * 100;
  return {sum: sum - saved, discount: discount + saved};
};

/** Returns what such a card would save on the lines, in kopecks. */
export const partnerSavingsOf = (lines: readonly CartLine[], shelves: Shelves, retailer: Retailer): number =>
  lines.reduce((saved, line) => {
    const offer = shelves.find(line.offerId);
    const price = offer && priceOf(offer, line);
    return price ? saved + price.sum - withPartnerDiscount(price, retailer).sum : saved;
  }, 0);

export const withPartnerCard = (costs: Costs, saved: number): Costs => ({
  ...costs,
  goods: costs.goods - saved,
  discount: costs.discount + saved,
  total: costs.total - saved,
});
