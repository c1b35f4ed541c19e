import type {Offer} from './assortment';
import type {CartLine} from './carts';

/** If fewer packs are left, another customer may buy the last one first. */
const SCARCE_BELOW = 3;

/** Whether the product may be sold out before the order is collected. */
export const isScarceAfter = ({left}: Pick<Offer, 'left'>, packs: number): boolean =>
  left - packs < SCARCE_BELOW;

/** Replacements that customers choose in the checkout for products that may be sold out. */
export const createChosenReplacements = () => {
  const chosen = new Map<string, readonly number[]>();
  const keyOf = (shipmentNumber: string, offerId: number) => `${shipmentNumber} ${offerId}`;
  return {
    of: (shipmentNumber: string, {offerId}: Pick<CartLine, 'offerId'>): readonly number[] =>
      chosen.get(keyOf(shipmentNumber, offerId)) ?? [],
    choose: (shipmentNumber: string, {offerId}: Pick<CartLine, 'offerId'>, offerIds: readonly number[]) =>
      void chosen.set(keyOf(shipmentNumber, offerId), offerIds),
  };
};
