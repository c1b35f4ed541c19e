import type {Offer} from './assortment';
import type {CartLine} from './carts';

/** With fewer than these left on the shelf, somebody else may take the last one first. */
const FEW = 3;

/** Whether the shop may run out of it before it is collected. */
export const isScarceAfter = ({left}: Pick<Offer, 'left'>, packs: number): boolean => left - packs < FEW;

/** What customers take in place of things that may run out, as they have said while they put their orders together. */
export const createSubstitutes = () => {
  const chosen = new Map<string, readonly number[]>();
  const keyOf = (shipmentNumber: string, offerId: number) => `${shipmentNumber} ${offerId}`;
  return {
    of: (shipmentNumber: string, {offerId}: Pick<CartLine, 'offerId'>): readonly number[] =>
      chosen.get(keyOf(shipmentNumber, offerId)) ?? [],
    choose: (shipmentNumber: string, {offerId}: Pick<CartLine, 'offerId'>, offerIds: readonly number[]) =>
      void chosen.set(keyOf(shipmentNumber, offerId), offerIds),
  };
};
